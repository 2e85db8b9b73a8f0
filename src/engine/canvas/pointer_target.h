// The base class of components that receive touch and mouse input: buttons, lists, joysticks. The target is on the
// touched graphic's object or on an ancestor. See pointers.h for how events are routed.
#pragma once

#include "engine/core/math.h"
#include "engine/scene/component.h"

namespace engine {

struct Pointer {
  int finger = 0;
  Vec2 position{0, 0};  // pixels
  Vec2 moved{0, 0};     // since the last drag(), or since the press
  Vec2 pressedAt{0, 0};
  bool isRepeat = false;  // it was pressed where the press before it was
};

class PointerTarget : public Component {
 public:
  // Return false to pass the press on to the next target among the ancestors.
  virtual bool pointerDown(const Pointer&) { return true; }
  virtual void pointerUp(const Pointer&) {}
  virtual void beginDrag(const Pointer&) {}  // called once the pointer has moved by Pointers::dragDistance
  virtual void drag(const Pointer&) {}       // called right after beginDrag(), then on every move
  virtual void endDrag(const Pointer&) {}    // called after pointerUp()
  virtual void pointerLost() {}              // the target was hidden while pressed; no more calls follow

  // `notches` is positive up and to the right. Return false to pass it on to the next target among the ancestors.
  virtual bool wheel(Vec2 /*notches*/) { return false; }
};

}  // namespace engine
