/*
 * Converts between world space, pixels and clip space. Points are moved by the negative position
 * and then turned by the conjugate rotation, which is the inverse for a unit quaternion; after
 * that, z is the depth. setWidth() depends on `screen`, so it has to be called again when that
 * changes.
 */
#include "engine/world/view.h"

#include <cmath>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/draw/camera.h"

namespace engine {

void View::setWidth(float degreesAcross) {
  // On a 1080 by 1920 screen, 90 degrees across gives a half height of 1.78, and so about 121
  // degrees vertically.
  const float halfHeight = std::tan(glm::radians(degreesAcross) / 2) * screen.y / screen.x;
  fieldOfView = glm::degrees(std::atan(halfHeight)) * 2;
}

Mat4 View::matrix() const {
  const Mat4 rotated = glm::mat4_cast(glm::conjugate(rotation));
  const Mat4 moved = glm::translate(Mat4(1), -position);
  return perspective(fieldOfView, screen.x / screen.y, nearest, farthest) * rotated * moved;
}

Vec3 View::toPixel(Vec3 world) const {
  const Vec3 seen = glm::conjugate(rotation) * (world - position);
  // This is the number of pixels per world unit at depth 1. With 90 degrees and a screen height of
  // 1000, it is 500, so a point 2 to the right at depth 10 is 100 pixels right of the centre.
  const float unit = screen.y / 2 / std::tan(glm::radians(fieldOfView) / 2);
  const float away = seen.z != 0 ? seen.z : 1e-6f;
  return {screen.x / 2 + seen.x / away * unit, screen.y / 2 + seen.y / away * unit, seen.z};
}

Vec3 View::toWorld(Vec2 pixel, float distance) const {
  const float unit = screen.y / 2 / std::tan(glm::radians(fieldOfView) / 2);
  const Vec2 offset = (pixel - screen / 2.0f) / unit * distance;
  return position + rotation * Vec3(offset, distance);
}

std::optional<Vec3> View::groundAt(Vec2 pixel, float reach) const {
  const Vec3 ray = normalized(toWorld(pixel, 1) - position);
  // The ground is the plane y = 0. From height 10, a ray with y = -0.5 reaches it after 20 units;
  // a level ray gets -1, which counts as a miss.
  const float distance = ray.y == 0 ? -1 : -position.y / ray.y;
  if (distance < 0 || distance > reach) return std::nullopt;
  return position + distance * ray;
}

bool View::maySee(std::span<const Vec3> corners) const {
  const float high = std::tan(glm::radians(fieldOfView) / 2), wide = high * screen.x / screen.y;
  enum Beyond : unsigned { Left = 1, Right = 2, Below = 4, Above = 8, Behind = 16 };
  unsigned beyond = Left | Right | Below | Above | Behind;
  for (const Vec3 corner : corners) {
    const Vec3 seen = glm::conjugate(rotation) * (corner - position);
    // A bit survives only if all corners are beyond that edge. A surface with one corner beyond
    // the left and another beyond the right therefore passes. Without corners, all bits remain and
    // the result is false.
    beyond &= (seen.x < -seen.z * wide ? Left : 0u) | (seen.x > seen.z * wide ? Right : 0u) |
              (seen.y < -seen.z * high ? Below : 0u) | (seen.y > seen.z * high ? Above : 0u) |
              (seen.z < nearest ? Behind : 0u);
  }
  return beyond == 0;
}

}  // namespace engine
