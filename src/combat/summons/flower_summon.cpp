/*
 * Copies the context into members once, then uses them on each update in Running to turn the aim,
 * drift and shoot. Aim and drift start in the same direction, but only the aim turns.
 */
#include "combat/summons/flower_summon.h"

#include "actors/actions/actor_action.h"
#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "entities/buffs/element_const.h"
#include "framework/game_manager.h"
#include "framework/timer.h"

namespace game {

void FlowerSummon::SetInitInfo(const SkillEffectExpansionStruct& ext) {
  SetPosition(ext.SkillSourcePos);
  data.LifeTime = ext.Duration;
  forward_ = ext.SkillTargetPos;
  // Normalized, so that the length of the given direction doesn't change the speed of the drift.
  moveForward_ = engine::normalized(ext.SkillTargetPos);
  petal_ = {.AttackEnhance = ext.AttackEnhance,
            .ElementType = ResElementType::Wood,
            .Duration = ext.TransformValue1,
            .Size = ext.Size,
            .Transform = true,
            .TransformValue = ext.TransformValue,
            .SkillFollowEntityUid = data.Uid};
  petalInterval_ = ext.Speed;
  nextShootTick_ = Timer::Instance().elapsedTime();
}

void FlowerSummon::UpdateForRunning() {
  constexpr float arcSpeed = 180;  // degrees per second
  constexpr float moveSpeed = 5;
  const Timer& timer = Timer::Instance();
  forward_ = engine::rotateAboutUp(forward_, arcSpeed * timer.DeltaTime());
  RePos(position() + moveForward_ * moveSpeed * timer.DeltaTime());
  // At most one petal per update. With 0.5 seconds between petals, the aim turns by about 90
  // degrees from one to the next.
  if (timer.elapsedTime() > nextShootTick_) ShootPetal();
}

void FlowerSummon::ShootPetal() {
  // Counts from the due time, not from now, so delays don't add up: a petal due at 2.0 and shot at
  // 2.03 is followed by one due at 2.5. Without a hero the turn is still used up.
  nextShootTick_ += petalInterval_;
  BaseActor* hero = GameManager::Instance().ActorManager->PlayerActor();
  if (!hero) return;
  petal_.ActionExtendStruct = ActorAction::GetActionExtendStruct(ResEmitDecisionType::Direct, forward_, {0, 0, 0});
  SkillEffect::Event(hero, nullptr, ElementConst::FlowerPetalBulletID, petal_);
}

}  // namespace game
