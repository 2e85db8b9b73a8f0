/*
 * Keeps the colliders of one entity as ids and looks each one up in the CollidersManager whenever
 * it is used, so stale ids are passed over. Update() reads the owner's pose once, and shapeOf()
 * combines it with each unit's anchor into the shape that the contact pass compares. The hit
 * history is stored in the colliders in two halves: a hit box remembers the hurt boxes that it
 * touched, and a hurt box remembers the attacking groups. Either half alone blocks another hit.
 */
#include "entities/colliders/collider_hub.h"

#include <algorithm>

#include "entities/base_entity.h"
#include "entities/colliders/colliders_manager.h"
#include "entities/colliders/math_collision.h"
#include "entities/entity_attributes.h"
#include "entities/entity_data.h"
#include "presentation/camera/camera_manager.h"

namespace game {
namespace {

CollidersManager& manager() { return CollidersManager::Instance(); }

template <class Fn>
void forEach(std::span<const ColliderId> ids, Fn fn) {
  // fn must not add to or erase from the list behind ids, because that could invalidate the span.
  for (const ColliderId id : ids)
    if (EntityCollider* collider = manager().get(id)) fn(*collider);
}

}  // namespace

// A source at x = 5 and a target at x = 2 give -1. Equal positions give 1.
int Contact::sideOf(const BaseEntity& source, const BaseEntity& target) {
  return source.position().x > target.position().x ? -1 : 1;
}

// --- colliders ---

void BaseColliderHub::CreateHurtCollider(const BaseColliderUnit& unit) {
  add(hurts_, manager().CreateHurtCollider(*this, unit));
}
void BaseColliderHub::CreateHitCollider(const BaseColliderUnit& unit) {
  add(hits_, manager().CreateHitCollider(*this, unit));
}

// Drops stale ids first: the manager removes all colliders at the end of a level without notifying the hubs.
void BaseColliderHub::add(Ids& ids, EntityCollider& collider) {
  std::erase_if(ids, [](ColliderId id) { return !manager().get(id); });
  ids.push_back(collider.tagId());
}

void BaseColliderHub::removeAll(Ids& ids) {
  // Clearing only detaches the colliders from this hub. The manager frees their slots later in
  // release(), so its lists don't shrink during a contact callback.
  forEach(ids, [](EntityCollider& collider) { collider.Clear(); });
  ids.clear();
}

void BaseColliderHub::RemoveCollider(ColliderId id) {
  // An id that is in neither list isn't this hub's, so that collider is left alone.
  if (std::erase(hurts_, id) + std::erase(hits_, id) == 0) return;
  if (EntityCollider* collider = manager().get(id)) collider->Clear();
}

void BaseColliderHub::Reset() {
  RemoveHurtColliders();
  RemoveHitColliders();
}

// --- positioning ---

void BaseColliderHub::Update() {
  if (hurts_.empty() && hits_.empty()) return;
  const ColliderPose pose = ownerPose();
  const auto update = [&](EntityCollider& collider) {
    collider.struct_ = shapeOf(collider.colliderUnit(), collider.layer(), pose);
  };
  forEach(hurts_, update);
  forEach(hits_, [&](EntityCollider& hit) {
    if (isLive(hit))
      update(hit);
    else
      hit.struct_ = {};
  });
  // The manager tests against a packed copy of the hurt boxes' bounds, which no longer matches
  // once shapes have changed.
  manager().markMoved();
}

ColliderStruct BaseColliderHub::UpdateColliderStructByColliderUnit(const BaseColliderUnit& unit,
                                                                   CollisionLayer layer) const {
  return shapeOf(unit, layer, ownerPose());
}

ColliderPose BaseColliderHub::ownerPose() const {
  const EntityType type = owner_.Data->Type;
  const bool hasSize = type == EntityType::Actor || type == EntityType::FlyingObject;
  // Only actors and flying objects scale with SizeX; other owners use 1. The anchor is left to
  // shapeOf(), because it differs per unit.
  return {.rotateY = GetEntityColliderRotateY(),
          .cameraY = CameraManager::Instance().GetCurrentMainCameraRotateVec3().y,
          .scale = hasSize ? owner_.Data->valueOf(EntityAttributeMap::SizeX) : 1,
          .isFixed = type == EntityType::Interactable};
}

ColliderStruct BaseColliderHub::shapeOf(const BaseColliderUnit& unit, CollisionLayer layer,
                                        ColliderPose pose) const {
  const engine::Vec3 anchor =
      owner_.GetColliderAnchorBoneStruct(unit.anchorOffset, GetAnchorWorldPos(unit)).boneProjectPos;
  // World z becomes the flat y. The pose is passed by value, so this anchor doesn't carry over to
  // the next collider.
  pose.anchor = {anchor.x, anchor.z};
  return CollisionSystemUtils::GetColliderStruct(unit, layer, pose);
}

engine::Vec3 BaseColliderHub::GetAnchorWorldPos(const BaseColliderUnit&) const { return owner_.position(); }

// --- hit history ---

void BaseColliderHub::setActive(const Ids& ids, bool isActive) {
  forEach(ids, [&](EntityCollider& collider) { collider.SetIsActive(isActive); });
}

// The hit boxes may not have been positioned yet in this frame, so their shapes are computed here.
void BaseColliderHub::forgetEndedContacts() {
  forEach(hits_, [this](EntityCollider& hit) {
    if (hit.collidedTagIDs_.empty()) return;
    const ColliderStruct shape = UpdateColliderStructByColliderUnit(hit.colliderUnit(), hit.layer());
    std::erase_if(hit.collidedTagIDs_, [&](ColliderId id) {
      EntityCollider* hurt = manager().get(id);
      if (hurt && MathCollision::SAT(shape, hurt->struct_)) return false;
      // The group entry must go too, otherwise SATColliders() would still refuse the pair.
      if (hurt) std::erase(hurt->collidedUidGroupIDs_, hit.GetHitGroupUid());
      return true;
    });
  });
}

void BaseColliderHub::RemoveCollidedTagIDs(std::span<const ColliderId> tagIDs) {
  const auto forget = [tagIDs](EntityCollider& collider) {
    std::erase_if(collider.collidedTagIDs_,
                  [tagIDs](ColliderId id) { return std::ranges::find(tagIDs, id) != tagIDs.end(); });
  };
  forEach(hurts_, forget);
  forEach(hits_, forget);
}

// This clears only the hurt boxes' half. A hit box that still has the hurt box in its
// collidedTagIDs_ stays blocked.
void BaseColliderHub::RemoveCollidedUidGroupIDs(EntityType attackers) {
  forEach(hurts_, [&](EntityCollider& hurt) {
    std::erase_if(hurt.collidedUidGroupIDs_, [&](const auto& group) { return group.type == attackers; });
  });
}

}  // namespace game
