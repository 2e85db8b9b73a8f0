/*
 * Records learned talent levels as a list of keys and derives the bonuses from it. Init(), read()
 * and ActiveTalent() change the list and must call RefreshTalentMod() afterwards, which rebuilds
 * the three maps that the queries read. GetTalentMod() then needs only two lookups, one for the
 * weapon's own bonus and one for the milestones. A purchase runs from isTalentActivatable()
 * through the payment and the rebuild to the event.
 */
#include "profile/growth/talent.h"

#include <algorithm>

#include "framework/event_system.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/growth_tables.h"
#include "profile/growth/hero_attribute.h"
#include "profile/player.h"

namespace game {
namespace {

template <class Map>
typename Map::mapped_type valueOrZero(const Map& map, const typename Map::key_type& key) {
  // Unlike operator[], find() works on a const map and adds no entry for a missing key.
  const auto found = map.find(key);
  return found == map.end() ? 0 : found->second;
}

// Returns the highest milestone that this many talents of all weapons have passed, or null.
const ResWeaponTalentTotalMod* totalMilestone(int learned) {
  const auto* table = ResourcesManager::Instance().SOLoader.GetSO<ResWeaponTalentTotalModSO>();
  if (!table) return nullptr;
  const ResWeaponTalentTotalMod* best = nullptr;
  // The comparison is strict, and the rows may come in any order. With rows at 10, 20 and 30, 20
  // learned talents give the row at 10, and 21 give the row at 20.
  for (const ResWeaponTalentTotalMod& row : table->rows())
    if (row.talentNum < learned && row.talentNum > (best ? best->talentNum : 0)) best = &row;
  return best;
}

}  // namespace

const ResWeaponTalent* Talent::rowOf(int key) {
  // Undoes keyOf(): 1203 is level 3 of talent 12. This holds only while levels stay below 100.
  return ResourcesManager::Instance().SOLoader.findRow<ResWeaponTalentSO>(key / 100, key % 100);
}

void Talent::Init() {
  learned_.clear();
  for (const ResWeaponTalent& row : ResourcesManager::Instance().GetResWeaponTalents())
    if (row.unlocked) learned_.push_back(keyOf(row.id, row.level));
  RefreshTalentMod();
}

void Talent::read(const PlayerSave& from) {
  learned_ = from.Talents;
  RefreshTalentMod();
}

void Talent::write(PlayerSave& to) const { to.Talents = learned_; }

// --- learning

bool Talent::isLearned(int key) const { return std::ranges::find(learned_, key) != learned_.end(); }

bool Talent::hasPrerequisite(const ResWeaponTalent& row) const {
  return row.preTalent == 0 || isLearned(row.preTalent);
}

bool Talent::IsTalentUnlocked(const ResWeaponTalent& row) const { return isTalentActived(row.id, row.level); }

bool Talent::IsTalentUnlockable(int talentID) const {
  const auto* row = ResourcesManager::Instance().GetResWeaponTalent(talentID, 1);
  return row && hasPrerequisite(*row);
}

bool Talent::isTalentActivatable(int talentID, int level) const {
  const auto* row = ResourcesManager::Instance().GetResWeaponTalent(talentID, level);
  return row && player_.Weapon.IsWeaponUnlocked(row->weaponid) && !IsTalentUnlocked(*row) &&
         hasPrerequisite(*row) && player_.Res.canAfford(toPrice(row->unlockCost));
}

bool Talent::ActiveTalent(int talentID, int level) {
  if (!isTalentActivatable(talentID, level)) return false;
  {
    // The inner block closes the transaction before ACTIVE_TALENT is posted, so listeners run when
    // the purchase is complete.
    const Player::Transaction transaction(player_);
    player_.Res.spend(GetTalentUnlockCost(talentID, level));
    learned_.push_back(keyOf(talentID, level));
    RefreshTalentMod();
  }
  EventSystem::Instance().PostEvent(EventType::ACTIVE_TALENT);
  return true;
}

// --- the tree

int Talent::GetTalentMaxLevel(int id) const {
  int highest = 0;
  for (const ResWeaponTalent& row : ResourcesManager::Instance().GetResWeaponTalents())
    if (row.id == id) highest = std::max(highest, row.level);
  return highest;
}

Price Talent::GetTalentUnlockCost(int talentID, int level) const {
  const auto* row = ResourcesManager::Instance().GetResWeaponTalent(talentID, level);
  return row ? toPrice(row->unlockCost) : Price{};
}

std::vector<int> Talent::GetWeaponTalentList(int weaponID) const {
  std::vector<int> ids;
  for (const ResWeaponTalent& row : ResourcesManager::Instance().GetResWeaponTalents())
    if (row.weaponid == weaponID && std::ranges::find(ids, row.id) == ids.end()) ids.push_back(row.id);
  return ids;
}

int Talent::GetTalentUnlockNum(int weaponKey) const { return valueOrZero(weaponTalentNum_, weaponKey); }

std::array<float, 2> Talent::GetTalentUnlockRate(int weaponKey) const {
  const auto rows = ResourcesManager::Instance().GetResWeaponTalents();
  return {static_cast<float>(GetTalentUnlockNum(weaponKey)),
          static_cast<float>(std::ranges::count(rows, weaponKey, &ResWeaponTalent::weaponid))};
}

// --- bonuses

float Talent::GetTalentMod(int attribute, int weaponID) const {
  const int weapon = weaponID == -1 ? player_.Weapon.curWeaponId() : weaponID;
  return valueOrZero(weaponAttr_, {weapon, attribute}) + valueOrZero(milestones_, attribute);
}

void Talent::RefreshTalentMod() {
  // Starting from empty maps keeps a repeated call from counting a talent twice. Each learned
  // level is a key of its own, so levels 1 and 2 of a talent add both their values.
  weaponTalentNum_.clear();
  weaponAttr_.clear();
  for (const int key : learned_) {
    const ResWeaponTalent& row = *rowOf(key);
    ++weaponTalentNum_[row.weaponid];
    if (row.attrType == ResTalentType::Attribute) weaponAttr_[{row.weaponid, row.attrKey}] += row.attrValue;
  }

  milestones_.clear();
  // Needs the finished counts from above. Here every row that a weapon has passed adds its value:
  // with rows at 5 and 10, 11 talents earn both.
  for (const auto& [weapon, count] : weaponTalentNum_)
    for (const ResWeaponTalentMod* row : ResourcesManager::Instance().GetResWeaponTalentModsByWeaponID(weapon))
      if (row->attrType == ResTalentType::Attribute && count > row->talentNum)
        milestones_[row->attrKey] += row->attrValue;
  // Of the rows for the total, only the highest one passed counts, and it adds to all the
  // attributes that isHeroAttribute() accepts.
  if (const auto* row = totalMilestone(static_cast<int>(learned_.size())))
    for (int id = HeroAttributeID::Attack; isHeroAttribute(id); ++id) milestones_[id] += heroAttribute(*row, id);
}

}  // namespace game
