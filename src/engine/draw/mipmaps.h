// Selects mip levels. A GPU does this per pixel at no cost, but in a software renderer that takes a fifth of the
// frame time. There we compute the level per batch in advance, since its triangles usually all need the same one.
// Needs a current GL context for its whole lifetime.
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

  // Sets the default mipmap filtering of the bound texture.
  static void setUpTexture();

  // Binds the sampler for this level, or, without a level, the one that chooses it per pixel.
  void use(std::optional<int> level);

 private:
  std::array<GLuint, 6> samplers_{};  // one per mip level; unused on a GPU
  GLuint used_ = 0;
};

// Returns the mip level that the batch needs, or nullopt if its triangles need different levels. `screen` is the
// viewport size in pixels.
std::optional<int> mipLevelFor(const DrawList& list, const DrawList::Batch& batch, Vec2 screen);

}  // namespace engine
