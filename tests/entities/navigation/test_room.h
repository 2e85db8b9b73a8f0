// A room of which there is only what navigation knows: its grid, the crowd in it, and a clock.
#pragma once

#include "engine/core/clock.h"
#include "engine/core/random.h"
#include "entities/navigation/nav_map.h"
#include "entities/navigation/nav_path.h"
#include "entities/navigation/room_to_logic_map.h"
#include "entities/navigation/simulator.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "framework/util/random_utils.h"

namespace game {

class TestRoom {
 public:
  explicit TestRoom(engine::Vec2 itsSize = {20, 12}, engine::Vec3 center = {0, 0, 0}) : size(itsSize) {
    board.navMap = &map;
    board.Simulator = &crowd;
    map.setCurRoom(CurRoom{center, size});
    build({.center = center});
  }

  // Anew, in the next frame.
  void build(NavMapDef def = {}) {
    clock.beginFrame();
    def.size = size + static_cast<float>(FrameworkConfig::ExtendedDic);
    RoomToLogicMap::InitLogicMapNodes(def);
    RoomToLogicMap::SetOriginalInfo({0, 0}, size);
  }
  void stamp(engine::Vec2 center, engine::Vec2 itsSize, HeightType type = HeightType::HighWall) {
    RoomToLogicMap::ChangeLogicMapNodesInRect(type, {0, 0}, center, itsSize);
  }

  int nodeAt(engine::Vec2 place) const { return map.FindNode({place.x, 0, place.y}); }
  RowCell cellAt(engine::Vec2 place) const { return map.rowCellOf(nodeAt(place)); }
  engine::Vec2 placeOf(int node) const { return {map.centerOf(node).x, map.centerOf(node).z}; }

  std::vector<RowCell> path(engine::Vec2 from, engine::Vec2 to) {
    NavPath found;
    map.FindPath(nodeAt(from), nodeAt(to), DisplayFilter::NormalWalkFilter, found);
    std::vector<RowCell> cells;
    for (const int node : found.nodes) cells.push_back(map.rowCellOf(node));
    return cells;
  }

  struct Board final : GameManager {
    bool IsInState(GameStateID) const override { return true; }
    void ResetStage() override {}
    bool HasQuickSave() const override { return false; }
    void UseQuickSave() override {}
    void GiveupQuickSave() override {}
  };

  const engine::Vec2 size;
  engine::SteppedClock clock;
  engine::Random source;
  GameConfig config;
  GlobalRandom random{source};
  Timer timer{clock};
  Board board;
  NavMap map;
  Simulator crowd;
};

inline void PrintTo(const RowCell& cell, std::ostream* to) { *to << '(' << cell.row << ", " << cell.col << ')'; }

}  // namespace game
