/*
 * Holds one level and computes attributes from four sources: the level's table row, the unlocked
 * weapons, the given weapon and the talents. New, loaded and bought levels all go through
 * setLevel(), so each of them posts REFRESH_HEROSDATA. GetAttribute() stores no result, so a
 * change to a weapon or talent shows at the next call.
 */
#include "profile/growth/heroes.h"

#include <cmath>

#include "framework/event_system.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/growth_tables.h"
#include "profile/growth/hero_attribute.h"
#include "profile/player.h"
#include "services/data_report.h"

namespace game {
namespace {

// Raises `own` by two percentages and rounds up. In float, 50 x 1.2 would round up to 61, so this multiplies whole
// numbers of hundredths, which a double holds exactly.
float grownHP(float own, float weapon, float talent) {
  const auto hundredths = [](double value) { return std::round(value * 100); };
  const double product = hundredths(own) * hundredths(100.0 + weapon) * hundredths(100.0 + talent);
  // For 50 HP with 20 and 0 percent this is ceil(5000 x 12000 x 10000 / 1e10) = 60.
  return static_cast<float>(std::ceil(product / (100.0 * 10'000 * 10'000)));
}

}  // namespace

void Heroes::read(const PlayerSave& from) { setLevel(from.HeroLevel); }
void Heroes::write(PlayerSave& to) const { to.HeroLevel = level_; }

void Heroes::setLevel(int level) {
  level_ = level;
  EventSystem::Instance().PostEvent(EventType::REFRESH_HEROSDATA);
}

bool Heroes::UpgradeLevel(int id) {
  const auto* row = ResourcesManager::Instance().GetResLevelCost(level_);
  // A missing row or a cost of -1 means that there is no next level to buy.
  if (!row || row->upgradeCost == -1 || !player_.Res.IsGoldEnough(row->upgradeCost)) return false;
  const Player::Transaction transaction(player_);
  player_.Res.RemoveGold(row->upgradeCost);
  setLevel(level_ + 1);
  EventSystem::Instance().PostEvent(EventType::HERO_UPGRADE, {id, level_});
  DataReport::Instance().ReportHeroLevelUp();
  return true;
}

float Heroes::GetAttribute(int attribute, int weaponID) const {
  const float talent = player_.Talent.GetTalentMod(attribute, weaponID);
  if (!isHeroAttribute(attribute)) return isTalentOnlyAttribute(attribute) ? talent : 0;

  const auto* row = ResourcesManager::Instance().GetResLevelAttribute(levelActorID, level_);
  const float own = (row ? heroAttribute(*row, attribute) : 0) + player_.Weapon.GetUnlockAttribute(attribute);
  const float weapon = player_.Weapon.GetWeaponAdditionAttribute(attribute, weaponID);
  // The first three cases add up points. The default case compounds percentages: 100 with 20 and
  // 10 percent gives 100 x 1.2 x 1.1 = 132.
  switch (attribute) {
    case HeroAttributeID::Attackspeed:
    case HeroAttributeID::CritRatio:
    case HeroAttributeID::CritDamage:
      return own + weapon + talent;
    case HeroAttributeID::MaxHP:
      return grownHP(own, weapon, talent);
    default:
      return own * (weapon / 100 + 1) * (talent / 100 + 1);
  }
}

}  // namespace game
