/*
 * Keeps five timed buffs, loads and saves their progress, and turns the charge of the last one
 * into a bonus on the game timer. Init() or read() fills the list and then the speed table; until
 * then the buff getters report 0. Update() drains the buffs by the elapsed seconds, in a different
 * way during a run. A buff reports changes through its callback to reapply(), which refreshes the
 * timer and, in a run, the hero or the running effects.
 */
#include "profile/growth/global_buff.h"

#include <algorithm>

#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/growth_tables.h"
#include "framework/timer.h"
#include "profile/player_save.h"

namespace game {
namespace {

bool isRunInProgress() {
  const GameManager& game = GameManager::Instance();
  return game.IsInState(GameStateID::Game) && !game.IsGameOver;
}

}  // namespace

// The position of a row is the number of its buff: Init() and read() create one buff per row, and
// write() uses the same index. Swapping two rows would load one buff's progress into another.
constinit const std::array<GlobalBuff::SavedFields, 5> GlobalBuff::savedFields = {{
    {&PlayerSave::GBDELevel, &PlayerSave::GBDEExp, &PlayerSave::GBDESC, &PlayerSave::GBDECharge},
    {&PlayerSave::GBHRLevel, &PlayerSave::GBHRExp, &PlayerSave::GBHRSC, &PlayerSave::GBHRCharge},
    {&PlayerSave::GBMSLevel, &PlayerSave::GBMSExp, &PlayerSave::GBMSSC, &PlayerSave::GBMSCharge},
    {&PlayerSave::GBASLevel, &PlayerSave::GBASExp, &PlayerSave::GBASSC, &PlayerSave::GBASCharge},
    {&PlayerSave::GBTimeLevel, &PlayerSave::GBTimeExp, &PlayerSave::GBTimeSC, &PlayerSave::GBTimeCharge},
}};

// --- loading and saving

void GlobalBuff::Init() {
  gbuffs_.clear();
  while (gbuffs_.size() < savedFields.size()) add({});
  InitTime();
}

void GlobalBuff::read(const PlayerSave& from) {
  if (from.GBDELevel == 0) return Init();
  // If the clock has gone back since the save, the difference is negative and counts as 0, since
  // subtracting it would add charge.
  const long long elapsed = std::max(Timer::Instance().RealTick() - from.Timestamp, 0LL);
  gbuffs_.clear();
  // After 200 seconds away, a saved charge of 600 becomes 400 and one of 150 becomes 0. The other
  // three values are passed on as saved.
  for (const SavedFields& saved : savedFields)
    add({.Level = from.*saved.level,
         .curExp = from.*saved.exp,
         .secCounter = from.*saved.secCounter,
         .charge = static_cast<int>(std::max(from.*saved.charge - elapsed, 0LL))});
  InitTime();
}

void GlobalBuff::write(PlayerSave& to) const {
  for (std::size_t i = 0; i < gbuffs_.size(); ++i) {
    const GBuff::State& state = gbuffs_[i].state();
    to.*savedFields[i].level = state.Level;
    to.*savedFields[i].exp = state.curExp;
    to.*savedFields[i].secCounter = state.secCounter;
    to.*savedFields[i].charge = state.charge;
  }
}

void GlobalBuff::add(const GBuff::State& state) {
  // The size of the list gives the type, so buffs must be added in the order of GBuffType. The
  // callback captures the type and not the element, because the vector may move its elements as it
  // grows.
  const auto type = static_cast<GBuffType>(gbuffs_.size());
  gbuffs_.emplace_back(type, state, [this, type] { reapply(type); });
}

// --- charge

void GlobalBuff::Update() {
  const std::int64_t seconds = Timer::Instance().DeltaRealTick();
  if (seconds == 0) return;
  const bool isInRun = isRunInProgress();
  for (GBuff& buff : gbuffs_) isInRun ? buff.UpdateForIngame(seconds) : buff.UpdateForOutgame(seconds);
  // Nobody charges the others any more once they are all permanent, so game speed would stay off for good.
  if (GetBuffTime(GBuffType::Time) == 0 && shortestCharge() == GBuff::permanentCharge) chargeGameSpeed();
}

void GlobalBuff::ChargeBuffTime(GBuffType type, int duration) {
  gbuffs_.at(static_cast<std::size_t>(type)).Charge(duration, false);
  chargeGameSpeed();
}

int GlobalBuff::shortestCharge() const {
  using enum GBuffType;
  return std::min(
      {GetBuffTime(DamageEnhance), GetBuffTime(HurtReduce), GetBuffTime(Movespeed), GetBuffTime(Attackspeed)});
}

void GlobalBuff::chargeGameSpeed() {
  // This replaces the charge, so repeated calls don't pile up time. With 300, 600, 900 and 0
  // seconds on the four, game speed gets 0; once the last has 500, it gets 300.
  gbuffs_.at(static_cast<std::size_t>(GBuffType::Time)).Charge(shortestCharge(), true);
  setTimerBonus();
}

void GlobalBuff::ActiveBuff(GBuffType type, int seconds) {
  if (type != GBuffType::Time) ChargeBuffTime(type, seconds);
}

void GlobalBuff::reapply(GBuffType type) const {
  setTimerBonus();
  if (!isRunInProgress()) return;
  if (type == GBuffType::Time)
    Timer::Instance().TimeFlows("GBuff");  // Effects reapply their speed.
  else
    hooks.attributesChanged();
}

// --- values

const GBuff* GlobalBuff::find(GBuffType type) const {
  return gbuffs_.empty() ? nullptr : &gbuffs_[static_cast<std::size_t>(type)];
}

int GlobalBuff::GetBuffValue(GBuffType type, bool isReal) const {
  const GBuff* buff = find(type);
  return buff && (isReal || buff->GetRemainCharge() > 0) ? buff->Value() : 0;
}

int GlobalBuff::GetBuffTime(GBuffType type) const {
  const GBuff* buff = find(type);
  return buff ? buff->GetRemainCharge() : 0;
}

int GlobalBuff::GetBuffLevel(GBuffType type) const {
  const GBuff* buff = find(type);
  return buff ? buff->state().Level : 0;
}

float GlobalBuff::GetBuffLevelDuration(GBuffType type) const {
  const GBuff* buff = find(type);
  return buff ? buff->GetLevelDuration() : 0;
}

// --- game speed

void GlobalBuff::InitTime() {
  timeLevels_.clear();
  if (const auto* table = ResourcesManager::Instance().SOLoader.GetSO<ResGlobalBuffSO>())
    for (const ResGlobalBuff& row : table->rows())
      if (row.TimeValue != 0) timeLevels_.push_back(row.TimeValue);
  // Without charge the value is 0, which the list above never contains, so the first speed is
  // chosen.
  SetGlobalTimeIndex(GetTimeIndexByValue(GetBuffValue(GBuffType::Time)));
}

int GlobalBuff::GetGlobalTimeScale() const {
  if (timeLevels_.empty() || GetBuffTime(GBuffType::Time) == 0) return 0;
  return timeLevels_[static_cast<std::size_t>(timeIndex_)];
}

void GlobalBuff::SetGlobalTimeIndex(int index) {
  // The inner max keeps the upper bound at 0 for an empty list, because std::clamp needs its
  // bounds in order. With three speeds, 7 becomes 2.
  timeIndex_ = std::clamp(index, 0, std::max(GetTimeLevelsCount() - 1, 0));
  setTimerBonus();
}

int GlobalBuff::GetTimeIndexByValue(int value) const {
  const auto found = std::ranges::find(timeLevels_, value);
  return found == timeLevels_.end() ? 0 : static_cast<int>(found - timeLevels_.begin());
}

void GlobalBuff::setTimerBonus() const { Timer::Instance().globalBonus = GetGlobalTimeScale(); }

}  // namespace game
