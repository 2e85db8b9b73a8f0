// Damage statistics: the total damage of each of the player's skills in this run. Owned by the Player and cleared
// at the start of a run.
#pragma once

#include <cstdint>
#include <map>
#include <string>

namespace game {

class Statics {
 public:
  void RecordHurt(int skillEffectID, int value) { hurts_[skillEffectID] += value; }
  void Reset() { hurts_.clear(); }

  // Returns the damage by skill name. Several effects may share a name; an unnamed effect is listed by its id.
  std::map<std::string, std::int64_t> SkillHurtRecord() const;

 private:
  std::map<int, std::int64_t> hurts_;  // keyed by skill effect id, so that recording builds no strings
};

}  // namespace game
