// A straight way: what flying things and emitters move by. Its owner steps it once a frame.
#pragma once

#include "engine/scene/transform.h"

namespace game {

struct MoveComponent {
  engine::Vec3 MoveDirect{0, 0, 0};
  float MoveSpeed = 0;  // units a second

  void Moving(engine::Transform& transform, float deltaTime) const {
    transform.position += MoveDirect * (MoveSpeed * deltaTime);
  }
};

}  // namespace game
