#include "world/rooms/piece_placer.h"

#include <iterator>

#include "engine/scene/object.h"
#include "world/rooms/room_geometry.h"
#include "world/rooms/room_utility.h"

namespace game {
namespace {

constexpr Cell cornerSigns[] = {{-1, -1}, {-1, 1}, {1, 1}, {1, -1}};

}  // namespace

// The piece keeps its template's height.
engine::Object& PiecePlacer::create(std::string_view name, engine::Vec2 position, float yaw) const {
  engine::Object& piece = utility_.instantiate(name, floor_);
  piece.transform.position = atHeight(position, piece.transform.position.y);
  piece.transform.setEuler({0, yaw, 0});
  return piece;
}

engine::Object& PiecePlacer::createCornerByIndex(int index, std::string_view name) const {
  return create(name, cornerSigns[index] * roomSize_ / 2, static_cast<float>(index * 90));
}

std::vector<engine::ObjectRef> PiecePlacer::createCorner(std::string_view name) const {
  std::vector<engine::ObjectRef> corners;
  corners.reserve(std::size(cornerSigns));
  for (int i = 0; i < std::ssize(cornerSigns); ++i) corners.emplace_back(&createCornerByIndex(i, name));
  return corners;
}

engine::Object& PiecePlacer::SetDoorByDir(Cell direction, std::string_view nameD, std::string_view nameE) const {
  const bool isWestOrNorth = direction.x < 0 || direction.y > 0;
  const int yaw = direction.y > 0 ? 180 : direction.x * -90;
  return create(isWestOrNorth ? nameD : nameE, engine::Vec2(direction * roomSize_) / 2.0f,
                static_cast<float>(yaw));
}

std::vector<engine::ObjectRef> PiecePlacer::CreateDoorsInRoom(std::span<const DoorInRoomInfo> doors,
                                                              std::string_view name) const {
  std::vector<engine::ObjectRef> created;
  for (const DoorInRoomInfo& info : doors) {
    engine::Object& door = create(name, onGround(info.pos), ChangeDoorDirToRot(info.dir));
    door.transform.position.y = info.pos.y;
    created.emplace_back(&door);
  }
  return created;
}

}  // namespace game
