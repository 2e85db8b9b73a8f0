// How much damage each of the player's skills has done in this run. Belongs to the Player; a run's start clears
// it.
#pragma once

#include <map>
#include <string>

namespace game {

class Statics {
 public:
  void RecordHurt(int skillEffectID, int value) { hurts_[skillEffectID] += value; }
  void Reset() { hurts_.clear(); }

  // By the names of the skills: several effects may belong to one. An effect without a name stands by its id.
  std::map<std::string, int> SkillHurtRecord() const;

 private:
  std::map<int, int> hurts_;  // by skill effect: no text is built in a fight
};

}  // namespace game
