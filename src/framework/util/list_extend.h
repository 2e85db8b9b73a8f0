// What lists are asked in several places and the standard library has no word for.
#pragma once

#include <fmt/format.h>

#include <algorithm>
#include <iterator>
#include <span>
#include <string>

namespace game::ListExtend {

// "1;2;" for log lines.
template <class List>
std::string ConvertToString(const List& list) {
  std::string text;
  for (const auto& element : list) fmt::format_to(std::back_inserter(text), "{};", element);
  return text;
}

// False for an empty list.
inline bool IsAllElementsLargeB(std::span<const int> list, int B) {
  return !list.empty() && std::ranges::all_of(list, [B](int element) { return element >= B; });
}

}  // namespace game::ListExtend
