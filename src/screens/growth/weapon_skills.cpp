#include "screens/growth/weapon_skills.h"

#include <algorithm>
#include <utility>

#include "engine/canvas/canvas.h"
#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/input/input.h"
#include "engine/scene/ref_field.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/weapon_tables.h"
#include "framework/ui_load_path.h"
#include "screens/growth/own_profile.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_slot.h"

namespace game {

void WeaponSkills::created() {
  const auto icons = SkillIconList->children();
  skillIDDict_.resize(icons.size());
  for (std::size_t i = 0; i < icons.size(); ++i)
    icons[i]->get<BaseButton>()->OnButtonUpEvent.addForever([this, i] { openTip(i); });
}

// A tap that is over within one frame may have opened the tip just now.
void WeaponSkills::frame() {
  const bool wasOpen = std::exchange(isTipOpen_, skillTipWindow->object().active());
  if (!wasOpen || !isTipOpen_) return;
  const auto isPress = [](const engine::InputEvent& event) {
    return event.kind == engine::InputEvent::Kind::PointerDown;
  };
  if (std::ranges::any_of(UIManager::Instance().input().events(), isPress)) hideTip();
}

void WeaponSkills::show(int weaponID) {
  hideTip();
  std::ranges::fill(skillIDDict_, 0);
  const auto icons = SkillIconList->children();
  for (engine::Object* icon : icons) icon->setActive(false);
  const ResourcesManager& tables = ResourcesManager::Instance();
  const bool isUsed = ownProfile().Weapon.isExisted(weaponID);
  const ResWeapon* weapon = isUsed ? tables.GetResWeapon(weaponID) : nullptr;
  if (!weapon) return;
  for (std::size_t i = 0; i < std::min(weapon->skillParams.size(), icons.size()); ++i) {
    const ResWeaponDesc* skill = tables.GetResWeaponDesc(weapon->skillParams[i]);
    if (!skill || skill->fileName.empty()) continue;
    const std::string sprite = UILoadPath::SkillIconPath + skill->fileName;
    if (!UIManager::Instance().canvas().tools().sprite(sprite)) continue;
    icons[i]->get<BaseSlot>()->images[0]->setSprite(sprite);
    icons[i]->setActive(true);
    skillIDDict_[i] = skill->id;
  }
}

void WeaponSkills::hideTip() const { skillTipWindow->object().setActive(false); }

void WeaponSkills::openTip(std::size_t icon) const {
  const ResWeaponDesc* skill = ResourcesManager::Instance().GetResWeaponDesc(skillIDDict_[icon]);
  if (!skill) return;
  skillTipTitle->setText(skill->name);
  skillTipText->setText(skill->description);
  skillTipWindow->object().setActive(true);
  placeTip(*SkillIconList->children()[icon]->get<BaseButton>());
}

// The window opens upwards from the finger, towards the middle of the screen.
void WeaponSkills::placeTip(const BaseButton& button) const {
  const engine::Canvas& canvas = UIManager::Instance().canvas();
  const engine::Vec2 finger = button.pointerData().position;
  const engine::Element& home = *skillTipWindow->object().parent()->get<engine::Element>();
  engine::Vec2 place{0, 0};
  canvas.toLocal(home, finger, place);
  skillTipWindow->setAnchors(home.pivot(), home.pivot());
  skillTipWindow->setPivot({finger.x < canvas.screen().x / 2 ? 0 : 1, 0});
  skillTipWindow->setPosition(place);
}

const engine::Fields& WeaponSkills::fields() {
  using W = WeaponSkills;
  static const engine::Fields list = engine::Fields::of<W>({
      {"SkillIconList", &W::SkillIconList, "the parent of the icons"},
      {"skillTipWindow", &W::skillTipWindow, "the window that explains a skill"},
      {"skillTipTitle", &W::skillTipTitle, "the skill's name"},
      {"skillTipText", &W::skillTipText, "its description"},
  });
  return list;
}

}  // namespace game
