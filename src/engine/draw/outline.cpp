#include "engine/draw/outline.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/bitmap.h"

namespace engine {
namespace {

using Polygon = std::vector<Vec2>;  // convex, counter-clockwise, in pixels

float cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }

float areaOf(const Polygon& polygon) {
  float twice = 0;
  for (std::size_t i = 0; i < polygon.size(); ++i) twice += cross(polygon[i], polygon[(i + 1) % polygon.size()]);
  return twice / 2;
}

// One step of the monotone chain algorithm, for the side of the hull that starts at `begin`.
void addToHull(Polygon& hull, std::size_t begin, Vec2 next) {
  while (hull.size() > begin + 1 && cross(hull.back() - hull[hull.size() - 2], next - hull.back()) <= 0)
    hull.pop_back();
  hull.push_back(next);
}

// Returns the convex hull of all visible pixels, with a margin because mipmaps blur the edges.
Polygon hullOf(const Bitmap& bitmap, int left, int bottom, int width, int height, std::uint8_t alpha) {
  constexpr int blur = 2;
  const std::vector<std::uint8_t>& pixels = bitmap.decoded();
  std::vector<int> from(static_cast<std::size_t>(height) + 1, width), to(from.size(), 0);
  for (int y = 0; y < height; ++y) {
    const std::ptrdiff_t row = std::ptrdiff_t{bitmap.height - 1 - bottom - y} * bitmap.width + left;
    const auto isVisible = [&](int x) { return pixels[static_cast<std::size_t>(row + x) * 4 + 3] >= alpha; };
    int first = 0, end = width;
    while (first < end && !isVisible(first)) ++first;
    while (end > first && !isVisible(end - 1)) --end;
    if (first == end) continue;
    for (int near = std::max(y - blur, 0); near <= std::min(y + 1 + blur, height); ++near) {
      const auto edge = static_cast<std::size_t>(near);
      from[edge] = std::min(from[edge], std::max(first - blur, 0));
      to[edge] = std::max(to[edge], std::min(end + blur, width));
    }
  }
  Polygon hull;
  for (std::size_t y = 0; y < to.size(); ++y)
    if (from[y] < to[y]) addToHull(hull, 0, {to[y], y});
  const std::size_t top = hull.size();
  for (std::size_t y = to.size(); y-- > 0;)
    if (from[y] < to[y]) addToHull(hull, top, {from[y], y});
  return hull;
}

// Returns the part of the polygon to the left of the line from `a` to `b`.
Polygon cutAlong(const Polygon& polygon, Vec2 a, Vec2 b) {
  Polygon rest;
  const auto side = [&](Vec2 corner) { return cross(b - a, corner - a); };
  for (std::size_t i = 0; i < polygon.size(); ++i) {
    const Vec2 here = polygon[i], next = polygon[(i + 1) % polygon.size()];
    const float from = side(here), to = side(next);
    if (from >= 0) rest.push_back(here);
    if ((from > 0 && to < 0) || (from < 0 && to > 0)) rest.push_back(here + (next - here) * (from / (from - to)));
  }
  return rest;
}

}  // namespace

// Starts with the full rectangle and cuts off transparent areas, largest first. That way no corner reaches into a
// neighbouring sprite of the atlas, as it could if the hull were simplified instead.
Outline outlineOf(const Bitmap& bitmap, Rect part, std::uint8_t alpha, std::size_t mostCorners) {
  const auto pixels = [](float fraction, int all) {
    return static_cast<int>(std::lround(fraction * static_cast<float>(all)));
  };
  const int left = std::clamp(pixels(part.x, bitmap.width), 0, bitmap.width);
  const int bottom = std::clamp(pixels(part.y, bitmap.height), 0, bitmap.height);
  const int width = std::clamp(pixels(part.width, bitmap.width), 0, bitmap.width - left);
  const int height = std::clamp(pixels(part.height, bitmap.height), 0, bitmap.height - bottom);
  const Polygon hull = hullOf(bitmap, left, bottom, width, height, alpha);
  if (hull.empty()) return {.count = 0};

  constexpr float corner = 600;  // an extra corner costs as much as this many pixels
  const Vec2 size(width, height);
  Polygon polygon{{0, 0}, {width, 0}, size, {0, height}};
  for (bool isBetter = true; isBetter;) {
    isBetter = false;
    Polygon best = polygon;
    const auto cost = [](const Polygon& one) { return areaOf(one) + corner * static_cast<float>(one.size()); };
    for (std::size_t i = 0; i < hull.size(); ++i) {
      Polygon cut = cutAlong(polygon, hull[i], hull[(i + 1) % hull.size()]);
      if (cut.size() < 3 || cut.size() > mostCorners || cost(cut) >= cost(best) - 1) continue;
      best = std::move(cut);
      isBetter = true;
    }
    polygon = std::move(best);
  }
  Outline outline{.count = polygon.size()};
  for (std::size_t i = 0; i < polygon.size(); ++i) outline.points[i] = polygon[i] / size;
  return outline;
}

Vec2 middleOf(const Outline& outline) {
  Vec2 sum(0);
  for (const Vec2 corner : outline.corners()) sum += corner;
  return sum / static_cast<float>(std::max(outline.count, std::size_t{1}));
}

float holeIn(const Bitmap& bitmap, const Outline& outline, std::uint8_t alpha) {
  const Vec2 middle = middleOf(outline);
  // For each edge, a vector whose product with an offset from the middle is 1 on that edge.
  std::array<Vec2, Outline::maxCorners> edges{};
  for (std::size_t i = 0; i < outline.count; ++i) {
    const Vec2 from = outline.points[i] - middle, to = outline.points[(i + 1) % outline.count] - middle;
    edges[i] = Vec2(to.y - from.y, from.x - to.x) / cross(from, to);
  }
  const std::vector<std::uint8_t>& pixels = bitmap.decoded();
  float hole = 1;
  for (int y = 0; y < bitmap.height; ++y)
    for (int x = 0; x < bitmap.width; ++x) {
      if (pixels[static_cast<std::size_t>(y * bitmap.width + x) * 4 + 3] < alpha) continue;
      const Vec2 offset = Vec2(static_cast<float>(x) + 0.5f, static_cast<float>(bitmap.height - y) - 0.5f) /
                              Vec2(bitmap.width, bitmap.height) -
                          middle;
      float reach = 0;  // 1 on the outline
      for (std::size_t i = 0; i < outline.count; ++i) reach = std::max(reach, glm::dot(edges[i], offset));
      hole = std::min(hole, reach);
    }
  constexpr float blur = 6;  // in pixels, because mipmaps blur the edges
  return std::max(hole - blur / static_cast<float>(std::min(bitmap.width, bitmap.height)), 0.0f);
}

}  // namespace engine
