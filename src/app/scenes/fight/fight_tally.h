// Collects the statistics of a fight by comparing each actor's HP from frame to frame.
#pragma once

#include <vector>

namespace game {

class ActorManager;

class FightTally {
 public:
  void Update(const ActorManager& actors);  // call after the fight's update

  double seconds = 0;  // of game time
  int frames = 0;
  int kills = 0;
  int dealt = 0, taken = 0;  // HP

 private:
  struct Seen {
    int uid = 0;
    int HP = 0;
  };
  std::vector<Seen> seen_;
};

}  // namespace game
