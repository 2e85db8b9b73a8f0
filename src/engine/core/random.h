// The global random number generator, for everything that need not be reproducible from a level's seed: drops,
// critical hits, scatter. Each game has one; headless runs and tests seed it.
#pragma once

#include <cstdint>

namespace engine {

class Random {
 public:
  explicit Random(std::uint64_t seed = 0) { this->seed(seed); }

  void seed(std::uint64_t seed);
  std::uint32_t next();

  // Both bounds are inclusive.
  float range(float min, float max);

  // `end` is exclusive. An empty range returns `min`.
  int range(int min, int end);

 private:
  std::uint64_t state_ = 0;
};

}  // namespace engine
