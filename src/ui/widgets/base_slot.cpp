#include "ui/widgets/base_slot.h"

namespace game {

const engine::Fields& BaseSlot::fields() {
  static const engine::Fields list = engine::Fields::of<BaseSlot>({
      {"texts", &BaseSlot::texts, "labels"},
      {"images", &BaseSlot::images, "images"},
      {"buttons", &BaseSlot::buttons, "buttons"},
      {"colors", &BaseSlot::colors, "colours"},
      {"sceneObjects", &BaseSlot::sceneObjects, "objects"},
      {"vec2", &BaseSlot::vec2, "positions and sizes"},
      {"vec3", &BaseSlot::vec3, "world positions"},
      {"Curves", &BaseSlot::Curves, "curves"},
      {"events", &BaseSlot::events, "events that the code fires"},
      {"floats", &BaseSlot::floats, "numbers"},
      {"ints", &BaseSlot::ints, "integers"},
      {"clips", &BaseSlot::clips, "clips for this object"},
  });
  return list;
}

}  // namespace game
