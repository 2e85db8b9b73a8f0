/*
 * Chooses the one row that stands for each talent of a weapon, and sums up bonuses over levels.
 * ReadData must run before the lookups, and again after a talent is learned, or the old rows stay.
 * ids_ and talents_ run in parallel, so one index serves both.
 */
#include "screens/hero/talent_rows.h"

#include <algorithm>

#include "framework/resources_manager.h"
#include "framework/tables/rows/growth_tables.h"
#include "screens/growth/decimal_text.h"
#include "screens/growth/own_profile.h"
#include "screens/growth/talent_bonus.h"

namespace game {

void TalentRows::ReadData(int weaponID) {
  const Talent& learned = ownProfile().Talent;
  const ResourcesManager& tables = ResourcesManager::Instance();
  // The highest learned level comes first, then the lowest of the others.
  const auto rank = [&](const ResWeaponTalent& row) {
    // With levels 1 and 2 of 4 learned, the ranks are 1, 2, -3, -4, and level 2 wins. With none
    // learned, -1 is the highest, which is level 1.
    return learned.IsTalentUnlocked(row) ? row.level : -row.level;
  };
  ids_ = learned.GetWeaponTalentList(weaponID);
  talents_.assign(ids_.size(), nullptr);
  for (const ResWeaponTalent& row : tables.GetResWeaponTalents()) {
    if (row.weaponid != weaponID) continue;
    // A reference into talents_, so that the assignment below replaces the row kept there.
    const ResWeaponTalent*& shown = talents_[*talentsContainID(row.id)];
    if (!shown || rank(row) > rank(*shown)) shown = &row;
  }
  talentMods_ = tables.GetResWeaponTalentModsByWeaponID(weaponID);
}

std::optional<std::size_t> TalentRows::talentsContainID(int id) const {
  const auto found = std::ranges::find(ids_, id);
  if (found == ids_.end()) return std::nullopt;
  return static_cast<std::size_t>(found - ids_.begin());
}

const ResWeaponTalent* TalentRows::getTalentByID(int id) const {
  const auto index = talentsContainID(id);
  return index ? talents_[*index] : nullptr;
}

const ResWeaponTalentMod* TalentRows::GetModByNum(int num) const {
  const auto found = std::ranges::find(talentMods_, num, &ResWeaponTalentMod::talentNum);
  return found == talentMods_.end() ? nullptr : *found;
}

float TalentRows::GetTalentValue(const ResWeaponTalent& row) {
  return row.attrType == ResTalentType::Attribute ? GetTalentAttribute(row) : -1;
}

float TalentRows::GetTalentAttribute(const ResWeaponTalent& row) {
  // Each row holds only what its own level adds: values of 2, 3 and 3 make 8 at level 3. A level
  // without a row adds nothing. The conversion to percent is applied once, to the sum.
  double sum = 0;
  for (int level = 1; level <= row.level; ++level)
    if (const ResWeaponTalent* one = Talent::rowOf(Talent::keyOf(row.id, level))) sum += decimalOf(one->attrValue);
  return percentOfBonus(row.attrKey, sum);
}

}  // namespace game
