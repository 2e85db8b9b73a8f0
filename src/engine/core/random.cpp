#include "engine/core/random.h"

#include <cmath>

namespace engine {

void Random::seed(std::uint64_t seed) { state_ = seed; }

// SplitMix64: its state is a single number, and any seed works well, including 0 and consecutive seeds. Only the
// upper 32 bits of the result are used.
std::uint32_t Random::next() {
  state_ += 0x9e3779b97f4a7c15;
  std::uint64_t mixed = state_;
  mixed = (mixed ^ (mixed >> 30)) * 0xbf58476d1ce4e5b9;
  mixed = (mixed ^ (mixed >> 27)) * 0x94d049bb133111eb;
  return static_cast<std::uint32_t>((mixed ^ (mixed >> 31)) >> 32);
}

float Random::range(float min, float max) {
  constexpr double last = 0xffffffff;
  return static_cast<float>(std::lerp(static_cast<double>(min), static_cast<double>(max), next() / last));
}

int Random::range(int min, int end) {
  if (end <= min) return min;
  const auto count = static_cast<std::uint64_t>(static_cast<std::int64_t>(end) - min);
  return static_cast<int>(min + static_cast<std::int64_t>(next() * count >> 32));
}

}  // namespace engine
