// Vectors, angles and rotations in the game's convention: left-handed, x right, y up, z forward, angles in
// degrees. A positive rotation about up takes +z towards +x. The projection matrix converts to OpenGL's
// handedness; no other code does.
#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

namespace engine {

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Quat = glm::quat;
using Mat4 = glm::mat4;

inline constexpr Vec3 up{0, 1, 0};
inline constexpr Vec3 forward{0, 0, 1};
inline constexpr Vec3 right{1, 0, 0};
inline constexpr Quat identityRotation{1, 0, 0, 0};

// The zero vector normalises to zero, never to NaN.
Vec2 normalized(Vec2 v);
Vec3 normalized(Vec3 v);

// Wraps an angle into [0, 360).
float wrapDegrees(float degrees);

Vec3 rotateAboutUp(Vec3 v, float degrees);

// Returns the angle from `a` to `b` in (-180, 180], signed as in rotateAboutUp(), or 0 if either is zero.
float signedAngleAboutUp(Vec3 a, Vec3 b);

// Roll (z) is applied first, then pitch (x), then yaw (y).
Quat rotationFromEuler(Vec3 degrees);

// Returns each angle in [0, 360).
Vec3 eulerFromRotation(Quat rotation);

// Returns the rotation that looks along `direction` without roll. A zero direction gives the identity.
Quat rotationTowards(Vec3 direction);

// A colour with straight (not premultiplied) alpha. Each channel is 0..1.
struct Color {
  float r = 1, g = 1, b = 1, a = 1;
  friend bool operator==(const Color&, const Color&) = default;
};
Color operator*(Color a, Color b);
Color mix(Color a, Color b, float fraction);

// x grows to the right, y upwards; (x, y) is the lower left corner.
struct Rect {
  float x = 0, y = 0, width = 0, height = 0;
  float right() const { return x + width; }
  float top() const { return y + height; }
  Vec2 center() const { return {x + width / 2, y + height / 2}; }
  bool contains(Vec2 p) const { return p.x >= x && p.x < right() && p.y >= y && p.y < top(); }
  friend bool operator==(const Rect&, const Rect&) = default;
};
Rect intersection(Rect a, Rect b);

}  // namespace engine
