// The camera that an environment brings along: where it stands as long as it follows nothing, and its lens.
#pragma once

#include "engine/data/fields.h"

namespace game {

struct CameraDef {
  static const engine::Fields& fields();
  engine::Vec3 position{0, 0, 0};
  engine::Vec3 euler{0, 0, 0};  // tilt, yaw and 0
  float fieldOfView = 23.1f;    // from left to right, so that every screen shows the same width of the room
  float nearest = 1;
  float farthest = 100;
};

}  // namespace game
