// A number in large drawn digits, folded across like a leaf: two colours on each digit, a thick lower edge and a
// soft dark ground, so that it can be read on anything. All digits lie in one picture: a hundred numbers are one
// draw, and growing or shrinking costs no new letters, as it does for a Label.
//
// It knows the digits and "x"; anything else is left out. It stands in the middle of its element and may be wider.
#pragma once

#include <string>
#include <string_view>

#include "engine/canvas/graphic.h"

namespace game {

class Numerals final : public engine::Graphic {
 public:
  const std::string& text() const { return text_; }
  void setText(std::string_view text);

  void build(engine::GraphicMesh& mesh, engine::Rect place, float pixels,
             const engine::CanvasTools& tools) const override;
  static const engine::Fields& fields();

 private:
  struct Level;
  struct Digit;
  template <class Each>
  void forEachDigit(engine::Vec2 middle, const Each& each) const;
  std::uint32_t packed(engine::Color color) const;

  std::string text_;
  float height_ = 40;               // of a digit, in canvas units
  float turn_ = 0;                  // degrees, to and fro from digit to digit
  engine::Color light_;             // of the upper half; the lower one has the graphic's own colour
  engine::Color edge_{0, 0, 0, 1};  // below the digits
};

}  // namespace game
