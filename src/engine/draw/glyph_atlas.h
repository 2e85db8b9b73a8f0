// The bitmap that caches rasterised glyphs, packed in shelves (rows of glyphs of similar height). It is white,
// with the coverage in the alpha channel. Owned by Fonts.
#pragma once

#include <optional>
#include <vector>

#include "engine/draw/bitmap.h"
#include "engine/draw/font.h"

namespace engine {

struct Shape;

class GlyphAtlas {
 public:
  static constexpr int side = 2048;

  // Returns nullopt if the atlas is full; call clear() then. Each glyph gets one pixel of transparent padding, so
  // that it filters smoothly when it is not drawn on pixel boundaries.
  std::optional<Glyph> add(const Shape& shape);
  void clear();

  const Bitmap& bitmap() const { return bitmap_; }

 private:
  struct Shelf {
    int top = 0, height = 0, used = 0;
  };
  Shelf* findShelf(int width, int height);

  Bitmap bitmap_;  // allocated for the first glyph, because measuring needs no pixels
  std::vector<Shelf> shelves_;
};

}  // namespace engine
