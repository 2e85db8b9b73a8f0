// The weapon talents that the player has learned, and the bonuses that they give. Each level of a talent is
// learned and counted on its own. Owned by the Player.
#pragma once

#include <array>
#include <map>
#include <utility>
#include <vector>

#include "profile/player_res.h"

namespace game {

class Player;
struct PlayerSave;
struct ResWeaponTalent;

class Talent {
 public:
  // A key names one level of a talent, in the save and in the column preTalent.
  static constexpr int keyOf(int talentID, int level) { return talentID * 100 + level; }
  static const ResWeaponTalent* rowOf(int key);  // null, without an error, if there is none

  explicit Talent(Player& player) : player_(player) {}

  void Init();  // sets up a new profile
  void read(const PlayerSave& from);
  void write(PlayerSave& to) const;

  const std::vector<int>& ActivedTalent() const { return learned_; }  // keys, in the order of learning
  bool isTalentActived(int id, int level) const { return isLearned(keyOf(id, level)); }
  bool IsTalentUnlocked(const ResWeaponTalent& row) const;  // whether it is learned
  bool IsTalentUnlockable(int talentID) const;              // whether the prerequisite of its level 1 is learned

  // Whether the level is not learned yet, its prerequisite is, and its price is affordable.
  bool isTalentActivatable(int talentID, int level) const;
  bool ActiveTalent(int talentID, int level);  // pays and saves; returns false if it is not activatable

  int GetTalentMaxLevel(int id) const;
  Price GetTalentUnlockCost(int talentID, int level) const;
  std::vector<int> GetWeaponTalentList(int weaponID) const;       // its talents' ids, in table order
  int GetTalentUnlockNum(int weaponKey) const;                    // the levels learned for this weapon
  std::array<float, 2> GetTalentUnlockRate(int weaponKey) const;  // those, and all that it has

  // Returns the sum of the weapon's own talents and all milestones reached, which count for either weapon. A
  // `weaponID` of -1 means the weapon of the current run.
  float GetTalentMod(int attribute, int weaponID = -1) const;

 private:
  bool isLearned(int key) const;
  bool hasPrerequisite(const ResWeaponTalent& row) const;
  void RefreshTalentMod();

  Player& player_;
  std::vector<int> learned_;

  // These follow from `learned_`.
  std::map<int, int> weaponTalentNum_;
  std::map<std::pair<int, int>, float> weaponAttr_;  // by weapon and attribute
  std::map<int, float> milestones_;                  // by attribute
};

}  // namespace game
