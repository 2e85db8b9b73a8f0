// What the monsters of a level pay. A game that was closed in a level goes on at the level's start, where monsters
// wait again, though not always the same ones. So the profile's record holds what the level has already paid, and
// a level that is played again pays only what it drops beyond that. In the record, what is still on its way has
// arrived: after a victory, nobody drops it again. Owned by the Player.
#pragma once

#include <cstdint>

#include "profile/player_res.h"

namespace game {

enum class LootKind : std::uint8_t { Gold, Emblem, PrimalHorn, SwordHorn };  // in the order of a Reward

class LevelLoot {
 public:
  explicit LevelLoot(Player& player) : player_(player) {}

  void read(const PlayerSave& from);
  void write(PlayerSave& to) const;  // call it after PlayerRes::write()

  void begin();       // at the start of a level, and at the end of a run
  void beginAgain();  // at the start of a level in which the game was closed

  // A drop on its way to the player, without what the level has already paid. A small callback can hold it.
  struct Drop {
    int amount;
    LootKind kind;
  };
  Drop drop(LootKind kind, int amount);
  void pay(const Drop& drop);  // Gold alone doesn't save the profile, unless the run is over.

 private:
  Player& player_;
  Reward paid_{};      // by the current level, also before the game was closed
  Reward flying_{};    // on its way to the player, from this level or an earlier one
  Reward heldBack_{};  // what the current level will drop once more
};

}  // namespace game
