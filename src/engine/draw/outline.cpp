#include "engine/draw/outline.h"

#include <cmath>

namespace engine {
namespace {

using Polygon = std::vector<Vec2>;  // convex, against the clock, in pixels

float cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }

float areaOf(const Polygon& polygon) {
  float twice = 0;
  for (std::size_t i = 0; i < polygon.size(); ++i) twice += cross(polygon[i], polygon[(i + 1) % polygon.size()]);
  return twice / 2;
}

// Along one side of a hull, from one end to the other.
void addToHull(Polygon& hull, std::size_t begin, Vec2 next) {
  while (hull.size() > begin + 1 && cross(hull.back() - hull[hull.size() - 2], next - hull.back()) <= 0)
    hull.pop_back();
  hull.push_back(next);
}

// Round all pixels that are seen, and those beside them: smaller copies of a picture are less sharp.
Polygon hullOf(const Bitmap& picture, int left, int bottom, int width, int height, std::uint8_t alpha) {
  constexpr int blur = 2;
  std::vector<int> from(static_cast<std::size_t>(height) + 1, width), to(from.size(), 0);
  for (int y = 0; y < height; ++y) {
    const std::ptrdiff_t row = std::ptrdiff_t{picture.height - 1 - bottom - y} * picture.width + left;
    const auto isSeen = [&](int x) { return picture.pixels[static_cast<std::size_t>(row + x) * 4 + 3] >= alpha; };
    int first = 0, end = width;
    while (first < end && !isSeen(first)) ++first;
    while (end > first && !isSeen(end - 1)) --end;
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

// What lies to the left of the way from `a` to `b`.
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

// Begins with the whole part and cuts off what is clear, the largest pieces first. So no corner ever lies in a
// neighbour on the same picture, as it would if the hull were made simpler.
Outline outlineOf(const Bitmap& picture, Rect part, std::uint8_t alpha) {
  const auto pixels = [](float share, int all) {
    return static_cast<int>(std::lround(share * static_cast<float>(all)));
  };
  const int left = std::clamp(pixels(part.x, picture.width), 0, picture.width);
  const int bottom = std::clamp(pixels(part.y, picture.height), 0, picture.height);
  const int width = std::clamp(pixels(part.width, picture.width), 0, picture.width - left);
  const int height = std::clamp(pixels(part.height, picture.height), 0, picture.height - bottom);
  const Polygon hull = hullOf(picture, left, bottom, width, height, alpha);
  if (hull.empty()) return {.count = 0};

  constexpr float corner = 600;  // one more costs as much as so many pixels
  const Vec2 size(width, height);
  Polygon polygon{{0, 0}, {width, 0}, size, {0, height}};
  for (bool isBetter = true; isBetter;) {
    isBetter = false;
    Polygon best = polygon;
    const auto cost = [](const Polygon& one) { return areaOf(one) + corner * static_cast<float>(one.size()); };
    for (std::size_t i = 0; i < hull.size(); ++i) {
      Polygon cut = cutAlong(polygon, hull[i], hull[(i + 1) % hull.size()]);
      if (cut.size() < 3 || cut.size() > Outline::most || cost(cut) >= cost(best) - 1) continue;
      best = std::move(cut);
      isBetter = true;
    }
    polygon = std::move(best);
  }
  Outline outline{.count = polygon.size()};
  for (std::size_t i = 0; i < polygon.size(); ++i) outline.places[i] = polygon[i] / size;
  return outline;
}

}  // namespace engine
