// The layer below the game. Engine owns the scene, the assets, the canvas and the devices, and frame() lists
// everything that happens in a frame, in order. The game plugs in through Hooks. A frame is one fixed time
// step. Without a window (headless), everything but drawing runs.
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
  std::unique_ptr<Clock> clock{};  // null for a SteppedClock
  std::unique_ptr<Mixer> mixer{};  // null for the silent mixer
  std::uint64_t seed = 1;
  int width = 1080;  // of the viewport, in pixels
  int height = 1920;
};

class Engine {
 public:
  explicit Engine(EngineDef def);
  ~Engine();
  Engine(const Engine&) = delete;
  Engine& operator=(const Engine&) = delete;

  // The points in a frame where the game runs. Each may be left empty.
  struct Hooks {
    std::function<void()> game;            // after input, before the components update
    std::function<void()> present;         // after everything has moved: camera, rigs, particles, lines
    std::function<void(DrawList&)> world;  // draws the world behind the canvas
  };
  Hooks hooks;

  // For what covers the game from outside, such as an advertisement. It is called in every frame, after input. If
  // it returns true, the frame is held back: no hook runs and no component is updated.
  std::function<bool()> cover;

  void frame();
  const DrawList& drawList();  // collects the current frame's geometry; changes no game state

  // Constructed in this order and destroyed in reverse.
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
  DrawList drawList_;
};

}  // namespace engine
