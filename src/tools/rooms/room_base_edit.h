// A small editing component for objects that are placed one by one.
#pragma once

#include <span>
#include <string_view>

#include "engine/scene/component.h"
#include "engine/scene/object.h"

namespace engine {
class Template;
struct Operation;
}  // namespace engine

namespace game {

class RoomBaseEdit final : public engine::Component {
 public:
  void exportData();  // only logs
  void importData();  // removes all children
  engine::Object& createObjByData(float x, float y, float z, const engine::Template& source);
  static std::span<const engine::Operation> operations();
};

// Random points, spread evenly over the area.
namespace RoomItemsUtility {

engine::Vec2 getRandomPointCircle(float radius);
engine::Vec2 getRandomPointEllipse(float width, float height);  // the full axes

}  // namespace RoomItemsUtility
}  // namespace game
