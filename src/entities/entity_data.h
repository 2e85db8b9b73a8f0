// The data that every entity has: its table row, uid, camp and attributes. Each entity type derives its own class
// from this one. It is owned by the entity.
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
  int ResId = -1;  // the id of its table row
  int Uid = -1;    // assigned on each spawn; later levels use it again, unless it is an actor's
  EntityCamp Camp = EntityCamp::None;

  // Selects which cells the entity may enter. An action may override it temporarily.
  game::DisplayFilter DisplayFilter = game::DisplayFilter::NormalWalkFilter;
  void InitDisplayFilter(game::DisplayFilter filter) { initDisplayFilter_ = DisplayFilter = filter; }
  void RestoreDisplayFilter() { DisplayFilter = initDisplayFilter_; }

  EntityAttributes attributes;
  float valueOf(EntityAttributeMap id) const { return attributes[id].Value(); }  // the attribute must exist

  // This is safe for ids from content: a missing attribute logs an error, reads as 0 and ignores changes.
  BaseAttribute& GetAttribute(EntityAttributeMap id);

  // These return 0 for entities other than actors.
  float GetElementEnhanceValue(ResElementType element) const;
  float GetElementReduceValue(ResElementType element) const;

 private:
  game::DisplayFilter initDisplayFilter_ = game::DisplayFilter::NormalWalkFilter;
};

}  // namespace game
