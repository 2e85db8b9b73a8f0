// The inner doors of a room as records. The game's own inner doors are part of their floor's template.
#pragma once

#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"

namespace game {

enum class DoorInRoomDirection { None, Up, Down, Left, Right };

struct DoorInRoomInfo {
  static const engine::Fields& fields();
  engine::Vec3 pos{0, 0, 0};  // from the room's centre
  DoorInRoomDirection dir = DoorInRoomDirection::None;
};

struct DoorsInRoomSO {
  static const engine::Fields& fields();
  std::vector<DoorInRoomInfo> doors;
};

float ChangeDoorDirToRot(DoorInRoomDirection dir);  // returns the yaw in degrees

}  // namespace game

template <>
struct engine::EnumNames<game::DoorInRoomDirection> {
  static constexpr std::string_view names[] = {"None", "Up", "Down", "Left", "Right"};
};
