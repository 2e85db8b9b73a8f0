// A text with tags: <color=#RRGGBB>, <b>, <u> and <link> (or <link=name>), nested as needed; "<br>" and line
// breaks begin a new line, other tags are text. Positions count visible characters, not bytes and not tags.
#pragma once

#include <string>

#include "engine/canvas/graphic.h"

namespace engine {

enum class TextAlign { Left, Center, Right };
enum class TextPlace { Top, Middle, Bottom };

class Label final : public Graphic {
 public:
  const std::string& text() const { return text_; }
  void setText(std::string_view text);       // nothing happens when it is the same
  void setFace(std::string_view face);       // by its name in the font list
  void setFontSize(float size);
  void setVisibleCharacters(int count);      // -1: all; for texts that write themselves

  int characterCount() const;
  // At a point of the element's own space, as laid out last: -1 when there is none.
  int linkAt(Vec2 local) const;       // counts the text's links
  int characterAt(Vec2 local) const;
  int nearestCharacter(Vec2 local) const;
  float topOf(int character) const;   // the upper edge of its line

  Vec2 naturalSize(const CanvasTools& tools, float width) const override;
  void build(GraphicMesh& mesh, Rect place, float pixels, const CanvasTools& tools) const override;
  static const Fields& fields();

 private:
  struct Layout;  // the text in lines; kept until text, face, size or width change
  std::string text_;
  std::string face_;
  float fontSize_ = 32;
  float lineSpacing_ = 1;
  TextAlign align_ = TextAlign::Center;
  TextPlace place_ = TextPlace::Middle;
  bool wrap_ = true;
  float shrinkTo_ = 0;         // the smallest size it may shrink to when it doesn't fit; 0: it never shrinks
  Color outline_{0, 0, 0, 0};  // a soft edge around the letters
  float letterSpacing_ = 0;
  int visible_ = -1;
  mutable std::shared_ptr<Layout> layout_;

 public:
  Label();
  ~Label() override;
};

}  // namespace engine
