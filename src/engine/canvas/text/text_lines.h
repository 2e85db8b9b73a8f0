// Breaks letters into lines: at spaces, between Chinese characters (never before closing or after opening
// punctuation), and inside a word only when it is longer than a line. Lines are as wide as their letters; where
// they lie is up to the label.
#pragma once

#include <vector>

#include "engine/canvas/text/marked_text.h"
#include "engine/core/math.h"
#include "engine/draw/font.h"

namespace engine {

struct TextStyle {
  const Font* font = nullptr;
  const Font* bold = nullptr;
  float size = 32;
  float letterSpacing = 0;
  float lineSpacing = 1;
  float lineHeight() const { return font->lineHeight() * size * lineSpacing; }
  friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

struct TextLine {
  int first = 0;
  int end = 0;
  float width = 0;  // without the spaces at its end
};

class TextLines {
 public:
  // `room`: the width to wrap into, 0 for no limit. Places the letters on their lines.
  void breakInto(std::vector<Letter>& letters, const TextStyle& style, float room);

  void clear() { lines_.clear(), size_ = {0, 0}; }

  const std::vector<TextLine>& lines() const { return lines_; }
  Vec2 size() const { return size_; }
  bool isWrapped() const { return isWrapped_; }  // some line ended for want of room
  bool cutsWords() const { return cutsWords_; }  // even inside a word

 private:
  std::vector<TextLine> lines_;
  Vec2 size_{0, 0};
  bool isWrapped_ = false;
  bool cutsWords_ = false;
};

}  // namespace engine
