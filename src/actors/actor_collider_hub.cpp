/*
 * Loads the boxes of an actor's body and of its preset actions once, then makes colliders from
 * them on demand. The current action of the ActionManager ties the methods together: it selects
 * which hit boxes to create, its clock decides whether they are live, and it applies the effects
 * of a hit. Without a current action, no hit box is live and canHit() refuses the contact; OnHit()
 * depends on this, because it uses the action without checking for null.
 */
#include "actors/actor_collider_hub.h"

#include <algorithm>
#include <utility>

#include "actors/actions/actor_action.h"
#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "entities/colliders/colliders_manager.h"
#include "framework/resources_manager.h"

namespace game {
namespace {

bool isActorOrFlyingObject(const BaseEntity& source) {
  return source.Data->Type == EntityType::Actor || source.Data->Type == EntityType::FlyingObject;
}

}  // namespace

// Loads all colliders up front, so that nothing is loaded during a fight. An actor without a template has none.
ActorColliderHub::ActorColliderHub(BaseActor& subject) : BaseColliderHub(subject), subject_(subject) {
  const ResActor& res = subject.data.res;
  if (res.templateName.empty()) return;
  const CollidersManager& colliders = CollidersManager::Instance();
  body_ = colliders.GetColliderSO(res.templateName, CustomizedColliderSO::body);
  if (!body_) engine::logError("创建 [{}] 受盒失败", res.templateName);

  const SOLoader& tables = ResourcesManager::Instance().SOLoader;
  for (const int id : res.presetActionPool) {
    const ResAction* action = tables.findRow<ResActionSO>(id);
    // An action without a row or a box name is skipped silently. An error is logged only if a
    // named box can't be loaded.
    if (!action || action->hitColliderBoxName.empty()) continue;
    if (Boxes boxes = colliders.GetColliderSO(res.templateName, action->hitColliderBoxName))
      actions_.push_back({id, std::move(boxes)});
    else
      engine::logError("创建 [{}] 攻击盒失败", action->hitColliderBoxName);
  }
}

// Null also covers an action outside the preset pool and one whose boxes failed to load, so
// callers must check.
const CustomizedColliderSO* ActorColliderHub::boxesOf(int actionID) const {
  const auto found = std::ranges::find(actions_, actionID, &ActionBoxes::actionID);
  return found == actions_.end() ? nullptr : found->boxes.get();
}

void ActorColliderHub::CreateActorHurtColliders() {
  RemoveActorHurtColliders();  // They may be left over from the previous level.
  if (!body_) return;
  for (const BaseColliderUnit& unit : body_->customizedColliders) CreateHurtCollider(unit);
}

void ActorColliderHub::CreateActorHitColliders() {
  const ActorAction* action = subject_.ActionManager.currentAction();
  const CustomizedColliderSO* boxes = action ? boxesOf(action->action().id) : nullptr;
  if (!boxes) return;
  for (const BaseColliderUnit& unit : boxes->customizedColliders) CreateHitCollider(unit);
}

// --- position and timing ---

float ActorColliderHub::GetEntityColliderRotateY() const { return subject_.facing.GetEntityColliderRotateY(); }

engine::Vec3 ActorColliderHub::GetAnchorWorldPos(const BaseColliderUnit& unit) const {
  return subject_.ActorController.GetWorldPosByRigBoneName(unit.anchorBoneName);
}

// A hit box stays live for one frame past its end time, so that a long frame can't skip a short one.
bool ActorColliderHub::isLive(EntityCollider& hit) const {
  const ActorAction* action = subject_.ActionManager.currentAction();
  if (!action) return false;
  const BaseColliderUnit& unit = hit.colliderUnit();
  // A -1 in either bound switches the window off, and the box is live for as long as there is an
  // action.
  if (unit.startTimeMS == -1 || unit.endTimeMS == -1) return true;
  if (action->timeMS() <= unit.endTimeMS) return action->timeMS() >= unit.startTimeMS;
  if (action->timeMS() >= static_cast<float>(action->action().allTime)) return false;
  // For a window of 100 to 120 ms and frames at 90 and 130 ms, the first is too early and the
  // second is past the end, yet it returns true because the flag was still false. The call sets
  // the flag, so asking twice in that frame would use up the extra frame.
  return !std::exchange(hit.isCreateCollider, true);
}

// --- contacts ---

bool ActorColliderHub::canBeHit(const Contact& contact) const {
  // Invulnerability blocks only actors and flying objects; a source of another type still hits
  // while StoicTimeMS is positive.
  return subject_.data.StoicTimeMS <= 0 || !isActorOrFlyingObject(contact.source);
}

bool ActorColliderHub::canHit(const Contact&) const { return subject_.ActionManager.currentAction() != nullptr; }

void ActorColliderHub::OnHit(const Contact& contact) {
  // This check is also what makes the cast to BaseActor below valid.
  if (contact.target.Data->Type != EntityType::Actor) return;
  auto& target = static_cast<BaseActor&>(contact.target);
  ActorAction& action = *subject_.ActionManager.currentAction();
  const engine::Vec2 pos = contact.hurt.colliderStruct().center;  // copied: effects may remove the hurt box
  const ColliderStruct& box = contact.hit.colliderStruct();
  action.OnHitEffects(target, SkillEffect::GetSkillExt(contact.hurt.tagId(), contact.HitDirect), box.center,
                      box.size);
  action.OnScreenEffects(action.action().hitScreenEffectID);
  target.feedback.PlayHurtEffect(action, pos, contact.HitDirect);
}

void ActorColliderHub::OnBeHit(const Contact& contact) {
  if (GameConfig::Instance().IsEnemyPlayHurtAni && isActorOrFlyingObject(contact.source))
    subject_.reactions.EnterOnHurtCMD(false);
}

void ActorColliderHub::ReplaceSlotDisplay(std::string_view name) {
  subject_.ActorController.ReplaceSlotDisplayByName(name);
}

void ActorColliderHub::CheckCollidedSituation() {
  // The list is emptied before endContacts() runs, so whatever that call does to CollidedFoUids
  // can't disturb the uids it is working through.
  CollidersManager::Instance().endContacts(std::exchange(subject_.data.CollidedFoUids, {}));
}

}  // namespace game
