/*
 * Draws from the global generator to pick signs, weighted indices and sets of distinct numbers.
 */
#include "framework/util/random_utils.h"

#include <algorithm>
#include <numeric>
#include <utility>

namespace game::RandomUtils {

float GetRandomClampValue(float c) { return GetRandom(0.0f, 1.0f) < 0.5f ? -c : c; }

WeightedPick GetRandomIndexByWeightList(std::span<const float> weights) {
  WeightedPick pick;
  for (const float weight : weights) pick.total += weight;
  pick.rolled = GetRandom(0.0f, pick.total);

  // Sum in the same order as above, so that the last index is reached despite rounding.
  float sum = 0;
  for (std::size_t i = 0; i < weights.size() && pick.index < 0; ++i) {
    sum += weights[i];
    // With weights 1 and 3, a roll of 2.5 passes the first sum, 1, and stops at the second, 4, so
    // the index is 1.
    if (pick.rolled <= sum) pick.index = static_cast<int>(i);
  }
  return pick;
}

void GetMultiIntList(int returnCount, int maxValue, std::vector<int>& into) {
  into.resize(static_cast<std::size_t>(maxValue));
  std::iota(into.begin(), into.end(), 0);
  const int count = std::clamp(returnCount, 0, maxValue);
  // Each swap draws from the positions not yet fixed, so no number repeats. The picks end up in
  // front, and the resize below drops the rest.
  for (int i = 0; i < count; ++i) std::swap(into[i], into[GetRandom(i, maxValue)]);
  into.resize(static_cast<std::size_t>(count));
}

}  // namespace game::RandomUtils
