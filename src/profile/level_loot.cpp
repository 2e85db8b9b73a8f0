#include "profile/level_loot.h"

#include <algorithm>

#include "framework/game_manager.h"
#include "profile/player.h"

namespace game {
namespace {

constexpr std::size_t placeOf(LootKind kind) { return static_cast<std::size_t>(kind); }

}  // namespace

void LevelLoot::read(const PlayerSave& from) {
  paid_ = {from.QSGold, from.QSEvolutionEmblem, from.QSPrimalHorn, from.QSSwordHorn};
}

void LevelLoot::write(PlayerSave& to) const {
  int* const owned[] = {&to.Gold, &to.EvolutionEmblem, &to.PrimalHorn, &to.SwordHorn};
  for (std::size_t kind = 0; kind < flying_.size(); ++kind)
    *owned[kind] = std::min(*owned[kind] + flying_[kind], PlayerRes::maxAmount);
  to.QSGold = paid_[0];
  to.QSEvolutionEmblem = paid_[1];
  to.QSPrimalHorn = paid_[2];
  to.QSSwordHorn = paid_[3];
}

void LevelLoot::begin() { paid_ = heldBack_ = {}; }
void LevelLoot::beginAgain() { heldBack_ = paid_; }

LevelLoot::Drop LevelLoot::drop(LootKind kind, int amount) {
  int& heldBack = heldBack_[placeOf(kind)];
  const int again = std::clamp(amount, 0, heldBack);
  heldBack -= again;
  paid_[placeOf(kind)] += amount - again;
  flying_[placeOf(kind)] += amount - again;
  return {amount - again, kind};
}

// The sum changes first, because gaining emblems or horns saves the profile. Gold waits for the next save, but a
// run that is over has had its last one.
void LevelLoot::pay(const Drop& drop) {
  flying_[placeOf(drop.kind)] -= drop.amount;
  constexpr void (PlayerRes::*gains[])(int) = {&PlayerRes::AddGold, &PlayerRes::AddEvolutionEmblem,
                                               &PlayerRes::AddPrimalHorn, &PlayerRes::AddSwordHorn};
  (player_.Res.*gains[placeOf(drop.kind)])(drop.amount);
  if (drop.kind == LootKind::Gold && GameManager::Instance().IsGameOver) player_.Save();
}

}  // namespace game
