/*
 * Estimates how meshes hide each other without rendering them. bulkOnScreen() reduces a mesh to a
 * box, coveredFraction() compares two boxes cheaply, and samplesWithin() marks the grid points of
 * a box that a mesh reaches. Sample sets can be combined bit by bit only if they were made for the
 * same box and view.
 */
#include "engine/world/screen_box.h"

#include <algorithm>
#include <cmath>

namespace engine {

Rect bulkOnScreen(const View& view, std::span<const Vertex> vertices, std::span<const std::uint32_t> indices) {
  if (indices.empty()) return {};
  // The mesh is projected as if all of it were as far away as its first vertex, which saves most of the work.
  const Vec3 origin = vertices[indices[0]].position, xAxis = view.right(), yAxis = view.up();
  if (view.distanceOf(origin) <= 0) return {};
  const auto flat = [&](std::size_t index) {
    const Vec3 offset = vertices[indices[index]].position - origin;
    return Vec2(glm::dot(offset, xAxis), glm::dot(offset, yAxis));
  };
  float total = 0;
  Vec2 sum(0), squares(0);
  for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
    const Vec2 a = flat(i), b = flat(i + 1), c = flat(i + 2), all = a + b + c;
    // This is twice the area, but the factor cancels out when dividing by `total`.
    const float area = std::abs((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x));
    total += area;
    sum += area * all / 3.0f;
    squares += area * (a * a + b * b + c * c + all * all) / 12.0f;
  }
  if (total <= 0) return {};
  const Vec2 center = sum / total;
  // A side of half length h has the variance h * h / 3, hence the 3. For a square from -1 to 1,
  // the variance is 1/3 and `half` is 1. The maximum keeps a rounding error from putting a
  // negative number under the root.
  const Vec2 half = glm::sqrt(3.0f * glm::max(squares / total - center * center, 0.0f));
  const auto pixel = [&](Vec2 at) { return Vec2(view.toPixel(origin + xAxis * at.x + yAxis * at.y)); };
  const Vec2 least = pixel(center - half), size = pixel(center + half) - least;
  return {least.x, least.y, size.x, size.y};
}

BoxSamples samplesWithin(Rect box, const View& view, std::span<const Vertex> vertices,
                         std::span<const std::uint32_t> indices) {
  BoxSamples samples;
  if (box.width <= 0 || box.height <= 0) return samples;
  constexpr float across = boxSamplesAcross;
  const Mat4 camera = view.matrix();
  // On the grid, the points have whole coordinates.
  const Vec2 perPixel = across / Vec2(box.width, box.height), scale = view.screen / 2.0f * perPixel;
  // The 0.5 puts the points at the centres of the grid cells: in a box 24 pixels wide, they are 1,
  // 3, 5 and so on up to 23 pixels from its left edge.
  const Vec2 middle = scale - Vec2(box.x, box.y) * perPixel - 0.5f;
  const auto onGrid = [&](std::size_t index) {
    const Vec4 seen = camera * Vec4(vertices[indices[index]].position, 1);
    // The lower limit keeps a vertex at or behind the camera from dividing by zero or switching
    // sides.
    return middle + Vec2(seen) * scale / std::max(seen.w, view.nearest);
  };
  const auto cross = [](Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; };
  for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
    const Vec2 a = onGrid(i), b = onGrid(i + 1), c = onGrid(i + 2);
    const float turn = cross(b - a, c - a);
    // For a triangle without area, isInside() would accept any point, because its product is 0.
    if (turn == 0) continue;
    // Clamping comes before the conversion to int, which huge values would overflow. A triangle
    // left of the grid gives 0 to -1 and one right of it 12 to 11, so the loops don't run.
    const glm::ivec2 first(glm::clamp(glm::ceil(glm::min(a, glm::min(b, c))), 0.0f, across));
    const glm::ivec2 last(glm::clamp(glm::floor(glm::max(a, glm::max(b, c))), -1.0f, across - 1));
    for (int y = first.y; y <= last.y; ++y)
      for (int x = first.x; x <= last.x; ++x) {
        // Multiplying by `turn` makes the test work for both windings. Points on an edge count as
        // inside.
        const auto isInside = [&](Vec2 from, Vec2 to) { return cross(to - from, Vec2(x, y) - from) * turn >= 0; };
        const int bit = y * boxSamplesAcross + x;
        auto sample = samples[static_cast<std::size_t>(bit)];
        if (!sample) sample = isInside(a, b) && isInside(b, c) && isInside(c, a);
      }
  }
  return samples;
}

float coveredFraction(Rect box, Rect cover) {
  const float width = std::min(box.right(), cover.right()) - std::max(box.x, cover.x);
  const float height = std::min(box.top(), cover.top()) - std::max(box.y, cover.y);
  // An overlap above 0 in both directions means that `box` has an area, so the division is by more
  // than 0.
  return width > 0 && height > 0 ? width * height / (box.width * box.height) : 0;
}

}  // namespace engine
