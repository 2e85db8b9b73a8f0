#include "profile/weapon.h"

#include <algorithm>

#include "framework/event_system.h"
#include "framework/game_config.h"
#include "framework/resources_manager.h"
#include "profile/hero_attribute.h"
#include "profile/player.h"

namespace game {
namespace {

constexpr int primal = 1;
constexpr int sword = 2;

}  // namespace

void Weapon::Init() {
  weaponLevel_.clear();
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

int Weapon::GetActorID(int weaponID) const {
  const GameConfig& config = GameConfig::Instance();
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
  if (id != curWeaponId_ && !IsWeaponUnlocked(id)) return false;
  curWeaponId_ = id;
  EventSystem::Instance().PostEvent(EventType::WEAPON_CHANGE, {id});
  return true;
}

bool Weapon::ChangeDefaultWeapon(int id) {
  if (id == curDefaultWeapon_) return true;
  if (!IsWeaponUnlocked(id)) return false;
  curDefaultWeapon_ = id;
  EventSystem::Instance().PostEvent(EventType::DEFAULT_WEAPON_CHANGE, {id});
  player_.Save();
  return true;
}

}  // namespace game
