// Spawns the waves of monsters. A wave starts when at most two shooters of the last one are left, so that the hero
// is rarely alone with one monster.
#pragma once

#include <cstddef>

namespace game {

class ActorManager;

class FightWaves {
 public:
  explicit FightWaves(ActorManager& actors) : actors_(actors) {}

  static void prepare(ActorManager& actors);  // prewarms the actor pool, so that spawning creates no objects

  void Update();        // call after the fight's update
  bool isOver() const;  // whether all waves have spawned and died

 private:
  void spawn(int monster);

  ActorManager& actors_;
  std::size_t next_ = 0;
  float pause_ = 0;  // game time until the next wave
};

}  // namespace game
