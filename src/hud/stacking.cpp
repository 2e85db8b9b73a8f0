#include "hud/stacking.h"

#include <algorithm>

namespace game {

engine::Rect boxAround(engine::Vec2 center, engine::Vec2 size) {
  return {center.x - size.x / 2, center.y - size.y / 2, size.x, size.y};
}

bool overlaps(engine::Rect a, engine::Rect b) {
  return std::max(a.x, b.x) < std::min(a.right(), b.right()) && std::max(a.y, b.y) < std::min(a.top(), b.top());
}

// Every round puts the box on top of another one for good, so there are no more rounds than boxes.
float liftOver(std::span<const engine::Rect> taken, engine::Rect box) {
  const float start = box.y;
  for (;;) {
    const auto inTheWay = std::ranges::find_if(taken, [&](engine::Rect other) { return overlaps(box, other); });
    if (inTheWay == taken.end()) return box.y - start;
    box.y = inTheWay->top();
  }
}

float fadedTowards(float alpha, float target, float seconds) {
  constexpr float fall = 24, rise = 7;  // per second
  return std::clamp(target, alpha - fall * seconds, alpha + rise * seconds);
}

}  // namespace game
