#include "profile/run_state.h"

#include <algorithm>

namespace game {

float progressOf(const RunState& run) {
  const auto share = [](int part, int whole) {
    return whole > 0 ? static_cast<float>(std::max(part, 0)) / static_cast<float>(whole) : 0;
  };
  const float inRoom = share(run.batch, run.batches);
  const float inLevel = share(run.room, run.rooms) + inRoom * share(1, run.rooms);
  return share(run.level - 1, run.levels) + inLevel * share(1, run.levels);
}

}  // namespace game
