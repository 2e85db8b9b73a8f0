// List helpers that the standard library lacks.
#pragma once

#include <fmt/format.h>

#include <algorithm>
#include <span>
#include <string>

namespace game::ListExtend {

// Formats a list as "1;2;" for log messages.
template <class List>
std::string ConvertToString(const List& list) {
  std::string text;
  for (const auto& element : list) text += fmt::format("{};", element);
  return text;
}

// Returns false for an empty list.
inline bool IsAllElementsLargeB(std::span<const int> list, int B) {
  return !list.empty() && std::ranges::all_of(list, [B](int element) { return element >= B; });
}

}  // namespace game::ListExtend
