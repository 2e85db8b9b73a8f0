// A text in lines, as a label keeps it: read and broken again only when something that matters has changed. It
// knows where its letters lie within its own size; the label lays it into its rectangle. Owned by Label.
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
    float wrapWidth = 0;     // 0: no line ends for want of room
    float smallestSize = 0;  // above 0: letters shrink down to it until the text fits into `size`
    Vec2 size{0, 0};
    friend bool operator==(const Room&, const Room&) = default;
  };
  void breakInto(const TextStyle& style, const Room& room);

  const std::vector<Letter>& letters() const { return letters_; }
  const std::vector<TextLine>& lines() const { return lines_.lines(); }
  const TextStyle& style() const { return style_; }  // with the size that it shrank to
  Vec2 size() const { return lines_.size(); }

 private:
  bool isBrokenFor(const TextStyle& style, const Room& room) const;
  bool fits(Vec2 room) const;
  void breakAt(float size, const Room& room);

  std::string text_;
  std::vector<Letter> letters_;
  TextLines lines_;
  TextStyle style_;
  bool isBroken_ = false;
  TextStyle askedStyle_;
  Room askedRoom_;
};

}  // namespace engine
