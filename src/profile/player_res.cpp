#include "profile/player_res.h"

#include <algorithm>
#include <cassert>
#include <cstdint>

#include "framework/event_system.h"
#include "framework/game_config.h"
#include "framework/timer.h"
#include "profile/player.h"

namespace game {
namespace {

int cappedSum(int total, int value, int cap) {
  return static_cast<int>(std::clamp<std::int64_t>(std::int64_t{total} + value, 0, cap));
}

void gain(int& total, int value, EventType event) {
  total = cappedSum(total, value, PlayerRes::maxAmount);
  EventSystem::Instance().PostEvent(event, {total, value});
}

bool take(int& total, int value) {
  if (value < 0 || total < value) return false;
  total -= value;
  return true;
}

}  // namespace

Reward toReward(std::span<const int> column) { return {column[0], column[1], column[2], column[3]}; }
Price toPrice(std::span<const int> column) { return {column[0], column[1], column[2]}; }

void PlayerRes::Init() { read({}); }

void PlayerRes::read(const PlayerSave& from) {
  gold_ = from.Gold;
  diamond_ = 0;
  evolutionEmblem_ = from.EvolutionEmblem;
  primalHorn_ = from.PrimalHorn;
  swordHorn_ = from.SwordHorn;

  const bool isNewDay = from.PlayDate < Timer::Instance().GetDateString();
  goldAD = isNewDay ? GameConfig::GoldMaxADNum : from.GoldADNum;
  evolutionEmblemAD = isNewDay ? GameConfig::evolutionEmblemMaxADNum : from.EvolutionEmblemADNum;
  powerAD = isNewDay ? GameConfig::PowerADMaxADNum : from.PowerADNum;
}

void PlayerRes::write(PlayerSave& to) const {
  to.Gold = gold_;
  to.EvolutionEmblem = evolutionEmblem_;
  to.PrimalHorn = primalHorn_;
  to.SwordHorn = swordHorn_;
  to.GoldADNum = goldAD;
  to.EvolutionEmblemADNum = evolutionEmblemAD;
  to.PowerADNum = powerAD;
}

// --- gaining

void PlayerRes::AddGold(int value) { gain(gold_, value, EventType::GOLD_CHANGE); }
void PlayerRes::AddDiamond(int value) { gain(diamond_, value, EventType::DIAMOND_CHANGE); }

void PlayerRes::AddEvolutionEmblem(int value) {
  gain(evolutionEmblem_, value, EventType::EMBLEM_CHANGE);
  player_.Save();
}

void PlayerRes::AddPrimalHorn(int value) {
  gain(primalHorn_, value, EventType::PHORN_CHANGE);
  player_.Save();
}

void PlayerRes::AddSwordHorn(int value) {
  gain(swordHorn_, value, EventType::SHORN_CHANGE);
  player_.Save();
}

void PlayerRes::add(const Reward& reward) {
  const Player::Transaction transaction(player_);
  AddGold(reward[0]);
  AddEvolutionEmblem(reward[1]);
  AddPrimalHorn(reward[2]);
  AddSwordHorn(reward[3]);
}

// --- spending

bool PlayerRes::RemoveGold(int value) {
  if (!take(gold_, value)) return false;
  EventSystem::Instance().PostEvent(EventType::GOLD_CHANGE, {gold_, -value});
  return true;
}

bool PlayerRes::RemoveEvolutionEmblem(int value) {
  if (!take(evolutionEmblem_, value)) return false;
  EventSystem::Instance().PostEvent(EventType::EMBLEM_CHANGE, {evolutionEmblem_, -value});
  return true;
}

bool PlayerRes::RemovePrimalHorn(int value) {
  if (!take(primalHorn_, value)) return false;
  EventSystem::Instance().PostEvent(EventType::PHORN_CHANGE, {primalHorn_});
  return true;
}

bool PlayerRes::RemoveSwordHorn(int value) {
  if (!take(swordHorn_, value)) return false;
  EventSystem::Instance().PostEvent(EventType::SHORN_CHANGE, {swordHorn_});
  return true;
}

bool PlayerRes::canAfford(const Price& price) const {
  return IsEvolutionEmblemEnough(price[0]) && IsPrimalHornEnough(price[1]) && IsSwordHornEnough(price[2]);
}

void PlayerRes::spend(const Price& price) {
  assert(canAfford(price));
  RemoveEvolutionEmblem(price[0]);
  RemovePrimalHorn(price[1]);
  RemoveSwordHorn(price[2]);
}

// --- card draws

void PlayerRes::AddCardDrawCount(int value) {
  cardDrawCnt_ = cappedSum(cardDrawCnt_, value, maxCardDraws);
  EventSystem::Instance().PostEvent(EventType::CARD_DRAW_CHANGE, {cardDrawCnt_});
}

void PlayerRes::ResetForGame() { AddCardDrawCount(-cardDrawCnt_); }

}  // namespace game
