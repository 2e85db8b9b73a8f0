// Counts what happened in a fight, by looking at everybody's HP once a frame.
#pragma once

#include <vector>

namespace game {

class ActorManager;

class FightTally {
 public:
  void Update(const ActorManager& actors);  // after the fight's frame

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
