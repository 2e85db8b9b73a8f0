#include "world/doors/floor_element.h"

#include "engine/data/fields.h"

namespace game {

const engine::Fields& FloorElement::fields() {
  static const engine::Fields list = engine::Fields::of<FloorElement>({
      {"allDoorsInRoom", &FloorElement::allDoorsInRoom, "the doors inside the room; triggers count them from 1"},
  });
  return list;
}

}  // namespace game
