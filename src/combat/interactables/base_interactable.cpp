/*
 * Runs a room object or a drop from its creation through its event to its reuse. The collider hub
 * calls OnColliderIn(), which subclasses extend to start the event, and that leads to
 * OnEventSuccess() at once or when a panel answers. data.EventDone marks the end, and hasStarted_
 * a start that can't be repeated. InitWithRes() must come first, since the other steps use the
 * objects and the controller that it makes. retire() ends a pending interaction, and Reset() calls
 * it before wiping the state.
 */
#include "combat/interactables/base_interactable.h"

#include <utility>

#include "actors/actor_manager.h"
#include "actors/ai/player_ai.h"
#include "actors/ai/player_ai_event_manager.h"
#include "actors/base_actor.h"
#include "combat/interactables/interactable_controller.h"
#include "combat/interactables/interactable_manager.h"
#include "engine/core/log.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"
#include "entities/colliders/edit_scene_object_collider.h"
#include "entities/skill_effect.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "presentation/audio_manager.h"
#include "profile/player.h"

namespace game {
namespace {

constexpr std::string_view cardDrawPanel = "PopSkill";
constexpr float cardDrawDelay = 0.1f;

BaseActor* currentHero() { return GameManager::Instance().ActorManager->PlayerActor(); }
const InteractableManager::Hooks& managerHooks() { return GameManager::Instance().InteractableManager->hooks; }

// Returns an empty string if the row's event has no panel.
std::string_view panelOf(const ResInteractable& res) {
  // The view points into the row's own string, so it lasts only as long as the row does.
  const bool hasPanel = res.interactEventType == ResInteractEventType::UI && !res.interactEventTypeArgs.empty();
  return hasPanel ? std::string_view(res.interactEventTypeArgs.front()) : "";
}

}  // namespace

// --- lifecycle ---

void BaseInteractable::InitWithRes(engine::Object& root, const engine::Template* body) {
  engine::Scene& scene = root.scene();
  engine::Object& rotateRoot = scene.create("rotateRoot", &scene.create("renderer", &root));
  EntityGO = &root;
  if (body) renderTemplateInst = &body->copy(scene, &rotateRoot);
  VFXRoot = &scene.create("VFXRoot", &rotateRoot);
  controller_ = &root.add<InteractableController>();
  // Without a body the template reference is empty, and the controller then has no clips and no
  // footprint.
  controller_->lookUp(renderTemplateInst.get());
}

void BaseInteractable::SetPosAndRot(engine::Vec3 pos, engine::Quat rot) {
  // Unlike SetPosition(), this doesn't update the collider. Awake() does so after creating it.
  RePos(pos);
  EntityGO->transform.rotation = rot;
}

void BaseInteractable::SetPosition(engine::Vec3 pos) {
  RePos(pos);
  ColliderHub.Update();
}

void BaseInteractable::SetRotation(engine::Quat rot) {
  EntityGO->transform.rotation = rot;
  ColliderHub.Update();
}

void BaseInteractable::Awake() {
  fsm.Awake();
  CreateCollider();
  ColliderHub.Update();
}

void BaseInteractable::Update() {
  fsm.Update();
  motion.Moving();
}

void BaseInteractable::Reset() {
  // This must come before EventDone is cleared: cancelInteraction() reads it, and would otherwise
  // cut off the interacting sound of an event that has succeeded.
  retire();
  BaseEntity::Reset();
  data.EventDone = false;
  fsm.Reset();
  ColliderHub.Reset();
  motion.ResetMoving();
  // The footprint is only forgotten here, not taken off the grid; that takes a ClearLogicMap()
  // before the reset.
  hasStarted_ = isNeedResetLogicMap_ = false;
  logicMapChanged_ = {};
}

void BaseInteractable::retire() {
  cancelInteraction();
  releaseAutoBattle();
}

void BaseInteractable::cancelInteraction() {
  if (!data.EventDone) stopInteractingSFX();
  isSounding_ = false;
  if (!panelAnswered_) return;
  // The listener goes first, so that an answer sent while the panel closes can't complete the
  // event.
  panelAnswered_ = {};
  managerHooks().closePanel(panelOf(data.res));
}

void BaseInteractable::releaseAutoBattle() {
  GameManager::Instance().PlayerAIEventManager->FinishAIEvent(data.Uid);
  if (const BaseActor* hero = currentHero(); hero && hero->PlayerAI) hero->PlayerAI->EndInteraction(data);
}

// --- the collider ---

BaseColliderUnit* BaseInteractable::colliderUnit() const {
  auto* box = renderTemplateInst ? renderTemplateInst->get<EditSceneObjectCollider>() : nullptr;
  return box ? &box->colliderUnit : nullptr;
}

void BaseInteractable::createScanner() {
  BaseColliderUnit* unit = colliderUnit();
  if (!unit) return;
  unit->isScanner = true;
  ColliderHub.CreateHitCollider(*unit);
}

// --- the footprint ---

// A drop has no footprint, and gives auto battle no task.
void BaseInteractable::StartLogicMap() {
  // Any other interactable goes on even without a footprint, because auto battle still needs its
  // task.
  if (data.isDrop() && !controller_->hasFootprint()) return;
  controller_->StartLogicMap({position().x, position().z}, EntityGO->transform.rotation);
  isNeedResetLogicMap_ = true;
  // The next grid doesn't carry the footprint, so there is nothing left to clear.
  logicMapChanged_ = EventSystem::Instance().AddListener(EventType::LOGIC_MAP_CHANGE,
                                                         [this](EventArguments) { isNeedResetLogicMap_ = false; });
  if (isUsable()) GameManager::Instance().PlayerAIEventManager->AddAIEvent(data, position());
}

void BaseInteractable::ClearLogicMap() {
  logicMapChanged_ = {};
  // The flag is read and lowered in one step, so a second call, or one after the grid has changed,
  // clears nothing.
  if (!std::exchange(isNeedResetLogicMap_, false)) return;
  const engine::Vec3 pos = position();
  engine::logInfo("{}清除逻辑地图设置", data.res.name);
  engine::logInfo("交互物体位置：({:.1f}, {:.1f}, {:.1f})", pos.x, pos.y, pos.z);
  controller_->ClearLogicMap({pos.x, pos.z}, EntityGO->transform.rotation);
}

// --- interaction ---

void BaseInteractable::OnColliderIn(BaseActor*) {
  // Whoever made the contact, it is the current hero whose commands are cleared and whose auto
  // battle is told, so the target may be null.
  if (BaseActor* hero = currentHero()) {
    hero->ActionManager.ClearCmdUnits();
    if (hero->PlayerAI) hero->PlayerAI->StartInteraction(data);
  }
  AudioManager::Instance().PlaySound(data.res.interactingSFX);
  isSounding_ = !data.res.interactingSFX.empty();
}

void BaseInteractable::OnColliderOut(BaseActor*) { stopInteractingSFX(); }

void BaseInteractable::stopInteractingSFX() {
  if (std::exchange(isSounding_, false)) AudioManager::Instance().StopSound(data.res.interactingSFX);
}

void BaseInteractable::startOnce(BaseActor* target) {
  // Set before the event starts, because the event can succeed within the call and isUsable() must
  // already say no.
  hasStarted_ = true;
  OnEventStart(target);
}

void BaseInteractable::OnEventStart(BaseActor* target) {
  const engine::VoiceId sound = AudioManager::Instance().PlaySound(data.res.interactEventStartSFX);
  if (data.res.interactEventType != ResInteractEventType::UI) return OnEventSuccess(target);
  AudioManager::Instance().AddToForbidStopSFXList(sound);
  onEventUI(target);
}

// A card draw succeeds at once, and its panel opens afterwards. Any other panel is waited for. An event that
// names no panel never succeeds.
void BaseInteractable::onEventUI(BaseActor* target) {
  if (panelOf(data.res).empty()) return;
  if (panelOf(data.res) == cardDrawPanel) {
    GameManager::Instance().Player->Res.AddCardDrawCount(1);
    return OnEventSuccess(target);
  }
  panelAnswered_ = EventSystem::Instance().AddListener(EventType::INTERACTIVE_EVENT_SUCCESS,
                                                       [this](EventArguments) { onEventUISuccess(); });
  managerHooks().openPanel(panelOf(data.res));
}

// The sound of success plays twice after a panel, because OnEventSuccess() plays it too.
void BaseInteractable::onEventUISuccess() {
  engine::logInfo("event ui success");
  // With the wait over, a cancelInteraction() from here on doesn't close the panel;
  // OnEventSuccess() does that.
  panelAnswered_ = {};
  OnEventSuccess(currentHero());
  AudioManager::Instance().PlaySound(data.res.interactEventSucSFX);
}

void BaseInteractable::OnEventSuccess(BaseActor* target) {
  if (data.EventDone) return;
  OnEventUICallback();
  for (const int id : data.res.successEffectIDs) SkillEffect::Event(this, target, id);
  // Set after the skill effects but before the triggers and auto battle are told, so they already
  // find the event done.
  data.EventDone = true;
  managerHooks().succeeded();
  releaseAutoBattle();
  // Without a target these visuals are skipped, while the skill effects above have still run, with
  // a null target.
  if (target) target->PlayEffects(data.res.interactSuccVFX, target->onBody());
  AudioManager::Instance().PlaySound(data.res.interactEventSucSFX);
}

// Failing uses the interactable up as well: with EventDone set, a later OnEventSuccess() returns
// at once. Unlike success, it tells neither the triggers nor auto battle.
void BaseInteractable::OnEventFail(BaseActor* target) {
  panelAnswered_ = {};
  OnEventUICallback();
  for (const int id : data.res.failEffectIDs) SkillEffect::Event(nullptr, target, id);
  data.EventDone = true;
  // cancelInteraction() leaves the sound alone once EventDone is set, so it has to be stopped
  // here.
  stopInteractingSFX();
}

void BaseInteractable::OnEventUICallback() {
  const std::string_view panel = panelOf(data.res);
  if (panel == cardDrawPanel)
    managerHooks().openCardDraw(cardDrawDelay);
  else if (!panel.empty())
    managerHooks().closePanel(panel);
}

}  // namespace game
