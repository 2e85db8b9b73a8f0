// Builds the navigation grid and the local avoidance obstacles from a room or hallway. Call the functions in this
// order: InitLogicMapNodes(), SetOriginalInfo(), ChangeLogicMapNodesInRect() for every object in the room (later
// calls overwrite earlier ones), and finally ProcessObstacles(). Doors and other objects may change their cells at
// any later time; local avoidance follows with the next ProcessObstacles().
//
// Positions (x, z) are relative to the centre of the grid. Sizes are the width along x and the depth along z.
#pragma once

#include "engine/core/math.h"
#include "entities/navigation/map_config.h"

namespace game {
struct NavMapDef;
}

namespace game::RoomToLogicMap {

// The size includes the margin. This also sets the enemy search radius to the grid's shorter side.
void InitLogicMapNodes(const NavMapDef& def);

void SetOriginalInfo(engine::Vec2 center, engine::Vec2 size);

// The rectangle's centre is parentPos + center. In a room, every type except Normal also adds an obstacle for
// local avoidance, and Normal cuts the rectangle out of the obstacles.
void ChangeLogicMapNodesInRect(HeightType nodeType, engine::Vec2 parentPos, engine::Vec2 center,
                               engine::Vec2 size);

// The same for a part of an object that is rotated about the up axis by a multiple of 90 degrees.
void ChangeLogicMapNodesInRectByRot(HeightType nodeType, engine::Vec2 parentPos, engine::Vec2 center,
                                    engine::Vec2 size, engine::Quat rot);

void ProcessObstacles();

}  // namespace game::RoomToLogicMap
