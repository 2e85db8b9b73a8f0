// The interrupted run: enough to begin its level again when the game was closed or killed on the way. Taken when a
// run starts and at each new level; it reaches the file with the profile's next save. Belongs to the Player.
#pragma once

#include <vector>

namespace game {

class Player;
struct PlayerSave;

struct QuickSave {
  bool QuickSaveOn = false;
  std::vector<int> RogueCard;  // ids of the cards held, in their order
  int PlayerHP = 0;
  int Stage = 0;
  int Level = 0;
  int Seed = 0;  // of the level's route
  int WeaponID = 0;

  void Save(const Player& player);
  void Clear() { *this = {}; }

  void read(const PlayerSave& from);
  void write(PlayerSave& to) const;
};

}  // namespace game
