/*
 * Translates rectangles into two forms: cells of the grid, which change at once, and world-space
 * obstacles, which are collected in obstacles_. InitLogicMapNodes comes first, as it sets the grid
 * size that later calls convert with. The marks follow in order, since a later one overrides an
 * earlier one, and ProcessObstacles then hands the collected rectangles to the simulator.
 */
#include "entities/navigation/room_to_logic_map.h"

#include <algorithm>
#include <utility>

#include "engine/core/log.h"
#include "entities/navigation/nav_map.h"
#include "entities/navigation/simulator.h"
#include "framework/game_config.h"
#include "framework/timer.h"
#include "framework/util/math_utils.h"

namespace game {

void RoomToLogicMap::InitLogicMapNodes(const NavMapDef& def, engine::Vec2 ownCenter, engine::Vec2 ownSize) {
  const bool isNew = map_.CreateMap(def, Timer::Instance().frame());
  const auto [rows, cols] = map_.MapSize();
  engine::logWarning("开始CreateMap:  扩展的边界 row:{}, col:{}, time = [{}]", rows, cols,
                     JVMathUtils::GetFormatFloat(static_cast<float>(Timer::Instance().elapsedTime()), 3));
  SetOriginalInfo(ownCenter, ownSize);
  // A repeated call within the frame still updates the own area above, but must keep the marks and
  // obstacles made since the first.
  if (!isNew) return;
  obstacles_.clear();
  simulator_.clearObstacles();
  GameConfig::Instance().RadarSearchEnemyRadius = NavMap::precious * static_cast<float>(std::min(rows, cols));
}

void RoomToLogicMap::SetOriginalInfo(engine::Vec2 center, engine::Vec2 size) {
  const CellArea own = cellsIn(center, size);
  engine::logInfo("未扩展的边界：行：({}, {}), 列：({}, {})", own.high.row, own.low.row, own.low.col,
                  own.high.col);
  map_.SetExtendedInfo(own);
}

// Returns every cell that the rectangle covers at least partly. An edge on the boundary between two cells takes
// only the inner one, even if a rotation has moved it by a rounding error.
CellArea RoomToLogicMap::cellsIn(engine::Vec2 center, engine::Vec2 size) const {
  constexpr float epsilon = 0.001f;
  const engine::Vec2 half = size / 2.0f - epsilon;
  const engine::Vec2 low = center - half, high = center + half;
  const auto [rows, cols] = map_.MapSize();
  // Positions count from the centre and cells from a corner, hence the shift by half the size:
  // with 20 rows, -10 becomes row 0. Rows follow z and columns x.
  return {{NavMap::toCells(low.y) + rows / 2, NavMap::toCells(low.x) + cols / 2},
          {NavMap::toCells(high.y) + rows / 2, NavMap::toCells(high.x) + cols / 2}};
}

void RoomToLogicMap::ChangeLogicMapNodesInRect(HeightType nodeType, engine::Vec2 parentPos, engine::Vec2 center,
                                               engine::Vec2 size) {
  const auto [low, high] = cellsIn(parentPos + center, size);
  const auto [rows, cols] = map_.MapSize();
  // A rectangle that sticks out of the grid is clipped, and one entirely outside marks nothing.
  for (int row = std::max(low.row, 0); row <= std::min(high.row, rows - 1); ++row)
    for (int col = std::max(low.col, 0); col <= std::min(high.col, cols - 1); ++col)
      map_.setType(map_.FindNodeByIndex({row, col}), nodeType);

  // Without a current room there is no origin for world positions, and other map types get marks
  // on the grid only.
  if (!map_.getCurRoom() || map_.mapRenderType() != MapRenderType::Room) return;
  const engine::Vec3 room = map_.getCurRoom()->position;
  const engine::Vec2 inWorld = engine::Vec2{room.x, room.z} + parentPos + center;
  const ObstacleRects::Rect rect{inWorld - size / 2.0f, inWorld + size / 2.0f};
  nodeType == HeightType::Normal ? obstacles_.cutOut(rect) : obstacles_.add(rect);
}

void RoomToLogicMap::ChangeLogicMapNodesInRectByRot(HeightType nodeType, engine::Vec2 parentPos,
                                                    engine::Vec2 center, engine::Vec2 size, engine::Quat rot) {
  // Only the part's own offset turns with the object; parentPos is added unrotated.
  const engine::Vec3 rotated = rot * engine::Vec3{center.x, 0, center.y};
  // A right angle may come out of a rotation as 89.99999 degrees.
  const int quarters = static_cast<int>(engine::eulerFromRotation(rot).y + 0.01f) / 90;
  // 90 degrees gives 1 and 270 gives 3, so a 3 by 1 part becomes 1 by 3. 180 gives 2 and keeps the
  // size.
  if (quarters % 2 == 1) std::swap(size.x, size.y);
  ChangeLogicMapNodesInRect(nodeType, parentPos, {rotated.x, rotated.z}, size);
}

void RoomToLogicMap::ProcessObstacles() {
  // The simulator's list is rebuilt from scratch, because a cut may have replaced rectangles that
  // it already holds.
  simulator_.clearObstacles();
  for (const auto& [low, high] : obstacles_.all()) {
    // The corners run counter-clockwise with x to the right and z up. The simulator tells the
    // outside of an edge by this order, so reversing it would swap inside and outside.
    const engine::Vec2 corners[] = {high, {low.x, high.y}, low, {high.x, low.y}};
    simulator_.addObstacle(corners);
  }
  // Until this call the simulator skips the obstacles just added.
  simulator_.processObstacles();
}

}  // namespace game
