// The player's currencies, the card draws of the current run, and the advertisements that are left. Every change
// of a currency posts its event. Owned by the Player.
#pragma once

#include <array>
#include <span>

namespace game {

class Player;
struct PlayerSave;

using Reward = std::array<int, 4>;  // gold, evolution emblems, primal horns, sword horns
using Price = std::array<int, 3>;   // evolution emblems, primal horns, sword horns

// These convert a table's column, whose length was checked when the table was loaded.
Reward toReward(std::span<const int> column);
Price toPrice(std::span<const int> column);

class PlayerRes {
 public:
  static constexpr int maxAmount = 99'999'999;
  static constexpr int maxCardDraws = 999'999;

  explicit PlayerRes(Player& player) : player_(player) {}

  void Init();                        // sets up a new profile
  void read(const PlayerSave& from);  // refills the advertisements if the record is from an earlier day
  void write(PlayerSave& to) const;

  int Gold() const { return gold_; }
  int Diamond() const { return diamond_; }  // not saved
  int EvolutionEmblem() const { return evolutionEmblem_; }
  int PrimalHorn() const { return primalHorn_; }
  int SwordHorn() const { return swordHorn_; }

  // A total stays between 0 and maxAmount. Gaining emblems or horns saves the profile.
  void AddGold(int value);
  void AddDiamond(int value);
  void AddEvolutionEmblem(int value);
  void AddPrimalHorn(int value);
  void AddSwordHorn(int value);
  void add(const Reward& reward);  // saves once

  // These return false and change nothing if there is not enough, or the value is negative. They don't save.
  bool RemoveGold(int value);
  bool RemoveEvolutionEmblem(int value);
  bool RemovePrimalHorn(int value);
  bool RemoveSwordHorn(int value);
  void spend(const Price& price);  // The player must be able to afford it.

  bool IsGoldEnough(int value) const { return gold_ >= value; }
  bool IsEvolutionEmblemEnough(int value) const { return evolutionEmblem_ >= value; }
  bool IsPrimalHornEnough(int value) const { return primalHorn_ >= value; }
  bool IsSwordHornEnough(int value) const { return swordHorn_ >= value; }
  bool canAfford(const Price& price) const;

  int CardDrawCnt() const { return cardDrawCnt_; }
  bool IsCardDrawEnough() const { return cardDrawCnt_ > 0; }
  void AddCardDrawCount(int value);  // a negative value spends draws
  void ResetForGame();               // drops all card draws

  // The advertisements left today, and the resurrections left in this run.
  int goldAD = 0;
  int evolutionEmblemAD = 0;
  int powerAD = 0;
  int resurrectionAD = 0;

 private:
  Player& player_;
  int gold_ = 0;
  int diamond_ = 0;
  int evolutionEmblem_ = 0;
  int primalHorn_ = 0;
  int swordHorn_ = 0;
  int cardDrawCnt_ = 0;
};

}  // namespace game
