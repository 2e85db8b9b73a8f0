// A text with tags: <color=#RRGGBB>, <b>, <u> and <link> (or <link=name>), nested as needed; "<br>" and line
// breaks begin a new line, other tags are text. It is broken into lines again only when text, face, size or width
// have changed.
//
// Positions count characters as they are read, from 0: spaces and line breaks too, tags not.
#pragma once

#include <span>
#include <string>

#include "engine/canvas/graphic.h"
#include "engine/canvas/text/text_block.h"
#include "engine/scene/component_type.h"

namespace engine {

enum class TextAlign { Left, Center, Right };
enum class TextPlace { Top, Middle, Bottom };

// Behind the letters, so that they can be read on anything.
struct TextEdge {
  Color color{0, 0, 0, 0};
  float width = 2;  // all around; 0: a single copy
  float drop = 0;   // how far it lies below
  static const Fields& fields();
  friend bool operator==(const TextEdge&, const TextEdge&) = default;
};

class Label final : public Graphic {
 public:
  const std::string& text() const { return text_; }
  void setText(std::string_view text);  // nothing happens when it is the same
  void setFace(std::string_view face);  // by its name in the font list; none: the first one
  void setFontSize(float size) { change(fontSize_, size); }
  void setSpacing(float letters, float lines) { change(letterSpacing_, letters), change(lineSpacing_, lines); }
  void setAlign(TextAlign align, TextPlace place) { change(align_, align), change(place_, place); }
  void setWrap(bool wrap) { change(wrap_, wrap); }
  void setShrinkTo(float smallestSize) { change(shrinkTo_, smallestSize); }
  void setEdge(const TextEdge& edge) { change(edge_, edge); }
  void setVisibleCharacters(int count) { change(visible_, count); }  // -1: all; for texts that write themselves

  int characterCount() const;

  // At a point of the element's own space, as built last; -1 when there is none. Blanks are no characters here.
  int linkAt(Vec2 local) const;  // counts the text's links
  int characterAt(Vec2 local) const;
  int nearestCharacter(Vec2 local) const;
  float topOf(int character) const;  // the upper edge of the letters on its line

  Vec2 naturalSize(const CanvasTools& tools, float width) const override;
  void build(GraphicMesh& mesh, Rect place, float pixels, const CanvasTools& tools) const override;
  static const Fields& fields();
  static std::span<const Operation> operations();

 private:
  TextBlock& block(const CanvasTools& tools, Vec2 room) const;  // the text in lines; 0: no limit
  Vec2 lineStart(const TextLine& line) const;                   // the left end of its base line
  Rect boxOf(int character) const;
  std::uint32_t colorOf(const Letter& letter) const;
  bool isVisible(int character) const { return visible_ < 0 || character < visible_; }
  void addEdge(GraphicMesh& mesh, float pixels, const CanvasTools& tools) const;
  void addLetters(GraphicMesh& mesh, float pixels, const CanvasTools& tools, Vec2 shift, const Color* color) const;
  void addUnderlines(GraphicMesh& mesh, float pixels) const;

  std::string text_;
  std::string face_;
  float fontSize_ = 36;
  float letterSpacing_ = 0;
  float lineSpacing_ = 1;
  TextAlign align_ = TextAlign::Center;
  TextPlace place_ = TextPlace::Middle;
  bool wrap_ = true;
  float shrinkTo_ = 0;  // the smallest size it may shrink to when it doesn't fit; 0: it never shrinks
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
