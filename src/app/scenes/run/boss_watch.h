// Follows the bosses of one run: how long each lived once it was awake, in how many phases it was seen, and how
// far the hero's health fell meanwhile.
#pragma once

#include <string>
#include <vector>

namespace game {

class ActorManager;
struct ResAIGroup;

class BossWatch {
 public:
  void Update(const ActorManager& actors);  // call after the game's frame

  // Returns two members of an object: "atBoss" says whether the run has ended in the fight with a boss, "bosses"
  // lists them all.
  std::string json() const;

 private:
  struct Fight {
    int boss = 0;  // its row
    double seconds = 0;
    double lowestHealth = 1;  // the hero's, as a share
    std::vector<const ResAIGroup*> phases;
    bool isOver = false;
  };
  std::vector<Fight> fights_;
};

}  // namespace game
