// Owns everything that displays the world: the camera, the rooms and their lighting, the rigs and the effects. It
// belongs to GameCore.
#pragma once

#include "engine/world/render_queue.h"
#include "presentation/camera/camera_manager.h"
#include "presentation/effects/effect_manager.h"
#include "presentation/effects/line_effect_manager.h"
#include "presentation/environment/environment_manager.h"
#include "presentation/environment/light_manager.h"
#include "presentation/environment/scenery.h"
#include "presentation/overlay.h"
#include "presentation/rigs/armature_manager.h"

namespace engine {
class Assets;
class Fonts;
}  // namespace engine

namespace game {

class Diorama {
 public:
  Diorama(engine::Scene& scene, engine::Assets& assets)
      : camera(assets),
        environment(assets),
        scenery(assets),
        armatures(assets),
        effects(scene, assets),
        lines(assets) {}

  CameraManager camera;
  LightManager lights;
  EnvironmentManager environment;
  Scenery scenery;
  ArmatureManager armatures;
  EffectManager effects;
  LineEffectManager lines;
  Overlay overlay;

  void Init();                        // call once the bundles are open
  void Update();                      // call before the actors, while the fight isn't paused
  void present(engine::Vec2 screen);  // call after everything has moved
  void draw(engine::DrawList& list, engine::Fonts& fonts);

 private:
  engine::RenderQueue world_;
};

}  // namespace game
