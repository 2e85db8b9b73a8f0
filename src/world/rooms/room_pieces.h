// What one room has drawn from its style and its layout. It points into their files.
#pragma once

#include <string_view>

namespace game {

class JVRandom;
struct FloorDecorationSO;
struct HighWallSO;
struct PathFindingNodeLayoutSO;
struct RoomDataSO;
struct StyleForRoomTypeSO;

struct RoomPieces {
  std::string_view floor, cornerB, cornerC, cornerA, wallD, wallE, doorD, doorE;  // templates
  const FloorDecorationSO* decorations = nullptr;
  const HighWallSO* highWalls = nullptr;
  const PathFindingNodeLayoutSO* waypoints = nullptr;  // null if the layout has none

  // Draws once per member, in their order; for the waypoints only if there are any.
  static RoomPieces draw(const RoomDataSO& layout, const StyleForRoomTypeSO& style, JVRandom& random);
};

}  // namespace game
