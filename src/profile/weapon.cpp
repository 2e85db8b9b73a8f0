#include "profile/weapon.h"

#include "framework/event_system.h"
#include "framework/tables/resources_manager.h"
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
