// Helpers that read the lists of numbers in AI rows. They tolerate lists that are too short, which the content
// check reports.
#pragma once

#include <vector>

namespace game {

inline float argumentOf(const std::vector<float>& list, std::size_t index) {
  return index < list.size() ? list[index] : 0;
}

// `range` is [min, max]. A list of any other length accepts every value.
inline bool isWithin(const std::vector<float>& range, float value) {
  return range.size() != 2 || (range[0] <= value && value <= range[1]);
}

}  // namespace game
