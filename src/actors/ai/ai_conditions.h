// How minds read the short lists of numbers in their rows. A list that content has left too short never ends a
// fight: the content check has named it.
#pragma once

#include <vector>

namespace game {

inline float argumentOf(const std::vector<float>& list, std::size_t index) {
  return index < list.size() ? list[index] : 0;
}

// [least, most]; any other list holds for everything.
inline bool isWithin(const std::vector<float>& range, float value) {
  return range.size() != 2 || (range[0] <= value && value <= range[1]);
}

}  // namespace game
