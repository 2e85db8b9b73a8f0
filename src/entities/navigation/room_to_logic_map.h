// Marks where a room or hallway can be walked: on the navigation grid, and as obstacles for local avoidance. The
// running game owns it.
//
// Positions (x, z) are relative to the centre of the grid. Sizes are the width along x and the depth along z.
#pragma once

#include "engine/core/math.h"
#include "entities/navigation/map_config.h"
#include "entities/navigation/obstacle_rects.h"

namespace game {

class NavMap;
class Simulator;
struct CellArea;
struct NavMapDef;

class RoomToLogicMap {
 public:
  RoomToLogicMap(NavMap& map, Simulator& simulator) : map_(map), simulator_(simulator) {}

  // Begins a new grid, all of it walkable and without obstacles, unless it was already begun in this frame. What
  // lies outside the given rectangle is its margin. Also sets the enemy search radius to the grid's shorter side.
  void InitLogicMapNodes(const NavMapDef& def, engine::Vec2 ownCenter, engine::Vec2 ownSize);

  // Marks a rectangle over all earlier marks. Its centre is parentPos + center. In a room, every type except
  // Normal also adds an obstacle, and Normal cuts the rectangle out of the obstacles.
  void ChangeLogicMapNodesInRect(HeightType nodeType, engine::Vec2 parentPos, engine::Vec2 center,
                                 engine::Vec2 size);

  // The same for a part of an object that is rotated about the up axis by a multiple of 90 degrees.
  void ChangeLogicMapNodesInRectByRot(HeightType nodeType, engine::Vec2 parentPos, engine::Vec2 center,
                                      engine::Vec2 size, engine::Quat rot);

  // Passes the changes on to local avoidance, which keeps to the old obstacles until then.
  void ProcessObstacles();

  const ObstacleRects& obstacles() const { return obstacles_; }

 private:
  CellArea cellsIn(engine::Vec2 center, engine::Vec2 size) const;
  void SetOriginalInfo(engine::Vec2 center, engine::Vec2 size);

  NavMap& map_;
  Simulator& simulator_;
  ObstacleRects obstacles_;
};

}  // namespace game
