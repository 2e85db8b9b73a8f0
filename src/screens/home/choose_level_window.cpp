// The window of the list of chapters, in which the player chooses a hero and sets out.
#include <algorithm>

#include "engine/canvas/image.h"
#include "engine/scene/object.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/weapon_tables.h"
#include "screens/growth/own_profile.h"
#include "screens/growth/weapon_hero.h"
#include "screens/home/choose_level.h"
#include "screens/menus/resource_offer.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_slot.h"
#include "ui/widgets/base_text.h"

namespace game {
namespace {

constexpr int staminaOfARun = 5;

bool isRunInProgress() {
  return !UIManager::Instance().UIisOpen(PanelType::StartChooseLevel) && !GameManager::Instance().IsGameOver;
}

}  // namespace

void ChooseLevel::InitCharacterList() {
  std::vector<BaseButton*> buttons;
  for (const auto& [line, isShown] : {std::pair(Line0, false), std::pair(Line1, true)})
    for (engine::Object* child : line->children())
      if (auto* button = child->get<BaseButton>()) {
        child->setActive(isShown);
        buttons.push_back(button);
      }

  const auto weapons = ResourcesManager::Instance().GetResUseWeaponUnlock();
  for (std::size_t i = 0; i < std::min(buttons.size(), weapons.size()); ++i) {
    const int weapon = weapons[i]->id;
    CharacterDict_[weapon] = buttons[i];
    buttons[i]->OnButtonUpEvent.addForever([this, weapon] { select(weapon); });
    engine::Object& tile = buttons[i]->object();
    if (showHeroHead(*tile.get<BaseSlot>()->images.at(0).get(), weapon)) tile.setActive(true);
  }
}

void ChooseLevel::resetWindow() {
  CharacterChooseWindow->setActive(false);
  CharacterChooseBtn->setNowState(ButtonStateType::Disabled);
  for (const auto& [weapon, button] : CharacterDict_)
    button->setNowState(ownProfile().Weapon.IsWeaponUnlocked(weapon) ? ButtonStateType::Normal
                                                                     : ButtonStateType::Disabled);
  SelectType = 0;
  select(ownProfile().Weapon.curDefaultWeapon());
  showPrice();
}

void ChooseLevel::select(int weapon) {
  if (!ownProfile().Weapon.IsWeaponUnlocked(weapon)) return;
  SelectType = weapon;
  for (const auto& [id, button] : CharacterDict_) {
    if (id == weapon)
      button->setNowState(ButtonStateType::Pressed);
    else if (button->nowState() == ButtonStateType::Pressed)
      button->setNowState(ButtonStateType::Normal);
  }
  CharacterChooseBtn->setNowState(ButtonStateType::Normal);
}

void ChooseLevel::showPrice() {
  if (priceText) priceText->SetColor(ownProfile().Power.PowerValue() < staminaOfARun ? 1 : 0);
}

void ChooseLevel::CharacterSureClick() {
  constexpr int noStaminaText = 95, newRunText = 563;
  const Player& player = ownProfile();
  if (player.Power.PowerValue() < staminaOfARun)
    return offerResource({.type = PlayerResourceType::Power,
                          .viewsLeft = player.Res.powerAD,
                          .noViewsText = noStaminaText,
                          .isFree = false});
  if (!isRunInProgress()) return setOut();
  if (GameManager::Instance().isWon)  // The victory comes first.
    return UIManager::Instance().CloseUI(PanelType::ChooseLevel);
  UIManager::Instance().ShowSureTipWindow(UITexts::Instance().GetUIText(newRunText), [this] { setOut(); }, {});
}

// The default weapon is changed first, because that saves the profile. The run's cost reaches the file only
// together with the run, when it begins.
void ChooseLevel::setOut() {
  Player& player = ownProfile();
  if (!player.Weapon.ChangeWeapon(SelectType)) return;
  player.Weapon.ChangeDefaultWeapon(SelectType);
  player.Power.RemovePower(staminaOfARun);
  player.run.stamina = staminaOfARun;
  player.QuickSave.Clear();
  player.setStage(selectKey);
  SelectType = 0;  // Another finger may release the button in the same frame.
  GameManager::Instance().ResetStage();
}

}  // namespace game
