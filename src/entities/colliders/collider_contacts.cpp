// The narrow phase of the collision pass: filters a pair of colliders, tests it for overlap and notifies both
// hubs.
#include <algorithm>

#include "entities/base_entity.h"
#include "entities/colliders/collider_hub.h"
#include "entities/colliders/colliders_manager.h"
#include "entities/colliders/math_collision.h"
#include "entities/entity_data.h"

namespace game {
namespace {

template <class T>
bool contains(const std::vector<T>& list, const T& value) {
  return std::ranges::find(list, value) != list.end();
}

// Each case lists the hurt box owners that this attacker type may reach. A flying object can't hit
// another flying object, but an actor can. An attacker type without a case may hit every type.
bool canTypesMeet(EntityType hit, EntityType hurt) {
  switch (hit) {
    case EntityType::Interactable:
      return hurt == EntityType::Actor;
    case EntityType::FlyingObject:
      return hurt == EntityType::Actor || hurt == EntityType::Interactable;
    case EntityType::Actor:
      return hurt == EntityType::Actor || hurt == EntityType::FlyingObject || hurt == EntityType::Interactable;
    default:
      return true;
  }
}

bool canCampsMeet(CampFilter filter, EntityCamp hit, EntityCamp hurt) {
  switch (filter) {
    // Opposite only means a different camp. PlayerOnly ignores the attacker's own camp.
    case CampFilter::Opposite:
      return hit != hurt;
    case CampFilter::Ally:
      return hit == hurt;
    case CampFilter::Both:
      return true;
    case CampFilter::PlayerOnly:
      return hurt == EntityCamp::Player;
  }
  return false;
}

// Returns whether an attacker at that position is within the weak point's facing range.
bool isInFrontOf(const EntityCollider& weak, engine::Vec3 attacker) {
  const ColliderStruct& shape = weak.colliderStruct();
  // The shape is flat, so its center.y is world z. Taking the attacker's own height cancels y, and
  // the angle is then measured on the ground.
  const engine::Vec3 towards = attacker - engine::Vec3(shape.center.x, attacker.y, shape.center.y);
  const engine::Vec3 facing = engine::rotateAboutUp(engine::forward, shape.RotateAngle);
  // The range applies to either side of the facing: a rangeAngle of 60 accepts attackers from -60
  // to 60 degrees.
  return std::abs(engine::signedAngleAboutUp(facing, towards)) <= weak.colliderUnit().rangeAngle;
}

}  // namespace

// findContacts() calls this before SATColliders(), so pairs that can't meet cost no geometry. All
// three tests must pass.
bool CollidersManager::CollidersFilter(const EntityCollider& hit, const EntityCollider& hurt) const {
  const EntityData &attacker = *hit.subject()->Data, &victim = *hurt.subject()->Data;
  return collisionConfigSO_.GetCollisionFilter(hit.unit_->heightFilter).has(hurt.unit_->heightType) &&
         canTypesMeet(attacker.Type, victim.Type) &&
         canCampsMeet(hit.unit_->campFilter, attacker.Camp, victim.Camp);
}

// A weak point takes the hit instead of the body behind it.
void CollidersManager::SATColliders(EntityCollider& hit, EntityCollider& hurt) {
  if (contains(hit.collidedTagIDs_, hurt.tagId_)) return;
  // Scanners leave here, before the hit group and weak point rules, which apply to hits only.
  if (hit.unit_->isScanner) {
    if (MathCollision::SAT(hit.struct_, hurt.struct_) && hit.Scan(hurt.tagId_)) OnTriggeredBegin(hit, hurt);
    return;
  }
  if (contains(hurt.collidedUidGroupIDs_, hit.GetHitGroupUid()) || !MathCollision::SAT(hit.struct_, hurt.struct_))
    return;
  const int victim = hurt.subject()->Data->Uid;
  const bool hasHitWeakPoint = contains(hit.collidedActorsByWeak_, victim);
  // This relies on CreateHurtCollider() putting weak points before normal boxes: the weak point
  // has been tested by the time the body's turn comes.
  if (hurt.unit_->hurtBoxType == HurtBoxType::Normal && hasHitWeakPoint) return;
  if (hurt.unit_->hurtBoxType == HurtBoxType::Weak) {
    // An attack from outside the range returns before the victim is recorded, so the body can
    // still take the hit.
    if (!isInFrontOf(hurt, hit.subject()->position())) return;
    if (!hasHitWeakPoint) hit.collidedActorsByWeak_.push_back(victim);
  }
  OnTriggeredBegin(hit, hurt);
}

void CollidersManager::OnTriggeredBegin(EntityCollider& hit, EntityCollider& hurt) {
  BaseColliderHub &source = *hit.hub_, &target = *hurt.hub_;
  const Contact contact{hit, hurt, source.owner(), target.owner(),
                        Contact::sideOf(source.owner(), target.owner())};
  if (!target.canBeHit(contact) || !source.canHit(contact)) return;

  const bool isAttack = hit.isAttack();
  // These are read before the callbacks, because OnHit() may remove the hit box.
  const EntityCollider::HitGroup group = hit.GetHitGroupUid();
  // The hit box's half of the history is stored before OnHit(), so a callback that clears the
  // history finds the entry. The hurt box's half follows after OnBeHit(), if both colliders still
  // exist.
  if (isAttack) hit.collidedTagIDs_.push_back(hurt.tagId_);
  source.OnHit(contact);
  if (hit.hub_ && hurt.hub_) target.OnBeHit(contact);
  if (isAttack && hit.hub_ && hurt.hub_) hurt.collidedUidGroupIDs_.push_back(group);
}

// Reports the targets that have left the scanner. Only actors are reported.
void CollidersManager::UpdateForScanner(EntityCollider& scanner) {
  for (std::size_t i = 0; i < scanner.scannerMaintainList_.size(); ++i) {
    const ColliderId id = scanner.scannerMaintainList_[i];
    // With {A, B} in the maintain list and {B, C} in the check list, A has left. The swap below
    // then keeps {B, C} for the next comparison.
    if (contains(scanner.scannerCheckList_, id)) continue;
    const EntityCollider* hurt = get(id);
    if (hurt && hurt->subject()->Data->Type == EntityType::Actor) scanner.hub_->OnTriggeredEnd(hurt->subject());
    // The callback may have removed the scanner, and the next round would use its null hub.
    if (!scanner.hub_) return;
  }
  std::swap(scanner.scannerMaintainList_, scanner.scannerCheckList_);
  scanner.scannerCheckList_.clear();
}

}  // namespace game
