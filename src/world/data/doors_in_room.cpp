/*
 * Describes a room's inner doors as data fields and turns the direction of a door into a rotation
 * in degrees.
 */
#include "world/data/doors_in_room.h"

#include "engine/data/fields.h"

namespace game {

const engine::Fields& DoorInRoomInfo::fields() {
  static const engine::Fields list = engine::Fields::of<DoorInRoomInfo>({
      {"pos", &DoorInRoomInfo::pos, "from the room's centre"},
      {"dir", &DoorInRoomInfo::dir, "where it faces"},
  });
  return list;
}

const engine::Fields& DoorsInRoomSO::fields() {
  static const engine::Fields list = engine::Fields::of<DoorsInRoomSO>({
      {"doors", &DoorsInRoomSO::doors, "the inner doors"},
  });
  return list;
}

// Up is 0, and the angle grows through Right at 90 to Down at 180; Left is -90 rather than 270.
// None gives 0, like Up.
float ChangeDoorDirToRot(DoorInRoomDirection dir) {
  switch (dir) {
    case DoorInRoomDirection::Down:
      return 180;
    case DoorInRoomDirection::Left:
      return -90;
    case DoorInRoomDirection::Right:
      return 90;
    case DoorInRoomDirection::Up:
    case DoorInRoomDirection::None:
      break;
  }
  return 0;
}

}  // namespace game
