// Straight-line movement for flying objects and emitters. The owner advances it once per frame.
#pragma once

#include "engine/core/math.h"
#include "engine/scene/transform.h"

namespace game {

enum class MoveType { Speed = 0, TargetPos = 1 };

// Where a mover's steps end. With TargetPos, a step that would pass the target ends on it.
struct MoveEnd {
  game::MoveType MoveType = game::MoveType::Speed;
  engine::Vec3 MoveTargetPos{0, 0, 0};

  engine::Vec3 of(engine::Vec3 from, engine::Vec3 step) const {
    const engine::Vec3 left = MoveTargetPos - from;
    const bool isPast = MoveType == game::MoveType::TargetPos && glm::dot(step, step) > glm::dot(left, left);
    return isPast ? MoveTargetPos : from + step;
  }
  friend bool operator==(const MoveEnd&, const MoveEnd&) = default;
};

struct MoveComponent {
  engine::Vec3 MoveDirect{0, 0, 0};
  float MoveSpeed = 0;  // in units per second
  MoveEnd end{};

  void SetMoveType(MoveType type, engine::Vec3 pos) { end = {type, pos}; }
  void Moving(engine::Transform& transform, float deltaTime) const {
    transform.position = end.of(transform.position, MoveDirect * (MoveSpeed * deltaTime));
  }
};

}  // namespace game
