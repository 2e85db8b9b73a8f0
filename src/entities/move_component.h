// Straight-line movement for flying objects and emitters. The owner advances it once per frame.
#pragma once

#include "engine/core/math.h"
#include "engine/scene/transform.h"

namespace game {

struct MoveComponent {
  engine::Vec3 MoveDirect{0, 0, 0};
  float MoveSpeed = 0;  // in units per second

  void Moving(engine::Transform& transform, float deltaTime) const {
    transform.position += MoveDirect * (MoveSpeed * deltaTime);
  }
};

}  // namespace game
