// A test scene that shows only UI, on a black background.
#pragma once

#include "app/sandbox.h"
#include "app/scenes/test_scene.h"
#include "engine/engine.h"

namespace game {

class PanelsOnly : public TestScene {
 public:
  PanelsOnly(engine::Engine& engine, LanguageType language) : game_(engine, {.language = language}) {
    engine.hooks.world = {};
  }

  void frame() override { game_.frame(); }

 private:
  Sandbox game_;
};

}  // namespace game
