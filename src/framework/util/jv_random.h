// The random source that a level is built from: the same seed gives the same numbers, in every version of the game
// and on every machine, because interrupted runs are built again from the seed in their record. Hence a generator
// of our own (Knuth's subtractive one) that must not change by a bit.
#pragma once

#include <array>
#include <cstdint>

namespace game {

class JVRandom {
 public:
  JVRandom();  // draws its seed from 0 to 2147483646: in records, -1 asks for a new one
  explicit JVRandom(int seed);

  int seed() const { return seed_; }

  // `max` never comes up, unless it equals `min`. Each call draws once.
  int Range(int min, int max);

 private:
  std::int32_t sample();

  int seed_;
  std::array<std::int32_t, 56> state_{};  // the first is not used
  std::size_t next_ = 0;
  std::size_t other_ = 21;
};

}  // namespace game
