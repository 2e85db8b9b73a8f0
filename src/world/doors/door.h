// The entity of a door, which logs when the hero touches it. A touch has no other effect: triggers move the hero
// between rooms and hallways. No manager lists doors; each is owned by the DoorController of its object.
#pragma once

#include "entities/base_entity.h"
#include "entities/colliders/collider_hub.h"
#include "entities/entity_data.h"

namespace game {

class Door;

class DoorColliderHub final : public BaseColliderHub {
 public:
  explicit DoorColliderHub(Door& door);
  void OnHit(const Contact& contact) override;

 private:
  float GetEntityColliderRotateY() const override;
  engine::Vec3 GetAnchorWorldPos(const BaseColliderUnit& unit) const override;

  Door& baseDoor_;
};

class Door final : public BaseEntity {
 public:
  explicit Door(engine::Object& object);

  EntityData data{EntityType::Interactable};
  DoorColliderHub doorColliderHub{*this};

  void Update() override { doorColliderHub.Update(); }
  void OnCollider(const BaseEntity& actor);

  // Logs on which side of the grid's centre the offset lies, at most once per second.
  void ChangeToNextMap(engine::Vec2 offset);

 private:
  double preCollideTime_ = 0;  // in game time
};

}  // namespace game
