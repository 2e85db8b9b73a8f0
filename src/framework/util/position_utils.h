// Whether a point of the screen lies in an area that a guide step lets the player touch. Edges belong to it.
#pragma once

#include <span>

#include "engine/core/math.h"

namespace game::PositionUtils {

// The corners in the order top left, top right, bottom right, bottom left.
inline bool IsTheVec2InRect(std::span<const engine::Vec2, 4> corners, engine::Vec2 pos) {
  return corners[0].x <= pos.x && pos.x <= corners[1].x && corners[2].y <= pos.y && pos.y <= corners[1].y;
}

inline bool IsTheVec2InCircle(engine::Vec2 center, float radius, engine::Vec2 pos) {
  const engine::Vec2 offset = pos - center;
  return offset.x * offset.x + offset.y * offset.y <= radius * radius;
}

}  // namespace game::PositionUtils
