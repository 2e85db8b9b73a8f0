// A snapshot of the current run, enough to restart its level after the game was closed or killed. It is taken at
// the start of a run and of each level, and written to disk with the next profile save. Owned by the Player.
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
  int Seed = 0;  // of the route on which the run goes on
  int WeaponID = 0;
  bool IsWon = false;  // The last boss has fallen, but the victory is still to be paid.

  void Save(const Player& player);
  void Clear() { *this = {}; }
  void SaveFromFinishNewbieBattle() { QuickSaveOn = false; }  // keeps the other values

  void read(const PlayerSave& from);
  void write(PlayerSave& to) const;
};

}  // namespace game
