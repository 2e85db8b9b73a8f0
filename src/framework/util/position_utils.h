// Hit tests for the screen area that a tutorial step lets the player touch. Points on an edge count as inside.
#pragma once

#include <span>

#include "engine/core/math.h"

namespace game::PositionUtils {

// The corners are in the order top left, top right, bottom right, bottom left.
inline bool IsTheVec2InRect(std::span<const engine::Vec2, 4> corners, engine::Vec2 pos) {
  return corners[0].x <= pos.x && pos.x <= corners[1].x && corners[2].y <= pos.y && pos.y <= corners[1].y;
}

inline bool IsTheVec2InCircle(engine::Vec2 center, float radius, engine::Vec2 pos) {
  const engine::Vec2 offset = pos - center;
  return offset.x * offset.x + offset.y * offset.y <= radius * radius;
}

}  // namespace game::PositionUtils
