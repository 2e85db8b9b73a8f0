// An actor's colliders: the hurt boxes, anchored to its bones, and the hit boxes of the current action, each with
// its time window. The action decides what a hit does. Owned by the actor.
#pragma once

#include <memory>
#include <vector>

#include "entities/colliders/collider_hub.h"

namespace game {

class BaseActor;
class EntityCollider;

class ActorColliderHub final : public BaseColliderHub {
 public:
  explicit ActorColliderHub(BaseActor& subject);

  void CreateActorHurtColliders();
  void RemoveActorHurtColliders() { RemoveHurtColliders(); }
  void CreateActorHitColliders();  // for the current action
  void RemoveActorHitColliders() { RemoveHitColliders(); }
  void CheckCollidedSituation();  // Ends the contacts with flying objects when the actor dies.

  // Returns the hit boxes of an action, or null if it has none.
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
