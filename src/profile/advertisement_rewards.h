// What an advertisement pays. It grows with the highest chapter reached, and is 0 if that chapter has no row.
#pragma once

namespace game {

class Player;

int GetRewardGold(const Player& player);
int GetRewardEvolutionEmblem(const Player& player);

}  // namespace game
