// Pictures that are drawn smaller come from smaller copies of them. A graphics card chooses among these for each
// pixel, for nothing. Where the processor draws, that would cost a fifth of the frame: there the triangles of a
// batch are asked beforehand, and mostly all need the same copy. Needs a current context all its life.
#pragma once

#include <epoxy/gl.h>

#include <array>
#include <optional>

#include "engine/draw/draw_list.h"

namespace engine {

class Mipmaps {
 public:
  Mipmaps();
  ~Mipmaps();
  Mipmaps(const Mipmaps&) = delete;
  Mipmaps& operator=(const Mipmaps&) = delete;

  // How the texture that is bound now chooses where nobody has chosen for it.
  static void setUpTexture();

  // For the batch that is drawn next, on a picture of `screen` pixels.
  void choose(const DrawList& list, const DrawList::Batch& batch, Vec2 screen);

 private:
  std::array<GLuint, 6> samplers_{};  // one for each copy; none on a graphics card
  GLuint used_ = 0;
};

// Which copy of its picture the batch needs: how often that was halved. None when its triangles need different
// ones.
std::optional<int> copyFor(const DrawList& list, const DrawList::Batch& batch, Vec2 screen);

}  // namespace engine
