// Two small things that rooms and their triggers share.
#pragma once

#include <cassert>
#include <cmath>

#include "framework/util/jv_random.h"

namespace game::MyUtility {

// One element of a list that is not empty. Draws once, however long the list: a level's later draws depend on it.
template <class List>
const auto& RandomList(const List& list, JVRandom& random) {
  assert(!list.empty());
  return list[static_cast<std::size_t>(random.Range(0, static_cast<int>(list.size())))];
}

// Rounded down. The product stays a float, in which 0.7 s are 700 ms and not 699.
inline int SecondToMS(float sec) { return static_cast<int>(std::floor(sec * 1000)); }

}  // namespace game::MyUtility
