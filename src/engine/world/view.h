// The camera's position, rotation and projection. Aiming and hit boxes use it as well as drawing, so it is also
// updated in headless runs.
#pragma once

#include <optional>
#include <span>

#include "engine/core/math.h"

namespace engine {

struct View {
  Vec3 position{0, 0, 0};
  Quat rotation = identityRotation;
  float fieldOfView = 30;  // vertical, in degrees
  float nearest = 1;
  float farthest = 200;
  Vec2 screen{1080, 1920};  // in pixels

  // Sets the horizontal field of view, so that every screen shows the same width. A taller screen shows more above
  // and below.
  void setWidth(float degreesAcross);

  Mat4 matrix() const;  // from world space to clip space, for DrawList::setCamera

  // Returns pixels from the lower left corner, with the depth along the view direction in z. If z is negative, the
  // point is behind the camera and the pixel is meaningless.
  Vec3 toPixel(Vec3 world) const;
  Vec3 toWorld(Vec2 pixel, float distance) const;  // `distance` is along the view direction

  // Returns the point of the ground under a pixel, or nullopt if that is farther away than `reach`.
  std::optional<Vec3> groundAt(Vec2 pixel, float reach) const;

  // Frustum culling: returns false if all corners are outside the same edge of the view.
  bool maySee(std::span<const Vec3> corners) const;

  Vec3 forward() const { return rotation * engine::forward; }  // also the normal of the near plane
  Vec3 right() const { return rotation * engine::right; }
  Vec3 up() const { return rotation * engine::up; }
  float distanceOf(Vec3 world) const { return glm::dot(world - position, forward()); }
};

}  // namespace engine
