// Routes touch and mouse events to the canvas, at the start of the frame. A press goes to the nearest
// PointerTarget on the frontmost hit object or its ancestors. That target captures the pointer: it gets all its
// events until the release, wherever the pointer moves. pointerUp() comes before endDrag(). A target that is
// hidden or destroyed meanwhile gets no more events; a hidden one gets pointerLost(), in the next frame at the
// latest. The mouse wheel goes to the nearest target under the mouse that uses it.
#pragma once

#include <optional>
#include <vector>

#include "engine/canvas/canvas_layer.h"
#include "engine/canvas/pointer_target.h"
#include "engine/scene/ref.h"

namespace engine {

class Canvas;
class Input;
struct InputEvent;

class Pointers {
 public:
  explicit Pointers(Canvas& canvas) : canvas_(canvas) {}

  void dispatch(const Input& input);  // handles this frame's pointer events in order

  static constexpr float dragDistance = 10;    // canvas units
  static constexpr float repeatDistance = 80;  // of a finger that taps the same spot again

 private:
  struct Press {
    Pointer pointer;
    Ref<PointerTarget> target;
    float dragPixels = 0;  // the distance that starts a drag
    bool isDragging = false;
  };
  using Presses = std::vector<Press>;
  Presses::iterator find(int finger);
  void press(const InputEvent& event);
  void move(const InputEvent& event);
  void release(const InputEvent& event);
  void turnWheel(Vec2 pixel, Vec2 notches);
  void forgetLost();

  Canvas& canvas_;
  Presses presses_;
  std::optional<Vec2> lastPress_;
  std::vector<CanvasHit> hits_;
  std::vector<Ref<PointerTarget>> candidates_;
};

}  // namespace engine
