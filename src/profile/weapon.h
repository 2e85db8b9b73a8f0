// The weapons that the player owns, the one of this run and the one that is selected for the next. Weapon 1 is the
// primal weapon, weapon 2 the sword. Belongs to the Player.
#pragma once

#include <map>

namespace game {

class Player;
struct PlayerSave;

class Weapon {
 public:
  explicit Weapon(Player& player) : player_(player) {}

  void Init();  // of a new profile
  void read(const PlayerSave& from);
  void write(PlayerSave& to) const;

  int curWeaponId() const { return curWeaponId_; }            // of the run
  int curDefaultWeapon() const { return curDefaultWeapon_; }  // selected

  int GetWeaponLevel(int id) const;  // 0: locked, or no such weapon
  bool IsWeaponUnlocked(int id) const { return GetWeaponLevel(id) > 0; }

  int GetActorID(int weaponID = -1) const;  // who plays it: with that weapon, or the run's one

  // What they add to a hero, by the attribute's number (see hero_attribute.h): all unlocked ones together,
  // whichever is used; and one by its level, in percent of the hero's own for attack, defence, HP and speed.
  float GetUnlockAttribute(int attribute) const;
  float GetWeaponAdditionAttribute(int attribute, int weaponID = -1) const;

  // False when it is locked. The selected weapon is saved, that of the run only with the next save.
  bool ChangeWeapon(int id);
  bool ChangeDefaultWeapon(int id);

 private:
  Player& player_;
  std::map<int, int> weaponLevel_;
  int curWeaponId_ = 1;
  int curDefaultWeapon_ = 1;
};

}  // namespace game
