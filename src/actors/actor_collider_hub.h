// The boxes of an actor: those of his body, on his bones, and those of the action that he performs, each at its
// time. What his blows do follows from the action. Owned by the actor.
#pragma once

#include <memory>
#include <vector>

#include "entities/colliders/collider_hub.h"

namespace game {

class BaseActor;

class ActorColliderHub final : public BaseColliderHub {
 public:
  explicit ActorColliderHub(BaseActor& subject);

  void CreateActorHurtColliders();
  void RemoveActorHurtColliders() { RemoveHurtColliders(); }
  void CreateActorHitColliders();  // of his current action
  void RemoveActorHitColliders() { RemoveHitColliders(); }
  void SetHitCollidersActive(bool isActive) { setHitCollidersActive(isActive); }
  void CheckCollidedSituation();  // he dies: flying objects let go of him

  // The boxes of one of his actions; none when it strikes nobody.
  const CustomizedColliderSO* boxesOf(int actionID) const;

  bool canBeHit(const Contact& contact) const override;
  bool canHit(const Contact& contact) const override;
  void OnHit(const Contact& contact) override;
  void OnBeHit(const Contact& contact) override;
  void ReplaceSlotDisplay(std::string_view name) override;

 private:
  float GetEntityColliderRotateY() const override;
  engine::Vec3 GetAnchorWorldPos(const BaseColliderUnit& unit) const override;
  bool isLive(EntityCollider& hit) const override;

  using Boxes = std::shared_ptr<const CustomizedColliderSO>;
  struct ActionBoxes {
    int actionID;
    Boxes boxes;
  };

  BaseActor& subject_;
  Boxes body_;
  std::vector<ActionBoxes> actions_;
};

}  // namespace game
