// A summon's table row, lifetime and source. Owned by the summon. Each use starts with the row's values, which the
// kind of summon and its buffs may override.
#pragma once

#include "entities/entity_data.h"
#include "entities/skill_effect.h"
#include "framework/tables/rows/objects/object_tables.h"

namespace game {

// The values that change from use to use.
struct SummonState {
  float LifeTime = 0;       // seconds in Running, negative if unlimited; read once, when Running starts
  float PlatRadius = 0;     // the debug views draw a circle of this radius
  int SourceActorUID = -1;  // the actor for which it acts
  game::CacheSourceData CacheSourceData{};  // stands in for that actor once it is gone
};

class SummonData final : public EntityData, public SummonState {
 public:
  explicit SummonData(const ResSummon& itsRes) : EntityData(EntityType::Summon), res(itsRes) {
    ResId = res.id;
    Reset();
  }

  const ResSummon& res;  // immutable

  void Reset() { static_cast<SummonState&>(*this) = {.LifeTime = res.lifeTime, .PlatRadius = res.platRadius}; }
};

}  // namespace game
