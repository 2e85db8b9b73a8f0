/*
 * Tracks weapon levels in a map, where 0 means known but locked, and answers what each weapon
 * costs and adds. Two ids stand beside it: the weapon in use, which ChangeWeapon() sets and
 * write() leaves out, and the default, which is saved. UnlockWeapon() and UpgradeWeapon() check
 * their conditions, open a transaction and share buyLevel() for the payment. Bonuses aren't
 * cached, so a new level counts at the next query.
 */
#include "profile/growth/weapon.h"

#include <algorithm>

#include "framework/event_system.h"
#include "framework/game_config.h"
#include "framework/resources_manager.h"
#include "profile/growth/hero_attribute.h"
#include "profile/player.h"
#include "services/data_report.h"

namespace game {

void Weapon::Init() {
  weaponLevel_.clear();
  // A locked weapon still gets an entry with level 0, because isAllowUnlock() refuses ids that
  // have none. Ids above the sword get no entry.
  for (const ResWeaponUnlock& row : ResourcesManager::Instance().GetResWeaponUnlock())
    if (row.id <= sword) weaponLevel_[row.id] = row.unlocked == 1 ? 1 : 0;
  curWeaponId_ = curDefaultWeapon_ = primal;
}

void Weapon::read(const PlayerSave& from) {
  weaponLevel_ = {{primal, from.PrimalLevel}, {sword, from.SwordLevel}};
  curWeaponId_ = curDefaultWeapon_ = from.SelectedWeapon;
}

void Weapon::write(PlayerSave& to) const {
  to.PrimalLevel = GetWeaponLevel(primal);
  to.SwordLevel = GetWeaponLevel(sword);
  to.SelectedWeapon = curDefaultWeapon_;
}

int Weapon::GetWeaponLevel(int id) const {
  const auto found = weaponLevel_.find(id);
  return found == weaponLevel_.end() ? 0 : found->second;
}

std::vector<int> Weapon::GetWeaponList() const {
  std::vector<int> ids;
  ids.reserve(weaponLevel_.size());
  for (const auto& [id, level] : weaponLevel_) ids.push_back(id);
  return ids;
}

std::vector<int> Weapon::GetUnlockedList() const {
  std::vector<int> ids = GetWeaponList();
  std::erase_if(ids, [this](int id) { return !IsWeaponUnlocked(id); });
  return ids;
}

bool Weapon::isExisted(int id) const {
  return std::ranges::any_of(ResourcesManager::Instance().GetResUseWeaponUnlock(),
                             [id](const ResWeaponUnlock* row) { return row->id == id; });
}

const ResWeapon* Weapon::GetWeaponIdByActorID(int actorID) const {
  return ResourcesManager::Instance().GetResWeaponByActorID(actorID);
}

int Weapon::GetActorID(int weaponID) const {
  const GameConfig& config = GameConfig::Instance();
  // The test setting wins over any weapon id, even an explicit one.
  if (config.isTestForEdit) return config.TestEditCollisionPlayerActorID;
  return ResourcesManager::Instance().GetResActorIDByWeaponID(weaponID == -1 ? curWeaponId_ : weaponID);
}

float Weapon::GetUnlockAttribute(int attribute) const {
  float sum = 0;
  for (const auto& [id, level] : weaponLevel_)
    if (level > 0)
      if (const auto* row = ResourcesManager::Instance().GetResWeaponUnlock(id))
        sum += heroAttribute(*row, attribute);
  return sum;
}

// A locked weapon reports its bonus at level 1.
float Weapon::GetWeaponAdditionAttribute(int attribute, int weaponID) const {
  const int id = weaponID == -1 ? curWeaponId_ : weaponID;
  const auto* row = ResourcesManager::Instance().GetResWeaponLevel(id, std::max(GetWeaponLevel(id), 1));
  return row ? heroAttribute(*row, attribute) : 0;
}

bool Weapon::ChangeWeapon(int id) {
  // The weapon already in use passes without the check and posts the event again.
  if (id != curWeaponId_ && !IsWeaponUnlocked(id)) return false;
  curWeaponId_ = id;
  EventSystem::Instance().PostEvent(EventType::WEAPON_CHANGE, {id});
  return true;
}

bool Weapon::ChangeDefaultWeapon(int id) {
  // Nothing changes for the same id, so there is no event and no save.
  if (id == curDefaultWeapon_) return true;
  if (!IsWeaponUnlocked(id)) return false;
  curDefaultWeapon_ = id;
  EventSystem::Instance().PostEvent(EventType::DEFAULT_WEAPON_CHANGE, {id});
  player_.Save();
  return true;
}

// --- buying

bool Weapon::isEnoughMaxStage(int id) const {
  const auto* row = ResourcesManager::Instance().GetResWeaponUnlock(id);
  return row && player_.maxStage() >= row->unlockStage;
}

bool Weapon::isAllowUnlock(int id) const {
  // The record has no place for other weapons of the tree, so buying one would lose it at the next start.
  if (!weaponLevel_.contains(id) || IsWeaponUnlocked(id)) return false;
  const auto* row = ResourcesManager::Instance().GetResWeaponUnlock(id);
  return row && (row->preWeapon == 0 || IsWeaponUnlocked(row->preWeapon)) && isEnoughMaxStage(id) &&
         player_.Res.canAfford(GetUnlockCost(id));
}

bool Weapon::UnlockWeapon(int id) {
  if (!isAllowUnlock(id)) return false;
  const Player::Transaction transaction(player_);
  buyLevel(id);
  DataReport::Instance().ReportWeaponUnlock(id);
  return true;
}

bool Weapon::IsWeaponMax(int id) const {
  // The highest level is the one without a following row. For a locked weapon this looks for the
  // row of level 1.
  return !ResourcesManager::Instance().GetResWeaponLevel(id, GetWeaponLevel(id) + 1);
}

bool Weapon::IsWeaponUpgradeEnough(int id) const { return !IsWeaponMax(id) && player_.Res.canAfford(GetCost(id)); }

bool Weapon::UpgradeWeapon(int id) {
  // The first test matters because GetCost() returns the unlock price for a locked weapon. Without
  // it, an upgrade could unlock one and bypass the conditions on stage and predecessor.
  if (!IsWeaponUnlocked(id) || !IsWeaponUpgradeEnough(id)) return false;
  const Player::Transaction transaction(player_);
  buyLevel(id);
  DataReport::Instance().ReportWeaponUpgrade(id);
  return true;
}

void Weapon::buyLevel(int id) {
  // The payment has to come before the level goes up, since GetCost() depends on the level. At
  // level 0 it is the unlock price, and the event then carries level 1.
  player_.Res.spend(GetCost(id));
  EventSystem::Instance().PostEvent(EventType::WEAPON_UPGRADE, {id, ++weaponLevel_[id]});
}

Price Weapon::GetUnlockCost(int id) const {
  const auto* row = ResourcesManager::Instance().GetResWeaponUnlock(id);
  return row ? toPrice(row->unlockCost) : Price{};
}

Price Weapon::GetUpgradeCost(int id) const {
  // The price of a step is in the row of the level it starts from, so going from 3 to 4 reads row
  // 3.
  const auto* row = ResourcesManager::Instance().GetResWeaponLevel(id, GetWeaponLevel(id));
  return row ? toPrice(row->upgradeCost) : Price{};
}

}  // namespace game
