// The two angles of a fighter, worked out of the direction in which he looks (in stick space, see actor_facing.h).
// In degrees; nothing is kept here.
//
//             270                          0
//              |                           |
//   body: 180 -+- 0, 360     blows: -90 ---+--- 90
//              |                           |
//              90                       -180, 180
//
// Neither comes near the vertical: the body would be seen from its front or back, and is flat.
#pragma once

#include "engine/core/math.h"

namespace game::FacingAngles {

// How near: degrees from straight down (forward, he faces the player) and from straight up (back).
struct Limits {
  int forward = 75;
  int back = 75;
  friend bool operator==(const Limits&, const Limits&) = default;
};

// Where the body turns to, in [0, 360). It comes from `previous`: without a direction it turns to the side on
// which it was, and a direction right up or down leaves two edges to choose from.
int ofBody(engine::Vec3 direct, int previous, Limits limits);

bool isToTheRight(float bodyAngle);

// Of blows: they go to the side to which the body has turned.
int ofBlows(engine::Vec3 direct, float bodyAngle, Limits limits);

}  // namespace game::FacingAngles
