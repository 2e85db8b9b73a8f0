// A TestGame with the navigation grid of one room, and no actors.
#pragma once

#include "entities/navigation/nav_map.h"
#include "entities/navigation/nav_path.h"
#include "entities/navigation/room_to_logic_map.h"
#include "entities/navigation/simulator.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/tables/content.h"
#include "support/test_game.h"

namespace game {

// A base class of its own, because bases are constructed in order and before members: the content
// must exist when TestGame's constructor receives it.
struct TestRoomContent {
  Content content;
};

class TestRoom : private TestRoomContent, public TestGame {
 public:
  explicit TestRoom(engine::Vec2 itsSize = {20, 12}, engine::Vec3 center = {0, 0, 0})
      : TestGame(content), size(itsSize) {
    map.setCurRoom(CurRoom{center, size});
    build({.center = center});
  }

  // Rebuilds the grid, in the next frame.
  void build(NavMapDef def = {}) {
    // The same request within one frame would keep the old grid with its marks, so a new frame has
    // to begin first.
    frame();
    // Adds the margin on both axes: 20 by 12 becomes 28 by 20.
    def.size = size + static_cast<float>(FrameworkConfig::ExtendedDic);
    ground.InitLogicMapNodes(def, {0, 0}, size);
  }
  void stamp(engine::Vec2 center, engine::Vec2 itsSize, HeightType type = HeightType::HighWall) {
    ground.ChangeLogicMapNodesInRect(type, {0, 0}, center, itsSize);
  }

  // The y of a flat position is the z of the world.
  int nodeAt(engine::Vec2 position) const { return map.FindNode({position.x, 0, position.y}); }
  RowCell cellAt(engine::Vec2 position) const { return map.rowCellOf(nodeAt(position)); }
  engine::Vec2 positionOf(int node) const { return {map.centerOf(node).x, map.centerOf(node).z}; }

  // Starts with an empty NavPath each time. The result is empty if there is no way.
  std::vector<RowCell> path(engine::Vec2 from, engine::Vec2 to) {
    NavPath found;
    map.FindPath(nodeAt(from), nodeAt(to), DisplayFilter::NormalWalkFilter, found);
    std::vector<RowCell> cells;
    for (const int node : found.nodes) cells.push_back(map.rowCellOf(node));
    return cells;
  }

  const engine::Vec2 size;
  NavMap& map = navMap;
  Simulator& simulator = *manager.Simulator;
  RoomToLogicMap& ground = *manager.RoomToLogicMap;
};

// GoogleTest finds this by the argument's namespace, so failed comparisons show cells as (20, 47)
// instead of raw bytes.
inline void PrintTo(const RowCell& cell, std::ostream* to) { *to << '(' << cell.row << ", " << cell.col << ')'; }

}  // namespace game
