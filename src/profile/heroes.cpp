#include "profile/heroes.h"

#include <cmath>

#include "framework/resources_manager.h"
#include "framework/tables/rows/growth_tables.h"
#include "profile/hero_attribute.h"
#include "profile/player.h"

namespace game {
namespace {

constexpr int levelActorID = 2;  // All heroes use this actor's ResLevelAttribute rows.

}  // namespace

float Heroes::GetAttribute(int attribute, int weaponID) const {
  const float talent = player_.Talent.GetTalentMod(attribute, weaponID);
  if (!isHeroAttribute(attribute)) return talent;

  const int level = player_.record().HeroLevel;
  const auto* row = ResourcesManager::Instance().GetResLevelAttribute(levelActorID, level);
  const float own = (row ? heroAttribute(*row, attribute) : 0) + player_.Weapon.GetUnlockAttribute(attribute);
  const float weapon = player_.Weapon.GetWeaponAdditionAttribute(attribute, weaponID);
  switch (attribute) {
    case HeroAttributeID::Attackspeed:
    case HeroAttributeID::CritRatio:
    case HeroAttributeID::CritDamage:
      return own + weapon + talent;
    default: {
      const float grown = own * (weapon / 100 + 1) * (talent / 100 + 1);
      return attribute == HeroAttributeID::MaxHP ? std::ceil(grown) : grown;
    }
  }
}

}  // namespace game
