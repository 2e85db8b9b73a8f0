// In a trigger's parameters and expression, a number may have white space around it and a plus sign.
#pragma once

#include <string_view>

namespace game {

// Strips both, which leaves the form that engine::parseInt() and parseFloat() accept.
constexpr std::string_view bareNumber(std::string_view text) {
  constexpr std::string_view space = " \t\r\n";
  const std::size_t first = text.find_first_not_of(space);
  if (first == std::string_view::npos) return {};
  text = text.substr(first, text.find_last_not_of(space) + 1 - first);
  return text.starts_with('+') && !text.starts_with("+-") ? text.substr(1) : text;
}

}  // namespace game
