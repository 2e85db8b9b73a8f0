// Whoever wants to feel fingers and the mouse: buttons, lists, sticks. The target stands on the touched graphic's
// object or above it. See pointers.h for what reaches whom.
#pragma once

#include "engine/core/math.h"
#include "engine/scene/component.h"

namespace engine {

struct Pointer {
  int finger = 0;
  Vec2 position{0, 0};  // pixels
  Vec2 moved{0, 0};     // since the last drag(), or since the press
  Vec2 pressedAt{0, 0};
};

class PointerTarget : public Component {
 public:
  // False: not for me, ask the next one above.
  virtual bool pointerDown(const Pointer&) { return true; }
  virtual void pointerUp(const Pointer&) {}
  virtual void beginDrag(const Pointer&) {}  // once the finger has moved far enough to mean it
  virtual void drag(const Pointer&) {}       // follows at once, then with each movement
  virtual void endDrag(const Pointer&) {}    // after pointerUp()
  virtual void pointerLost() {}              // the target was hidden while pressed: nothing else comes
};

}  // namespace engine
