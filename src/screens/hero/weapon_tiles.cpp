#include "screens/hero/weapon_tiles.h"

#include "engine/canvas/image.h"
#include "engine/scene/object.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/weapon_tables.h"
#include "screens/growth/own_profile.h"
#include "ui/widgets/base_button.h"

namespace game {

void WeaponTiles::created() {
  const auto tiles = object().children();
  for (std::size_t i = 0; i < tiles.size(); ++i)
    tiles[i]->get<BaseButton>()->OnButtonUpEvent.addForever([this, i] {
      const std::vector<int> weapons = ownProfile().Weapon.GetWeaponList();
      if (i < weapons.size()) chosen(weapons[i]);
    });
}

void WeaponTiles::show(int weaponID) {
  const std::vector<int> weapons = ownProfile().Weapon.GetWeaponList();
  const auto tiles = object().children();
  for (std::size_t i = 0; i < tiles.size(); ++i) {
    const ResWeapon* row = i < weapons.size() ? ResourcesManager::Instance().GetResWeapon(weapons[i]) : nullptr;
    tiles[i]->setActive(row != nullptr);
    if (!row) continue;
    tiles[i]->child("Icon")->get<engine::Image>()->setSprite(row->iconPath);
    using enum ButtonStateType;
    const ButtonStateType state = ownProfile().Weapon.IsWeaponUnlocked(row->id) ? Normal : Disabled;
    tiles[i]->get<BaseButton>()->setNowState(row->id == weaponID ? Pressed : state);
  }
}

}  // namespace game
