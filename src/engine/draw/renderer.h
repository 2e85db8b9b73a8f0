// Draws a DrawList with OpenGL 3.3 into the current context's framebuffer. It owns the textures of all bitmaps
// that it has drawn and frees those whose bitmap was destroyed. It must be destroyed before its window.
#pragma once

#include <memory>

#include "engine/draw/bitmap.h"
#include "engine/draw/viewport.h"

namespace engine {

class DrawList;

class Renderer {
 public:
  Renderer();  // needs a current GL context
  ~Renderer();
  Renderer(const Renderer&) = delete;
  Renderer& operator=(const Renderer&) = delete;

  // Clears to black outside `viewport`. Clip rectangles are relative to the viewport's lower left corner.
  void draw(const DrawList& list, PixelRect viewport);
  void draw(const DrawList& list, int width, int height) { draw(list, {0, 0, width, height}); }

  // Reads back the last frame. Call it before Window::show() swaps the buffers.
  Bitmap read(int width, int height) const;

 private:
  struct Gl;
  std::unique_ptr<Gl> gl_;
};

}  // namespace engine
