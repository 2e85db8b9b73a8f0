// A tight polygon around the visible pixels of a sprite, to reduce overdraw. In a software renderer transparent
// pixels cost as much as opaque ones, and a third of a typical sprite is transparent. It is computed once, on
// loading.
#pragma once

#include <array>
#include <cstdint>
#include <span>

#include "engine/core/math.h"

namespace engine {

struct Bitmap;

// Convex and counter-clockwise. Corners are fractions of width and height, from the lower left corner.
struct Outline {
  static constexpr std::size_t maxCorners = 6;
  std::array<Vec2, maxCorners> points{Vec2(0, 0), Vec2(1, 0), Vec2(1, 1), Vec2(0, 1)};
  std::size_t count = 4;
  std::span<const Vec2> corners() const { return std::span(points).first(count); }
};

// Outlines a region of the bitmap, given in UV coordinates. Pixels with less than `alpha` count as invisible.
Outline outlineOf(const Bitmap& bitmap, Rect part, std::uint8_t alpha);

}  // namespace engine
