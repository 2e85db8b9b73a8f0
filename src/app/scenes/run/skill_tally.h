// Counts the buffs that are given and the casts of the cores, so that a sweep of runs finds what never occurs. It
// must exist for as long as the game creates buffs.
#pragma once

#include <map>
#include <string>

namespace game {

class GameCore;
enum class ResBuffType;

class SkillTally {
 public:
  explicit SkillTally(GameCore& core);
  SkillTally(const SkillTally&) = delete;
  SkillTally& operator=(const SkillTally&) = delete;

  void Update();  // call after the game's frame

  // Returns an object of three: "buffs" has the number given of every type that the game knows, "casts" the
  // casts of each of the hero's cores, and "damage" what each of the hero's skills has dealt.
  std::string json() const;

 private:
  struct Readiness {
    float cooldown = 0;
    int charges = 0;
  };

  GameCore& core_;
  std::map<ResBuffType, int> buffs_, casts_;
  std::map<ResBuffType, Readiness> seen_;
};

}  // namespace game
