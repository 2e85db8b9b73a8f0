// The finger of a scripted player. It touches only what a player could touch: a widget that is on the screen and
// not covered by another one.
#pragma once

#include <optional>
#include <vector>

#include "engine/canvas/canvas_layer.h"
#include "engine/core/math.h"

namespace engine {
class Engine;
class Object;
}  // namespace engine

namespace game {

class Finger {
 public:
  explicit Finger(engine::Engine& engine) : engine_(engine) {}

  // Each begins a touch, and returns false if nothing can be touched there now. `way` is in pixels.
  bool tap(const engine::Object& widget);
  bool drag(const engine::Object& widget, engine::Vec2 way, float seconds);
  void tapAt(engine::Vec2 pixel) { begin(pixel, {0, 0}, tapFrames); }
  void dragFrom(engine::Vec2 pixel, engine::Vec2 way, float seconds);

  void Update();  // call once per frame
  bool isBusy() const { return framesLeft_ >= 0; }

  // Returns a pixel at which a touch would reach the widget.
  std::optional<engine::Vec2> findSpot(const engine::Object& widget);

 private:
  static constexpr int tapFrames = 4;

  void begin(engine::Vec2 from, engine::Vec2 way, int frames);
  bool reaches(engine::Vec2 pixel, const engine::Object& widget);

  engine::Engine& engine_;
  engine::Vec2 position_{0, 0}, step_{0, 0};
  int framesLeft_ = -1;  // until it is lifted; -1 while it is up
  std::vector<engine::CanvasHit> hits_;
};

}  // namespace game
