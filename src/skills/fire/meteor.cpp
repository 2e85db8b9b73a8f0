/*
 * Takes one meteor from its aim through its fall to its explosion. Update changes the phase at
 * most once in a call, and the explosion hurts the enemies in the area through the core. The area
 * is shared by all phases: the aim moves it, and the fall and the hit use it where the aim left
 * it.
 */
#include "skills/fire/meteor.h"

#include "entities/buffs/element_const.h"
#include "entities/debug/jv_debugger.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "presentation/camera/screen_effect.h"
#include "presentation/effects/effect_manager.h"
#include "skills/fire/fire_core.h"

namespace game {
namespace {

EffectManager& pointEffects() { return *GameManager::Instance().EffectManager; }

}  // namespace

// The whole object is reset first, so a reused meteor keeps no phase, landing time or effect id
// from its last fall.
void Meteor::start(const MeteorDef& def, engine::Vec3 pos, int targetID) {
  *this = {};
  def_ = def;
  area_ = {pos, def.Size};
  targetID_ = targetID;
  fallTick_ = Timer::Instance().elapsedTime() + def.Speed;
  aimVFXID_ = area_.play(ElementVFXConst::MeteorAimVFX);
}

void Meteor::Update(const FireCore& core) {
  if (phase_ == Phase::Aiming) {
    aim();
    // The aim has already taken its step in this frame, so the fall starts from the latest centre.
    if (fallTick_ <= Timer::Instance().elapsedTime()) fall();
  } else if (phase_ == Phase::Falling && hasLanded()) {
    explode(core);
  }
}

void Meteor::Reset() const {
  pointEffects().removeEffect(aimVFXID_);
  pointEffects().removeEffect(fallVFXID_);
}

void Meteor::aim() {
  // The target is looked up by its uid in each frame. If it is gone, the circle stays where it was
  // and the meteor still falls.
  const BaseActor* target = GameManager::Instance().ActorManager->GetActorByUid(targetID_);
  if (!target) return;
  const engine::Vec3 way = target->position() - area_.center;
  // A target 5 units away with a TraceSpeed of 0.3 draws the circle 0.3 nearer. Within one step
  // the circle jumps onto the target, which avoids overshooting and normalizing a zero vector.
  const bool isBehind = glm::length(way) > def_.TraceSpeed;
  area_.center = isBehind ? area_.center + engine::normalized(way) * def_.TraceSpeed : target->position();
  if (EffectNode* circle = pointEffects().GetEffectNode(aimVFXID_)) circle->setPos(area_.center);
}

void Meteor::fall() {
  using namespace ElementVFXConst;
  phase_ = Phase::Falling;
  fallVFXID_ = area_.play(def_.Advanced ? MeteorFallBigVFX : MeteorFallSmallVFX);
  AudioManager::Instance().PlaySound(MeteorFallSFX);
  const EffectNode* stone = pointEffects().GetEffectNode(fallVFXID_);
  // Without this time, a missing node would count as landed at once in hasLanded, and one without
  // a lifetime might never land.
  if (!stone || stone->info().lifeTimeS < 0) landTick_ = Timer::Instance().elapsedTime() + fallbackFall;
}

bool Meteor::hasLanded() const {
  return landTick_ ? Timer::Instance().elapsedTime() >= *landTick_ : !pointEffects().GetEffectNode(fallVFXID_);
}

void Meteor::explode(const FireCore& core) {
  using namespace ElementVFXConst;
  phase_ = Phase::Exploded;
  // If landTick_ timed the fall, its effect may still be playing, so it is removed before the hit
  // is shown.
  Reset();
  area_.play(def_.Advanced ? MeteorHitBigVFX : MeteorHitSmallVFX);
  JVDebugger::Instance().AddGizmosCycleStruct(area_.center, area_.radius);
  area_.forEachEnemy([&](BaseActor& enemy) { core.MeteorHurt(enemy, def_.Advanced); });
  ScreenEffect::Event(ElementConst::MeteorScreenShake);
  AudioManager::Instance().PlaySound(MeteorExplosionSFX);
}

}  // namespace game
