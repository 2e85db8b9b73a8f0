// What is known of every entity, whatever its kind: which row it was made from, its uid, its side and its
// attributes. Each kind adds its own. Owned by its entity.
#pragma once

#include "entities/entity_attributes.h"
#include "entities/entity_types.h"
#include "framework/entity_type.h"
#include "framework/tables/rows/action_tables.h"
#include "framework/tables/rows/buff_tables.h"

namespace game {

class EntityData {
 public:
  explicit EntityData(EntityType type) : Type(type) {}

  const EntityType Type;
  int ResId = -1;  // of its row
  int Uid = -1;    // in this life; never given twice while the game runs
  EntityCamp Camp = EntityCamp::None;

  // Where it may walk. An action may change that for a while.
  game::DisplayFilter DisplayFilter = game::DisplayFilter::NormalWalkFilter;
  void InitDisplayFilter(game::DisplayFilter filter) { initDisplayFilter_ = DisplayFilter = filter; }
  void RestoreDisplayFilter() { DisplayFilter = initDisplayFilter_; }

  EntityAttributes attributes;
  float valueOf(EntityAttributeMap id) const { return attributes[id].Value(); }  // of one that it has

  // Also for ids that come from content: one that it has not is an error line, reads 0 and takes changes to no
  // effect.
  BaseAttribute& GetAttribute(EntityAttributeMap id);

  // 0 for all but actors.
  float GetElementEnhanceValue(ResElementType element) const;
  float GetElementReduceValue(ResElementType element) const;

 private:
  game::DisplayFilter initDisplayFilter_ = game::DisplayFilter::NormalWalkFilter;
};

}  // namespace game
