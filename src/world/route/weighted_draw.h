// The draw by weight that chapter rows, triggers and interactables share. They differ in what they do when nothing
// is drawn.
#pragma once

#include <cstddef>
#include <functional>
#include <optional>

#include "framework/util/jv_random.h"

namespace game {

struct WeightedDraw {
  std::optional<std::size_t> index;  // none if the list is empty or all weights are 0
  int cumulative = 0;                // the sum of the weights up to and including that entry
  int drawn = 0;
};

// Always consumes exactly one sample.
template <class List, class Weight>
WeightedDraw drawByWeight(const List& list, Weight weightOf, JVRandom& random) {
  int total = 0;
  for (const auto& entry : list) total += std::invoke(weightOf, entry);
  WeightedDraw draw;
  draw.drawn = random.Range(0, total);
  for (std::size_t i = 0; i < list.size() && !draw.index; ++i) {
    draw.cumulative += std::invoke(weightOf, list[i]);
    if (draw.cumulative > draw.drawn) draw.index = i;
  }
  return draw;
}

}  // namespace game
