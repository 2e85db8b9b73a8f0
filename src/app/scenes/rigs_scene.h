// Everybody in the glasshouse shows what he can do: each puppet plays all its movements one after the other, and
// each effect of a fight is seen in turn.
#pragma once

#include "app/scenes/test_scene.h"

namespace game {

class RigsScene : public TestScene {
 public:
  virtual std::size_t liveParticles() const = 0;
};

std::unique_ptr<RigsScene> openRigsScene(engine::Engine& engine);

// 25 puppets, and so many hits that 500 particles live: for measuring what a busy fight costs to draw.
std::unique_ptr<RigsScene> openCrowdScene(engine::Engine& engine);

}  // namespace game
