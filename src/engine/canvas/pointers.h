// Brings fingers and the mouse to what lies under them. A press goes to the nearest PointerTarget at or above the
// front hit, and everything that this finger does until it lifts goes to the same target, wherever it moves. The
// release comes before the end of the drag. Who is hidden or destroyed meanwhile hears nothing more, but for
// pointerLost(), in the next frame at the latest. Works at the beginning of the frame.
#pragma once

#include <vector>

#include "engine/canvas/canvas.h"
#include "engine/canvas/pointer_target.h"
#include "engine/input/input.h"

namespace engine {

class Pointers {
 public:
  explicit Pointers(Canvas& canvas) : canvas_(canvas) {}

  void dispatch(const Input& input);  // the pointer events of this frame, in order

  static constexpr float dragDistance = 10;  // canvas units

 private:
  struct Press {
    Pointer pointer;
    Ref<PointerTarget> target;
    float dragPixels = 0;  // as far the finger has to move
    bool isDragging = false;
  };
  using Presses = std::vector<Press>;
  Presses::iterator find(int finger);
  void press(const InputEvent& event);
  void move(const InputEvent& event);
  void release(const InputEvent& event);
  void forgetLost();

  Canvas& canvas_;
  Presses presses_;
  std::vector<CanvasHit> hits_;
  std::vector<Ref<PointerTarget>> asked_;
};

}  // namespace engine
