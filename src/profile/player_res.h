// The player's consumable resources. Owned by the Player.
#pragma once

namespace game {

struct PlayerRes {
  int resurrectionAD = 0;  // resurrections left in this run
};

}  // namespace game
