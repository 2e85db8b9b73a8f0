/*
 * Runs a timed giant state in which walking causes quakes. A cast starts the state or restarts its
 * clock, and advance() does the rest frame by frame: it plays due aftershocks, updates the body's
 * size, ends the state when its time is up and turns the distance walked into quakes. Aftershocks
 * wait in a list with their due times, so they and the shrinking can outlast the state. The attack
 * and size modifiers are set and removed under the core's Uid.
 */
#include "skills/earth/earth_core.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "entities/to_int.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/tables/arguments.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "presentation/camera/screen_effect.h"
#include "presentation/effects/effect_manager.h"
#include "skills/cores/strike_area.h"

namespace game {

const engine::Fields& EarthCoreArguments::fields() {
  using A = EarthCoreArguments;
  static const engine::Fields list = engine::Fields::of<A>(
      CoreArguments::fields(),
      {
          {"MoveReduceDuration", &A::MoveReduceDuration, "seconds for which a quake slows", requiredArgument},
          {"AttackReduce", &A::AttackReduce,
           "percent by which the giant's attack is lower; cards reduce it by a percentage", requiredArgument},
          {"RollingCD", &A::RollingCD, "percent by which the roll's cooldown is longer; negative: shorter",
           requiredArgument},
          {"AftershockNum", &A::AftershockNum, "how many aftershocks follow a quake", requiredArgument},
          {"ActorSize", &A::ActorSize, "percent by which the owner grows", requiredArgument},
          {"RepeatInterval", &A::RepeatInterval, "seconds until a repeat", requiredArgument},
          {"Transform", &A::Transform, "has no effect", requiredArgument},
      });
  return list;
}

float EarthCore::duration() const { return raised(&CoreArguments::Duration, common().Duration()); }
float EarthCore::distance() const { return quickened(&CoreArguments::Distance, common().Distance()); }
// With an argument of 40 and a bonus of 25, lowered() gives 40 * (1 - 25 / 100) = 30, so the
// cooldown is 30 percent longer instead of 40.
int EarthCore::RollingCD() const { return truncated(lowered(&Arguments::RollingCD)); }
int EarthCore::ActorSize() const { return truncated(raised(&Arguments::ActorSize)); }

// The change to the roll is made once, and stays when the core ends.
void EarthCore::OnCreate() {
  ElementCore::OnCreate();
  // If the source can't be found by its Uid, the owner's own roll is changed.
  const BaseActor* source = GameManager::Instance().ActorManager->GetActorByUid(SourceUid);
  const int roll = (source ? *source : owner()).rollActionID();
  owner().ActionManager.ApplyActionChange(Uid, roll, ActionChangeType::CDRatio, RollingCD());
  // A stage change skips the gradual shrinking. It also reaches a body that is still shrinking
  // after the giant state.
  stageChanged_ = EventSystem::Instance().AddListener(EventType::STAGE_CHANGE, [this](EventArguments) {
    if (!hasEnded()) EndHuge(true);
  });
}

// --- the giant state ---

// A giant only stays one for longer.
ElementCore::Outcome EarthCore::cast(engine::Vec3) {
  // Set before the check, so that a cast during the state restarts its time: with a duration of 8
  // seconds, casts at 0 and 5 keep the giant until 13.
  hugeStartTick_ = Timer::Instance().elapsedTime();
  if (onHuge_) return Outcome::Spent;
  StartHuge();
  return Outcome::MayRepeat;
}

void EarthCore::StartHuge() {
  constexpr float gait = 0.7f;  // only the animation is slower
  BaseActor& giant = owner();
  onHuge_ = true;
  // The path starts here, so what the owner walked before the cast doesn't count towards a quake.
  LastTriggerPos_ = giant.position();
  PassedDistance_ = 0;
  body_.grow();
  // The percentage is negative: an argument of 30 with a bonus of 50 gives -15. EndHuge() must
  // name the same Uid, attribute and type to remove it.
  giant.data.SetAttrModified(Uid, EntityAttributeMap::Attack, AttributeModifiedType::Ratio, 0,
                             AttackSpeedReduce());
  giant.ActorController.ChangeMoveAniTimesacaleRatio(gait);
  GiantVFXId_ =
      GameManager::Instance().EffectManager->playEffect(ElementVFXConst::GiantVFX, {.pos = giant.position()});
  AudioManager::Instance().PlaySound(ElementVFXConst::GiantSFX);
}

// The owner need not be a giant, and may still be shrinking.
void EarthCore::EndHuge(bool immediately) {
  // Shrinking needs further calls of advance(), so a core that has ended must restore the size
  // here.
  if (immediately)
    body_.restore(owner(), Uid);
  else
    body_.shrink();
  if (!std::exchange(onHuge_, false)) return;
  owner().data.RemoveAttrModified(Uid, EntityAttributeMap::Attack, AttributeModifiedType::Ratio, 0);
  owner().ActorController.ResetMoveAniTimesacaleRatio();
}

void EarthCore::advance() {
  if (EffectNode* effect = GameManager::Instance().EffectManager->GetEffectNode(GiantVFXId_))
    effect->setPos(owner().position());
  playDueAftershocks();
  // This comes before the return below, because the body goes on shrinking after onHuge_ is
  // cleared.
  body_.update(owner(), Uid, static_cast<float>(ActorSize()));
  // Taken before the time is checked, so a repeat can still become due in the frame in which the
  // state ends.
  wasHugeThisFrame_ = onHuge_;
  if (!onHuge_) return;
  if (Timer::Instance().elapsedTime() > hugeStartTick_ + duration()) EndHuge(false);
  quakeAlongPath();
}

void EarthCore::dropInFlight() {
  // A core that goes on shrinks its giant gradually. If it has ended, the size is restored even
  // without onHuge_, as the body may be halfway through shrinking.
  if (onHuge_ || hasEnded()) EndHuge(hasEnded());
  wasHugeThisFrame_ = false;
  aftershocks_.clear();
  GameManager::Instance().EffectManager->removeEffect(GiantVFXId_);
}

// --- quakes ---

// One quake lands on the stretch just walked for each full distance(), the newest first.
void EarthCore::quakeAlongPath() {
  constexpr float longestStep = 10;  // Whoever gets further in one frame was placed there, and didn't walk.
  constexpr int maxQuakesPerFrame = 32;
  const engine::Vec3 pos = owner().position();
  // LastTriggerPos_ holds the position of the previous frame, not that of the last quake. The
  // vector points back along the step.
  const engine::Vec3 back = std::exchange(LastTriggerPos_, pos) - pos;
  const float step = glm::length(back), spacing = distance();
  PassedDistance_ = step > longestStep ? 0 : PassedDistance_ + step;
  // A spacing of zero or less would break the division and the remainder below.
  if (spacing <= 0 || PassedDistance_ < spacing) return;

  const float walked = PassedDistance_;
  // With a spacing of 3, 2 carried over and a step of 5, 7 were walked: 1 is carried on, and two
  // quakes land 1 and 4 behind the owner.
  PassedDistance_ = std::fmod(walked, spacing);
  // Rounding keeps a quotient such as 1.9999 from losing a quake. Quakes above the limit are
  // dropped, the oldest first, and not made up later.
  const int quakes = std::min(truncated(std::round((walked - PassedDistance_) / spacing)), maxQuakesPerFrame);
  for (int i = 0; i < quakes; ++i)
    PlayEarthQuake(pos + engine::normalized(back) * (PassedDistance_ + static_cast<float>(i) * spacing));
}

void EarthCore::PlayEarthQuake(engine::Vec3 pos) {
  constexpr double firstDelay = 0.5, interval = 0.2;
  EarthQuake(pos, false);
  // Three aftershocks come 0.5, 0.7 and 0.9 seconds after the quake, at the same place.
  for (int i = 0; i < AftershockNum(); ++i)
    aftershocks_.push_back({Timer::Instance().elapsedTime() + firstDelay + i * interval, pos});
}

// A hit may end the core, which empties the list.
void EarthCore::playDueAftershocks() {
  for (std::size_t i = aftershocks_.size(); i-- > 0 && !hasEnded();) {
    const AfterShockStruct shock = aftershocks_[i];
    if (shock.Tick > Timer::Instance().elapsedTime()) continue;
    // Erased before it strikes, since the hit may empty the list and make the index invalid. Going
    // backwards, the erasure moves only entries that were already visited.
    aftershocks_.erase(aftershocks_.begin() + static_cast<std::ptrdiff_t>(i));
    EarthQuake(shock.Position, true);
  }
}

// An aftershock hits with the same size, damage and effects as a quake; only its sound and visual
// effect differ.
void EarthCore::EarthQuake(engine::Vec3 pos, bool afterShock) {
  const StrikeArea area{pos, size()};
  AudioManager::Instance().PlaySound(afterShock ? ElementVFXConst::AftershockSFX : ElementVFXConst::EarthquakeSFX);
  area.play(afterShock ? ElementVFXConst::AftershockVFX : ElementVFXConst::EarthquakeVFX);
  SkillEffectExpansionStruct ext = hitRecord(damage());
  ext.SkillSourcePos = pos;
  area.forEachEnemy([&](BaseActor& enemy) {
    for (const int effect :
         {ElementConst::HeavyBuffID, ElementConst::EarthquakeDebuffID, ElementConst::EarthquakeID})
      SkillEffect::Event(&owner(), &enemy, effect, ext);
    SkillEffect::Event(nullptr, &enemy, ElementConst::EarthHitBack,
                       ext);  // Without a source, it pushes from `pos`.
  });
  ScreenEffect::Event(ElementConst::QuakeScreenShake);
}

}  // namespace game
