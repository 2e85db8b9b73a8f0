// How a move treats obstacles.
#pragma once

namespace game {

// What happens to a move onto a blocked cell. IgnoreObstacle: only the room's edge and cliffs stop it. Obstacle:
// it is cancelled. DigestVector: it slides along the obstacle.
enum class DisplaceType { IgnoreObstacle = 0, Obstacle = 1, DigestVector = 2 };

}  // namespace game
