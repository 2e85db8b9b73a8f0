/*
 * Starts the chains of a burst on a timer and carries out the hits that they make. cast() starts
 * the first chain; advance() starts the others and updates those under way. A chain picks its
 * later targets by itself, but calls back into strike() for each hit, so damage, sounds and bolts
 * are handled here. curNum_ is above 0 only while the burst still owes chains.
 */
#include "skills/thunder/thunder_core.h"

#include <cmath>

#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "entities/to_int.h"
#include "framework/game_manager.h"
#include "framework/tables/arguments.h"
#include "framework/timer.h"
#include "framework/util/random_utils.h"
#include "presentation/audio_manager.h"
#include "presentation/effects/effect_manager.h"

namespace game {

const engine::Fields& ThunderCoreArguments::fields() {
  using A = ThunderCoreArguments;
  static const engine::Fields list = engine::Fields::of<A>(
      CoreArguments::fields(),
      {
          {"Retransmission", &A::Retransmission, "above 0: a chain may return to an enemy", requiredArgument},
          {"ThunderBoltProb", &A::ThunderBoltProb, "percent: the chance that a hit also calls down a bolt",
           requiredArgument},
          {"RepeatInterval", &A::RepeatInterval, "seconds until a repeat", requiredArgument},
          {"Transform", &A::Transform, "has no effect", requiredArgument},
      });
  return list;
}

// The run's bonus to speed extends the range; its bonus to distance doesn't.
float ThunderCore::distance() const { return raised(&CoreArguments::Distance, common().Speed()); }

int ThunderCore::hitsPerChain() const {
  // The run's size bonus is a percentage and any fraction counts as a full hit: 3 hits with a
  // bonus of 10 give 3.3 and thus 4.
  return truncated(std::ceil(added(&CoreArguments::Size) * (1 + static_cast<float>(common().Size()) / 100)));
}

int ThunderCore::ThunderBoltProb() const { return truncated(added(&Arguments::ThunderBoltProb)); }

// --- the burst ---

// A new burst replaces what is left of the running one. It has at least one chain, whatever Num() is.
ElementCore::Outcome ThunderCore::cast(engine::Vec3 dir) {
  curNum_ = Num();
  // The first chain is cast right below, so the timer is for the second: with three chains cast at
  // 10.0, the others are due at 10.4 and 10.8.
  nextLightningTick_ = Timer::Instance().elapsedTime() + chainInterval;
  // A use without a direction prefers a target by where the owner faces.
  const engine::Vec3 aim = dir == engine::Vec3(0) ? owner().facing.GetActorFaceDirect() : dir;
  return CastLightningChain(enemiesInRange().preferred(aim)) ? Outcome::MayRepeat : Outcome::Refused;
}

void ThunderCore::advance() {
  if (curNum_ > 0 && Timer::Instance().elapsedTime() >= nextLightningTick_) {
    // Added to the old due time, so a late frame doesn't delay the chains after it. No more than
    // one starts per update.
    nextLightningTick_ += chainInterval;
    CastLightningChain(enemiesInRange().any());
  }
  // Runs after the cast, so a chain started above needn't wait a frame for its first update.
  lightningChains_.updateOldestFirst();
}

void ThunderCore::dropInFlight() {
  lightningChains_.drop();
  curNum_ = 0;
}

TargetChoice& ThunderCore::enemiesInRange() {
  // The search result lives in choice_ and is replaced by the next search, so callers pick from it
  // at once.
  return choice_.find(owner().position(), distance(), TargetChoice::Measure::OnGround);
}

// Without a target, the rest of the burst is dropped.
bool ThunderCore::CastLightningChain(const BaseActor* target) {
  // With a Num() of 0, the first chain brings this to -1, which advance() treats like 0.
  curNum_ = target ? curNum_ - 1 : 0;
  if (target) lightningChains_.add().start(*this, *target);
  return target != nullptr;
}

// --- a hit ---

void ThunderCore::strike(BaseActor& target) {
  // One record serves both the Electrification buff and the chain's damage; a bolt makes its own.
  const SkillEffectExpansionStruct ext = hitRecord(damage());
  GameManager::Instance().EffectManager->playEffect(ElementVFXConst::LightningVFX, {.pos = target.position()});
  AudioManager::Instance().PlaySound(ElementVFXConst::LightningChainSFX);
  if (RandomUtils::GetRandom(1, 101) < ThunderBoltProb()) ThunderBolt(target);
  SkillEffect::Event(&owner(), &target, ElementConst::ElectrificationBuffID, ext);
  SkillEffect::Event(&owner(), &target, ElementConst::LightningChainID, ext);
  SkillEffect::Event(&owner(), &target, ElementConst::LightningChainShake);
}

void ThunderCore::ThunderBolt(BaseActor& target) {
  EffectManager& effects = *GameManager::Instance().EffectManager;
  effects.playEffect(ElementVFXConst::ThunderBoltVFX, {.pos = target.position()});
  AudioManager::Instance().PlaySound(ElementVFXConst::ThunderBoltSFX);
  // A bolt deals the core's damage once more. It doesn't go through strike(), so it can't call
  // down another bolt and doesn't count as a hit of the chain.
  SkillEffect::Event(&owner(), &target, ElementConst::ThunderBoltID, hitRecord(damage()));
  effects.playEffect(ElementVFXConst::ThunderBoltHit, {.pos = target.position()});
}

}  // namespace game
