#include "tools/rooms/level_map_generator.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/scene/component_type.h"
#include "engine/scene/object.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/template.h"
#include "framework/util/random_utils.h"
#include "tools/host/workshop.h"
#include "world/data/level_scene_data.h"

namespace game {
namespace {

using engine::Vec3;

template <class T>
const T& randomOf(const std::vector<T>& list) {
  return list[static_cast<std::size_t>(RandomUtils::GetRandom(0, static_cast<int>(list.size())))];
}

}  // namespace

void LevelMapGenerator::generateMap() {
  if (!mapParent) return engine::logError("The setting mapParent is empty.");
  while (!mapParent->children().empty()) mapParent->children().back()->destroy();
  levelPath.clear();
  mapParent->transform.position = -(transformToWorldPos({0, 0}) + transformToWorldPos(size - 1)) / 2.0f;
  if (!initRandomCondition() || !searchPath()) return;
  placeRoomsByPath();
  placeSth(startObj, transformToWorldPos(startRoomCoordinate) + engine::up);
  placeSth(endObj, transformToWorldPos(endRoomCoordinate) + engine::up);
}

bool LevelMapGenerator::initRandomCondition() {
  if (startRoomsCoordinates.empty() || endRoomsCoordinates.empty()) {
    engine::logError("A route needs startRoomsCoordinates and endRoomsCoordinates.");
    return false;
  }
  startRoomCoordinate = randomOf(startRoomsCoordinates);
  endRoomCoordinate = randomOf(endRoomsCoordinates);
  roomsCountRangeReal = roomsCountRange;
  if (isRandomRoomsCount) {
    const auto [least, most] = std::minmax(roomsCountRange.x, roomsCountRange.y);
    roomsCountRangeReal = Cell(RandomUtils::GetRandom(least, most + 1));
    engine::logInfo("roomsCountRangeReal:({}, {})", roomsCountRangeReal.x, roomsCountRangeReal.y);
  }
  return true;
}

bool LevelMapGenerator::searchPath() {
  PathDataSO data;
  data.size = size;
  data.roomsCountRange = roomsCountRangeReal;
  levelPaths = PathGenerator(data).searchPath(startRoomCoordinate, endRoomCoordinate);
  engine::logInfo("总共{}条路径", levelPaths.size());
  if (levelPaths.empty()) {
    engine::logError("No route of this length leads from the start to the end.");
    return false;
  }
  const int index = RandomUtils::GetRandom(0, static_cast<int>(levelPaths.size()));
  engine::logInfo("{}", index);
  levelPath = levelPaths[static_cast<std::size_t>(index)];
  return true;
}

// Row 0 lies farthest away.
Vec3 LevelMapGenerator::transformToWorldPos(Cell cell) const {
  return Vec3(cell.x * (pointSize.x + junctionSize.x), 0, (size.y - 1 - cell.y) * (pointSize.y + junctionSize.x));
}

void LevelMapGenerator::placeRoomsByPath() const {
  if (rooms.empty() || hallWays.empty())
    return engine::logError("The settings rooms and hallWays need a template.");
  for (std::size_t i = 0; i < levelPath.size(); ++i) {
    const Vec3 at = transformToWorldPos(levelPath[i].coordinate);
    placeSth(rooms.front(), at);
    if (i + 1 == levelPath.size()) break;
    const Vec3 next = transformToWorldPos(levelPath[i + 1].coordinate);
    placeSth(hallWays.front(), (at + next) / 2.0f, next.x != at.x ? 0.0f : -90.0f);
  }
}

void LevelMapGenerator::placeSth(const std::string& templateName, Vec3 at, float yaw) const {
  const auto found = Workshop::Instance().findTemplate(templateName);
  if (!found) return engine::logError("There is no template {} in the bundle tools.", templateName);
  engine::Object& placed = found->copy(scene(), mapParent.get());
  placed.transform.position = at;
  placed.transform.setEuler({0, yaw, 0});
}

const engine::Fields& LevelMapGenerator::fields() {
  using T = LevelMapGenerator;
  static const engine::Fields list = engine::Fields::of<T>({
      {"size", &T::size, "the columns and rows of the grid", {.min = 1, .max = 8}},
      {"startRoomsCoordinates", &T::startRoomsCoordinates, "the cells that the first room may take"},
      {"endRoomsCoordinates", &T::endRoomsCoordinates, "the cells that the last room may take"},
      {"roomsCountRange",
       &T::roomsCountRange,
       "the fewest and the most rooms; a route may have one more",
       {.min = 0}},
      {"rooms", &T::rooms, "the template that marks a room; only the first is used"},
      {"hallWays", &T::hallWays, "the template that marks a hallway along x; only the first is used"},
      {"startObj", &T::startObj, "the marker above the first room"},
      {"endObj", &T::endObj, "the marker above the last room"},
      {"mapParent", &T::mapParent,
       "the parent of all that is placed; it moves, so that the middle of the grid lies at [0, 0, 0]"},
      {"pointSize", &T::pointSize, "the size of a room along x and z", {.min = 1}},
      {"junctionSize", &T::junctionSize, "the size of a hallway; only its length is used", {.min = 0}},
      {"isRandomRoomsCount", &T::isRandomRoomsCount, "draws one length from the range"},
  });
  return list;
}

std::span<const engine::Operation> LevelMapGenerator::operations() {
  static constexpr engine::Operation list[] = {{"generateMap", engine::call<&LevelMapGenerator::generateMap>},
                                               {"resetData", engine::call<&LevelMapGenerator::resetData>}};
  return list;
}

}  // namespace game
