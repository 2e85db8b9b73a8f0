// Marks an inner door, and turns itself where the door faces whenever that changes.
#pragma once

#include "engine/data/fields.h"
#include "engine/scene/component.h"
#include "engine/scene/object.h"
#include "world/data/doors_in_room.h"

namespace game {

class DoorInRoomElement final : public engine::Component {
 public:
  DoorInRoomDirection dir = DoorInRoomDirection::None;

  void frame() override {
    if (dir == lastDir_) return;
    object().transform.setEuler({0, ChangeDoorDirToRot(dir), 0});
    lastDir_ = dir;
  }
  static const engine::Fields& fields() {
    static const engine::Fields list = engine::Fields::of<DoorInRoomElement>({
        {"dir", &DoorInRoomElement::dir, "where the door faces"},
    });
    return list;
  }

 private:
  DoorInRoomDirection lastDir_ = DoorInRoomDirection::None;
};

}  // namespace game
