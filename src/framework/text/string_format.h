// How texts are made ready for the screen: large numbers in short, and the marks that authored texts may hold.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"

namespace game {

namespace GameStringFormat {

// With `valid` significant digits, three at least, and the letter of its unit: 999, 1.23K, 1M.
std::string FormatValid(std::int64_t num, int valid);

}  // namespace GameStringFormat

namespace ParseTool {

// Around a keyword in a card's text, which can be touched for its explanation.
inline constexpr std::string_view BuildColorPrefix = "<color=#FFFF00><link><u>";
inline constexpr std::string_view BuildColorSuffix = "</u></link></color>";

// "/n" is a line break, "/s" a blank at which no line breaks.
std::string ParseString(std::string text);

// "/replace0" is the first of `replacements`, and so on. An inserted text may hold the mark of a later one.
std::string ParseUIText(std::string text, const std::vector<std::string>& replacements);

std::string ColorText(std::string_view text, engine::Color color);

// "[burn]" becomes what `display` answers for "burn", or the plain word when it answers nothing.
using KeywordDisplay = std::function<std::optional<std::string_view>(std::string_view keyword)>;
std::string ParseBuff(std::string_view text, const KeywordDisplay& display);

// The pieces between commas, without empty ones.
std::vector<std::string> ParseComma(std::string_view text);

}  // namespace ParseTool
}  // namespace game
