// A box that takes part in the fight: it strikes, or it can be struck. It remembers whom it has touched, so that
// one blow hits once, and forgets that whenever it is switched on. Made by its owner's hub; the CollidersManager
// keeps it. Others keep its tagId, for a blow may end the box that it has struck.
#pragma once

#include <vector>

#include "engine/core/slot_map.h"
#include "entities/colliders/collider_struct.h"
#include "entities/colliders/collider_unit.h"
#include "framework/entity_type.h"

namespace game {

class BaseColliderHub;
class BaseEntity;
class EntityCollider;
using ColliderId = engine::Handle<EntityCollider>;

class EntityCollider {
 public:
  EntityCollider();

  ColliderId tagId() const { return tagId_; }
  CollisionLayer layer() const { return layer_; }
  const BaseColliderUnit& colliderUnit() const { return *unit_; }
  const ColliderStruct& colliderStruct() const { return struct_; }  // where it is in this frame
  BaseEntity* subject() const;                                      // its owner; none once it was removed

  bool IsActive() const { return isActive_; }
  void SetIsActive(bool isActive);

  // --- weak points ---
  // A blow has taken so much of the owner's HP there.
  void BeAcceptedBreaked(BaseEntity& source, float finalV);
  bool IsBreaked() const { return isBreaked_; }

  bool isCreateCollider = false;  // of a blow: it has had the one frame that follows its time

 private:
  friend class BaseColliderHub;
  friend class CollidersManager;

  // Boxes of one owner that strike only once together.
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
  bool isBlow() const;  // of somebody who fights; what only looks is none
  HitGroup GetHitGroupUid() const;
  bool Scan(ColliderId hurt);  // whether it has come in this frame

  ColliderId tagId_;
  CollisionLayer layer_ = CollisionLayer::HitLayer;
  BaseColliderHub* hub_ = nullptr;
  const BaseColliderUnit* unit_ = nullptr;
  ColliderStruct struct_;
  bool isActive_ = true;
  bool isValid_ = true;  // false: its hub removes it in the next frame

  std::vector<ColliderId> collidedTagIDs_;     // that it has struck
  std::vector<HitGroup> collidedUidGroupIDs_;  // that have struck it
  std::vector<int> collidedActorsByWeak_;      // whose weak points took the blow: their bodies don't
  std::vector<ColliderId> scannerMaintainList_, scannerCheckList_;  // in the last frame, and in this one

  float totalBreakedHp_ = 0;
  int totalBreakedCount_ = 0;
  bool isBreaked_ = false;
  double preBreakedTimeMS_ = 0;  // game time
};

}  // namespace game
