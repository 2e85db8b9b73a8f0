// What the screen does during a boss's entrance, in three steps that the boss's ResBossCamera row times. First the
// battle HUD leaves, and the fog and the name appear. When the camera has arrived, the boss's bar opens. When the
// camera returns, so does the battle HUD. It is owned by the SceneHUD.
#pragma once

#include "engine/core/callbacks.h"

namespace game {

struct ResBossCamera;

class BossEntrance {
 public:
  void begin(const ResBossCamera& delays);  // the camera's events start the other two steps

 private:
  engine::Registration cameraIn_, cameraOut_;
};

}  // namespace game
