// Vector helpers: rotation, measurements in the ground plane, and formatting for logs.
#pragma once

#include <string>

#include "engine/core/math.h"

namespace game::VectorUtils {

// Rotates by `angle` degrees about `axis`. About the up axis, a positive angle rotates +z towards +x.
engine::Vec3 RotateVector3(engine::Vec3 v, float angle, engine::Vec3 axis);
// Rotates by `radians`, from x towards y.
engine::Vec2 RotateAngle(engine::Vec2 v, float radians);

// These work in the ground plane and ignore height.
inline engine::Vec3 GetXZPlatVector(engine::Vec3 v) { return {v.x, 0, v.z}; }
inline engine::Vec3 GetXZPlatVectorAtoB(engine::Vec3 a, engine::Vec3 b) { return GetXZPlatVector(b - a); }
float GetXZPlatDistance(engine::Vec3 a, engine::Vec3 b);
float GetXZPlatSqrDistance(engine::Vec3 a, engine::Vec3 b);

// Returns the angle from screen-up in degrees, positive to the left, in (-180, 180]. This is the rotation that
// makes an upward arrow follow a stick.
float GetVectorPlatAngle(engine::Vec2 v);

std::string Vec2ConverToString(engine::Vec2 v);             // (1.5, 2)
std::string Vec2IntConverToString(glm::ivec2 v);            // (24, 32)
std::string Vec3ConverToString(engine::Vec3 v, int point);  // (1.25, 2.5,3); point 0 disables rounding

}  // namespace game::VectorUtils
