// The footprint of a floor, corner, wall, door or interactable on the navigation grid: rectangles in the object's
// own ground plane, and the height type that they stand for. Nothing is marked until the object's owner asks.
//
//   {"type": "BaseCompositElement", "nodeType": "HighWall", "allBoxes": [{"center": [0, 1], "sbSize": [2, 1]}]}
#pragma once

#include <vector>

#include "engine/core/math.h"
#include "engine/scene/component.h"
#include "entities/navigation/map_config.h"

namespace game {

struct SingleBox {
  static const engine::Fields& fields();
  engine::Color shapeColor{1, 0, 0, 1};
  engine::Vec2 center{0, 0};
  engine::Vec2 sbSize{0, 0};
};

class BaseCompositElement : public engine::Component {
 public:
  static const engine::Fields& fields();
  engine::Vec2 cellSize{1, 1};
  HeightType nodeType = HeightType::Normal;
  std::vector<SingleBox> allBoxes;

  void SetNodeType(HeightType type) { nodeType = type; }  // takes effect at the next marking

  // Both mark every box. `position` is (x, z), relative to the current room or in the world, and `rotation` a
  // multiple of 90 degrees about the up axis.
  void StartLogicMapInLocal(engine::Vec2 position, engine::Quat rotation = {1, 0, 0, 0}) const;
  void StartLogicMapInWorld(engine::Vec2 position, engine::Quat rotation = {1, 0, 0, 0}) const;

  // In a hallway, it logs an error and returns (0, 0).
  static engine::Vec2 changeWorldPosToLocalPosInRoom(engine::Vec2 position);
};

// The passage of a door: the part that is walkable while the door is open.
class ChangeableElement final : public BaseCompositElement {};

}  // namespace game
