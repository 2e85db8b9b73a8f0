// Decodes UTF-8. Each byte of an invalid character reads as one replacement character.
#pragma once

#include <cstddef>
#include <string_view>

namespace engine {

inline constexpr char32_t replacementCharacter = 0xFFFD;

// Decodes the code point at `at` and advances `at` past it. `at` must be before the end of the text.
char32_t readCodePoint(std::string_view text, std::size_t& at);

}  // namespace engine
