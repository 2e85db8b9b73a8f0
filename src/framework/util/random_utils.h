// Random numbers that level generation doesn't depend on: drops, scatter and monster AI. They come from the
// engine's generator through GlobalRandom; a headless run seeds it and is reproducible. Anything that must follow
// from a level's seed uses a JVRandom instead.
#pragma once

#include <span>
#include <vector>

#include "engine/core/random.h"
#include "framework/current.h"

namespace game {

class GlobalRandom : public Current<GlobalRandom> {
 public:
  explicit GlobalRandom(engine::Random& random) : source(random) {}
  engine::Random& source;
};

namespace RandomUtils {

inline float GetRandom(float min, float max) { return GlobalRandom::Instance().source.range(min, max); }
// `end` is exclusive.
inline int GetRandom(int min, int end) { return GlobalRandom::Instance().source.range(min, end); }

// Returns `c` or `-c` at random.
float GetRandomClampValue(float c);

struct WeightedPick {
  int index = -1;  // -1 when there were no weights
  float rolled = 0;
  float total = 0;
};
WeightedPick GetRandomIndexByWeightList(std::span<const float> weights);

// Fills `into` with `returnCount` distinct numbers from [0, maxValue) in random order, or with all of them if
// `returnCount` is larger than maxValue.
void GetMultiIntList(int returnCount, int maxValue, std::vector<int>& into);

}  // namespace RandomUtils
}  // namespace game
