// Wraps characters into lines: at spaces, between Chinese characters (never before closing or after opening
// punctuation), and inside a word only if it is longer than a line. A line is as wide as its characters; the Label
// aligns it.
#pragma once

#include <vector>

#include "engine/canvas/text/rich_text.h"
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
  float width = 0;  // without trailing spaces
};

class TextLines {
 public:
  // Also sets each character's position on its line. `room` is the width to wrap at, or 0 for no limit.
  void breakInto(std::vector<Character>& characters, const TextStyle& style, float room);

  void clear() { lines_.clear(), size_ = {0, 0}; }

  const std::vector<TextLine>& lines() const { return lines_; }
  Vec2 size() const { return size_; }
  bool isWrapped() const { return isWrapped_; }  // some line was too long and was wrapped
  bool cutsWords() const { return cutsWords_; }  // some line was wrapped inside a word

 private:
  std::vector<TextLine> lines_;
  Vec2 size_{0, 0};
  bool isWrapped_ = false;
  bool cutsWords_ = false;
};

}  // namespace engine
