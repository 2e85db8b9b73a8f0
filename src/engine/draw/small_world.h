// Draws the world of a crowded frame smaller, and scales it up, so that a software renderer keeps up: nearly all
// of its time goes into filling pixels. Texts, bars and buttons stay sharp. Needs a current GL context for its
// whole lifetime.
#pragma once

#include <epoxy/gl.h>

#include "engine/draw/viewport.h"

namespace engine {

class SmallWorld {
 public:
  SmallWorld() = default;
  ~SmallWorld();
  SmallWorld(const SmallWorld&) = delete;
  SmallWorld& operator=(const SmallWorld&) = delete;

  // Decides on the next frame, which fills so many pixels, counting each as often as it is drawn.
  bool isNeededFor(float filledPixels);

  PixelRect begin(PixelRect viewport);  // From here on all is drawn into the rectangle that this returns,
  void end();                           // and from here on into the window again.
  void show(PixelRect viewport) const;

 private:
  GLuint target_ = 0, color_ = 0, stencil_ = 0;
  PixelRect size_;
  int framesLeft_ = 0;
};

}  // namespace engine
