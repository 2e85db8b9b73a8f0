// Brings fingers and the mouse to what lies under them. A press goes to the nearest PointerTarget at or above the
// front hit, and everything that this finger does until it lifts goes to the same target, wherever it moves. The
// release comes before the end of the drag. Who is hidden or destroyed meanwhile hears nothing more, but for
// pointerLost().
#pragma once

#include <vector>

#include "engine/canvas/canvas.h"
#include "engine/input/input.h"

namespace engine {

struct Pointer {
  int finger = 0;
  Vec2 position{0, 0};  // pixels
  Vec2 moved{0, 0};     // since the last call of this kind
  Vec2 pressedAt{0, 0};
};

class PointerTarget : public Component {
 public:
  // False: not for me, ask the next one above.
  virtual bool pointerDown(const Pointer&) { return true; }
  virtual void pointerUp(const Pointer&) {}
  virtual void beginDrag(const Pointer&) {}  // once the finger has moved far enough to mean it
  virtual void drag(const Pointer&) {}
  virtual void endDrag(const Pointer&) {}
  virtual void pointerLost() {}  // the target was hidden while pressed
};

class Pointers {
 public:
  explicit Pointers(Canvas& canvas) : canvas_(canvas) {}

  void dispatch(const Input& input);  // the pointer events of this frame, in order

  static constexpr float dragDistance = 10;  // canvas units of the front layer

 private:
  struct Press {
    Pointer pointer;
    Ref<PointerTarget> target;
    bool dragging = false;
  };
  Canvas& canvas_;
  std::vector<Press> presses_;
  std::vector<CanvasHit> hits_;
};

}  // namespace engine
