// The global random source for everything that need not be reproducible from a level's seed: drops,
// critical hits, scattering. One belongs to each game; headless runs and tests seed it.
#pragma once

#include <cstdint>

namespace engine {

class Random {
 public:
  explicit Random(std::uint64_t seed = 0) { this->seed(seed); }

  void seed(std::uint64_t seed);
  std::uint32_t next();

  // Both ends can come up.
  float range(float min, float max);

  // `end` never comes up; an empty range gives `min`.
  int range(int min, int end);

 private:
  std::uint64_t state_ = 0;
};

}  // namespace engine
