#include "engine/canvas/text/text_lines.h"

#include <algorithm>
#include <string_view>

namespace engine {
namespace {

bool isSpace(char32_t letter) { return letter == ' ' || letter == '\t' || letter == 0x3000; }

// Chinese characters and their punctuation, kana, full-width forms: lines may end beside each.
bool isWide(char32_t letter) {
  return (letter >= 0x2E80 && letter < 0xA000) || (letter >= 0xF900 && letter < 0xFB00) ||
         (letter >= 0xFF00 && letter < 0xFFF0) || (letter >= 0x20000 && letter < 0x30000);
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

void TextLines::breakInto(std::vector<Letter>& letters, const TextStyle& style, float room) {
  constexpr float tolerance = 0.01f;  // a text must fit into its own width
  const int count = static_cast<int>(letters.size());
  lines_.clear();
  size_ = {0, 0};
  isWrapped_ = cutsWords_ = false;

  TextLine line;
  int breakAt = 0;  // where the line could end; at its own start: nowhere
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
    Letter& letter = letters[i];
    letter.x = pen;
    letter.advance = 0;
    if (letter.code == '\n') {
      endLine(i + 1, line.width);
      continue;
    }
    if (i > line.first && mayBreakBetween(letters[i - 1].code, letter.code)) {
      breakAt = i;
      widthToBreak = line.width;
    }
    const Font& font = letter.bold ? *style.bold : *style.font;
    const bool goesOn = i + 1 < count && letters[i + 1].bold == letter.bold;
    letter.advance =
        font.advance(letter.code, goesOn ? letters[i + 1].code : 0) * style.size + style.letterSpacing;
    const float end = pen + letter.advance - style.letterSpacing;

    if (room > 0 && end > room + tolerance && i > line.first && !isSpace(letter.code)) {
      isWrapped_ = true;
      const bool cutsWord = breakAt == line.first;
      cutsWords_ |= cutsWord;
      const int next = cutsWord ? i : breakAt;
      endLine(next, cutsWord ? line.width : widthToBreak);
      i = next - 1;
      continue;
    }
    pen += letter.advance;
    if (!isSpace(letter.code)) line.width = end;
  }
  if (count > 0 && (line.first < count || letters.back().code == '\n')) endLine(count, line.width);
  size_.y = static_cast<float>(lines_.size()) * style.lineHeight();
}

}  // namespace engine
