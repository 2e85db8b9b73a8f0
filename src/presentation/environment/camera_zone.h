// Confines the camera while the hero is in the route cell around this object, which is a room's floor.
//
// In the room the camera hardly moves, so that the whole fight stays in view, until the hero comes close to a side
// of the screen or to the buttons. In a hallway it travels faster than the hero and catches up with him at the
// border of the cell, where the next room's zone takes over without a jump.
#pragma once

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"

namespace game {

class CameraZone final : public engine::Component {
 public:
  void frame() override;
  static const engine::Fields& fields();

 private:
  engine::Vec2 room_{0, 0};
  engine::Vec2 cell_{0, 0};
  engine::Vec2 reach_{0, 0};
  engine::Vec2 lookReach_{0, 0};
  engine::Vec2 leeway_{3.2f, 5.2f};
};

}  // namespace game
