// A room's layout as it is authored: its size, and the alternatives of which a level draws one each. Positions are
// relative to the room's centre.
#pragma once

#include <string_view>
#include <vector>

#include "world/data/cell.h"
#include "world/data/room_common.h"
#include "world/triggers/trigger_records.h"

namespace game {

struct FloorDecorationInfo {
  static const engine::Fields& fields();
  // The braces give value 0, which is A_2x2.
  RoomCommon::FloorDecoration fType{};
  engine::Vec3 pos{0, 0, 0};
};

struct FloorDecorationSO {
  static const engine::Fields& fields();
  std::vector<FloorDecorationInfo> decorations;
};

struct HighWallInfo {
  static const engine::Fields& fields();
  RoomCommon::HighWall hType{};
  engine::Vec3 pos{0, 0, 0};
};

struct HighWallSO {
  static const engine::Fields& fields();
  std::vector<HighWallInfo> walls;
};

struct MonsterInfo {
  static const engine::Fields& fields();
  RoomCommon::Monster mType{};
  // The y holds the position along z; the record has no height.
  engine::Vec2 pos{0, 0};
  int mNum = 1;
  float angle = 0;
};

struct MonsterBatchInfo {
  static const engine::Fields& fields();
  std::vector<MonsterInfo> monsters;
  int batchTimeMS = 0;
};

struct MonsterRefreshPointSO {
  static const engine::Fields& fields();
  std::vector<MonsterBatchInfo> mInfos;
};

// One alternative is drawn from each list, so three sets of decorations and two of high walls
// allow six combinations.
struct RoomDataSO {
  static constexpr std::string_view folder = "SO/MapSOs/RoomSOs";
  static const engine::Fields& fields();

  // Whole world units along x and z. As positions start at the centre, a size of 20 by 10 reaches
  // from -10 to 10 along x and from -5 to 5 along z.
  Cell size{1, 1};
  std::vector<FloorDecorationSO> floorDecorations;
  std::vector<HighWallSO> highWalls;
  std::vector<MonsterRefreshPointSO> monsterRefreshPoints;
  std::vector<PathFindingNodeLayoutSO> pathFindingNodeLayouts;
};

}  // namespace game
