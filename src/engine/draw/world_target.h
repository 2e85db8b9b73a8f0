// The image into which the world is drawn, before it is shown below the texts, bars and buttons. It has the
// stencil buffer that the world needs: without one in the window, a software renderer copies the image several
// times as fast, and never clears what is covered by it. Such a renderer also draws the world of a crowded frame
// smaller, and scales it up, because nearly all of its time goes into filling pixels. Each scale has an image of
// its own: new memory would take longer than the frame. Needs a current GL context for its whole lifetime.
#pragma once

#include <epoxy/gl.h>

#include <array>

#include "engine/draw/driver.h"
#include "engine/draw/shader.h"
#include "engine/draw/viewport.h"

namespace engine {

class WorldTarget {
 public:
  WorldTarget();
  ~WorldTarget();
  WorldTarget(const WorldTarget&) = delete;
  WorldTarget& operator=(const WorldTarget&) = delete;

  // From here on all is drawn into the rectangle that this returns, until end(). The frame fills so many pixels,
  // counting each as often as it is drawn.
  PixelRect begin(PixelRect viewport, float filledPixels);
  void end();
  void show(PixelRect viewport) const;

 private:
  struct Image {
    GLuint target = 0, color = 0;
    PixelRect size;
  };
  void chooseImage(float filledPixels);
  void resize(PixelRect viewport);

  Shader shader_;
  std::array<Image, 3> images_;  // from the largest to the smallest
  GLuint stencil_ = 0;           // which they share
  PixelRect viewport_;
  bool isSoftware_ = isSoftwareRenderer();
  std::size_t used_ = 0;  // an index of images_
  int framesLeft_ = 0;    // until a larger one may be used again
};

}  // namespace engine
