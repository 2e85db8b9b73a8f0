// Who comes into the room, one wave after the other: the next one when nobody of the last is left.
#pragma once

#include <cstddef>

namespace game {

class ActorManager;

class FightWaves {
 public:
  explicit FightWaves(ActorManager& actors) : actors_(actors) {}

  static void prepare(ActorManager& actors);  // who will come waits in the pool, so that no frame has to make him

  void Update();        // after the fight's frame
  bool isOver() const;  // all waves have come, and nobody is left

 private:
  void spawn(int monster);

  ActorManager& actors_;
  std::size_t next_ = 0;
  float pause_ = 0;  // game time until the next one
};

}  // namespace game
