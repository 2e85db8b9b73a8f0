/*
 * Draws the share of learned talent levels as two fills and stands the milestone buttons along
 * them. RefreshBar keeps the weapon and its milestones, which the button handlers from created()
 * read later by slot index. The buttons' states double as memory: RefreshBar compares each old
 * state with the new count to find milestones just reached, and celebrates them if isUnlockBar was
 * set before the call.
 */
#include "screens/hero/talent_bar.h"

#include "engine/canvas/canvas.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/core/number_text.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/tables/rows/growth_tables.h"
#include "framework/text/string_format.h"
#include "framework/ui_load_path.h"
#include "screens/growth/own_profile.h"
#include "screens/growth/talent_bonus.h"
#include "screens/growth/weapon_hero.h"
#include "screens/hero/talent_rows.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_slot.h"
#include "ui/widgets/ui_fx.h"

namespace game {

void TalentBar::created() {
  const auto slots = talentBarSlotList->object().children();
  // The handlers stay for good and capture only the slot's index, so they serve whichever weapon
  // was refreshed last.
  for (std::size_t i = 0; i < slots.size(); ++i)
    slots[i]->get<BaseButton>()->OnButtonUpEvent.addForever([this, i] { RefreshModWindow(i); });
}

void TalentBar::RefreshBar(const TalentRows& rows, int weaponID) {
  weapon_ = weaponID;
  // Only a view is kept: the rows must stay alive for the clicks that come after this call.
  milestones_ = rows.talentMods();
  const auto [learned, total] = ownProfile().Talent.GetTalentUnlockRate(weaponID);
  // A weapon without talent levels gets an empty bar instead of a division by zero.
  const float share = total > 0 ? learned / total : 0;
  greenBar->setFill(share);
  ArrowBar->setFill(share);

  // The height read next is only right once the layout is up to date.
  UIManager::Instance().canvas().layout();
  const float height = talentBarSlotList->rect().height;
  const auto slots = talentBarSlotList->object().children();
  for (std::size_t i = 0; i < slots.size(); ++i) {
    slots[i]->setActive(i < milestones_.size());
    if (i >= milestones_.size()) continue;
    const ResWeaponTalentMod& row = *milestones_[i];
    auto& place = *slots[i]->get<engine::Element>();
    const auto need = static_cast<float>(row.talentNum);
    // With 40 levels in all and a bar 400 high, a milestone at 10 levels stands at 10 / 40 * 400 =
    // 100.
    place.setPosition({place.position().x, total > 0 ? need / total * height : 0});

    const bool isReached = learned >= need;
    auto& button = *slots[i]->get<BaseButton>();
    // Must be read before the new state is set below, which overwrites it.
    const bool wasReached = button.nowState() != ButtonStateType::Disabled;
    slots[i]->get<BaseSlot>()->images.at(0)->setSprite(UILoadPath::TalentPath + row.iconPath +
                                                       (isReached ? "_n" : "_d"));
    button.setNowState(isReached ? ButtonStateType::Normal : ButtonStateType::Disabled);
    // The old state may stem from another weapon, so without the flag a mere change of weapon
    // could set off the effects. The slot's new sprite must be set by now, since celebrate copies
    // it.
    if (isUnlockBar && isReached && !wasReached) celebrate(*slots[i]);
  }
  isUnlockBar = false;
}

// All milestones share these two effects: if one refresh reaches two milestones, the later one
// takes them over.
void TalentBar::celebrate(const engine::Object& milestone) const {
  barIconFx->setSprite(milestone.get<BaseSlot>()->images.at(0)->sprite());
  for (const engine::Ref<UIFX>& light : {barFx, barIconFx}) {
    light->object().get<engine::Element>()->setPosition(milestone.get<engine::Element>()->position());
    light->object().setActive(true);
    light->Play();
  }
}

void TalentBar::hideWindow() const { modDesWindow->setActive(false); }

void TalentBar::RefreshModWindow(std::size_t index) const {
  // There can be more slots than milestones.
  if (index >= milestones_.size()) return;
  const ResWeaponTalentMod& row = *milestones_[index];
  modDesWindow->setActive(true);
  playClipOn(modDesWindow, "Enter");
  modName->setText(row.modName);
  modDes->setText(row.modDes);
  // Without an attribute, its name and amount become empty texts, but the list still has three
  // arguments, so their positions hold.
  const bool hasAmount = row.attrType == ResTalentType::Attribute;
  const std::string amount =
      hasAmount ? "+" + engine::toText(percentOfBonus(row.attrKey, row.attrValue)) + "%" : std::string();
  modEffectDes->setText(ParseTool::ParseUIText(
      row.effectDes,
      {heroNameOf(weapon_), hasAmount ? UITexts::Instance().GetPlayerAttr(row.attrKey) : "", amount}));
}

const engine::Fields& TalentBar::fields() {
  using B = TalentBar;
  static const engine::Fields list = engine::Fields::of<B>({
      {"talentBarSlotList", &B::talentBarSlotList, "as high as the bar; its children are the milestones"},
      {"greenBar", &B::greenBar, "filled by the share of the levels that are learned"},
      {"ArrowBar", &B::ArrowBar, "filled likewise"},
      {"barFx", &B::barFx, "played on a milestone that has just been reached"},
      {"barIconFx", &B::barIconFx, "likewise; its sprite becomes the milestone's icon"},
      {"modDesWindow", &B::modDesWindow,
       "the window that explains a milestone; it plays its clip Enter when it opens"},
      {"modName", &B::modName, "the milestone's name"},
      {"modDes", &B::modDes, "when it applies"},
      {"modEffectDes", &B::modEffectDes, "what it gives"},
  });
  return list;
}

}  // namespace game
