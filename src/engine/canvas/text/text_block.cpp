#include "engine/canvas/text/text_block.h"

#include <algorithm>

namespace engine {

void TextBlock::setText(std::string_view text) {
  if (text == text_) return;
  text_ = text;
  readMarkedText(text_, characters_);
  lines_.clear();
  isBroken_ = false;
}

void TextBlock::breakInto(const TextStyle& style, const Room& room) {
  if (isBrokenFor(style, room)) return;
  askedStyle_ = style_ = style;
  askedRoom_ = room;
  isBroken_ = true;
  breakAt(style.size, room);
  if (room.smallestSize <= 0 || fits(room.size)) return;

  float small = std::min(room.smallestSize, style.size), large = style.size;
  for (int i = 0; i < 6; ++i) {
    const float middle = (small + large) / 2;
    breakAt(middle, room);
    (fits(room.size) ? small : large) = middle;
  }
  breakAt(small, room);
}

bool TextBlock::isBrokenFor(const TextStyle& style, const Room& room) const {
  if (!isBroken_ || style != askedStyle_) return false;
  if (room == askedRoom_) return true;
  // Text that was not wrapped has the same lines in any width that holds it. This case is common: a row measures
  // its labels first and then gives them exactly that width.
  const bool holds = room.wrapWidth <= 0 || room.wrapWidth + 0.01f >= size().x;
  return holds && !lines_.isWrapped() && room.smallestSize <= 0 && askedRoom_.smallestSize <= 0;
}

void TextBlock::breakAt(float size, const Room& room) {
  style_.size = size;
  lines_.breakInto(characters_, style_, room.wrapWidth);
}

// The leading above and below a single line may overflow.
bool TextBlock::fits(Vec2 room) const {
  const float height = lines().size() == 1 ? style_.size : size().y;
  return size().x <= room.x + 0.01f && height <= room.y + 0.01f && !lines_.cutsWords();
}

}  // namespace engine
