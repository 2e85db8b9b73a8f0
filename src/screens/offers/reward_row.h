// Shows what a chest or a gift holds, on a row with a BaseSlot for each kind: first the currencies in the order of
// a Reward, then stamina.
#pragma once

#include <span>
#include <string>

namespace engine {
class Object;
}

namespace game {

std::string spriteOfReward(std::size_t kind);  // "" if there is no such kind

// A slot shows the picture in its first image and the amount in its first text. It is hidden if the amount is 0.
using AmountText = std::string (*)(int amount);
void showRewardRow(const engine::Object& row, std::span<const int> amounts, AmountText text);

}  // namespace game
