// Turns its object's children towards the camera once, as soon as there is one. Use it for flat pictures in a
// room, whose camera never turns.
#pragma once

#include "engine/scene/component.h"

namespace game {

class FacingCamera final : public engine::Component {
 public:
  void frame() override { FaceCamera(); }
  void FaceCamera();

 private:
  bool isFaced_ = false;
};

}  // namespace game
