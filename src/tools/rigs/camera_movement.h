// Lets the camera circle an object: the right mouse button turns it, and the wheel changes its distance.
#pragma once

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class CameraMovement final : public engine::Component {
 public:
  engine::ObjectRef target;
  float xSpeed = 200, ySpeed = 200, mSpeed = 10;
  float yMinLimit = -50, yMaxLimit = 50;
  float distance = 2, minDistance = 2, maxDistance = 30;
  bool needDamping = true;
  float damping = 5;
  float x = 0, y = 0;  // yaw and pitch, in degrees

  void created() override;
  void lateFrame() override;
  static const engine::Fields& fields();

  static float ClampAngle(float angle, float min, float max);  // first wraps it once by 360
};

}  // namespace game
