/*
 * Breaks text greedily in one pass. A pen moves over the characters and writes their x and
 * advance, while the last allowed break and the width up to it are remembered. When a character
 * overflows the room, the line ends at that break and the scan goes back to it, so the characters
 * behind it get positions on the new line.
 */
#include "engine/canvas/text/text_lines.h"

#include <algorithm>
#include <string_view>

#include "engine/draw/font.h"

namespace engine {
namespace {

bool isSpace(char32_t character) { return character == ' ' || character == '\t' || character == 0x3000; }

// Chinese characters and punctuation, kana and full-width forms. A line may break next to any of them.
bool isWide(char32_t character) {
  return (character >= 0x2E80 && character < 0xA000) || (character >= 0xF900 && character < 0xFB00) ||
         (character >= 0xFF00 && character < 0xFFF0) || (character >= 0x20000 && character < 0x30000);
}

constexpr std::u32string_view closing =
    U",.!?;:)]}%\u2019\u201D\u2026\u2014\u00B7\u3001\u3002\u3009\u300B\u300D"
    U"\u300F\u3011\u3015\u3017\uFF01\uFF05\uFF09\uFF0C\uFF0E\uFF1A\uFF1B\uFF1F"
    U"\uFF3D\uFF5D\uFF5E";
constexpr std::u32string_view opening =
    U"([{\u2018\u201C\u3008\u300A\u300C\u300E\u3010\u3014\u3016\uFF08\uFF3B\uFF5B";

bool mayBreakBetween(char32_t before, char32_t after) {
  if (isSpace(after)) return false;  // spaces stay at the end of their line
  if (isSpace(before)) return true;
  if (!isWide(before) && !isWide(after)) return false;
  return closing.find(after) == closing.npos && opening.find(before) == opening.npos;
}

}  // namespace

void TextLines::breakInto(std::vector<Character>& characters, const TextStyle& style, float room) {
  constexpr float tolerance = 0.01f;  // a text must fit into its own width
  const int count = static_cast<int>(characters.size());
  lines_.clear();
  size_ = {0, 0};
  isWrapped_ = cutsWords_ = false;

  TextLine line;
  int breakAt = 0;  // the last break opportunity; the line's start if there is none
  float widthToBreak = 0;
  float pen = 0;
  const auto endLine = [&](int end, float width) {
    lines_.push_back({line.first, end, width});
    size_.x = std::max(size_.x, width);
    line = {.first = end};
    breakAt = end;
    pen = 0;
  };

  for (int i = 0; i < count; ++i) {
    Character& character = characters[i];
    character.x = pen;
    character.advance = 0;
    if (character.code == '\n') {
      endLine(i + 1, line.width);
      continue;
    }
    if (i > line.first && mayBreakBetween(characters[i - 1].code, character.code)) {
      breakAt = i;
      widthToBreak = line.width;
    }
    const Font& font = character.bold ? *style.bold : *style.font;
    const bool goesOn = i + 1 < count && characters[i + 1].bold == character.bold;
    character.advance =
        font.advance(character.code, goesOn ? characters[i + 1].code : 0) * style.size + style.letterSpacing;
    // Spacing follows each character, so the one at the line's end doesn't count.
    const float end = pen + character.advance - style.letterSpacing;

    // The second character of a line is the earliest that can wrap, so each wrapped line takes at
    // least one and the scan moves on even in a tiny room. Spaces may hang over the edge.
    if (room > 0 && end > room + tolerance && i > line.first && !isSpace(character.code)) {
      isWrapped_ = true;
      const bool cutsWord = breakAt == line.first;
      cutsWords_ |= cutsWord;
      const int next = cutsWord ? i : breakAt;
      endLine(next, cutsWord ? line.width : widthToBreak);
      // With advances of 10, no letter spacing and a room of 35, "ab cd" overflows at c (i = 3,
      // end = 40): the line ends at 3 with width 20, and i becomes 2 so that the loop places c
      // again at 0.
      i = next - 1;
      continue;
    }
    pen += character.advance;
    if (!isSpace(character.code)) line.width = end;
  }
  // A newline at the end opens one more, empty line: "a\n" gives two lines, while an empty text
  // gives none.
  if (count > 0 && (line.first < count || characters.back().code == '\n')) endLine(count, line.width);
  size_.y = static_cast<float>(lines_.size()) * style.lineHeight();
}

}  // namespace engine
