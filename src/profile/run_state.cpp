#include "profile/run_state.h"

#include <algorithm>

namespace game {

// Counts in batches, as if every room of the chapter had as many as the current one.
Fraction progressOf(const RunState& run) {
  const std::int64_t perRoom = std::max(run.batches, 1);
  const std::int64_t perLevel = perRoom * std::max(run.rooms, 1);
  const std::int64_t total = perLevel * std::max(run.levels, 1);
  const int batchesDone = run.batches > 0 ? std::max(run.batch, 0) : 0;
  const std::int64_t done = std::max(run.level - 1, 0) * perLevel + std::max(run.room, 0) * perRoom + batchesDone;
  return {std::min(done, total), total};
}

}  // namespace game
