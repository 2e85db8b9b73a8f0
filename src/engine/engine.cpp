/*
 * Runs one frame at a time: the clock gives the time step, the input is taken in and dispatched,
 * and then the game hooks and the scene run. Canvas layout, sound and the freeing in the scene
 * close the frame, even when it is covered. Drawing is a separate step that refills one list, so a
 * returned reference shows new content after the next call.
 */
#include "engine/engine.h"

#include "engine/canvas/types.h"
#include "engine/clips/types.h"

namespace engine {

Engine::Engine(EngineDef def)
    : clock(def.clock ? std::move(def.clock) : std::make_unique<SteppedClock>()),
      mixer(def.mixer ? std::move(def.mixer) : makeSilentMixer()),
      random(def.seed),
      assets(def.content),
      fonts(assets),
      templates(assets, types),
      scene(&types),
      canvas(scene, {.assets = assets, .fonts = fonts}),
      pointers(canvas) {
  addClipTypes(types);
  addCanvasTypes(types);
  canvas.setScreen(def.width, def.height);
}

Engine::~Engine() = default;

void Engine::frame() {
  const float frameTime = clock->beginFrame();
  input.beginFrame();
  pointers.dispatch(input);
  if (const bool isCovered = cover && cover(); !isCovered) {
    if (hooks.game) hooks.game();
    scene.frame(frameTime);
    scene.animate();
    scene.lateFrame();
    if (hooks.present) hooks.present();
  }

  canvas.layout();
  mixer->frame(frameTime);
  scene.free();
}

const DrawList& Engine::drawList() {
  drawList_.clear({0, 0, 0, 1});
  if (hooks.world) hooks.world(drawList_);
  drawList_.endWorld();
  canvas.draw(drawList_);
  return drawList_;
}

}  // namespace engine
