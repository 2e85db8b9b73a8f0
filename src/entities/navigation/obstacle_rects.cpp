/*
 * Keeps a list of rectangles that may overlap. Adding drops whatever is covered by a single other
 * rectangle, and cutting replaces each rectangle it touches with up to four remaining pieces.
 */
#include "entities/navigation/obstacle_rects.h"

#include <algorithm>

namespace game {
namespace {

constexpr float edgeTolerance = 0.001f;  // Rotations move an edge by rounding errors.

bool hasArea(const ObstacleRects::Rect& rect) {
  return rect.high.x - rect.low.x > edgeTolerance && rect.high.y - rect.low.y > edgeTolerance;
}

bool covers(const ObstacleRects::Rect& outer, const ObstacleRects::Rect& inner) {
  const engine::Vec2 overhang = glm::max(outer.low - inner.low, inner.high - outer.high);
  return overhang.x <= edgeTolerance && overhang.y <= edgeTolerance;
}

}  // namespace

void ObstacleRects::add(const Rect& added) {
  if (std::ranges::any_of(rects_, [&](const Rect& rect) { return covers(rect, added); })) return;
  std::erase_if(rects_, [&](const Rect& rect) { return covers(added, rect); });
  rects_.push_back(added);
}

void ObstacleRects::cutOut(const Rect& freed) {
  // Going backwards, the erased slot and the pieces appended at the end are never visited again.
  for (std::size_t i = rects_.size(); i-- > 0;) {
    const auto [low, high] = rects_[i];
    const Rect hole{glm::max(low, freed.low), glm::min(high, freed.high)};
    if (!hasArea(hole)) continue;
    rects_.erase(rects_.begin() + static_cast<std::ptrdiff_t>(i));
    // West and east take the full height, south and north just the hole's width, so the pieces
    // don't overlap. Cutting the middle unit out of a 3 by 3 square leaves two 1 by 3 strips and
    // two unit squares.
    const Rect west{low, {hole.low.x, high.y}}, east{{hole.high.x, low.y}, high};
    const Rect south{{hole.low.x, low.y}, {hole.high.x, hole.low.y}};
    const Rect north{{hole.low.x, hole.high.y}, {hole.high.x, high.y}};
    for (const Rect& rest : {west, east, south, north})
      if (hasArea(rest)) rects_.push_back(rest);
  }
}

}  // namespace game
