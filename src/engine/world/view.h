// The eye on the world: where it stands, how it looks, and what that makes of places. Aiming and hit boxes read it
// as well as the drawing, so it is worked out in every run, with a window or without.
#pragma once

#include <span>

#include "engine/core/math.h"

namespace engine {

struct View {
  Vec3 place{0, 0, 0};
  Quat turn = identityRotation;
  float fieldOfView = 30;  // upright, in degrees
  float nearest = 1;
  float farthest = 200;
  Vec2 screen{1080, 1920};  // in pixels

  // For a picture that shows the same from left to right on every screen: a higher one shows more above and below.
  void setWidth(float degreesAcross);

  Mat4 matrix() const;  // from the world to clip space, for DrawList::setCamera

  // Pixels from the lower left corner, and in z how far it lies along the view; below 0 it is behind the eye, and
  // the pixel means nothing.
  Vec3 toPixel(Vec3 world) const;
  Vec3 toWorld(Vec2 pixel, float distance) const;  // `distance` along the view

  // False when all lies beyond one edge of the picture.
  bool maySee(std::span<const Vec3> corners) const;

  Vec3 forward() const { return turn * engine::forward; }  // also the normal of the near plane
  Vec3 right() const { return turn * engine::right; }
  Vec3 up() const { return turn * engine::up; }
  float distanceOf(Vec3 world) const { return glm::dot(world - place, forward()); }
};

}  // namespace engine
