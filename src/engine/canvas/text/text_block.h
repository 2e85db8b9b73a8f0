// The parsed and wrapped text of a Label, which owns it. The text is parsed and wrapped again only when an input
// has changed. Character positions are relative to the block; the Label aligns the block in its rectangle.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/canvas/text/text_lines.h"

namespace engine {

class TextBlock {
 public:
  void setText(std::string_view text);

  struct Room {
    float wrapWidth = 0;     // 0 disables wrapping
    float smallestSize = 0;  // if above 0, the font shrinks down to this until the text fits into `size`
    Vec2 size{0, 0};
    friend bool operator==(const Room&, const Room&) = default;
  };
  void breakInto(const TextStyle& style, const Room& room);

  const std::vector<Character>& characters() const { return characters_; }
  const std::vector<TextLine>& lines() const { return lines_.lines(); }
  const TextStyle& style() const { return style_; }  // with the font size after shrinking
  Vec2 size() const { return lines_.size(); }

 private:
  bool isBrokenFor(const TextStyle& style, const Room& room) const;
  bool fits(Vec2 room) const;
  void breakAt(float size, const Room& room);

  std::string text_;
  std::vector<Character> characters_;
  TextLines lines_;
  TextStyle style_;
  bool isBroken_ = false;
  TextStyle askedStyle_;
  Room askedRoom_;
};

}  // namespace engine
