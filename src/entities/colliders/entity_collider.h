// A live hit box or hurt box. It remembers its contacts so that one attack hits only once. A hurt box clears that
// history when it is enabled, while a hit box keeps it. The owner's hub creates it and the CollidersManager owns
// it. Other code keeps its tagId, because a hit may remove the collider.
#pragma once

#include <vector>

#include "entities/colliders/collider_id.h"
#include "entities/colliders/collider_struct.h"
#include "entities/colliders/collider_unit.h"
#include "framework/entity_type.h"

namespace game {

class BaseColliderHub;
class BaseEntity;

class EntityCollider {
 public:
  EntityCollider();

  ColliderId tagId() const { return tagId_; }
  CollisionLayer layer() const { return layer_; }
  const BaseColliderUnit& colliderUnit() const { return *unit_; }
  const ColliderStruct& colliderStruct() const { return struct_; }  // its shape in this frame
  BaseEntity* subject() const;                                      // its owner; null after removal

  bool IsActive() const { return isActive_; }
  void SetIsActive(bool isActive);
  bool hasCollided() const { return !collidedTagIDs_.empty() || !collidedUidGroupIDs_.empty(); }

  // --- weak points ---
  // Records that the owner took `finalV` damage on this weak point, which may break it. A broken weak point
  // counts no damage, so the effects of a break can't break it again.
  void BeAcceptedBreaked(BaseEntity& source, float finalV);
  void SetSingleBreaked(bool isBreaked);  // breaks it, or brings it back before its time
  bool IsBreaked() const { return isBreaked_; }

  bool isCreateCollider = false;  // hit boxes: it has had its one extra frame after its time window

 private:
  friend class BaseColliderHub;
  friend class CollidersManager;

  // Identifies the hit boxes of one owner that together hit only once.
  struct HitGroup {
    EntityType type{};
    int uid = -1;
    int group = 0;
    friend bool operator==(const HitGroup&, const HitGroup&) = default;
  };

  void Init(BaseColliderHub& hub, const BaseColliderUnit& unit, CollisionLayer layer);
  void Clear();
  void UpdateBreakedCont();
  bool isUsable() const { return hub_ && isActive_ && isValid_; }
  bool isAttack() const;  // true for an actor's or flying object's hit box, unless it is a scanner
  HitGroup GetHitGroupUid() const;
  bool Scan(ColliderId hurt);  // returns whether `hurt` entered in this frame

  ColliderId tagId_;
  CollisionLayer layer_ = CollisionLayer::HitLayer;
  BaseColliderHub* hub_ = nullptr;
  const BaseColliderUnit* unit_ = nullptr;
  ColliderStruct struct_;
  bool isActive_ = true;
  bool isValid_ = true;  // if false, its hub removes it in the next frame

  std::vector<ColliderId> collidedTagIDs_;     // the hurt boxes that it has hit
  std::vector<HitGroup> collidedUidGroupIDs_;  // the hit groups that have hit it
  std::vector<int> collidedActorsByWeak_;      // actors hit on a weak point; their bodies are skipped
  std::vector<ColliderId> scannerMaintainList_, scannerCheckList_;  // contacts of the last frame and of this one

  float totalBreakedHp_ = 0;
  int totalBreakedCount_ = 0;
  bool isBreaked_ = false;
  double preBreakedTimeMS_ = 0;  // in game time
};

}  // namespace game
