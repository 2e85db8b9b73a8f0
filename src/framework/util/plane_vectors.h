// Vectors and angles in the three planes of the world's axes. Angles are in degrees.
#pragma once

#include "engine/core/math.h"

namespace game::VectorUtils {

enum class CoordPlat { XYPlat = 0, XZPlat = 1, YZPlat = 2 };

engine::Vec3 GetVectorSubVec(engine::Vec3 v, CoordPlat plat);  // projects `v` onto the plane

// Returns the angle of `v` in the plane from its reference axis: up in XY, forward in the others. It is negative
// where x (in YZ: y) is positive. With `isPositive` it grows in that direction instead, from 0 to 360.
float GetVectorPlatAngle(engine::Vec3 v, CoordPlat plat, bool isPositive);

// Returns the angle between `v` and the plane, which is negative below it.
float GetVectorThirdPlatAngle(engine::Vec3 v, CoordPlat plat);

float Get2VectorXZAngle(engine::Vec3 a, engine::Vec3 b);  // on the ground, from 0 to 180

float FormatAngleClamp180(float angle);  // takes the part above 180 degrees below zero

// Returns the shorter way to turn between two angles from 0 to 360.
enum class LREnum { None = 0, Left = 1, Right = 2 };
LREnum GetTargetAngleLR(float from, float target);

engine::Vec2 GetRotateVector2(engine::Vec2 v, float radians);  // from y towards x
engine::Vec3 RotateVector2D(engine::Vec2 v, float angle);      // likewise, in degrees
engine::Quat GetRotation2DByAngle(float angle);                // the same as a rotation

// Returns the distance between the points along `dir`.
float DirectionDistance(engine::Vec3 p1, engine::Vec3 p2, engine::Vec3 dir);

}  // namespace game::VectorUtils
