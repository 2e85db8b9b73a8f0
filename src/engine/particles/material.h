// What all parts of an effect have in common: the sprite, the blend mode and the WorldLayer.
#pragma once

#include <string>

#include "engine/world/render_queue.h"

namespace engine {

struct Material {
  static const Fields& fields();

  std::string sprite{};  // the sprite's name; empty for a plain colour
  bool glows = false;    // additive blending
  WorldLayer layer = WorldLayer::Air;

  int cell = 0;  // in the SpriteAtlas; set by the code that loads the material
};

template <>
struct EnumNames<WorldLayer> {
  static constexpr std::string_view names[] = {"Room", "Floor", "Upright", "Air"};
};

}  // namespace engine
