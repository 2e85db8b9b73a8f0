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
  static constexpr std::size_t maxCorners = 8;
  std::array<Vec2, maxCorners> points{Vec2(0, 0), Vec2(1, 0), Vec2(1, 1), Vec2(0, 1)};
  std::size_t count = 4;
  std::span<const Vec2> corners() const { return std::span(points).first(count); }
};

// Outlines a region of the bitmap, given in UV coordinates. Pixels with less than `alpha` count as invisible.
// More than six corners are worth their cost only for sprites that are drawn large.
Outline outlineOf(const Bitmap& bitmap, Rect part, std::uint8_t alpha, std::size_t mostCorners = 6);

// Returns the size of the hole in a ring-like sprite: the outline, shrunk by this factor towards the middle of its
// corners, holds no visible pixel. `outline` must be that of the whole bitmap.
float holeIn(const Bitmap& bitmap, const Outline& outline, std::uint8_t alpha);
Vec2 middleOf(const Outline& outline);

}  // namespace engine
