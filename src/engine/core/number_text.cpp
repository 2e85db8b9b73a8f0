#include "engine/core/number_text.h"

#include <fmt/format.h>

#include <charconv>
#include <cmath>
#include <limits>

namespace engine {
namespace {

// The whole text must be the number.
template <class Number>
std::optional<Number> parse(std::string_view text) {
  Number number{};
  const char* const end = text.data() + text.size();
  const auto [rest, error] = std::from_chars(text.data(), end, number);
  if (error != std::errc{} || rest != end) return std::nullopt;
  return number;
}

}  // namespace

std::optional<int> parseInt(std::string_view text) { return parse<int>(text); }

std::optional<int> parseTruncatedInt(std::string_view text) {
  const std::optional<double> number = parse<double>(text);
  if (!number) return std::nullopt;
  const double truncated = std::trunc(*number);
  using Limits = std::numeric_limits<int>;
  if (!(truncated >= Limits::min() && truncated <= Limits::max())) return std::nullopt;
  return static_cast<int>(truncated);
}

std::optional<float> parseFloat(std::string_view text) {
  const std::optional<float> number = parse<float>(text);
  return number && std::isfinite(*number) ? number : std::nullopt;  // from_chars also reads "inf" and "nan"
}

// These avoid std::to_chars, which writes 100000 as "1e+05".
std::string toText(int value) { return fmt::format("{}", value); }
std::string toText(float value) { return fmt::format("{}", value); }
std::string toText(double value) { return fmt::format("{}", value); }

}  // namespace engine
