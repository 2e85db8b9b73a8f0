// The references and values that a template passes to the code of its panel, effect or row, with one list per
// type. The code looks them up by index and documents the indices that it needs. The component only holds data.
#pragma once

#include <vector>

#include "engine/clips/clip.h"
#include "engine/core/math.h"
#include "engine/scene/event.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

class BaseButton;

class BaseSlot final : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Label>> texts;
  std::vector<engine::Ref<engine::Image>> images;
  std::vector<engine::Ref<BaseButton>> buttons;
  std::vector<engine::Color> colors;
  std::vector<engine::ObjectRef> sceneObjects;
  std::vector<engine::Vec2> vec2;
  std::vector<engine::Vec3> vec3;
  std::vector<engine::Curve> Curves;
  std::vector<engine::Event> events;
  std::vector<float> floats;
  std::vector<int> ints;
  engine::ClipList clips;

  static const engine::Fields& fields();
};

}  // namespace game
