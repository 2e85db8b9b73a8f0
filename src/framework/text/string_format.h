// Formats text for display: abbreviates large numbers and expands the markup in authored texts.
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

// Formats `num` with `valid` significant digits (at least three) and a unit suffix: 999, 1.23K, 1M.
std::string FormatValid(std::int64_t num, int valid);

// Formats `num` with up to `digit` decimals and a unit suffix: 999, 1.2K, 1M.
std::string FormatCurrency(std::int64_t num, int digit);

float Round(float value, int digits);  // to that many decimals; halves are rounded up

}  // namespace GameStringFormat

namespace ParseTool {

// The tags around a keyword in a card's text. The player can tap the keyword to see its explanation.
inline constexpr std::string_view BuildColorPrefix = "<color=#FFFF00><link><u>";
inline constexpr std::string_view BuildColorSuffix = "</u></link></color>";

// Replaces "/n" with a line break and "/s" with a non-breaking space.
std::string ParseString(std::string text);

// Replaces "/replace0" with replacements[0], and so on. A replacement may contain a later placeholder.
std::string ParseUIText(std::string text, const std::vector<std::string>& replacements);

std::string ColorText(std::string_view text, engine::Color color);

// Returns the colon for a label that begins with `word`, as in "Level 2: ". Chinese has no space after it, nor
// after the word.
std::string_view colonAfter(std::string_view word);

// Replaces "[burn]" with display("burn"), or with the bare keyword if that returns nullopt.
using KeywordDisplay = std::function<std::optional<std::string_view>(std::string_view keyword)>;
std::string ParseBuff(std::string_view text, const KeywordDisplay& display);

// Splits `text` at commas and drops empty pieces.
std::vector<std::string> ParseComma(std::string_view text);

}  // namespace ParseTool
}  // namespace game
