// Takes a text with tags apart into letters. Tags: <color=#RRGGBB> (or #RRGGBBAA), <b>, <u>, <link> (or
// <link=name>) with their ends, nested as needed, and <br>. Anything else in pointed brackets is text. Bytes that
// are no UTF-8 read as one replacement letter each.
#pragma once

#include <cstddef>
#include <cstdint>
#include <string_view>
#include <vector>

namespace engine {

struct Letter {
  char32_t code = 0;
  std::uint32_t color = 0;  // as packColor packs it; 0: the text's own
  int link = -1;            // counts the text's links
  bool bold = false;
  bool underlined = false;

  // On its line, by TextLines.
  float x = 0;
  float advance = 0;
};

void readMarkedText(std::string_view text, std::vector<Letter>& into);

// The letter that begins at `at`, which moves behind it. For texts that aren't over.
char32_t readLetter(std::string_view text, std::size_t& at);

}  // namespace engine
