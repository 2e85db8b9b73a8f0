#include "profile/run_state.h"

#include <algorithm>

namespace game {

float progressOf(const RunState& run) {
  const auto fraction = [](int part, int total) {
    return total > 0 ? static_cast<float>(std::max(part, 0)) / static_cast<float>(total) : 0;
  };
  const float inRoom = fraction(run.batch, run.batches);
  const float inLevel = fraction(run.room, run.rooms) + inRoom * fraction(1, run.rooms);
  return fraction(run.level - 1, run.levels) + inLevel * fraction(1, run.levels);
}

}  // namespace game
