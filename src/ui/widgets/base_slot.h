// The references and values that a template passes to the code of its panel, effect or row, with one list per
// type. The code looks them up by index and documents the indices that it needs. The component only holds data.
#pragma once

#include <vector>

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/clips/clip.h"
#include "engine/scene/event.h"
#include "ui/widgets/base_button.h"

namespace game {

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
