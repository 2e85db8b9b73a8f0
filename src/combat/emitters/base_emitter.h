// An invisible entity that stays where a skill placed it and fires flying objects in waves. EmitSchedule decides
// when a wave is fired, and Scattering where its shots go. The effect CreateEmitter shows how one is set up.
//
// Owned by the EmitterManager; other code stores the uid.
#pragma once

#include "combat/emitters/emit_schedule.h"
#include "combat/emitters/emitter_data.h"
#include "combat/emitters/emitter_states.h"
#include "combat/flying/permanent_effects.h"
#include "entities/base_entity.h"

namespace game {

class BaseActor;
class Scattering;
struct ShotPath;

class BaseEmitter final : public BaseEntity {
 public:
  // The row must have passed faultOfEmitter().
  BaseEmitter(const ResEmitter& res, engine::Object& root, Scattering& scattering);

  EmitterData data;
  PermanentEffects permanentEffects;

  // Places the emitter at `anchor`, or at its source if that is null, and keeps the context for its shots. Set the
  // camp and the uids in `data` first.
  void SetInitInfo(const SkillEffectExpansionStruct& ext, const BaseEntity* anchor);
  void Awake() { fsm.Awake(); }

  void Update() override;
  void Reset() override;
  bool IsDead() const override { return IsInDeathState(); }

  BaseActor* Source() const;  // null if the source has been removed, or is not an actor
  BaseActor* Target() const;
  BaseActor* FiltActor() const;

  // Starts the schedule. It runs on in Death, until the emitter returns to the pool.
  void EmitBullets() { isCanWork_ = true; }

 private:
  void SetInitRotAndPos(const BaseEntity* anchor);
  void cacheSourceData();
  void EmitOneWaveBullets();
  bool fire(int bulletID, const ShotPath& path);  // Returns false if the row is missing or invalid.

  Scattering& scattering_;
  SkillEffectExpansionStruct skillExt_;
  EmitSchedule schedule_;
  bool isCanWork_ = false;

  EmitterStatePrepare prepare_{*this, fsm};
  EmitterStateRunning running_{*this, fsm};
  EmitterStateDeath death_{*this, fsm};
};

}  // namespace game
