// A showcase in the glasshouse: each rig plays all its animations, and each combat effect is shown in turn.
#pragma once

#include "app/scenes/test_scene.h"

namespace game {

class RigsScene : public TestScene {
 public:
  virtual std::size_t liveParticles() const = 0;
};

std::unique_ptr<RigsScene> openRigsScene(engine::Engine& engine);

// 25 rigs, and enough hits to keep 500 particles alive. It measures the cost of drawing a busy fight.
std::unique_ptr<RigsScene> openCrowdScene(engine::Engine& engine);

}  // namespace game
