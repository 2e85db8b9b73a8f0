/*
 * Decides for three kinds of interactable what starts the event: a touch, the press of a shared
 * button, or enough hits. On contact, each first asks isUsable(), then lets the base class react,
 * then adds its own step. Touch and attack go through startOnce() and are used up by it; a button
 * calls OnEventStart() itself, so an event that is cancelled before it is done can be started
 * again.
 */
#include "combat/interactables/interactable_kinds.h"

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "combat/interactables/interactable_controller.h"
#include "combat/interactables/interactable_manager.h"
#include "engine/core/log.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"

namespace game {
namespace {

BaseActor* livingHero() {
  BaseActor* hero = GameManager::Instance().ActorManager->PlayerActor();
  return hero && !hero->IsDead() ? hero : nullptr;
}

}  // namespace

// --- TouchInteractable ---

void TouchInteractable::OnColliderIn(BaseActor* target) {
  if (!isUsable()) return;
  BaseInteractable::OnColliderIn(target);
  startOnce(target);
}

void TouchInteractable::OnColliderOut(BaseActor* target) {
  // Once the event has started, leaving no longer stops the interacting sound.
  if (isUsable()) BaseInteractable::OnColliderOut(target);
}

// --- ButtonInteractable ---

// A hero who dies loses its hurt box, so the scanner never reports that it has left.
void ButtonInteractable::Update() {
  BaseInteractable::Update();
  // pressed_ is set only while this button is on offer, and cancelling clears it, so this happens
  // once.
  if (pressed_ && !livingHero()) cancelInteraction();
}

void ButtonInteractable::OnColliderIn(BaseActor* target) {
  if (!isUsable()) return;
  BaseInteractable::OnColliderIn(target);
  pressed_ = EventSystem::Instance().AddListener(EventType::INTERACTIVE_START_SUCCESS, [this](EventArguments) {
    // The hero is looked up at the press, since the one that came in may have died meanwhile.
    BaseActor* hero = livingHero();
    if (!hero) return cancelInteraction();
    closeButton();
    OnEventStart(hero);
  });
  GameManager::Instance().InteractableManager->hooks.openInteraction(uiType_);
}

void ButtonInteractable::OnColliderOut(BaseActor* target) {
  if (!isUsable()) return;
  BaseInteractable::OnColliderOut(target);
  // This also clears pressed_, so the search below doesn't find the button just left.
  closeButton();
  // All buttons share one panel, and a giant can stand at two of them. The one that he hasn't left gets it back.
  InteractableManager& interactables = *GameManager::Instance().InteractableManager;
  for (const auto& other : interactables.Interactables())
    if (const auto* button = dynamic_cast<const ButtonInteractable*>(other.get()); button && button->pressed_)
      return interactables.hooks.openInteraction(button->uiType_);
}

void ButtonInteractable::cancelInteraction() {
  BaseInteractable::cancelInteraction();
  closeButton();
}

void ButtonInteractable::closeButton() {
  // Without this check, a button that isn't on offer would close the shared panel while another
  // one uses it.
  if (!pressed_) return;
  pressed_ = {};
  GameManager::Instance().InteractableManager->hooks.closeInteraction();
}

// --- AttackInteractable ---

void AttackInteractable::CreateCollider() {
  if (const BaseColliderUnit* unit = colliderUnit()) ColliderHub.CreateHurtCollider(*unit);
}

void AttackInteractable::OnColliderIn(BaseActor* target) {
  if (!isUsable()) return;
  BaseInteractable::OnColliderIn(target);
  engine::logInfo("attack");
  controller().playHitAnimation();
  // With AttackTimes at 3, the third hit starts the event, and isUsable() turns later hits away. A
  // value of 0 acts like 1.
  if (++attacked_ >= AttackTimes) startOnce(target);
}

void AttackInteractable::Reset() {
  BaseInteractable::Reset();
  attacked_ = 0;
}

}  // namespace game
