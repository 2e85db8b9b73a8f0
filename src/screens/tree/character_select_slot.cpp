/*
 * Shows one weapon of the tree. InitCharacter() stores its id in key_, and the methods that look
 * up data read it, so that call has to come first. The state is worked out afresh from the
 * player's own profile and the resource tables on each call. InitCharacter() covers name, portrait
 * and cost, while decorations, talent level and lock state need their own calls to
 * placeBranches(), UpdateLevelData() and fixedState().
 */
#include "screens/tree/character_select_slot.h"

#include <fmt/format.h>

#include "engine/canvas/canvas.h"
#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/scene/ref_field.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/weapon_tables.h"
#include "framework/ui_load_path.h"
#include "screens/growth/own_profile.h"
#include "screens/growth/price_list.h"
#include "screens/growth/weapon_hero.h"
#include "screens/tree/character_select_branch.h"
#include "ui/badges/red_dot.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_animation.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_image.h"
#include "ui/widgets/ui_fx.h"

namespace game {
namespace {

// Hides the image if there is no such sprite.
void showSprite(engine::Image& image, std::string_view sprite) {
  // The sprite is looked up first, so a name that the canvas doesn't know hides the image instead
  // of being set.
  const bool exists = !sprite.empty() && UIManager::Instance().canvas().tools().sprite(sprite);
  image.object().setActive(exists);
  if (exists) image.setSprite(sprite);
}

}  // namespace

// --- building the tree

void CharacterSelectSlot::InitCharacter(int weaponID) {
  key_ = weaponID;
  object().setActive(true);
  showSprite(headIcon->image(), heroHeadOf(key_));
  if (readyState) readyState->setActive(false);
  select(false);
  UpdateData();
  // Comes after UpdateData(), which fills nameText. Without a ResWeapon row the label keeps its
  // text, and the object is named after that.
  object().setName(nameText->text());
}

void CharacterSelectSlot::placeBranches() {
  const ResWeaponUnlock* row = ResourcesManager::Instance().GetResWeaponUnlock(key_);
  if (!row) return;
  // Holds references into this slot and the row, so it is meant only for the length of this call.
  struct Decoration {
    const engine::Ref<engine::Image>& image;
    const std::string& icon;
    engine::Vec2 offset;
    float rotation;
    engine::Vec2 scale;
    int layout;
  };
  const Decoration all[] = {
      {branch0, row->branchIcon0, row->branchOffset0, row->branchRotation0, row->branchScale0, row->branchLayout0},
      {branch1, row->branchIcon1, row->branchOffset1, row->branchRotation1, row->branchScale1, row->branchLayout1},
      {branch2, row->branchIcon2, row->branchOffset2, row->branchRotation2, row->branchScale2,
       row->branchLayout2}};
  for (const Decoration& one : all) {
    // An empty icon doesn't get the prefix, so showSprite() receives an empty string and hides the
    // image.
    showSprite(*one.image.get(), one.icon.empty() ? "" : UILoadPath::BranchPath + one.icon);
    // A positive layout puts the image into front, a negative one into back, and 0 leaves it under
    // its present parent. This comes before the position is set, so the offset applies within the
    // new parent.
    if (one.layout != 0) one.image->object().setParent(one.layout > 0 ? front.get() : back.get());
    engine::Element& element = elementOf(*one.image.get());
    element.setPosition(one.offset);
    element.setRotation(one.rotation);
    element.setScale(one.scale);
  }
}

// --- what it shows

BaseButton& CharacterSelectSlot::StateBtn() const { return *object().get<BaseButton>(); }

void CharacterSelectSlot::UpdateData() {
  if (const ResWeapon* weapon = ResourcesManager::Instance().GetResWeapon(key_)) nameText->setText(weapon->name);
  UpdateUnlockItem();
}

void CharacterSelectSlot::UpdateUnlockItem() {
  const Weapon& weapons = ownProfile().Weapon;
  // Only a weapon that exists and isn't owned yet has a cost to show. Below, the bar's parent is
  // switched and not just the bar, so what surrounds it goes too.
  const bool hasCost = !weapons.IsWeaponUnlocked(key_) && weapons.isExisted(key_);
  ItemcostIconList->object().setActive(hasCost);
  UnlockItemPro->object().parent()->setActive(hasCost);
  // show() fills the cost list and also returns a share, which is scaled to the part of the image
  // in use: with an UnlockItemProAll of 0.8, a share of 0.5 gives a fill of 0.4.
  if (hasCost) UnlockItemPro->setFill(ItemcostIconList->show(weapons.GetUnlockCost(key_)) * UnlockItemProAll);
}

void CharacterSelectSlot::UpdateLevelData() {
  const auto [learned, total] = ownProfile().Talent.GetTalentUnlockRate(key_);
  if (levelText) levelText->setText(fmt::format("{}/{}", learned, total));
  // With a total of 0 the bar is empty, and nothing is divided by zero.
  if (levelImage) levelImage->setFill(total > 0 ? learned / total : 0);
}

void CharacterSelectSlot::fixedState() {
  const Weapon& weapons = ownProfile().Weapon;
  const bool isOwned = weapons.IsWeaponUnlocked(key_);
  // Reached and ready are separate tests. A weapon that is reached but not ready has a Disabled
  // button, the normal portrait and a shaking lock, but neither readyState nor the red dot. An
  // owned weapon is never reached in this sense, so its lock is hidden and doesn't shake.
  const bool isReached = !isOwned && weapons.isExisted(key_) && weapons.isEnoughMaxStage(key_);
  const bool isReady = weapons.isAllowUnlock(key_);
  StateBtn().setNowState(isOwned ? ButtonStateType::Normal : ButtonStateType::Disabled);
  headIcon->SetColor(isOwned || isReached ? 0 : 1);
  if (readyState) readyState->setActive(isReady);
  lockAnimation->object().setActive(!isOwned);
  if (isReached)
    lockAnimation->PlayAnimation("lockShake", false);
  else
    lockAnimation->SampleAnimation();
  auto& badge = *object().get<RedDot>();
  isReady ? badge.Red() : badge.Clear();
}

void CharacterSelectSlot::select(bool isSelected) const {
  selectImage->object().setActive(isSelected);
  if (isSelected) selectImage->PlayAnimation("chooseWeapon", true);
}

void CharacterSelectSlot::PlayUnlockFx() const {
  // Switched on first, so that the effect plays on an active object.
  UnlockFx->object().setActive(true);
  UnlockFx->Play();
}

const engine::Fields& CharacterSelectSlot::fields() {
  using S = CharacterSelectSlot;
  static const engine::Fields list = engine::Fields::of<S>({
      {"levelText", &S::levelText, "the label of the talents learned"},
      {"levelImage", &S::levelImage, "the image that fills with them"},
      {"headIcon", &S::headIcon, "the portrait; its colours are normal and dark"},
      {"selectImage", &S::selectImage, "shown while the weapon is selected; it plays the clip chooseWeapon"},
      {"readyState", &S::readyState, "shown while the weapon can be unlocked"},
      {"branch", &S::branch, "its lines"},
      {"back", &S::back, "the parent of what is drawn behind all nodes"},
      {"front", &S::front, "the parent of what is drawn in front of the node"},
      {"branch0", &S::branch0, "the first decoration that a row of ResWeaponUnlock can place"},
      {"branch1", &S::branch1, "the second one"},
      {"branch2", &S::branch2, "the third one"},
      {"nameText", &S::nameText, "the label of the weapon's name"},
      {"UnlockFx", &S::UnlockFx, "played when the weapon has been unlocked"},
      {"lockAnimation", &S::lockAnimation, "the lock; it plays the clip lockShake once the chapter is reached"},
      {"ItemcostIconList", &S::ItemcostIconList, "the cost, shown until the weapon is owned"},
      {"UnlockItemPro", &S::UnlockItemPro,
       "fills with the last currency of the cost; its parent is hidden with that"},
      {"UnlockItemProAll", &S::UnlockItemProAll, "the fill that stands for all of it", {.min = 0, .max = 1}},
  });
  return list;
}

}  // namespace game
