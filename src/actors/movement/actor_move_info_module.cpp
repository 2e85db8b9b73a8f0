#include "actors/movement/actor_move_info_module.h"

#include "actors/base_actor.h"
#include "actors/effect_arguments.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/effect_type.h"
#include "framework/timer.h"
#include "framework/util/vector_utils.h"

namespace game {

void ActorMoveInfoModule::SetCurMoveInfo(const MoveInfo& wanted) {
  MoveInfo& current = state_.current;
  const bool isStronger = current.Source != MoveInfoSource::None && current.Source < wanted.Source;
  if (current.isRunning() && isStronger) return;
  // A running recoil is not restarted.
  constexpr ResEffectType recoil = ResEffectType::BackPush;
  if (wanted.SkillEffectType == recoil && current.SkillEffectType == recoil) return;

  current = wanted;
  current.MoveDirect = engine::normalized(VectorUtils::GetXZPlatVector(wanted.MoveDirect));
  current.Uid = state_.uid++;
  current.AgeSecond = 0;
}

void ActorMoveInfoModule::SetCurMoveInfo(const ResSkillEffect& effect, engine::Vec3 direct,
                                         MoveInfoSource source) {
  if (effect.type == ResEffectType::BackoffSingle) {
    const auto args = readArguments<BackoffArguments>(effect.args);
    if (args.strength <= subject_.data.res.backoffResist) return;
    SetCurMoveInfo({.MoveDirect = direct,
                    .MoveSpeed = subject_.data.MoveSpeed(),
                    .LifeTimeSecond = args.milliseconds / 1000,
                    .Source = source,
                    .SkillEffectType = effect.type,
                    .MoveDisplaceType = args.displaceType,
                    .MoveSpeedCurve = &ResourcesManager::Instance().GetCurve(args.curve),
                    .CurveStrength = static_cast<float>(args.strength) / 100});
  } else if (effect.type == ResEffectType::BackPush) {
    const auto args = readArguments<BackPushArguments>(effect.args);
    SetCurMoveInfo({.MoveDirect = direct,
                    .MoveSpeed = args.speed,
                    .LifeTimeSecond = args.seconds,
                    .Source = source,
                    .SkillEffectType = effect.type});
  }
}

void ActorMoveInfoModule::SetCurrentMoveInfoDirect(engine::Vec3 direct) {
  if (state_.current.isRunning())
    state_.current.MoveDirect = engine::normalized(VectorUtils::GetXZPlatVector(direct));
}

void ActorMoveInfoModule::SetCurrentMoveInfoSpeed(float speed, MoveInfoSource source) {
  if (state_.current.isRunning() && state_.current.Source >= source) state_.current.MoveSpeed = speed;
}

void ActorMoveInfoModule::Update() {
  if (state_.current.isRunning()) advance(state_.current);
  subject_.mover.setPreferredVelocity(state_.current.MoveDirect, state_.current.MoveSpeed);
}

void ActorMoveInfoModule::advance(MoveInfo& running) {
  const float timeScale = subject_.data.ActorTimeScale;
  if (timeScale <= 0) {
    running.MoveSpeed = 0;
    return;
  }
  // The duration is rounded to the nearest whole frame, so that the distance is about the same at every frame
  // rate.
  const float passed = Timer::Instance().DeltaTime();
  const bool isOver = running.AgeSecond + passed / 2 > running.LifeTimeSecond / timeScale;
  if (running.Source != MoveInfoSource::Walk && isOver) return Clear();

  if (running.MoveSpeedCurve) {
    const float progress = running.LifeTimeSecond > 0 ? running.AgeSecond / running.LifeTimeSecond : 0;
    running.MoveSpeed = running.MoveSpeedCurve->at(progress) * running.CurveStrength;
  }
  running.AgeSecond += passed;
}

}  // namespace game
