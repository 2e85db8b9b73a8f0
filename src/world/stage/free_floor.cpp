/*
 * Lays a lattice of possible body centres over the room, strikes out those that obstacles cover,
 * floods from a starting place through what is left, and answers whether the flood came near a
 * place. Blocking must precede the walk: a later block marks its own points but leaves those
 * behind it reached.
 */
#include "world/stage/free_floor.h"

namespace game {

bool Box::overlaps(const Box& other) const {
  return low.x < other.high.x && other.low.x < high.x && low.y < other.high.y && other.low.y < high.y;
}

// A room of 4 by 4 and a body of width 1 give a corner of -1.5 and 3 / 0.25 + 1 = 13 points along
// each axis.
FreeFloor::FreeFloor(engine::Vec2 roomSize, float width)
    : width_(width),
      corner_((width - roomSize) / 2.0f),
      count_(glm::max(glm::ivec2((roomSize - width) / step) + 1, 0)),
      points_(static_cast<std::size_t>(count_.x * count_.y), Point::Free) {}

glm::ivec2 FreeFloor::firstFrom(engine::Vec2 place) const {
  return glm::ivec2(glm::clamp(glm::ceil((place - corner_) / step), engine::Vec2(0), engine::Vec2(count_)));
}

glm::ivec2 FreeFloor::endAt(engine::Vec2 place) const {
  return glm::ivec2(
      glm::clamp(glm::floor((place - corner_) / step) + 1.0f, engine::Vec2(0), engine::Vec2(count_)));
}

// The body overlaps the obstacle if its centre lies inside the obstacle grown by half of the body on each side.
void FreeFloor::block(const Box& obstacle) {
  constexpr float epsilon = 0.001f;  // Touching is no overlap.
  const float grown = width_ / 2 - epsilon;
  const glm::ivec2 first = firstFrom(obstacle.low - grown), end = endAt(obstacle.high + grown);
  for (int y = first.y; y < end.y; ++y)
    for (int x = first.x; x < end.x; ++x) at(x, y) = Point::Blocked;
}

void FreeFloor::walkFrom(engine::Vec2 place) {
  std::vector<glm::ivec2> found;
  // A point is marked before it is pushed, so it enters the list at most once and the loop ends. A
  // start that is blocked or outside reaches nothing.
  const auto visit = [&](glm::ivec2 point) {
    const bool isInside = point.x >= 0 && point.x < count_.x && point.y >= 0 && point.y < count_.y;
    if (!isInside || at(point.x, point.y) != Point::Free) return;
    at(point.x, point.y) = Point::Reached;
    found.push_back(point);
  };
  visit(glm::ivec2(glm::round((place - corner_) / step)));
  while (!found.empty()) {
    const glm::ivec2 from = found.back();
    found.pop_back();
    for (const glm::ivec2 way : {glm::ivec2(1, 0), {0, 1}, {-1, 0}, {0, -1}}) visit(from + way);
  }
}

bool FreeFloor::reaches(engine::Vec2 place, float distance) const {
  const glm::ivec2 first = firstFrom(place - distance), end = endAt(place + distance);
  for (int y = first.y; y < end.y; ++y)
    for (int x = first.x; x < end.x; ++x)
      if (at(x, y) == Point::Reached && glm::distance(corner_ + engine::Vec2(x, y) * step, place) <= distance)
        return true;
  return false;
}

}  // namespace game
