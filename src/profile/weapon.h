// The weapons that the player owns, the weapon of the current run, and the one selected for the next run. Weapon 1
// is the primal weapon and weapon 2 is the sword. Owned by the Player.
#pragma once

#include <map>

namespace game {

class Player;
struct PlayerSave;

class Weapon {
 public:
  explicit Weapon(Player& player) : player_(player) {}

  void Init();  // sets up a new profile
  void read(const PlayerSave& from);
  void write(PlayerSave& to) const;

  int curWeaponId() const { return curWeaponId_; }            // used in the current run
  int curDefaultWeapon() const { return curDefaultWeapon_; }  // selected for the next run

  int GetWeaponLevel(int id) const;  // 0 if the weapon is locked or unknown
  bool IsWeaponUnlocked(int id) const { return GetWeaponLevel(id) > 0; }

  int GetActorID(int weaponID = -1) const;  // the weapon's hero; -1 means the weapon of the current run

  // These return the bonus to a hero attribute (see hero_attribute.h for the ids). GetUnlockAttribute() sums over
  // all unlocked weapons, whichever is equipped. GetWeaponAdditionAttribute() returns one weapon's bonus at its
  // level; for attack, defence, HP and move speed it is a percentage of the hero's own value.
  float GetUnlockAttribute(int attribute) const;
  float GetWeaponAdditionAttribute(int attribute, int weaponID = -1) const;

  // Both return false if the weapon is locked. ChangeDefaultWeapon() saves the profile; ChangeWeapon() doesn't.
  bool ChangeWeapon(int id);
  bool ChangeDefaultWeapon(int id);

 private:
  Player& player_;
  std::map<int, int> weaponLevel_;
  int curWeaponId_ = 1;
  int curDefaultWeapon_ = 1;
};

}  // namespace game
