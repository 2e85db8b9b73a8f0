/*
 * Decodes malformed UTF-8 and compares the characters, so that bad input neither stops the reading
 * nor swallows valid text after it.
 */
#include "engine/core/utf8.h"

#include <gtest/gtest.h>

#include <string>

namespace engine {
namespace {

TEST(Utf8, InvalidBytesBecomeReplacementCharacters) {
  // A bad sequence gives one U+FFFD per byte, so the three bytes of the surrogate give three.
  const struct {
    std::string_view text;
    std::u32string_view characters;
  } cases[] = {
      {"\xE7\x81", U"\uFFFD\uFFFD"},                      // truncated
      {"\xE7z", U"\uFFFDz"},                              // interrupted by another character
      {"\x80\xFFz", U"\uFFFD\uFFFDz"},                    // invalid lead bytes
      {"\xC0\xAF", U"\uFFFD\uFFFD"},                      // overlong encoding
      {"\xED\xA0\x80", U"\uFFFD\uFFFD\uFFFD"},            // a surrogate
      {"\xF4\x90\x80\x80", U"\uFFFD\uFFFD\uFFFD\uFFFD"},  // above U+10FFFF
      {"\xF0\x9F\x8C\xB1", U"\U0001F331"},
  };
  for (const auto& wanted : cases) {
    std::u32string characters;
    // The loop ends because readCodePoint moves `at` forward, even over an invalid byte.
    for (std::size_t at = 0; at < wanted.text.size();) characters += readCodePoint(wanted.text, at);
    EXPECT_EQ(characters, wanted.characters);
  }
}

}  // namespace
}  // namespace engine
