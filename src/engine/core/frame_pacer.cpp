#include "engine/core/frame_pacer.h"

#include <algorithm>

#include "engine/core/clock.h"

namespace engine {

int FramePacer::takeSteps(Time now) {
  constexpr auto step = std::chrono::round<Time::duration>(std::chrono::duration<double>(Clock::standardStep));
  if (now < next_) return 0;
  const Time::rep due = (now - next_) / step + 1;
  next_ += due * step;
  return static_cast<int>(std::min<Time::rep>(due, maxSteps));
}

}  // namespace engine
