// What all parts of an effect have in common: the picture that they are drawn with, how it mixes with what lies
// behind, and in which layer of the world.
#pragma once

#include <string>

#include "engine/data/fields.h"
#include "engine/world/render_queue.h"

namespace engine {

struct Material {
  static const Fields& fields();

  std::string picture{};  // none: plain colour
  bool glows = false;     // is light: added to what lies behind
  WorldLayer layer = WorldLayer::Air;

  int cell = 0;  // of the SpriteAtlas, set by whoever has loaded this
};

template <>
struct EnumNames<WorldLayer> {
  static constexpr std::string_view names[] = {"Room", "Floor", "Upright", "Air"};
};

}  // namespace engine
