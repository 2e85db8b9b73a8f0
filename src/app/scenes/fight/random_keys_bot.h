// Plays like someone who presses keys at random, to find situations in which a fight never ends. It mashes keys,
// holds a direction, or stands and taps the attack key, and sometimes keeps that up until the fight is over. Its
// keys go through the real input.
#pragma once

#include <cstdint>

#include "engine/core/random.h"
#include "engine/input/input.h"

namespace game {

class RandomKeysBot {
 public:
  explicit RandomKeysBot(std::uint64_t seed) : random_(seed) {}

  void Update(engine::Input& input);  // once per frame
  void letGo(engine::Input& input);   // releases all keys; the next Update() begins a new pattern

 private:
  enum class Pattern { Mash, Hold, TapAttack, Rest, Count };

  void changePattern(engine::Input& input);
  void steer(engine::Input& input, bool isMoving);

  engine::Random random_;
  Pattern pattern_ = Pattern::Rest;
  int framesLeft_ = 0;  // of the pattern
};

}  // namespace game
