// Hit tests for the screen area that a tutorial step lets the player touch. Points on an edge count as inside.
#pragma once

#include <span>

#include "engine/core/math.h"

namespace game::PositionUtils {

inline bool IsTheVec2InRect(float left, float right, float bottom, float top, engine::Vec2 pos) {
  return left <= pos.x && pos.x <= right && bottom <= pos.y && pos.y <= top;
}
// The corners are in the order top left, top right, bottom right, bottom left.
inline bool IsTheVec2InRect(std::span<const engine::Vec2, 4> corners, engine::Vec2 pos) {
  return IsTheVec2InRect(corners[0].x, corners[1].x, corners[2].y, corners[1].y, pos);
}

inline bool IsTheVec2InCircle(engine::Vec2 center, float radius, engine::Vec2 pos) {
  const engine::Vec2 offset = pos - center;
  return offset.x * offset.x + offset.y * offset.y <= radius * radius;
}

}  // namespace game::PositionUtils
