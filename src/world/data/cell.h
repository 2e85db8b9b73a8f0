// A pair of integers on the ground: a cell of the route's grid, a step between two cells, or a size in world
// units. Its x runs east and its y north, along the world's z.
#pragma once

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"

namespace game {

using Cell = glm::ivec2;

}  // namespace game

template <>
struct engine::FieldKind<game::Cell> {
  static const FieldType type;
};
