// Parses rich text into characters. The tags are <color=#RRGGBB> (or #RRGGBBAA), <b>, <u> and <link> (or
// <link=name>), which have closing tags and may be nested, and <br>. Anything else in angle brackets is text. Each
// byte of invalid UTF-8 becomes one replacement character.
#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

namespace engine {

struct Character {
  char32_t code = 0;
  std::uint32_t color = 0;  // packed by packColor; 0 uses the label's colour
  int link = -1;            // the index among the text's links
  bool bold = false;
  bool underlined = false;

  // The position on its line, set by TextLines.
  float x = 0;
  float advance = 0;
};

void readMarkedText(std::string_view text, std::vector<Character>& into);

}  // namespace engine
