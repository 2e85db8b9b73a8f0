// Finds the actors and interactables inside a rectangle on the ground. A room owns one and updates it every frame
// while the hero is in the room. It stores uids in the order of the lists that it is given.
#pragma once

#include <cmath>
#include <vector>

#include "engine/core/math.h"
#include "entities/base_entity.h"

namespace game {

class EntityDetector {
 public:
  // Takes the centre and the full size along x and z.
  void Init(engine::Vec2 wPos, engine::Vec2 range) { worldPos_ = wPos, range_ = range; }

  void Awake() { isStart_ = true; }  // it finds nothing until this is called
  template <class Actors, class Interactables>
  void Update(const Actors& actors, const Interactables& interactables) {
    if (!isStart_) return;
    find(actors, actorIDs_);
    find(interactables, interactableIDs_);
  }
  void Reset() {
    isStart_ = false;
    actorIDs_.clear();
    interactableIDs_.clear();
  }

  const std::vector<int>& actorIDs() const { return actorIDs_; }
  const std::vector<int>& interactableIDs() const { return interactableIDs_; }

 private:
  template <class Entities>
  void find(const Entities& entities, std::vector<int>& uids) const {
    uids.clear();
    for (const auto& entity : entities)
      if (isEntityInRect(*entity)) uids.push_back(entity->Data->Uid);
  }
  bool isEntityInRect(const BaseEntity& entity) const {  // the edges are excluded
    const engine::Vec3 pos = entity.position();
    return std::abs(pos.x - worldPos_.x) < range_.x / 2 && std::abs(pos.z - worldPos_.y) < range_.y / 2;
  }

  engine::Vec2 worldPos_{0, 0};
  engine::Vec2 range_{0, 0};
  bool isStart_ = false;
  std::vector<int> actorIDs_;
  std::vector<int> interactableIDs_;
};

}  // namespace game
