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

// Moves the velocity to the point on the last plane's line that is nearest to `preferred` and permitted by all
// earlier planes. Returns false if there is no such point.
bool moveToLine(std::span<const HalfPlane> planes, Vec2 preferred, float maxSpeed, Vec2& velocity) {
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
  velocity = normal * least + along * std::clamp(glm::dot(preferred, along), low, high);
  return true;
}

// Returns how many planes, counted from the first, permit the resulting velocity.
std::size_t search(std::span<const HalfPlane> planes, Vec2 preferred, float maxSpeed, Vec2& velocity) {
  velocity = limited(preferred, maxSpeed);
  for (std::size_t i = 0; i < planes.size(); ++i)
    if (!permits(planes[i], velocity) && !moveToLine(planes.first(i + 1), preferred, maxSpeed, velocity)) return i;
  return planes.size();
}

}  // namespace

void HalfPlanes::reserve(std::size_t count) {
  planes_.reserve(count);
  projected_.reserve(count);
}

void HalfPlanes::clear() {
  planes_.clear();
  hardCount_ = 0;
}

void HalfPlanes::addHard(HalfPlane plane) {
  assert(hardCount_ == planes_.size() && plane.least <= 0);
  planes_.push_back(plane);
  ++hardCount_;
}

bool HalfPlanes::permit(Vec2 velocity) const {
  return std::ranges::all_of(planes_, [&](const HalfPlane& plane) { return permits(plane, velocity); });
}

Vec2 HalfPlanes::nearestTo(Vec2 preferred, float maxSpeed) {
  Vec2 velocity;
  const std::size_t kept = search(planes_, preferred, maxSpeed, velocity);
  if (kept == planes_.size()) return velocity;
  if (kept < hardCount_) velocity = {0, 0};
  return leastViolation(std::max(kept, hardCount_), velocity, maxSpeed);
}

// Whenever a plane is violated more than all earlier ones, the velocity moves as far towards it as it can without
// violating an earlier plane more than this one. For each pair of planes, that condition is again a half-plane.
Vec2 HalfPlanes::leastViolation(std::size_t begin, Vec2 velocity, float maxSpeed) {
  float violation = 0;
  for (std::size_t i = begin; i < planes_.size(); ++i) {
    const HalfPlane& worst = planes_[i];
    if (worst.least - glm::dot(worst.normal, velocity) <= violation) continue;
    projected_.assign(planes_.begin(), planes_.begin() + static_cast<std::ptrdiff_t>(hardCount_));
    for (std::size_t j = hardCount_; j < i; ++j) {
      const Vec2 difference = planes_[j].normal - worst.normal;
      const float length = glm::length(difference);
      constexpr float parallel = 1e-5f;
      if (length > parallel)
        projected_.push_back({difference / length, (planes_[j].least - worst.least) / length});
    }
    constexpr float far = 1000;  // a distant target turns "nearest to" into "furthest along the normal"
    Vec2 better;
    if (search(projected_, worst.normal * (far * maxSpeed), maxSpeed, better) == projected_.size())
      velocity = better;
    violation = worst.least - glm::dot(worst.normal, velocity);
  }
  return velocity;
}

}  // namespace game
