// The random number generator for level generation. A seed must give the same sequence in every version and on
// every machine, because an interrupted run is regenerated from its saved seed. So we use our own implementation
// (Knuth's subtractive generator), and its output must never change.
#pragma once

#include <array>
#include <cstdint>

namespace game {

class JVRandom {
 public:
  JVRandom();  // picks a random seed from 0 to 2147483646; in saved records, -1 requests a new seed
  explicit JVRandom(int seed);

  int seed() const { return seed_; }

  // Returns a number in [min, max), or `min` if the two are equal. Each call consumes one sample.
  int Range(int min, int max);

 private:
  std::int32_t sample();

  int seed_;
  std::array<std::int32_t, 56> state_{};  // index 0 is unused
  std::size_t next_ = 0;
  std::size_t other_ = 21;
};

}  // namespace game
