#include "actors/states/actor_state_death.h"

#include <algorithm>
#include <utility>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "profile/player.h"

namespace game {
namespace {

constexpr float slowMotion = 0.3f;
constexpr float slowMotionTime = 2;  // in seconds of frame time
constexpr float minCorpseTime = 1;   // seconds that a corpse stays at least
constexpr int resurrectedEffect = 99996;

}  // namespace

void ActorStateDeath::Enter() {
  ActorStateBase::Enter();
  deathFlag_ = false;
  if (Subject.data.IsPlayer) {
    Timer::Instance().TimerSlow(slowMotion, slowMotionTime);
    Subject.manager.hooks.heroFalls();
  }
  stopFighting();
  if (Subject.IsBoss()) clearTheScene();

  if (const ResAnimationConfig* death = Subject.data.deathAniConfig)
    Subject.ActorController.PlayAnimation(death, 1, death->animationTimeScale);
  Subject.feedback.RemoveSceneBar();
  Subject.PlayEffects(Subject.data.res.deathVFX, {.pos = Subject.position()});
  drop();
  healPlayerOfParasite();
  if (Subject.IsBoss())  // Statuses would go on burning on him.
    Subject.BuffManager.RemoveBuffByTag(static_cast<int>(ResBuffTagType::Debuff), 0);
}

void ActorStateDeath::stopFighting() {
  Subject.markers.RemoveDangerVfx();
  Subject.feedback.StopMoveVFX();
  Subject.EnterDeath();
  Subject.data.IsMoveable = false;
  Subject.mover.leaveAvoidance();
  Subject.ActorColliderHub.CheckCollidedSituation();
  Subject.ActorColliderHub.RemoveActorHitColliders();
  Subject.ActorColliderHub.RemoveActorHurtColliders();
  Subject.ActionManager.StopCurrentAction();
}

// A boss's fall is a moment of its own: nothing flies or burns over him, and nothing drowns his sound.
void ActorStateDeath::clearTheScene() {
  Subject.RemoveAllEffect();
  Subject.manager.hooks.bossFalls();
}

void ActorStateDeath::Update() {
  ActorStateBase::Update();
  const ResAnimationConfig* death = Subject.data.deathAniConfig;
  const float stays = std::max(death ? death->aniAllTimeMS / 1000 : 0, minCorpseTime);
  if (SubStateTimeSecondSinceEnter() < stays) return;

  if (!Subject.data.IsPlayer)
    Subject.DestroySelf();
  else if (GameManager::Instance().isWon)
    return;  // The hero lies there until the victory. Without a hero, the room's triggers would never post it.
  else if (deathFlag_ || GameManager::Instance().Player->Res.resurrectionAD <= 0)
    lose();
  else if (!isOffered())
    offerResurrection();
}

void ActorStateDeath::lose() {
  Subject.DestroySelf();
  bool& isOver = GameManager::Instance().IsGameOver;
  if (std::exchange(isOver, true)) return;
  Subject.manager.hud().showDefeat();
}

// --- resurrection ---

void ActorStateDeath::offerResurrection() {
  EventSystem& events = EventSystem::Instance();
  succeeded_ =
      events.AddListener(EventType::PLAYER_RESURRECTION_SUCCESS, [this](EventArguments) { OnResurrectionSucc(); });
  failed_ =
      events.AddListener(EventType::PLAYER_RESURRECTION_FAIL, [this](EventArguments) { OnResurrectionFail(); });
  AudioManager::Instance().StopAllSfx();
  Subject.manager.hud().showResurrectionOffer();
}

void ActorStateDeath::OnResurrectionSucc() {
  stopListening();
  --GameManager::Instance().Player->Res.resurrectionAD;
  OnResurrected();
}

void ActorStateDeath::OnResurrectionFail() {
  stopListening();
  deathFlag_ = true;
}

void ActorStateDeath::OnResurrected() {
  Subject.data.CurHp = Subject.data.MaxHP();
  curFSM.ChangeState(EntityStateID::Prepare);
  Subject.data.IsMoveable = true;
  Subject.ActorController.ResetAnimator();
  Subject.manager.hud().CloseScreenFX(ScreenFX::Dying);
  SkillEffect::Event(&Subject, &Subject, resurrectedEffect);
  Subject.PlayEffect("Fx_character_skill_invincible", Subject.onBody());
  AudioManager::Instance().PlaySound("revive_normal");
  Subject.manager.hooks.revived(Subject);
}

// The stage may be cleared while the offer is open. An answer must not revive the pooled actor then.
void ActorStateDeath::Reset() {
  ActorStateBase::Reset();
  stopListening();
  deathFlag_ = false;
}

void ActorStateDeath::stopListening() {
  succeeded_ = {};
  failed_ = {};
}

}  // namespace game
