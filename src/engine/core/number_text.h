// Converts numbers to and from text, always with "." and independent of the locale. Tables store numbers inside
// strings in the forms below. The parsers return nullopt for any other text.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

std::optional<int> parseInt(std::string_view text);           // "250"; "250.9" gives nullopt
std::optional<int> parseTruncatedInt(std::string_view text);  // "250.9" is 250, "-1.5" is -1
std::optional<float> parseFloat(std::string_view text);

// Returns the shortest text that parses back to the same number: 2.5, 3, 0.1.
std::string toText(int value);
std::string toText(float value);
std::string toText(double value);

}  // namespace engine
