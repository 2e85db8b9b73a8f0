// The picture that collects drawn letters, packed in shelves: rows of letters of about the same height. It is
// white; the letters are in its alpha. Owned by Fonts.
#pragma once

#include <optional>
#include <vector>

#include "engine/draw/bitmap.h"
#include "engine/draw/font_face.h"

namespace engine {

class GlyphAtlas {
 public:
  static constexpr int side = 2048;

  // None when there is no room left: then clear() begins anew. A letter gets a clear edge of one pixel, so that it
  // stays smooth where it is not drawn on whole pixels.
  std::optional<Glyph> add(const Shape& shape);
  void clear();

  const Bitmap& picture() const { return picture_; }

 private:
  struct Shelf {
    int top = 0, height = 0, used = 0;
  };
  Shelf* findShelf(int width, int height);

  Bitmap picture_;  // has pixels from the first letter on: measuring alone needs none
  std::vector<Shelf> shelves_;
};

}  // namespace engine
