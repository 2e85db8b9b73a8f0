// Creates the corners, walls and doors of a room below its floor, each at its place and turned the right way.
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/scene/ref.h"
#include "world/data/cell.h"
#include "world/data/doors_in_room.h"

namespace game {

class RoomUtility;

class PiecePlacer {
 public:
  PiecePlacer(const RoomUtility& utility, engine::Object& floor, Cell roomSize)
      : utility_(utility), floor_(floor), roomSize_(roomSize) {}

  // Corners count clockwise from the south-west one. They lie on whole units, also in a room of an odd size.
  engine::Object& createCornerByIndex(int index, std::string_view name) const;
  std::vector<engine::ObjectRef> createCorner(std::string_view name) const;  // all four from one template

  // Places a door or a closed wall on that side, with its z pointing into the room. West and north take D.
  engine::Object& SetDoorByDir(Cell direction, std::string_view nameD, std::string_view nameE) const;

  std::vector<engine::ObjectRef> CreateDoorsInRoom(std::span<const DoorInRoomInfo> doors,
                                                   std::string_view name) const;

 private:
  engine::Object& create(std::string_view name, engine::Vec2 position, float yaw) const;

  const RoomUtility& utility_;
  engine::Object& floor_;
  Cell roomSize_;
};

}  // namespace game
