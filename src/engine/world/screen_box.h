// Boxes in screen pixels that stand for meshes in the world, to estimate what hides what.
#pragma once

#include <bitset>
#include <cstdint>
#include <span>

#include "engine/core/math.h"
#include "engine/draw/draw_list.h"
#include "engine/world/view.h"

namespace engine {

// Returns the box that has the same centre and spread as the area of the triangles. For a rectangle, that is the
// rectangle itself. Unlike a bounding box, it hardly grows when a figure stretches out a blade or a leg.
Rect bulkOnScreen(const View& view, std::span<const Vertex> vertices, std::span<const std::uint32_t> indices);

// One bit for each point of a square grid over a box.
inline constexpr int boxSamplesAcross = 12;
using BoxSamples = std::bitset<std::size_t{boxSamplesAcross} * boxSamplesAcross>;

// Returns the points of the box that lie within the triangles, whatever their texture shows there.
BoxSamples samplesWithin(Rect box, const View& view, std::span<const Vertex> vertices,
                         std::span<const std::uint32_t> indices);

// Returns the fraction of `box` that lies within `cover`, or 0 if either is empty.
float coveredFraction(Rect box, Rect cover);

}  // namespace engine
