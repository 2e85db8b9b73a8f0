// Vectors as the game uses them: turned by degrees, measured on the ground plane, written into log lines.
#pragma once

#include <string>

#include "engine/core/math.h"

namespace game::VectorUtils {

// By degrees about `axis`; about up, a positive angle turns +z towards +x.
engine::Vec3 RotateVector3(engine::Vec3 v, float angle, engine::Vec3 axis);
// By radians, from x towards y.
engine::Vec2 RotateAngle(engine::Vec2 v, float radians);

// On the ground, whatever the heights.
inline engine::Vec3 GetXZPlatVector(engine::Vec3 v) { return {v.x, 0, v.z}; }
inline engine::Vec3 GetXZPlatVectorAtoB(engine::Vec3 a, engine::Vec3 b) { return GetXZPlatVector(b - a); }
float GetXZPlatDistance(engine::Vec3 a, engine::Vec3 b);
float GetXZPlatSqrDistance(engine::Vec3 a, engine::Vec3 b);

// Degrees from straight up on the screen, positive to the left, in (-180, 180]: how an arrow that points up must
// turn to follow a stick.
float GetVectorPlatAngle(engine::Vec2 v);

std::string Vec2ConverToString(engine::Vec2 v);             // (1.5, 2)
std::string Vec2IntConverToString(glm::ivec2 v);            // (24, 32)
std::string Vec3ConverToString(engine::Vec3 v, int point);  // (1.25, 2.5,3); 0 rounds nothing

}  // namespace game::VectorUtils
