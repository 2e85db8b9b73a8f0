// Draws a DrawList with OpenGL 3.3 into the current context's picture. It owns the textures of all pictures that
// it has drawn and drops those whose picture is gone.
#pragma once

#include <memory>

#include "engine/draw/draw_list.h"

namespace engine {

class Renderer {
 public:
  Renderer();  // needs a current context
  ~Renderer();
  Renderer(const Renderer&) = delete;
  Renderer& operator=(const Renderer&) = delete;

  void draw(const DrawList& list, int width, int height);  // in pixels
  Picture read(int width, int height) const;               // what was drawn last

 private:
  struct Gl;
  std::unique_ptr<Gl> gl_;
};

}  // namespace engine
