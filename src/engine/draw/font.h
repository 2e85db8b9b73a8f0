// Letters: sizes and shapes from font files, and one picture that collects the drawn letters. Letters are drawn
// at the size in pixels that they have on the screen, so they stay sharp; measuring works without a display.
// A face may name others to take missing letters from (Chinese beside Latin).
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/assets.h"
#include "engine/draw/picture.h"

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
};

class Fonts {
 public:
  explicit Fonts(Assets& assets);
  ~Fonts();

  // By the name of a face in "builtin/Fonts/fonts.json"; an unknown one logs once and gives the first face.
  const Font& find(std::string_view face);

  // Drawn into the atlas when first asked for at this size. `pixels` is rounded to a whole size.
  const Glyph& glyph(const Font& font, char32_t letter, float pixels);
  const Picture& atlas() const;

  // Rises when the atlas was started anew because it was full: glyphs that were handed out are void.
  std::uint32_t generation() const;

 private:
  struct Inner;
  std::unique_ptr<Inner> inner_;
};

}  // namespace engine
