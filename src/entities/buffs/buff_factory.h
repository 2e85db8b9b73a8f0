// Makes buffs from their rows. What a kind of buffs is stands on higher floors: each has a maker, which app/
// enters here. Belongs to the running game.
#pragma once

#include <functional>
#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>

#include "engine/core/callbacks.h"
#include "entities/buffs/base_buff.h"
#include "framework/current.h"
#include "framework/entity_type.h"

namespace game {

struct BuffKind {
  std::string_view arguments{};  // that a row must have; see RowArguments::faultWith
  std::function<std::shared_ptr<BaseBuff>()> make{};
  bool isForActors = false;  // nobody else can have it
};

class BuffFactory : public Current<BuffFactory> {
 public:
  std::unordered_map<ResBuffType, BuffKind> of;
  void add(std::initializer_list<std::pair<const ResBuffType, BuffKind>> kinds);

  // None, with an error line, for a type that nobody makes, a row that doesn't fit it, and the wrong owner.
  std::shared_ptr<BaseBuff> CreateBuff(const ResBuff& res, EntityType owner);

  // For the content check: what is wrong with a row. Empty: nothing.
  std::string faultOf(const ResBuff& res) const;

  engine::Callbacks<> coreAdded;  // anybody has gained a core: the elements grow stronger with them

 private:
  int buffCount_ = 0;  // the next one's uid
};

}  // namespace game
