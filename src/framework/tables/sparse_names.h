// Builds the EnumNames array for an enum whose values have gaps:
//
//   using enum Kind;
//   static constexpr auto names = sparseNames<Park>({{None, "None"}, {Hurt, "Hurt"}, {Park, "Park"}});
#pragma once

#include <array>
#include <string_view>
#include <utility>

namespace game {

template <auto last, std::size_t count>
constexpr auto sparseNames(const std::pair<decltype(last), std::string_view> (&named)[count]) {
  std::array<std::string_view, static_cast<std::size_t>(last) + 1> names{};
  for (const auto& [value, name] : named) names[static_cast<std::size_t>(value)] = name;
  return names;
}

}  // namespace game
