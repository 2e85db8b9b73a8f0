// Font metrics and glyphs from font files, and the atlas that caches rasterised glyphs. Glyphs are rasterised at
// their on-screen pixel size, so they stay sharp. Measuring works without a display. A face may list fallback
// faces (`others`) for characters that it lacks, such as Chinese.
//
// "builtin/Fonts/fonts.json" lists the faces; the first one is the default:
//   {"Body": {"file": "Fonts/a.ttf", "bold": "Strong", "others": ["Chinese"]},
//    "Chinese": {"file": "Fonts/b.ttc", "index": 2, "bolder": 0.026}}
// `index` selects a face in a font collection. `bolder` thickens strokes by that fraction of the font size, for
// fonts without a bold file.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"

namespace engine {

class Assets;
struct Bitmap;

// One character rasterised at one size, relative to the pen on the baseline, in pixels, y up.
struct Glyph {
  Rect bounds;  // empty for whitespace
  Rect uv;      // in the atlas
};

class Font {
 public:
  virtual ~Font() = default;
  // All metrics are for a font size of 1; multiply them by the size.
  virtual float advance(char32_t character, char32_t next = 0) const = 0;  // with kerning towards `next`
  virtual float ascent() const = 0;
  virtual float descent() const = 0;  // positive, below the baseline
  virtual float lineHeight() const = 0;
  // Returns the face that fonts.json names as "bold", or this face if there is none.
  virtual const Font& bold() const { return *this; }
};

class Fonts {
 public:
  explicit Fonts(Assets& assets);
  ~Fonts();

  // Returns the default face for an empty or unknown name. An unknown name is logged once.
  const Font& find(std::string_view face);

  // Rasterises the glyph into the atlas on first use at this size. `pixels` is rounded to an integer. Glyphs are
  // sharp only on pixel boundaries. To keep the spacing even, the caller draws the glyph at the integer part of
  // the pen position and passes the fraction (0..1) as `shift`, which is baked into the glyph.
  const Glyph& glyph(const Font& font, char32_t character, float pixels, float shift = 0);
  const Bitmap& atlas() const;

  // Increases when the atlas was full and has been cleared, which invalidates all glyphs returned before.
  std::uint32_t generation() const;

 private:
  struct Inner;
  std::unique_ptr<Inner> inner_;
};

}  // namespace engine
