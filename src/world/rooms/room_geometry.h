// Small conversions that rooms and hallways share. A direction is a step to a neighbouring cell.
#pragma once

#include <string_view>

#include "engine/core/math.h"
#include "world/data/cell.h"

namespace game {

// The trigger areas that rooms and hallways create. They are rectangles, authored for a north or south side.
namespace StandardArea {
inline constexpr std::string_view start = "Start";
inline constexpr std::string_view corridor = "Corridor";
inline constexpr std::string_view hallwayStart = "HallWay_Start";
inline constexpr std::string_view hallwayOut = "HallWay_Out";
}  // namespace StandardArea

inline engine::Vec2 onGround(engine::Vec3 position) { return {position.x, position.z}; }
inline engine::Vec3 atHeight(engine::Vec2 position, float height = 0) { return {position.x, height, position.y}; }
inline engine::Vec3 transformToWorldPos(Cell cellSize, Cell cell) { return atHeight(cellSize * cell); }
inline int extentAlong(Cell direction, Cell size) { return direction.x != 0 ? size.x : size.y; }

// Creates a standard area at `distance` from the centre of the current room or hallway, rotated to that side.
void createStandardArea(std::string_view name, Cell direction, float distance);

}  // namespace game
