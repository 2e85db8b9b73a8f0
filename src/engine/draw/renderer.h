// Draws a DrawList with OpenGL 3.3 into the current context's picture. It owns the textures of all pictures that
// it has drawn and drops those whose picture is gone. It belongs to one window and ends before it.
#pragma once

#include <memory>

#include "engine/draw/draw_list.h"
#include "engine/draw/viewport.h"

namespace engine {

class Renderer {
 public:
  Renderer();  // needs a current context
  ~Renderer();
  Renderer(const Renderer&) = delete;
  Renderer& operator=(const Renderer&) = delete;

  // Around `place` all is black. The list's pixels (of a clip) count from the lower left corner of `place`.
  void draw(const DrawList& list, PixelRect place);
  void draw(const DrawList& list, int width, int height) { draw(list, {0, 0, width, height}); }

  // What was drawn last, as far as the window has not shown it yet.
  Bitmap read(int width, int height) const;

 private:
  struct Gl;
  std::unique_ptr<Gl> gl_;
};

}  // namespace engine
