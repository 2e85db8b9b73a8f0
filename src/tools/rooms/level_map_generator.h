// Generates a route as the game does, and lays it out with placeholders, to see the shape of the levels that some
// numbers give. The templates are in the bundle "tools".
#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "world/route/path_generator.h"

namespace engine {
struct Operation;
}

namespace game {

class LevelMapGenerator final : public engine::Component {
 public:
  Cell size{5, 5};  // columns and rows
  std::vector<Cell> startRoomsCoordinates, endRoomsCoordinates;
  Cell roomsCountRange{4, 6};                // a route may have one room more
  std::vector<std::string> rooms, hallWays;  // the first of each is used
  std::string startObj, endObj;
  engine::ObjectRef mapParent;
  Cell pointSize{1, 1}, junctionSize{1, 1};  // of a room, and of a hallway; only its length is used
  bool isRandomRoomsCount = false;           // draws one exact length from the range

  Cell startRoomCoordinate{0, 0}, endRoomCoordinate{0, 0};
  std::vector<Route> levelPaths;
  Route levelPath;  // empty if there is none
  Cell roomsCountRangeReal{0, 0};

  void generateMap();
  void resetData() { levelPaths.clear(); }
  Route getPathData() const { return levelPath; }

  void firstFrame() override { generateMap(); }
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  bool initRandomCondition();
  bool searchPath();
  void placeRoomsByPath() const;
  engine::Vec3 transformToWorldPos(Cell cell) const;
  void placeSth(const std::string& templateName, engine::Vec3 at, float yaw = 0) const;
};

}  // namespace game
