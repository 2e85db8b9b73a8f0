// A few corners round what is seen of a picture. Where no graphics card helps, clear pixels cost as much as all
// others, and a third of most pictures is clear. It is worked out once, when a picture is loaded.
#pragma once

#include <array>
#include <span>

#include "engine/draw/bitmap.h"

namespace engine {

// Convex, against the clock. Corners are shares of width and height, from the lower left corner.
struct Outline {
  static constexpr std::size_t most = 6;
  std::array<Vec2, most> places{Vec2(0, 0), Vec2(1, 0), Vec2(1, 1), Vec2(0, 1)};
  std::size_t count = 4;
  std::span<const Vec2> corners() const { return std::span(places).first(count); }
};

// Of a part of the picture, given as shares like those above. `alpha`: what is less isn't seen.
Outline outlineOf(const Bitmap& picture, Rect part, std::uint8_t alpha);

}  // namespace engine
