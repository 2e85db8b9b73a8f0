/*
 * Draws numbers from a ring of 55 slots by subtracting one slot from another. The constructor
 * fills the ring from the seed and mixes it in four rounds. Each Range() call then takes one
 * sample(), which also overwrites a slot, so the number and order of calls shape the rest of the
 * sequence.
 */
#include "framework/util/jv_random.h"

#include <cstdlib>
#include <limits>

#include "framework/util/random_utils.h"

namespace game {
namespace {

constexpr std::int32_t big = std::numeric_limits<std::int32_t>::max();
constexpr std::int32_t seedBase = 161803398;

// For most seeds, the sequence depends on this subtraction wrapping at 32 bits.
std::int32_t difference(std::int32_t a, std::int32_t b) {
  return static_cast<std::int32_t>(static_cast<std::uint32_t>(a) - static_cast<std::uint32_t>(b));
}

std::int32_t differenceInRange(std::int32_t a, std::int32_t b) {
  const std::int32_t result = difference(a, b);
  return result < 0 ? result + big : result;
}

}  // namespace

JVRandom::JVRandom() : JVRandom(RandomUtils::GetRandom(0, big)) {}

JVRandom::JVRandom(int seed) : seed_(seed) {
  // abs() would overflow for the smallest int, so that seed counts as `big`.
  std::int32_t last = difference(seedBase, seed == std::numeric_limits<int>::min() ? big : std::abs(seed));
  std::int32_t value = 1;
  state_[55] = last;
  for (std::size_t i = 1; i < 55; ++i) {
    // 21 and 55 share no factor, so this visits each slot from 1 to 54 once: 21, 42, 8 and so on.
    std::int32_t& slot = state_[21 * i % 55];
    slot = value;
    value = differenceInRange(last, value);
    last = slot;
  }
  for (int round = 0; round < 4; ++round)
    for (std::size_t i = 1; i < 56; ++i) state_[i] = differenceInRange(state_[i], state_[1 + (i + 30) % 55]);
}

std::int32_t JVRandom::sample() {
  if (++next_ == state_.size()) next_ = 1;
  if (++other_ == state_.size()) other_ = 1;
  std::int32_t result = difference(state_[next_], state_[other_]);
  // `big` itself would scale to 1 in Range() and return `max`.
  if (result == big) --result;
  if (result < 0) result += big;
  return state_[next_] = result;
}

// The scaled sample is truncated: 1073741823 with Range(0, 10) becomes just under 5 and returns 4.
int JVRandom::Range(int min, int max) {
  const std::int64_t range = static_cast<std::int64_t>(max) - min;
  // Keep this order of multiplication; any other order rounds differently.
  return min + static_cast<int>(sample() * (1.0 / big) * static_cast<double>(range));
}

}  // namespace game
