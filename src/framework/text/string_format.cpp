/*
 * Shortens numbers for display and expands the markup in authored texts, without keeping any
 * state. Both number formats divide by 1000 until the value is below 1000, round it, and move up
 * one more unit if rounding brought it back to 1000. The text functions scan from left to right
 * and continue behind what they inserted, so one pass never expands its own output.
 */
#include "framework/text/string_format.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <ranges>

namespace game {
namespace {

// The largest 64-bit number is about 9.2e18, which takes six divisions and ends at "E", so the
// unit stays within the list even after rounding up.
constexpr std::array<std::string_view, 9> unitList = {"", "K", "M", "B", "C", "D", "E", "F", "G"};

struct Scaled {
  float shown = 0;  // below 1000
  std::size_t unit = 0;
};

Scaled scaled(std::int64_t num) {
  Scaled result{.shown = static_cast<float>(num)};
  // For example, 1234567 becomes 1234.567 and then 1.234567, with unit 2, "M".
  for (; result.shown >= 1000; result.shown /= 1000) ++result.unit;
  return result;
}

void replaceAll(std::string& text, std::string_view placeholder, std::string_view replacement) {
  for (std::size_t at = text.find(placeholder); at != text.npos;
       at = text.find(placeholder, at + replacement.size()))
    text.replace(at, placeholder.size(), replacement);
}

// Out-of-range parts are clamped so that each fills exactly two hex digits. 0.5 gives 127.5, which
// rounds to 128, or "80".
int colorByte(float part) { return static_cast<int>(std::lround(std::clamp(part, 0.0f, 1.0f) * 255)); }

}  // namespace

std::string GameStringFormat::FormatValid(std::int64_t num, int valid) {
  auto [shown, unit] = scaled(num);
  // With fewer than three digits, 123 would turn into "1.2e+02". Rounding can still reach 1000:
  // 999600 is scaled to 999.6 K, which three digits print as "1e+03", and the next step makes that
  // "1M". With four digits, 999.96 prints as "1000" instead.
  std::string text = fmt::format("{:.{}g}", shown, std::max(valid, 3));
  if (text == "1e+03" || text == "1000") {  // rounded up to the next unit
    text = "1";
    ++unit;
  }
  return text.append(unitList[unit]);
}

std::string GameStringFormat::FormatCurrency(std::int64_t num, int digit) {
  auto [shown, unit] = scaled(num);
  // With one decimal, 999960 is scaled to 999.96 K and rounds to 1000 K, which becomes "1M".
  shown = Round(shown, digit);
  if (shown >= 1000) shown /= 1000, ++unit;  // rounded up to the next unit
  return fmt::format("{}{}", shown, unitList[unit]);
}

float GameStringFormat::Round(float value, int digits) {
  const double scale = std::pow(10.0, digits);
  // Rounding 1.25 to one decimal gives floor(13.0) / 10 = 1.3. Halves go up for negative values
  // too: -1.25 becomes -1.2.
  return static_cast<float>(std::floor(0.5 + value * scale) / scale);
}

std::string ParseTool::ParseString(std::string text) {
  replaceAll(text, "/n", "\n");
  replaceAll(text, "/s", "\u00A0");
  return text;
}

std::string ParseTool::ParseUIText(std::string text, const std::vector<std::string>& replacements) {
  for (std::size_t i = 0; i < replacements.size(); ++i) {
    const std::string placeholder = fmt::format("/replace{}", i);
    // With eleven replacements, "/replace10" is not "/replace1" before a 0.
    const auto isLonger = [&](std::size_t end) {
      const bool digit = end < text.size() && text[end] >= '0' && text[end] <= '9';
      // With only five replacements, "/replace10" is placeholder 1 followed by a plain 0, because
      // there is no number 10. Placeholder 0 is never the start of a longer number.
      return i > 0 && digit && i * 10 + (text[end] - '0') < replacements.size();
    };
    for (std::size_t at = text.find(placeholder); at != text.npos; at = text.find(placeholder, at)) {
      if (isLonger(at + placeholder.size())) {
        at += placeholder.size();
      } else {
        text.replace(at, placeholder.size(), replacements[i]);
        // Skips the inserted text, so a replacement that contains its own placeholder can't loop
        // forever. Later placeholders in it are found when their turn comes.
        at += replacements[i].size();
      }
    }
  }
  return text;
}

std::string ParseTool::ColorText(std::string_view text, engine::Color color) {
  return fmt::format("<color=#{:02X}{:02X}{:02X}>{}</color>", colorByte(color.r), colorByte(color.g),
                     colorByte(color.b), text);
}

std::string_view ParseTool::colonAfter(std::string_view word) { return word.ends_with(' ') ? ": " : ":"; }

std::string ParseTool::ParseBuff(std::string_view text, const KeywordDisplay& display) {
  std::string result;
  for (bool isKeyword = false;; isKeyword = !isKeyword) {
    // Either bracket ends a piece and switches between plain text and keyword, so brackets must
    // come in pairs. "Deal [burn] now" gives "Deal ", the keyword "burn" and " now". Text that
    // starts with a bracket begins with an empty plain piece.
    const std::size_t end = text.find_first_of("[]");
    const std::string_view piece = text.substr(0, end);
    result += isKeyword ? display(piece).value_or(piece) : piece;
    if (end == text.npos) return result;
    text.remove_prefix(end + 1);
  }
}

std::vector<std::string> ParseTool::ParseComma(std::string_view text) {
  std::vector<std::string> pieces;
  for (const auto piece : text | std::views::split(','))
    if (!piece.empty()) pieces.emplace_back(piece.begin(), piece.end());
  return pieces;
}

}  // namespace game
