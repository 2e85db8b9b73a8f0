// Draws a number with large sprite digits. Each digit has two colours split by a diagonal fold, a thick lower edge
// and a soft dark shadow, so that it is readable on any background. All digits are in one texture: a hundred
// numbers take one draw call, and unlike a Label, scaling them rasterises no new glyphs.
//
// Only the digits and "x" are supported; other characters are skipped. The text is centred in its element and may
// be wider than it.
#pragma once

#include <string>
#include <string_view>

#include "engine/canvas/graphic.h"

namespace game {

class Numerals final : public engine::Graphic {
 public:
  const std::string& text() const { return text_; }
  void setText(std::string_view text);
  engine::Vec2 naturalSize(const engine::CanvasTools& tools, float width) const override;

  void build(engine::GraphicMesh& mesh, engine::Rect rect, float pixels,
             const engine::CanvasTools& tools) const override;
  static const engine::Fields& fields();

 private:
  struct Level;
  struct Digit;
  template <class Each>
  void forEachDigit(engine::Vec2 middle, const Each& each) const;
  float textWidth() const;  // in units of the texture
  std::uint32_t packed(engine::Color color) const;

  std::string text_;
  float height_ = 40;               // the digit height, in canvas units
  float rotation_ = 0;              // in degrees; the direction alternates from digit to digit
  engine::Color light_;             // the upper half; the lower half uses the graphic's own colour
  engine::Color edge_{0, 0, 0, 1};  // the edge below the digits
};

}  // namespace game
