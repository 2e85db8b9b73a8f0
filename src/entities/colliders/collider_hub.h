// All boxes of one entity. Its owner places them once a frame; then the CollidersManager finds out which touch,
// and asks and tells both hubs. What a contact means depends on who owns the boxes: each kind of entity has a hub
// of its own that overrides the questions and answers below. Owned by the entity.
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "entities/colliders/collision_system_utils.h"
#include "entities/colliders/entity_collider.h"

namespace game {

class BaseEntity;

// A box of `source` touches one of `target`.
struct Contact {
  EntityCollider& hit;
  EntityCollider& hurt;
  BaseEntity& source;
  BaseEntity& target;
  int HitDirect;  // -1: the source stands to the right of the target, else 1

  static int sideOf(const BaseEntity& source, const BaseEntity& target);
};

class BaseColliderHub {
 public:
  explicit BaseColliderHub(BaseEntity& owner) : owner_(owner) {}
  virtual ~BaseColliderHub() { Reset(); }
  BaseColliderHub(const BaseColliderHub&) = delete;
  BaseColliderHub& operator=(const BaseColliderHub&) = delete;

  BaseEntity& owner() const { return owner_; }

  // --- boxes; the unit must live as long as its box ---
  void CreateHurtCollider(const BaseColliderUnit& unit);
  void CreateHitCollider(const BaseColliderUnit& unit);
  void RemoveHurtColliders() { removeAll(hurts_); }
  void RemoveHitColliders() { removeAll(hits_); }
  void RemoveCollider(ColliderId id);
  void Reset();                                                         // removes all
  void Update();                                                        // places them, every frame
  std::span<const ColliderId> HurtColliders() const { return hurts_; }  // some may be gone already
  std::span<const ColliderId> HitColliders() const { return hits_; }

  // Where a box of this kind would be now.
  ColliderStruct UpdateColliderStructByColliderUnit(const BaseColliderUnit& unit, CollisionLayer layer) const;

  // --- whom they have touched: no box strikes another again before both forget it ---
  void CloseCollisionCheck() { setActive(hurts_, false), setActive(hits_, false); }
  void OpenCollisionCheck() { setActive(hurts_, true), setActive(hits_, true); }  // forgets all
  void ClearCollidedTagIDs();                           // whom the owner's boxes have struck
  void RemoveCollidedUidGroupIDs(EntityType strikers);  // who of this kind has struck them

  // --- contacts, asked and told in this order, in the middle of the pass over all boxes ---
  virtual bool canBeHit(const Contact&) const { return true; }  // of the target; false: the boxes may meet again
  virtual bool canHit(const Contact&) const { return true; }    // of the source
  virtual void OnHit(const Contact&) {}
  virtual void OnBeHit(const Contact&) {}                 // only what wasn't removed by the hit
  virtual void OnTriggeredEnd(BaseEntity* /*target*/) {}  // an actor whom a scanner of his has lost; none: he died

  virtual void ReplaceSlotDisplay(std::string_view /*name*/) {}  // a weak point is gone for good

 protected:
  virtual float GetEntityColliderRotateY() const { return 0; }  // where its blows go, in the world
  virtual engine::Vec3 GetAnchorWorldPos(const BaseColliderUnit& unit) const;
  virtual bool isLive(EntityCollider& /*hit*/) const { return true; }  // what is not touches nothing

  void setHitCollidersActive(bool isActive) { setActive(hits_, isActive); }

 private:
  using Ids = std::vector<ColliderId>;
  static void setActive(const Ids& ids, bool isActive);
  static void removeAll(Ids& ids);
  static void add(Ids& ids, EntityCollider& made);
  ColliderPlace ownersPlace() const;
  ColliderStruct place(const BaseColliderUnit& unit, CollisionLayer layer, ColliderPlace place) const;

  BaseEntity& owner_;
  Ids hurts_, hits_;
};

}  // namespace game
