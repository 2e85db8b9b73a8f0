// The camera of an environment: its pose while it follows nothing, and its projection.
#pragma once

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"

namespace game {

struct CameraDef {
  static const engine::Fields& fields();
  engine::Vec3 position{0, 0, 0};
  engine::Vec3 euler{0, 0, 0};  // pitch, yaw and 0
  float fieldOfView = 23.1f;    // horizontal, so that every screen shows the same width of the room
  float nearest = 1;
  float farthest = 100;
};

}  // namespace game
