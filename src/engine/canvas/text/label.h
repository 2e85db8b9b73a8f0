// Rich text with the tags <color=#RRGGBB>, <b>, <u> and <link> (or <link=name>), which may be nested. "<br>" and
// line breaks start a new line; any other tag is shown as text. Lines are wrapped again only when the text, face,
// size or width has changed.
//
// Character indices start at 0. They count spaces and line breaks, but not tags.
#pragma once

#include <span>
#include <string>

#include "engine/canvas/graphic.h"
#include "engine/canvas/text/text_block.h"

namespace engine {

struct Operation;

enum class TextAlign { Left, Center, Right };
enum class TextPlace { Top, Middle, Bottom };

// An outline or drop shadow behind the glyphs, which keeps them readable on any background.
struct TextEdge {
  Color color{0, 0, 0, 0};
  float width = 2;  // of the outline; 0 draws a single copy, as a shadow
  float drop = 0;   // downward offset
  static const Fields& fields();
};

class Label final : public Graphic {
 public:
  const std::string& text() const { return text_; }
  void setText(std::string_view text);  // does nothing if the text is unchanged
  void setFace(std::string_view face);  // a name in the font list; empty selects the first font
  void setVisibleCharacters(int count) { change(visible_, count); }  // -1 shows all; for typewriter effects

  int characterCount() const;

  // These look up a point in local space in the last built text, and return -1 if nothing is there. Whitespace
  // characters are skipped.
  int linkAt(Vec2 local) const;  // the index among the text's links
  int characterAt(Vec2 local) const;
  int nearestCharacter(Vec2 local) const;
  float topOf(int index) const;  // the top of the glyphs on the character's line

  Vec2 naturalSize(const CanvasTools& tools, float width) const override;
  void build(GraphicMesh& mesh, Rect rect, float pixels, const CanvasTools& tools) const override;
  static const Fields& fields();
  static std::span<const Operation> operations();

 private:
  TextBlock& block(const CanvasTools& tools, Vec2 room) const;  // the wrapped text; 0 in `room` is no limit
  Vec2 lineStart(const TextLine& line) const;                   // the left end of its baseline
  Rect boxOf(int index) const;
  std::uint32_t colorOf(const Character& character) const;
  bool isVisible(int index) const { return visible_ < 0 || index < visible_; }
  void addEdge(GraphicMesh& mesh, float pixels, const CanvasTools& tools) const;
  void addGlyphs(GraphicMesh& mesh, float pixels, const CanvasTools& tools, Vec2 shift, const Color* color) const;
  void addUnderlines(GraphicMesh& mesh, float pixels) const;

  std::string text_;
  std::string face_;
  float fontSize_ = 36;
  float letterSpacing_ = 0;
  float lineSpacing_ = 1;
  TextAlign align_ = TextAlign::Center;
  TextPlace place_ = TextPlace::Middle;
  bool wrap_ = true;
  float shrinkTo_ = 0;  // the minimum font size when shrinking to fit; 0 disables shrinking
  TextEdge edge_;
  int visible_ = -1;
  mutable TextBlock block_;
};

template <>
struct EnumNames<TextAlign> {
  static constexpr std::string_view names[] = {"Left", "Center", "Right"};
};
template <>
struct EnumNames<TextPlace> {
  static constexpr std::string_view names[] = {"Top", "Middle", "Bottom"};
};

}  // namespace engine
