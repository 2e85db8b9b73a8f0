// Turns a room or a hallway into the grid and into what the crowd walks around. Whoever makes rooms calls these in
// this order: the grid, the room's own area, everything that stands there (what comes later covers what was there
// before), and at last ProcessObstacles. Doors and things may change their cells at any time after.
//
// Places are relative to the middle of the grid, x and z; sizes are widths along x and depths along z.
#pragma once

#include "engine/core/math.h"
#include "entities/navigation/nav_map.h"

namespace game::RoomToLogicMap {

// The size is with the margin. Everybody's sight reaches as far as the shorter side from now on.
void InitLogicMapNodes(const NavMapDef& def);

void SetOriginalInfo(engine::Vec2 center, engine::Vec2 size);

// The middle is parentPos + center. All but Normal is an obstacle too, while the player is in a room; that one
// stays until the next grid, also when its cells are made Normal again.
void ChangeLogicMapNodesInRect(HeightType nodeType, engine::Vec2 parentPos, engine::Vec2 center,
                               engine::Vec2 size);

// For a part of something that is turned about up by quarters.
void ChangeLogicMapNodesInRectByRot(HeightType nodeType, engine::Vec2 parentPos, engine::Vec2 center,
                                    engine::Vec2 size, engine::Quat rot);

void ProcessObstacles();

}  // namespace game::RoomToLogicMap
