#include "entities/navigation/half_planes.h"

#include <algorithm>
#include <cassert>
#include <cmath>
#include <span>

namespace game {
namespace {

using engine::Vec2;

bool permits(const HalfPlane& plane, Vec2 velocity) { return glm::dot(plane.normal, velocity) >= plane.least; }

Vec2 limited(Vec2 velocity, float speed) {
  const float square = glm::dot(velocity, velocity);
  return square <= speed * speed ? velocity : velocity * (speed / std::sqrt(square));
}

// Moves the velocity to the place on the last plane's line that is nearest to the wish and permitted by all planes
// before it. False when there is none.
bool moveToLine(std::span<const HalfPlane> planes, Vec2 wish, float maxSpeed, Vec2& velocity) {
  const auto [normal, least] = planes.back();
  const float halfSquare = maxSpeed * maxSpeed - least * least;
  if (halfSquare < 0) return false;
  const Vec2 along{-normal.y, normal.x};
  float high = std::sqrt(halfSquare), low = -high;
  for (const HalfPlane& other : planes.first(planes.size() - 1)) {
    const float slope = glm::dot(other.normal, along);
    const float missing = other.least - least * glm::dot(other.normal, normal);
    constexpr float parallel = 1e-5f;
    if (std::abs(slope) < parallel) {
      if (missing > parallel) return false;
    } else if (slope > 0) {
      low = std::max(low, missing / slope);
    } else {
      high = std::min(high, missing / slope);
    }
    if (low > high) return false;
  }
  velocity = normal * least + along * std::clamp(glm::dot(wish, along), low, high);
  return true;
}

// Answers how many planes, from the first on, permit the velocity that it found.
std::size_t search(std::span<const HalfPlane> planes, Vec2 wish, float maxSpeed, Vec2& velocity) {
  velocity = limited(wish, maxSpeed);
  for (std::size_t i = 0; i < planes.size(); ++i)
    if (!permits(planes[i], velocity) && !moveToLine(planes.first(i + 1), wish, maxSpeed, velocity)) return i;
  return planes.size();
}

}  // namespace

void HalfPlanes::reserve(std::size_t count) {
  planes_.reserve(count);
  even_.reserve(count);
}

void HalfPlanes::clear() {
  planes_.clear();
  firm_ = 0;
}

void HalfPlanes::addFirm(HalfPlane plane) {
  assert(firm_ == planes_.size() && plane.least <= 0);
  planes_.push_back(plane);
  ++firm_;
}

bool HalfPlanes::permit(Vec2 velocity) const {
  return std::ranges::all_of(planes_, [&](const HalfPlane& plane) { return permits(plane, velocity); });
}

Vec2 HalfPlanes::nearestTo(Vec2 wish, float maxSpeed) {
  Vec2 velocity;
  const std::size_t kept = search(planes_, wish, maxSpeed, velocity);
  if (kept == planes_.size()) return velocity;
  if (kept < firm_) velocity = {0, 0};
  return leastHarm(std::max(kept, firm_), velocity, maxSpeed);
}

// Whenever a plane is broken more than all before it, the velocity moves as far towards it as it can without
// breaking one of those more than this one: between two planes, that is a half-plane again.
Vec2 HalfPlanes::leastHarm(std::size_t begin, Vec2 velocity, float maxSpeed) {
  float harm = 0;
  for (std::size_t i = begin; i < planes_.size(); ++i) {
    const HalfPlane& worst = planes_[i];
    if (worst.least - glm::dot(worst.normal, velocity) <= harm) continue;
    even_.assign(planes_.begin(), planes_.begin() + static_cast<std::ptrdiff_t>(firm_));
    for (std::size_t j = firm_; j < i; ++j) {
      const Vec2 difference = planes_[j].normal - worst.normal;
      const float length = glm::length(difference);
      constexpr float parallel = 1e-5f;
      if (length > parallel) even_.push_back({difference / length, (planes_[j].least - worst.least) / length});
    }
    constexpr float far = 1000;  // nearest to a place far away: as far towards it as can be
    Vec2 better;
    if (search(even_, worst.normal * (far * maxSpeed), maxSpeed, better) == even_.size()) velocity = better;
    harm = worst.least - glm::dot(worst.normal, velocity);
  }
  return velocity;
}

}  // namespace game
