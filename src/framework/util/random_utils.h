// Chance that no level depends on: drops, scattering, what a monster does next. It draws from the engine's source,
// which the game's context names here; a headless run seeds it and comes to the same end. What must follow from a
// level's seed draws from a JVRandom.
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
// `end` never comes up.
inline int GetRandom(int min, int end) { return GlobalRandom::Instance().source.range(min, end); }

// `c` or its opposite.
float GetRandomClampValue(float c);

struct WeightedPick {
  int index = -1;  // -1 when there were no weights
  float rolled = 0;
  float total = 0;
};
WeightedPick GetRandomIndexByWeightList(std::span<const float> weights);

// Fills `into` with different numbers from 0 to below maxValue, in random order; all of them when more are asked
// for.
void GetMultiIntList(int returnCount, int maxValue, std::vector<int>& into);

}  // namespace RandomUtils
}  // namespace game
