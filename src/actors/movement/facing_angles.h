// Pure functions that compute an actor's body angle and attack angle, in degrees, from its facing direction in
// stick space (see actor_facing.h).
//
//             270                            0
//              |                             |
//   body: 180 -+- 0, 360     attacks: -90 ---+--- 90
//              |                             |
//              90                         -180, 180
//
// Both angles stay away from the vertical, because the flat body would be seen edge-on.
#pragma once

#include "engine/core/math.h"

namespace game::FacingAngles {

// The minimum degrees from straight down (forward, facing the camera) and from straight up (back).
struct Limits {
  int forward = 75;
  int back = 75;
  friend bool operator==(const Limits&, const Limits&) = default;
};

// Returns the body angle in [0, 360). The `previous` angle picks the side when the direction is zero or exactly
// vertical.
int ofBody(engine::Vec3 direct, int previous, Limits limits);

// Returns the angle of a body at `from` that turns towards `target` by at most `most` degrees, the shorter way.
float turned(float from, int target, int most);

bool isToTheRight(float bodyAngle);

// Returns the attack angle, which is always on the side that the body faces.
int ofAttacks(engine::Vec3 direct, float bodyAngle, Limits limits);

}  // namespace game::FacingAngles
