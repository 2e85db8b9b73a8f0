/*
 * Declares the data fields of a sweep and builds its arc for one moment. addSweep() keeps no
 * state: it derives the two end angles and the colour from the age, gets the axes for these angles
 * from planeOf(), and fills the ring between them with strips.
 */
#include "engine/particles/sweep.h"
#include <cmath>

#include "engine/data/fields.h"
#include "engine/particles/mesh.h"
#include "engine/particles/strip.h"

namespace engine {

const Fields& SweepDef::fields() {
  using D = SweepDef;
  constexpr FieldRule notNegative{.min = 0};
  static const Fields list = Fields::of<D, Material>({
      {"at", &D::at, "the centre, in the object's space"},
      {"radius", &D::radius, "of the outer edge", notNegative},
      {"width", &D::width, "from the outer to the inner edge", notNegative},
      {"from", &D::from, "start angle in degrees; forward is 0, right is 90"},
      {"to", &D::to, "end angle in degrees"},
      {"lean", &D::lean, "0: horizontal; 1: faces the camera and swings down from above", {.min = 0, .max = 1}},
      {"delay", &D::delay, "seconds before it starts", notNegative},
      {"seconds", &D::seconds, "its duration", {.min = 0.01}},
      {"tip", &D::tip, "progress of the tip over the duration, from 0 to 1"},
      {"tail", &D::tail, "progress of the tail over the duration, from 0 to 1"},
      {"colors", &D::colors, "colour over the duration"},
  });
  return list;
}

namespace {

struct Plane {
  Vec3 right, forward;
};

// Returns the world axes for 90 and 0 degrees. With a lean, the plane's normal turns from up
// towards the camera, and the object's forward is flattened onto that plane. The length of the
// axes carries the object's scale into the radius.
Plane planeOf(const SweepDef& def, const Mat4& object, Vec3 viewDirection) {
  const Plane level{Vec3(object[0]), Vec3(object[2])};
  if (def.lean <= 0) return level;
  const Vec3 normal = normalized(glm::mix(up, -viewDirection, def.lean));
  const Vec3 ahead = normalized(level.forward - normal * glm::dot(level.forward, normal));
  // Mirrors the arc when the object's right side points away from the camera.
  const float side = glm::dot(level.right, viewDirection) > 0 ? -1.0f : 1.0f;
  const float size = glm::length(level.forward);
  return {glm::cross(normal, ahead) * (side * size), ahead * size};
}

}  // namespace

void addSweep(Mesh& mesh, const SweepDef& def, float age, const Mat4& object, Vec3 viewDirection,
              const SpriteAtlas::Cell& cell) {
  // With a delay of 0.1 and a duration of 0.3, age 0.25 gives 0.5. Nothing is drawn outside 0 to
  // 1.
  const float fraction = (age - def.delay) / def.seconds;
  if (fraction < 0 || fraction >= 1) return;
  const float tail = std::lerp(def.from, def.to, def.tail.at(fraction));
  const float tip = std::lerp(def.from, def.to, def.tip.at(fraction));
  const Color color = def.colors.at(fraction);
  const Vec3 middle(object * Vec4(def.at, 1));
  const Plane plane = planeOf(def, object, viewDirection);
  // Keeps a strip within about 6 degrees: an arc of 90 gets 16 strips. Adding 1 also keeps the
  // divisor in pointAt() above 0 when both ends meet.
  const int steps = static_cast<int>(std::abs(tip - tail) / 6) + 1;

  const auto pointAt = [&](int step) {
    const float along = static_cast<float>(step) / static_cast<float>(steps);
    const float angle = glm::radians(std::lerp(tail, tip, along));
    const Vec3 outward = plane.right * std::sin(angle) + plane.forward * std::cos(angle);
    return StripPoint{.lower = middle + outward * (def.radius - def.width),
                      .upper = middle + outward * def.radius,
                      .along = along,
                      .color = color};
  };
  for (int step = 0; step < steps; ++step) addStrip(mesh, pointAt(step), pointAt(step + 1), cell);
}

}  // namespace engine
