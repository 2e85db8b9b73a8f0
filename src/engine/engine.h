// The layer below the game: one object that owns the scene, the assets, the canvas and the devices, and shows in
// frame() everything that happens in a frame, in order. The game above hooks in at the named places. Without a
// window (`headless`) everything runs but the drawing, by fixed steps.
#pragma once

#include <functional>
#include <memory>

#include "engine/assets/assets.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/pointers.h"
#include "engine/core/clock.h"
#include "engine/core/random.h"
#include "engine/draw/draw_list.h"
#include "engine/draw/font.h"
#include "engine/input/input.h"
#include "engine/scene/component_type.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "engine/sound/mixer.h"

namespace engine {

struct EngineDef {
  std::filesystem::path content;
  std::unique_ptr<Clock> clock{};  // none: steps of 1/60 s
  std::unique_ptr<Mixer> mixer{};  // none: silent
  std::uint64_t seed = 1;
  int width = 1080;  // of the picture, in pixels
  int height = 1920;
};

class Engine {
 public:
  explicit Engine(EngineDef def);
  ~Engine();
  Engine(const Engine&) = delete;
  Engine& operator=(const Engine&) = delete;

  // What the game does in a frame, and where. Each may stay empty.
  struct Hooks {
    std::function<void()> game;            // after the player's hands, before the components
    std::function<void()> present;         // when all has moved: camera, rigs, particles, lines
    std::function<void(DrawList&)> world;  // what lies behind the canvas
  };
  Hooks hooks;

  void frame();
  const DrawList& picture();  // collects what is to be seen now; changes nothing

  // In the order of building; torn down the other way round.
  std::unique_ptr<Clock> clock;
  std::unique_ptr<Mixer> mixer;
  Random random;
  Input input;
  Assets assets;
  Fonts fonts;
  ComponentTypes types;
  Templates templates;
  Scene scene;
  Canvas canvas;
  Pointers pointers;

 private:
  DrawList picture_;
};

}  // namespace engine
