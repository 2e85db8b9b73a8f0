// A flying object's table row, speed, size and source. Owned by the object. Each flight starts with the row's
// values, which the launching code may override.
#pragma once

#include "entities/entity_data.h"
#include "entities/skill_effect.h"

namespace game {

struct ResFlyingObject;

// The values that change during play.
struct FOState {
  float LifeTime = -1;  // seconds of flight; negative if unlimited
  int SourceUid = -1;   // the actor that launched it
  game::CacheSourceData CacheSourceData;
  SkillEffectExpansionStruct AttachedSkillExt;  // passed to the skill effects of every hit

  engine::Vec3 TargetPos{0, 0, 0};  // landing position of a thrown object
  int targetActorUid = -1;          // target of a homing object; -1 for the nearest
  int filtActorUid = -1;            // an actor that is ignored at the start of the flight

  int hitActorCounter = 0;
  bool isInCampList = false;  // see FlyingObjectManager::SetFOCamp()
};

class FOData final : public EntityData, public FOState {
 public:
  explicit FOData(const ResFlyingObject& res);

  const ResFlyingObject& res;  // immutable

  void Reset();  // Called before each flight.

  float Movespeed() const { return valueOf(EntityAttributeMap::Movespeed); }
  engine::Vec3 size() const {
    return {valueOf(EntityAttributeMap::SizeX), valueOf(EntityAttributeMap::SizeY),
            valueOf(EntityAttributeMap::SizeZ)};
  }
};

}  // namespace game
