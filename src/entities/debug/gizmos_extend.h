// Draws colliders for developers, flat on the ground, with one colour scheme. A collider's facing is a line to the
// point `direct`, and the edges of its `rangeAngle`.
#pragma once

#include "engine/core/math.h"

namespace engine {
class Gizmos;
}

namespace game {

class EntityCollider;
struct ColliderStruct;

namespace GizmosExtend {

inline constexpr float drawY = 0.01f;  // the height of all lines
inline constexpr engine::Color dbBoneCenterColor{0, 0, 0, 1};
inline constexpr engine::Color directionColor{0, 1, 0.8f, 1};
inline constexpr engine::Color hurtColliderColor{1, 0, 0, 1};
inline constexpr engine::Color hitColliderColor{0, 1, 0, 1};  // and debug circles
inline constexpr engine::Color collidedColor{1, 0.92f, 0.016f, 1};

// A shape given by its corners; one without corners draws nothing.
void DrawRect(engine::Gizmos& gizmos, const ColliderStruct& colliderStruct, engine::Color color,
              bool isDrawDirect);
// A sector given by its corners; one without corners draws a circle.
void DrawArc(engine::Gizmos& gizmos, const ColliderStruct& colliderStruct, engine::Color color, bool isDrawDirect);
// Whichever of the two the shape needs.
void draw(engine::Gizmos& gizmos, const ColliderStruct& colliderStruct, engine::Color color, bool isDrawDirect);

// Draws the line count + 1 times, unless it has no length or `end` is zero, which stands for no point.
void DrawLineExtend(engine::Gizmos& gizmos, engine::Vec3 start, engine::Vec3 end, int count);

// A full circle on the ground, for what is no collider.
ColliderStruct circleAt(engine::Vec3 center, float radius);

}  // namespace GizmosExtend
}  // namespace game
