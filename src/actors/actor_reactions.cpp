#include "actors/actor_reactions.h"

#include <algorithm>

#include "actors/actions/actor_action.h"
#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "actors/effect_arguments.h"
#include "engine/scene/object.h"
#include "entities/buffs/base_buff.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "presentation/effects/effect_manager.h"
#include "presentation/effects/effect_node.h"

namespace game {
namespace {

constexpr engine::Color hurtTint{0.9f, 0.9f, 0.9f, 1};
constexpr float hurtTintTime = 0.25f;

}  // namespace

// --- HP ---

// No actor takes damage once the hero is dead.
void ActorReactions::OnHurt(int value, const SkillEffectExpansionStruct& ext, bool crit, HurtBoxType box,
                            const engine::Object* shownAt) {
  const BaseActor* hero = subject_.manager.PlayerActor();
  if (GameManager::Instance().IsGameOver || !hero || hero->IsDead() || subject_.IsDead()) return;
  subject_.data.CurHp -= value;

  const engine::Object& anchor = shownAt ? *shownAt : *subject_.EntityGO.get();
  subject_.feedback.updateBars(value);
  subject_.feedback.pushHurt(value, ext, crit, anchor);
  if (box == HurtBoxType::Weak && !subject_.IsBoss())
    subject_.manager.hud().PushHurtBox(HurtBoxType::Weak, anchor, ext.HitDirect < 0, {});
  subject_.ActorController.ChangeColor(hurtTint, hurtTintTime);
}

// HP is changed before the popup is shown, because PushHealPopup() checks whether the hero is still at low health.
void ActorReactions::OnHeal(int value, const SkillEffectExpansionStruct& ext, const engine::Object* shownAt) {
  if (subject_.IsDead()) return;
  ActorData& data = subject_.data;
  const int missing = data.MaxHP() - data.CurHp;
  data.CurHp += std::min(value, missing);
  if (ext.force || missing > 0)
    subject_.feedback.PushHealPopup(value, shownAt ? *shownAt : *subject_.EntityGO.get());
  subject_.feedback.updateBars();
}

void ActorReactions::KillSelf() { subject_.data.CurHp = 0; }

void ActorReactions::EnterOnHurtCMD(bool playerForce) {
  if (subject_.data.IsPlayer && !playerForce) return;
  if (subject_.data.StiffEndTick > Timer::Instance().elapsedTime()) return;
  subject_.ActorInputModule.SendActionCmdEvent(CommandID::OnHurt, {});
}

// --- buffs ---

BaseBuff* ActorReactions::AddBuff(BaseEntity* source, const ResBuff& buff, const CacheSourceData* goneSource) {
  return subject_.IsDead() ? nullptr : subject_.BuffManager.AddBuff(source, buff, goneSource);
}

void ActorReactions::RemoveBuff(int buffId, int number) {
  if (!subject_.IsDead()) subject_.BuffManager.RemoveBuff(buffId, number);
}

void ActorReactions::RemoveBuffStack(int buffId, int stacks) {
  if (!subject_.IsDead()) subject_.BuffManager.RemoveBuffStack(buffId, stacks);
}

void ActorReactions::RemoveBuffByTag(int tag, int number) {
  if (!subject_.IsDead()) subject_.BuffManager.RemoveBuffByTag(tag, number);
}

// --- timed states ---

void ActorReactions::Stiff(int stiffDurationMS) {
  if (!subject_.data.res.stiffable) return;
  double& end = subject_.data.StiffEndTick;
  end = std::max(end, Timer::Instance().elapsedTime() + stiffDurationMS / 1000.0);
}

bool ActorReactions::updateStiffness() {
  ActorData& data = subject_.data;
  const bool isStiff = data.StiffEndTick > Timer::Instance().elapsedTime();
  if (isStiff == data.OnStiff) return false;
  data.OnStiff = isStiff;
  if (!isStiff) data.StiffEndTick = 0;
  return true;
}

void ActorReactions::Interrupt() {
  if (!subject_.data.res.interruptable) return;
  subject_.data.NeedInterruptAction = true;
  subject_.ActionManager.ClearCmdUnits();
}

void ActorReactions::SetStoic(const ResSkillEffect& effect) {
  subject_.data.StoicTimeMS = readArguments<StoicArguments>(effect.args).milliseconds;
}

void ActorReactions::SetHideBody(const ResSkillEffect& effect) {
  state_.IsHideBody = true;
  state_.hideEndTick = Timer::Instance().elapsedTime() + readArguments<HideBodyArguments>(effect.args).seconds;
}

// A hidden actor is hidden again every frame, because other code shows bodies and bars too.
void ActorReactions::updateTimedStates() {
  if (state_.IsHideBody) ShowBody(Timer::Instance().elapsedTime() > state_.hideEndTick);
  float& stoic = subject_.data.StoicTimeMS;
  stoic = std::max(stoic - Timer::Instance().DeltaTime() * 1000, 0.0f);
}

void ActorReactions::ShowBody(bool isActive) {
  state_.IsHideBody = !isActive;
  subject_.ActorController.ShowBody(isActive);
  subject_.feedback.ShowSceneBars(isActive);
  for (const auto& buff : subject_.BuffManager.buffs()) buff->ShowPermanentVfx(isActive);
}

// --- hit-stop ---

// An attack that hits several targets requests the same hit-stop once for each.
bool ActorReactions::SourceStuck(float time) {
  if (time == 0) return true;
  const float wanted = time / GetActorSpeed();
  const bool isSameAttack = state_.sourceStuckCount == 0 || wanted == state_.sourceStuckTick;
  if (!isSameAttack || state_.sourceStuckCount >= GameConfig::MaxStuckPerAction) return false;
  ++state_.sourceStuckCount;
  state_.sourceStuckTick = wanted;
  ChangeActorSpeed(0);
  return true;
}

void ActorReactions::TargetStuck(float time) {
  state_.isOnTargetStuck = true;
  state_.targetStuckTick = time / GetActorSpeed();
  ChangeActorSpeed(0);
}

void ActorReactions::UpdateForStuck() {
  const float seconds = Timer::Instance().DeltaTime();
  if (state_.sourceStuckCount > 0) {
    state_.sourceStuckTick -= seconds * subject_.data.AttackSpeed();
    if (state_.sourceStuckTick <= 0) {
      state_.sourceStuckTick = 0;
      state_.sourceStuckCount = 0;
      ChangeActorSpeed(1);
    }
  }
  if (state_.isOnTargetStuck) {
    state_.targetStuckTick -= seconds;
    if (state_.targetStuckTick <= 0) {
      state_.targetStuckTick = 0;
      state_.isOnTargetStuck = false;
      ChangeActorSpeed(1);
    }
  }
}

float ActorReactions::GetActorSpeed() const {
  const ActorAction* action = subject_.ActionManager.currentAction();
  const float speed = action ? action->CachedSpeed() : subject_.data.ActorTimeScale;
  return speed == 0 ? 1 : speed;
}

// A running action scales the animation and movement itself. Without one, the actor is stopped here, and its next
// walk request sets the speed again.
void ActorReactions::ChangeActorSpeed(float speed) {
  subject_.data.ActorTimeScale = speed;
  if (subject_.ActionManager.IsInActing()) return subject_.ActionManager.currentAction()->SetSpeed(speed);
  if (speed != 0) {
    subject_.ActorController.ResumeAnimations();
    return unfreeze(speed);
  }
  subject_.ActorController.StopAnimations();
  subject_.ActorMoveInfoModule.SetCurrentMoveInfoSpeed(0, MoveInfoSource::MaxGrade);
}

// An action that ends during a hit-stop leaves the actor's effects at speed 0, and the animation that follows it
// starts at speed 0.
void ActorReactions::unfreeze(float speed) {
  subject_.ActorController.unfreezeAnimation(speed);
  for (const int id : subject_.EffectsList())
    if (EffectNode* effect = GameManager::Instance().EffectManager->GetEffectNode(id);
        effect && effect->speed() == 0)
      effect->SetSpeed(speed);
}

}  // namespace game
