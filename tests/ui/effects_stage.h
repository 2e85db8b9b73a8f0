// The game's own UI effects and overlays with a camera that looks along z: what is ten steps before it lies in the
// middle of the screen. One at a time.
#pragma once

#include "presentation/camera/camera_manager.h"
#include "ui/tweens/scene_ui_manager.h"
#include "ui/widget_stage.h"

namespace game {

struct EffectsStage : WidgetStage {
  SceneUIManager tweens;
  CameraManager camera{engine.assets};

  EffectsStage() {
    camera.SetMainCamera({.position = {0, 0, -10}});
    tweens.projection = {.toScreen = [this](engine::Vec3 place) { return camera.view().toPixel(place); },
                         .toWorld =
                             [this](engine::Vec3 at) {
                               return camera.view().toWorld({at.x, at.y}, at.z);
                             }};
    engine.hooks.game = [this] { tweens.Update(); };
    engine.hooks.present = [this] {
      camera.lateFrame(engine.canvas.screen());
      ui.effects.present();
    };
  }
  ~EffectsStage() { engine.hooks = {}; }

  void pass(float seconds) { run(static_cast<int>(std::lround(seconds * 60))); }
};

}  // namespace game
