// Holds all colliders of one entity, which owns it. The owner positions them once per frame; then the
// CollidersManager finds the contacts and calls both hubs. What a contact means depends on the owner, so each
// entity type has its own subclass that overrides the callbacks below.
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "entities/colliders/collider_id.h"
#include "entities/colliders/collision_system_utils.h"
#include "framework/entity_type.h"

namespace game {

class BaseEntity;
class EntityCollider;

// A hit box of `source` overlaps a hurt box of `target`.
struct Contact {
  EntityCollider& hit;
  EntityCollider& hurt;
  BaseEntity& source;
  BaseEntity& target;
  int HitDirect;  // -1 if the source is to the right of the target, otherwise 1

  static int sideOf(const BaseEntity& source, const BaseEntity& target);
};

class BaseColliderHub {
 public:
  explicit BaseColliderHub(BaseEntity& owner) : owner_(owner) {}
  virtual ~BaseColliderHub() { Reset(); }
  BaseColliderHub(const BaseColliderHub&) = delete;
  BaseColliderHub& operator=(const BaseColliderHub&) = delete;

  BaseEntity& owner() const { return owner_; }

  // --- colliders; a unit must outlive the collider that is created from it ---
  void CreateHurtCollider(const BaseColliderUnit& unit);
  void CreateHitCollider(const BaseColliderUnit& unit);
  void RemoveHurtColliders() { removeAll(hurts_); }
  void RemoveHitColliders() { removeAll(hits_); }
  void RemoveCollider(ColliderId id);
  void Reset();                                                         // removes all colliders
  void Update();                                                        // positions them; call every frame
  std::span<const ColliderId> HurtColliders() const { return hurts_; }  // some ids may be stale
  std::span<const ColliderId> HitColliders() const { return hits_; }

  // Returns where a collider of this unit would be now.
  ColliderStruct UpdateColliderStructByColliderUnit(const BaseColliderUnit& unit, CollisionLayer layer) const;

  // --- hit history; a pair of colliders can't hit again until both have cleared it ---
  void CloseCollisionCheck() { setActive(hurts_, false), setActive(hits_, false); }
  void OpenCollisionCheck() { setActive(hurts_, true), setActive(hits_, true); }  // only hurt boxes clear it
  void setHitCollidersActive(bool isActive) { setActive(hits_, isActive); }
  void forgetEndedContacts();  // lets its hit boxes hit again what they no longer overlap
  void RemoveCollidedTagIDs(std::span<const ColliderId> tagIDs);  // its colliders may hit or be hit by these again
  void RemoveCollidedUidGroupIDs(EntityType attackers);           // forgets which attackers of this type hit it

  // --- contact callbacks; they are called in this order during the collision pass ---
  virtual bool canBeHit(const Contact&) const { return true; }  // on the target; after false the pair is retried
  virtual bool canHit(const Contact&) const { return true; }    // on the source
  virtual void OnHit(const Contact&) {}
  virtual void OnBeHit(const Contact&) {}                 // skipped if OnHit() removed either collider
  virtual void OnTriggeredEnd(BaseEntity* /*target*/) {}  // an actor left a scanner; null if it died

  virtual void ReplaceSlotDisplay(std::string_view /*name*/) {}  // called when a weak point is destroyed for good

 protected:
  virtual float GetEntityColliderRotateY() const { return 0; }  // attack direction, in world space
  virtual engine::Vec3 GetAnchorWorldPos(const BaseColliderUnit& unit) const;
  virtual bool isLive(EntityCollider& /*hit*/) const { return true; }  // a hit box that isn't live hits nothing

 private:
  using Ids = std::vector<ColliderId>;
  static void setActive(const Ids& ids, bool isActive);
  static void removeAll(Ids& ids);
  static void add(Ids& ids, EntityCollider& collider);
  ColliderPose ownerPose() const;
  ColliderStruct shapeOf(const BaseColliderUnit& unit, CollisionLayer layer, ColliderPose pose) const;

  BaseEntity& owner_;
  Ids hurts_, hits_;
};

}  // namespace game
