// The hero level, which is bought with gold and shared by all heroes, and the attributes that follow from it, the
// weapons and the talents. Owned by the Player.
#pragma once

namespace game {

class Player;
struct PlayerSave;

class Heroes {
 public:
  static constexpr int levelActorID = 2;  // All heroes use this actor's ResLevelAttribute rows.

  explicit Heroes(Player& player) : player_(player) {}

  void Init() { setLevel(1); }  // sets up a new profile
  void read(const PlayerSave& from);
  void write(PlayerSave& to) const;

  int level() const { return level_; }

  // Buys the next level and saves. Returns false at the highest level or without enough gold. `id` is the hero
  // that the event names.
  bool UpgradeLevel(int id);

  // Returns the attribute with this id, or 0 if heroes don't have it. A `weaponID` of -1 means the weapon of the
  // current run.
  float GetAttribute(int attribute, int weaponID = -1) const;

 private:
  void setLevel(int level);

  Player& player_;
  int level_ = 1;
};

}  // namespace game
