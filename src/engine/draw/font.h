// Letters: sizes and shapes from font files, and one picture that collects the drawn letters. Letters are drawn
// at the size in pixels that they have on the screen, so they stay sharp; measuring works without a display.
// A face may name others to take missing letters from (Chinese beside Latin).
//
// "builtin/Fonts/fonts.json" lists the faces; the first one is the default:
//   {"Body": {"file": "Fonts/a.ttf", "bold": "Strong", "others": ["Chinese"]},
//    "Chinese": {"file": "Fonts/b.ttc", "index": 2, "bolder": 0.026}}
// `index` counts inside a collection; `bolder` lets strokes grow by that share of the size, where there is no bold
// file.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/assets.h"
#include "engine/draw/bitmap.h"

namespace engine {

// One letter as it is drawn at one size, relative to the pen on the base line, in pixels, y up.
struct Glyph {
  Rect place;  // empty for a blank
  Rect uv;     // in the atlas picture
};

class Font {
 public:
  virtual ~Font() = default;
  // All for a size of 1; multiply by the size.
  virtual float advance(char32_t letter, char32_t next = 0) const = 0;  // with kerning towards `next`
  virtual float ascent() const = 0;
  virtual float descent() const = 0;  // positive, below the base line
  virtual float lineHeight() const = 0;
  // The face that the list names as this one's "bold"; itself when there is none.
  virtual const Font& bold() const { return *this; }
};

class Fonts {
 public:
  explicit Fonts(Assets& assets);
  ~Fonts();

  // An unknown name logs once and gives the first face; no name gives it as well.
  const Font& find(std::string_view face);

  // Drawn into the atlas when first asked for at this size. `pixels` is rounded to a whole size. Letters are sharp
  // when they are drawn on whole pixels. So that their spaces stay even nevertheless, the pen is split: its whole
  // part places the glyph, and its rest is the `shift`, 0..1, inside the glyph's own picture.
  const Glyph& glyph(const Font& font, char32_t letter, float pixels, float shift = 0);
  const Bitmap& atlas() const;

  // Rises when the atlas was started anew because it was full: glyphs that were handed out are void.
  std::uint32_t generation() const;

 private:
  struct Inner;
  std::unique_ptr<Inner> inner_;
};

}  // namespace engine
