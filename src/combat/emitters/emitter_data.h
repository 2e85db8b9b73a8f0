// An emitter's table row, and whom it fires for and at. Owned by the emitter.
#pragma once

#include "entities/entity_data.h"
#include "entities/skill_effect.h"
#include "framework/tables/rows/objects/object_tables.h"

namespace game {

// The values that the creator sets for one use.
struct EmitterState {
  int SourceUid = -1;
  int TargetUid = -1;                     // the actor that homing shots chase
  int FiltActorUid = -1;                  // an actor that the shots ignore at the start of their flight
  game::CacheSourceData CacheSourceData;  // the source's stats when it was last seen
};

class EmitterData final : public EntityData, public EmitterState {
 public:
  explicit EmitterData(const ResEmitter& itsRes) : EntityData(EntityType::Emitter), res(itsRes) { ResId = res.id; }

  const ResEmitter& res;  // immutable

  void Reset() { static_cast<EmitterState&>(*this) = {}; }
};

}  // namespace game
