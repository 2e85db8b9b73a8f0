// What the player holds that is spent in play. Belongs to the Player.
#pragma once

namespace game {

struct PlayerRes {
  int resurrectionAD = 0;  // how often he may still come back in this run
};

}  // namespace game
