// Numbers to and from text, always with "." and never by locale. Tables carry numbers inside texts in
// the few forms below; a text that is no such number gives nothing.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

std::optional<int> parseInt(std::string_view text);           // "250"; "250.9" is none
std::optional<int> parseTruncatedInt(std::string_view text);  // "250.9" is 250, "-1.5" is -1
std::optional<float> parseFloat(std::string_view text);

// The shortest text that reads back as the same number: 2.5, 3, 0.1.
std::string toText(int value);
std::string toText(float value);
std::string toText(double value);

}  // namespace engine
