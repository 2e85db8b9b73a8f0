// Creates buffs from their table rows. The buff classes live in higher layers, and app/ registers a factory
// function for each type here. It is owned by the running game.
#pragma once

#include <functional>
#include <initializer_list>
#include <memory>
#include <memory_resource>
#include <unordered_map>
#include <utility>

#include "engine/core/callbacks.h"
#include "entities/buffs/base_buff.h"
#include "framework/current.h"
#include "framework/entity_type.h"
#include "framework/tables/rows/buff_tables.h"

namespace game {

struct BuffKind {
  const engine::RecordType* arguments = nullptr;  // the struct of its arguments; null if it takes none
  std::function<std::shared_ptr<BaseBuff>()> make{};
  bool isForActors = false;  // only actors can have this buff
};

class BuffFactory : public Current<BuffFactory> {
 public:
  std::unordered_map<ResBuffType, BuffKind> of;
  void add(std::initializer_list<std::pair<const ResBuffType, BuffKind>> kinds);

  // Logs an error and returns null if the type isn't registered, the row's arguments don't fit it, or the owner
  // can't have it.
  std::shared_ptr<BaseBuff> CreateBuff(const ResBuff& res, EntityType owner);

  engine::Callbacks<> coreAdded;  // fired when any entity gains a core; elemental strength depends on the cores
  std::pmr::unsynchronized_pool_resource memory;  // for buffs; the factory outlives all entities

 private:
  int buffCount_ = 0;  // the uid of the next buff
};

}  // namespace game
