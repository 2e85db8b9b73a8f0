// The grid that the room brush paints: a kind of area for each cell, row by row from the lower left corner, and
// the text file that keeps it.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "world/data/cell.h"

namespace game {

enum class AreaType {
  NONE,
  CORNER,
  FLOOR_DECORATION,
  MONSTER_REFRESH_POINT,
  HIGH_WALL,
  ROAD_CLOSURE,
  OPEN_AND_CLOSE_DOOR
};
inline constexpr int areaTypes = 7;

struct RoomMapNode {
  int index = 0;
  AreaType flag = AreaType::NONE;
  friend bool operator==(const RoomMapNode&, const RoomMapNode&) = default;
};

struct RoomArea {
  engine::Vec2 low{0, 0}, high{0, 0};  // the corners, along x and z
  Cell cellSize{1, 1};
  Cell gridSize{0, 0};  // columns and rows
  std::vector<RoomMapNode> nodes;

  std::string text() const;

  // Returns nullopt, and says in `problem` what is wrong, if the text is malformed.
  static std::optional<RoomArea> read(std::string_view text, std::string& problem);
};

}  // namespace game

template <>
struct engine::EnumNames<game::AreaType> {
  static constexpr std::string_view names[] = {
      "NONE",      "CORNER",       "FLOOR_DECORATION",   "MONSTER_REFRESH_POINT",
      "HIGH_WALL", "ROAD_CLOSURE", "OPEN_AND_CLOSE_DOOR"};
};
