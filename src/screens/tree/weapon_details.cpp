/*
 * Fills the sheet for one weapon from two sources: the tables give its texts and unlock stage, and
 * the player's own profile decides which state it is in. show() remembers the weapon, and the
 * other methods work on that one, so it has to run first. It ends with refreshUnlock(), which can
 * also be called alone when only the currencies have changed.
 */
#include "screens/tree/weapon_details.h"

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/scene/ref_field.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/weapon_tables.h"
#include "profile/growth/hero_attribute.h"
#include "screens/growth/lock_text.h"
#include "screens/growth/own_profile.h"
#include "screens/growth/price_list.h"
#include "screens/growth/talent_bonus.h"
#include "screens/growth/weapon_hero.h"
#include "screens/growth/weapon_skills.h"
#include "ui/badges/red_dot.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_image.h"
#include "ui/widgets/ui_state_slot.h"

namespace game {

void WeaponDetails::show(int weaponID) {
  weapon_ = weaponID;
  const ResourcesManager& tables = ResourcesManager::Instance();
  const ResWeapon* weapon = tables.GetResWeapon(weapon_);
  const ResWeaponUnlock* row = tables.GetResWeaponUnlock(weapon_);
  skills->show(weapon_);
  // Without both rows the rest of the sheet keeps what it showed before, although weapon_ and the
  // skills have already moved on to the new weapon.
  if (!weapon || !row) return;
  characterName->setText(weapon->name);
  for (const auto& text : desTextList) text->setText(weapon->weaponDes);
  for (const auto& text : funcTextList) text->setText(weapon->weaponFunc);
  showPortrait();

  const Weapon& weapons = ownProfile().Weapon;
  const bool isUsed = weapons.isExisted(weapon_);
  informationState->setNowState(isUsed ? ButtonStateType::Normal : ButtonStateType::Disabled);
  // An owned weapon shows its bonuses. One that is used but not owned shows either that its stage
  // is reached or, in lockedText, the stage that is still missing. For a weapon that isn't used,
  // LockState stays as it was, and informationState alone tells the difference.
  if (isUsed && weapons.IsWeaponUnlocked(weapon_)) {
    LockState->setNowState(ButtonStateType::Pressed);
    showBonuses();
  } else if (isUsed) {
    const bool isReached = weapons.isEnoughMaxStage(weapon_);
    LockState->setNowState(isReached ? ButtonStateType::Normal : ButtonStateType::Disabled);
    if (!isReached) lockedText->setText(lockText(row->unlockStage));
  }
  refreshUnlock();
}

// Chooses between two pictures: the hero in headRender with its shadow, for a weapon that the game
// uses, or the flat headIcon on backSelect for any other. Each call sets all of these objects,
// because the weapon shown before may have used the other picture.
void WeaponDetails::showPortrait() const {
  const bool isUsed = ownProfile().Weapon.isExisted(weapon_);
  backSelect->setActive(!isUsed);
  headRender->setActive(isUsed);
  headRenderShadow->setActive(isUsed);
  if (isUsed) {
    // The icon is hidden here, but its first colour, the normal one, still serves to show the
    // hero.
    headIcon->object().setActive(false);
    return showHero(*headRender.get(), weapon_, headIcon->colors.at(0));
  }
  const std::string head = heroHeadOf(weapon_);
  // A weapon without a head picture hides the icon, so that the sprite of the weapon before
  // doesn't stay on the screen.
  headIcon->object().setActive(!head.empty());
  if (!head.empty()) headIcon->image().setSprite(head);
  headIcon->SetColor(1);
}

// Pairs each attribute with its label, so that a further bonus needs only one more line in the
// table and a label for it.
void WeaponDetails::showBonuses() const {
  const struct {
    int attribute;
    const engine::Ref<engine::Label>& text;
  } lines[] = {{HeroAttributeID::Attack, attackText},
               {HeroAttributeID::Defense, defenseText},
               {HeroAttributeID::MaxHP, hpText},
               {HeroAttributeID::Attackspeed, attackSpeedText},
               {HeroAttributeID::CritRatio, critRatioText},
               {HeroAttributeID::CritDamage, critDamageText},
               {HeroAttributeID::Movespeed, moveSpeedText}};
  bool isAnyShown = false;
  // There is no early exit after the first bonus, since each call also brings its own label up to
  // date. Stopping there would leave the later labels with the values of the previous weapon.
  for (const auto& [attribute, text] : lines)
    if (showTalentBonus(*text.get(), attribute, weapon_)) isAnyShown = true;
  noBonus->setActive(!isAnyShown);
}

// The button keeps its place while the weapon is locked, but is off as long as it would be refused.
void WeaponDetails::refreshUnlock() {
  const Weapon& weapons = ownProfile().Weapon;
  const bool isAllowed = weapons.isAllowUnlock(weapon_);
  // Being in use and not yet owned decides whether the button is there at all. isAllowUnlock()
  // decides only how it looks and whether the badge is lit.
  unlockBtn->object().setActive(weapons.isExisted(weapon_) && !weapons.IsWeaponUnlocked(weapon_));
  unlockBtn->setNowState(isAllowed ? ButtonStateType::Normal : ButtonStateType::Disabled);
  isAllowed ? unlockRedDot->Red() : unlockRedDot->Clear();
  itemcostIconList->show(weapons.GetUnlockCost(weapon_));
}

const engine::Fields& WeaponDetails::fields() {
  using D = WeaponDetails;
  // The list is built in the first call, and later calls return the same one.
  static const engine::Fields list = engine::Fields::of<D>({
      {"informationState", &D::informationState, "Normal for a weapon that the game uses, Disabled for any other"},
      {"LockState", &D::LockState, "Disabled: its chapter isn't reached; Normal: it is; Pressed: it is owned"},
      {"headIcon", &D::headIcon, "the picture of a weapon without a hero; its colours are normal and dark"},
      {"backSelect", &D::backSelect, "its background"},
      {"headRender", &D::headRender, "where the hero stands"},
      {"headRenderShadow", &D::headRenderShadow, "the hero's shadow"},
      {"characterName", &D::characterName, "the weapon's name"},
      {"desTextList", &D::desTextList, "the labels of its description"},
      {"funcTextList", &D::funcTextList, "the labels of its ability"},
      {"lockedText", &D::lockedText, "the chapter that must be won first"},
      {"attackText", &D::attackText, "the bonus to attack, in an object that is hidden without one"},
      {"defenseText", &D::defenseText, "the bonus to defence"},
      {"hpText", &D::hpText, "the bonus to health"},
      {"attackSpeedText", &D::attackSpeedText, "the bonus to haste"},
      {"critRatioText", &D::critRatioText, "the bonus to the chance of critical hits"},
      {"critDamageText", &D::critDamageText, "the bonus to their damage"},
      {"moveSpeedText", &D::moveSpeedText, "the bonus to move speed"},
      {"noBonus", &D::noBonus, "shown if there are no bonuses"},
      {"unlockBtn", &D::unlockBtn, "the button that unlocks the weapon"},
      {"unlockRedDot", &D::unlockRedDot, "its badge"},
      {"itemcostIconList", &D::itemcostIconList, "the cost"},
      {"skills", &D::skills, "the weapon's skills"},
  });
  return list;
}

}  // namespace game
