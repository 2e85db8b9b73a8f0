// A WidgetStage for UI effects and overlays. Its camera looks along z, and the world's origin is ten units in
// front of it, at the centre of the screen.
#pragma once

#include "presentation/camera/camera_manager.h"
#include "support/widget_stage.h"

namespace game {

struct EffectsStage : WidgetStage {
  EffectsStage() { camera.SetMainCamera({.position = {0, 0, -10}}); }
};

}  // namespace game
