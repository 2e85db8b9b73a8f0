// How a drop moves: it hops from where it is created and lands beside that place. Later it is recycled, which
// means that it flies to the hero, where its collider starts its event. It is a part of BaseInteractable.
#pragma once

#include "engine/core/math.h"

namespace game {

class BaseInteractable;

class DropMotion {
 public:
  explicit DropMotion(BaseInteractable& subject) : subject_(subject) {}

  bool OnRecycle = false;  // it has been called to the hero

  // The hop runs on frame time, so a drop lands even while game time is stopped.
  void OpenFalling();
  void CloseFalling();

  // The flight runs on game time, and waits while there is no hero. It starts only once.
  void OpenRecycle();

  void Moving();  // advances the hop and the flight by one frame
  void ResetMoving();

 private:
  struct Fall {
    bool isOpen = false;
    engine::Vec3 velocity{0, 0, 0};  // along the ground
    float flyingTickSecond = 0;
    float flyingTotalH = 0;  // the height in the last frame of the rise
  };
  struct Recycle {
    bool isOpen = false, isRecycled = false;
    float recycleTickSecond = 0, recycleTimeSecond = 0;
  };

  void Falling();
  float heightOfFall();
  void Recycling();
  void flyTo(engine::Vec3 ground);

  BaseInteractable& subject_;
  Fall fall_;
  Recycle recycle_;
};

}  // namespace game
