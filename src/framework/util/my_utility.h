// Helpers that rooms and their triggers share.
#pragma once

#include <cassert>
#include <cmath>

#include "framework/util/jv_random.h"
#include "framework/util/random_utils.h"

namespace game::MyUtility {

// Returns a random element of a non-empty list. It always consumes exactly one sample, which the rest of the
// level's generation depends on.
template <class List>
const auto& RandomList(const List& list, JVRandom& random) {
  assert(!list.empty());
  return list[static_cast<std::size_t>(random.Range(0, static_cast<int>(list.size())))];
}

// The same for a choice that no level's seed depends on.
template <class List>
const auto& RandomList(const List& list) {
  assert(!list.empty());
  return list[static_cast<std::size_t>(RandomUtils::GetRandom(0, static_cast<int>(list.size())))];
}

// Rounds down. The product is computed as a float, so 0.7 s gives 700 ms and not 699.
inline int SecondToMS(float sec) { return static_cast<int>(std::floor(sec * 1000)); }

}  // namespace game::MyUtility
