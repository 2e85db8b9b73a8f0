// Whether two boxes of the pass may touch, do touch, and what both owners hear of it.
#include <algorithm>

#include "entities/base_entity.h"
#include "entities/colliders/collider_hub.h"
#include "entities/colliders/colliders_manager.h"
#include "entities/colliders/math_collision.h"

namespace game {
namespace {

template <class T>
bool contains(const std::vector<T>& list, const T& value) {
  return std::ranges::find(list, value) != list.end();
}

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

// Whether somebody there strikes a weak point from the side to which it looks.
bool isBefore(const EntityCollider& weak, engine::Vec3 striker) {
  const ColliderStruct& place = weak.colliderStruct();
  const engine::Vec3 towards = striker - engine::Vec3(place.center.x, striker.y, place.center.y);
  const engine::Vec3 looks = engine::rotateAboutUp(engine::forward, place.RotateAngle);
  return std::abs(engine::signedAngleAboutUp(looks, towards)) <= weak.colliderUnit().rangeAngle;
}

}  // namespace

bool CollidersManager::CollidersFilter(const EntityCollider& hit, const EntityCollider& hurt) const {
  const EntityData &striker = *hit.subject()->Data, &struck = *hurt.subject()->Data;
  return collisionConfigSO_.GetCollisionFilter(hit.unit_->heightFilter).has(hurt.unit_->heightType) &&
         canTypesMeet(striker.Type, struck.Type) && canCampsMeet(hit.unit_->campFilter, striker.Camp, struck.Camp);
}

// A weak point takes the blow in place of the body behind it.
void CollidersManager::SATColliders(EntityCollider& hit, EntityCollider& hurt) {
  if (contains(hit.collidedTagIDs_, hurt.tagId_)) return;
  if (hit.unit_->isScanner) {
    if (MathCollision::SAT(hit.struct_, hurt.struct_) && hit.Scan(hurt.tagId_)) OnTriggeredBegin(hit, hurt);
    return;
  }
  if (contains(hurt.collidedUidGroupIDs_, hit.GetHitGroupUid()) || !MathCollision::SAT(hit.struct_, hurt.struct_))
    return;
  const int struck = hurt.subject()->Data->Uid;
  const bool hasTakenIt = contains(hit.collidedActorsByWeak_, struck);
  if (hurt.unit_->hurtBoxType == HurtBoxType::Normal && hasTakenIt) return;
  if (hurt.unit_->hurtBoxType == HurtBoxType::Weak) {
    if (!isBefore(hurt, hit.subject()->position())) return;
    if (!hasTakenIt) hit.collidedActorsByWeak_.push_back(struck);
  }
  OnTriggeredBegin(hit, hurt);
}

void CollidersManager::OnTriggeredBegin(EntityCollider& hit, EntityCollider& hurt) {
  BaseColliderHub &source = *hit.hub_, &target = *hurt.hub_;
  const Contact contact{hit, hurt, source.owner(), target.owner(),
                        Contact::sideOf(source.owner(), target.owner())};
  if (!target.canBeHit(contact) || !source.canHit(contact)) return;

  const bool isBlow = hit.isBlow();
  const EntityCollider::HitGroup group = hit.GetHitGroupUid();
  if (isBlow) hit.collidedTagIDs_.push_back(hurt.tagId_);
  source.OnHit(contact);
  if (hit.hub_ && hurt.hub_) target.OnBeHit(contact);
  if (isBlow && hit.hub_ && hurt.hub_) hurt.collidedUidGroupIDs_.push_back(group);
}

// Only actors can be lost.
void CollidersManager::UpdateForScanner(EntityCollider& scanner) {
  for (std::size_t i = 0; i < scanner.scannerMaintainList_.size(); ++i) {
    const ColliderId id = scanner.scannerMaintainList_[i];
    if (contains(scanner.scannerCheckList_, id)) continue;
    const EntityCollider* hurt = get(id);
    if (hurt && hurt->subject()->Data->Type == EntityType::Actor) scanner.hub_->OnTriggeredEnd(hurt->subject());
    if (!scanner.hub_) return;
  }
  std::swap(scanner.scannerMaintainList_, scanner.scannerCheckList_);
  scanner.scannerCheckList_.clear();
}

}  // namespace game
