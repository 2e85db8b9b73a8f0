#include "profile/save_repair.h"

#include <algorithm>
#include <limits>
#include <set>
#include <string_view>
#include <type_traits>

#include "engine/core/log.h"
#include "framework/game_config.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/growth_tables.h"
#include "profile/player.h"

namespace game {
namespace {

constexpr int anyAmount = std::numeric_limits<int>::max();

template <class Number>
void keepWithin(std::string_view name, Number& value, std::type_identity_t<Number> min,
                std::type_identity_t<Number> max) {
  const Number sound = std::clamp(value, min, std::max(min, max));
  if (sound != value) engine::logNotice("The save has {} {}; it loads as {}.", name, value, sound);
  value = sound;
}

template <class IsSound>
void keepOnly(std::string_view name, std::vector<int>& list, IsSound isSound) {
  std::erase_if(list, [&](int entry) {
    if (isSound(entry)) return false;
    engine::logNotice("The save has an unknown or repeated entry {} in {}; it is dropped.", entry, name);
    return true;
  });
}

void dropRepeats(std::string_view name, std::vector<int>& list) {
  std::set<int> seen;
  keepOnly(name, list, [&](int entry) { return seen.insert(entry).second; });
}

// Returns the highest level up to which the table has a row for each, and at least 1. `key` precedes the level.
template <class Table, class... Key>
int highestLevel(Key... key) {
  const Table* table = ResourcesManager::Instance().SOLoader.GetSO<Table>();
  int level = 1;
  while (table && table->find(key..., level + 1)) ++level;
  return level;
}

void repairAmounts(PlayerSave& record) {
  keepWithin("Gold", record.Gold, 0, PlayerRes::maxAmount);
  keepWithin("EvolutionEmblem", record.EvolutionEmblem, 0, PlayerRes::maxAmount);
  keepWithin("PrimalHorn", record.PrimalHorn, 0, PlayerRes::maxAmount);
  keepWithin("SwordHorn", record.SwordHorn, 0, PlayerRes::maxAmount);
  keepWithin("QSGold", record.QSGold, 0, PlayerRes::maxAmount);
  keepWithin("QSEvolutionEmblem", record.QSEvolutionEmblem, 0, PlayerRes::maxAmount);
  keepWithin("QSPrimalHorn", record.QSPrimalHorn, 0, PlayerRes::maxAmount);
  keepWithin("QSSwordHorn", record.QSSwordHorn, 0, PlayerRes::maxAmount);
  keepWithin("Power", record.Power, 0, PlayerRes::maxAmount);
  keepWithin("ChallengeID", record.ChallengeID, 0, PlayerRes::maxAmount);
  keepWithin("GoldADNum", record.GoldADNum, 0, GameConfig::GoldMaxADNum);
  keepWithin("EvolutionEmblemADNum", record.EvolutionEmblemADNum, 0, GameConfig::evolutionEmblemMaxADNum);
  keepWithin("PowerADNum", record.PowerADNum, 0, GameConfig::PowerADMaxADNum);
  keepWithin("NewsPage", record.NewsPage, 0, anyAmount);
}

void repairTimes(PlayerSave& record) {
  constexpr long long year10000 = 253'402'300'800;
  keepWithin("Timestamp", record.Timestamp, 0, year10000);
  keepWithin("PowerTick", record.PowerTick, 0, record.Timestamp);
  keepWithin("PushGiftTick", record.PushGiftTick, 0, record.Timestamp);
  keepWithin("PushGiftDayTick", record.PushGiftDayTick, 0, year10000);

  std::string& date = record.PlayDate;
  if (date.empty() || (date.size() == 8 && date.find_first_not_of("0123456789") == date.npos)) return;
  engine::logNotice("The save has a PlayDate that is no date; it is dropped.");
  date.clear();
}

bool ownsWeapon(const PlayerSave& record, int weapon) {
  return weapon == Weapon::primal || (weapon == Weapon::sword && record.SwordLevel > 0);
}

void repairHero(PlayerSave& record) {
  keepWithin("HeroLevel", record.HeroLevel, 1, highestLevel<ResLevelAttributeSO>(Heroes::levelActorID));
  keepWithin("PrimalLevel", record.PrimalLevel, 1, highestLevel<ResWeaponLevelSO>(Weapon::primal));
  keepWithin("SwordLevel", record.SwordLevel, 0, highestLevel<ResWeaponLevelSO>(Weapon::sword));
  if (!ownsWeapon(record, record.SelectedWeapon))
    keepWithin("SelectedWeapon", record.SelectedWeapon, Weapon::primal, Weapon::primal);
  keepOnly("Talents", record.Talents, Talent::rowOf);
  dropRepeats("Talents", record.Talents);
}

void repairGlobalBuffs(PlayerSave& record) {
  if (record.GBDELevel == 0) return;  // The buffs start anew.
  for (std::size_t i = 0; i < GlobalBuff::savedFields.size(); ++i) {
    const GlobalBuff::SavedFields& saved = GlobalBuff::savedFields[i];
    keepWithin("a global buff of level", record.*saved.level, 1, highestLevel<ResGlobalBuffSO>());
    const ResGlobalBuff* row = ResourcesManager::Instance().GetResGlobalBuff(record.*saved.level);
    const int required = row ? GBuff::requiredExp(static_cast<GBuffType>(i), *row) : 0;
    keepWithin("a global buff with experience", record.*saved.exp, 0, required > 0 ? required - 1 : anyAmount);
    keepWithin("a global buff with seconds", record.*saved.secCounter, 0, GBuff::secondsPerExp - 1);
    keepWithin("a global buff with charge", record.*saved.charge, 0, anyAmount);
  }
}

void repairProgress(PlayerSave& record) {
  dropRepeats("StoryProgress", record.StoryProgress);
  dropRepeats("StageRewards", record.StageRewards);
  dropRepeats("FinishedDialogIds", record.FinishedDialogIds);

  const auto* chapters = ResourcesManager::Instance().SOLoader.GetSO<ResChapterSO>();
  if (!chapters || chapters->rows().empty()) return;
  const int lastChapter = chapters->rows().back().chapter;
  // A 0 would discard the profile, unless it has just won the first battle.
  keepWithin("MaxStage", record.MaxStage, record.QSWon ? 0 : 1, lastChapter + 1);
  if (!record.QSOn) return;

  keepWithin("QSStage", record.QSStage, 0, std::min(record.MaxStage, lastChapter));
  int lastLevel = 1;
  for (const ResChapter* row : chapters->rowsOf(record.QSStage)) lastLevel = std::max(lastLevel, row->levelIDs[1]);
  keepWithin("QSLevel", record.QSLevel, 1, lastLevel);
}

// Unknown ids stay in QSRogueCard: its reader skips them, and tells the starting cards by their place in the list.
void repairRunWeapon(PlayerSave& record) {
  if (record.QSOn && !ownsWeapon(record, record.QSWeapon))
    keepWithin("QSWeapon", record.QSWeapon, record.SelectedWeapon, record.SelectedWeapon);
}

}  // namespace

void repair(PlayerSave& record) {
  repairAmounts(record);
  repairTimes(record);
  repairHero(record);
  repairGlobalBuffs(record);
  repairProgress(record);
  repairRunWeapon(record);
}

}  // namespace game
