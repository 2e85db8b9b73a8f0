// Spawns one chosen monster in place of the waves, for tuning it. A boss sleeps, and makes its real entrance.
#pragma once

namespace game {

class ActorManager;

class FightDuel {
 public:
  FightDuel(ActorManager& actors, int monster) : actors_(actors), monster_(monster) {}

  void Update();        // call after the fight's update
  bool isOver() const;  // whether the monster has spawned and died

 private:
  ActorManager& actors_;
  int monster_;
  bool hasSpawned_ = false;
};

}  // namespace game
