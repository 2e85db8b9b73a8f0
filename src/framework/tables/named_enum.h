// Defines an enum of the namespace game together with its names in content, from one list of names and numbers:
//
//   #define GAME_COLOURS(X) X(None, 0) X(Red, 1) X(Blue, 5)
//   NAMED_ENUM(Colour, GAME_COLOURS);
//
// Only headers that name a value need the file that does this. Others declare `enum class Colour;`.
#pragma once

#include <algorithm>
#include <array>
#include <string_view>

#include "engine/data/fields_fwd.h"

namespace game {

struct NumberedName {
  int number;
  std::string_view name;
};

template <const auto& list>
constexpr auto namesByNumber() {
  constexpr int last = std::ranges::max(list, {}, &NumberedName::number).number;
  std::array<std::string_view, last + 1> names{};
  for (const auto& [number, name] : list) names[static_cast<std::size_t>(number)] = name;
  return names;
}

}  // namespace game

// NOLINTBEGIN(bugprone-macro-parentheses): the arguments are names.
#define NAMED_ENUM_VALUE(name, number) name = number,
#define NAMED_ENUM_NAME(name, number) {number, #name},
#define NAMED_ENUM(Enum, LIST)                                            \
  namespace game {                                                        \
  enum class Enum { LIST(NAMED_ENUM_VALUE) };                             \
  }                                                                       \
  template <>                                                             \
  struct engine::EnumNames<game::Enum> {                                  \
    static constexpr game::NumberedName list[] = {LIST(NAMED_ENUM_NAME)}; \
    static constexpr auto names = game::namesByNumber<list>();            \
  }
// NOLINTEND(bugprone-macro-parentheses)
