// What is known of a flying object: its row, its speed and size, who has sent it and with what. Owned by the
// object; each flight begins as the row says, and whoever sends it out may change that.
#pragma once

#include "entities/entity_data.h"
#include "entities/skill_effect.h"
#include "framework/tables/rows/object_tables.h"

namespace game {

// All that changes in play.
struct FOState {
  float LifeTime = -1;  // seconds of flight; negative: no limit
  int SourceUid = -1;   // the actor who has sent it
  game::CacheSourceData CacheSourceData;
  SkillEffectExpansionStruct AttachedSkillExt;  // goes to all that its hits do

  engine::Vec3 TargetPos{0, 0, 0};  // where a thrown one comes down
  int targetActorUid = -1;          // whom a homing one follows; -1: the nearest
  int filtActorUid = -1;            // whom it flies through at first

  int hitActorCounter = 0;
};

class FOData final : public EntityData, public FOState {
 public:
  explicit FOData(const ResFlyingObject& res);

  const ResFlyingObject& res;  // never changes, as all rows

  void Reset();  // another flight begins

  float Movespeed() const { return valueOf(EntityAttributeMap::Movespeed); }
  engine::Vec3 size() const {
    return {valueOf(EntityAttributeMap::SizeX), valueOf(EntityAttributeMap::SizeY),
            valueOf(EntityAttributeMap::SizeZ)};
  }
};

}  // namespace game
