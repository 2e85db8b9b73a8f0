// The weapons that the player owns, the weapon of the current run, and the one selected for the next run. Weapon 1
// is the primal weapon and weapon 2 is the sword. Owned by the Player.
#pragma once

#include <map>
#include <vector>

#include "profile/player_res.h"

namespace game {

class Player;
struct PlayerSave;
struct ResWeapon;

class Weapon {
 public:
  static constexpr int primal = 1;
  static constexpr int sword = 2;

  explicit Weapon(Player& player) : player_(player) {}

  void Init();  // sets up a new profile
  void read(const PlayerSave& from);
  void write(PlayerSave& to) const;

  int curWeaponId() const { return curWeaponId_; }            // used in the current run
  int curDefaultWeapon() const { return curDefaultWeapon_; }  // selected for the next run

  int GetWeaponLevel(int id) const;  // 0 if the weapon is locked or unknown
  bool IsWeaponUnlocked(int id) const { return GetWeaponLevel(id) > 0; }
  std::vector<int> GetWeaponList() const;
  std::vector<int> GetUnlockedList() const;
  bool isExisted(int id) const;  // whether the game uses this weapon of the weapon tree

  int GetActorID(int weaponID = -1) const;  // the weapon's hero; -1 means the weapon of the current run
  const ResWeapon* GetWeaponIdByActorID(int actorID) const;

  // These return the bonus to a hero attribute (see hero_attribute.h for the ids). GetUnlockAttribute() sums over
  // all unlocked weapons, whichever is equipped. GetWeaponAdditionAttribute() returns one weapon's bonus at its
  // level; for attack, defence, HP and move speed it is a percentage of the hero's own value.
  float GetUnlockAttribute(int attribute) const;
  float GetWeaponAdditionAttribute(int attribute, int weaponID = -1) const;

  // Both return false if the weapon is locked. ChangeDefaultWeapon() saves the profile; ChangeWeapon() doesn't.
  bool ChangeWeapon(int id);
  bool ChangeDefaultWeapon(int id);

  // --- buying; UnlockWeapon() and UpgradeWeapon() either pay and save, or return false and change nothing ---
  bool isEnoughMaxStage(int id) const;
  // Whether the weapon is still locked, its predecessor owned, its chapter reached and its price affordable.
  bool isAllowUnlock(int id) const;
  bool UnlockWeapon(int id);

  bool IsWeaponMax(int id) const;
  bool IsWeaponUpgradeEnough(int id) const;  // whether there is a next level and GetCost() is affordable
  bool UpgradeWeapon(int id);

  Price GetUnlockCost(int id) const;
  Price GetUpgradeCost(int id) const;
  Price GetCost(int id) const { return IsWeaponUnlocked(id) ? GetUpgradeCost(id) : GetUnlockCost(id); }

 private:
  void buyLevel(int id);

  Player& player_;
  std::map<int, int> weaponLevel_;
  int curWeaponId_ = primal;
  int curDefaultWeapon_ = primal;
};

}  // namespace game
