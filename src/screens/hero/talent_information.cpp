/*
 * Describes one talent row on the sheet. RefreshInformation fills in what every talent has, resets
 * the price and both badges, and then hands over to one of three methods: for the highest level,
 * for a learned talent with a level to go, or for one not learned. Where a level is on offer, the
 * path ends in showPrice, which sets the price, the button and its badge.
 */
#include "screens/hero/talent_information.h"

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/core/number_text.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/tables/rows/growth_tables.h"
#include "framework/text/string_format.h"
#include "framework/ui_load_path.h"
#include "screens/growth/own_profile.h"
#include "screens/growth/price_list.h"
#include "screens/growth/weapon_hero.h"
#include "screens/hero/level_text.h"
#include "screens/hero/talent_rows.h"
#include "ui/badges/red_dot.h"
#include "ui/ui_texts.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/ui_state_slot.h"

namespace game {
namespace {

// A talent that changes a skill has no number.
std::string amountOf(const ResWeaponTalent& row) {
  // The value is -1 for a talent without a number, while a bonus of zero still gives "+0%".
  const float value = TalentRows::GetTalentValue(row);
  return value >= 0 ? "+" + engine::toText(value) + "%" : std::string();
}

}  // namespace

// Expects the row that TalentRows shows: that of the highest learned level, or the first. Only
// then does asking whether this row is learned tell whether the talent is learned at all, and is
// the row after it the next one to buy.
void TalentInformation::RefreshInformation(const TalentRows& rows, const ResWeaponTalent& row,
                                           int weaponID) const {
  const Talent& learned = ownProfile().Talent;
  const bool isLearned = learned.IsTalentUnlocked(row);
  talentNameText->setText(row.name);
  talentDes->setText(row.desc);
  talentIcon->setSprite(UILoadPath::TalentPath + row.iconPath + "_n");
  talentBack->setSprite(UILoadPath::TalentPath + row.backPath + "_n");
  talentModDes->setText(
      ParseTool::ParseUIText(row.modDesc, {heroNameOf(weaponID), UITexts::Instance().GetPlayerAttr(row.attrKey)}));
  // The row of a talent not learned is already that of level 1, so its level can't be shown as it
  // is: it reads 0 of, say, 5.
  talentLevel->setText(levelText(isLearned ? row.level : 0) + "/" +
                       engine::toText(learned.GetTalentMaxLevel(row.id)));

  // These may still show the talent selected before. The paths without an offer don't touch them
  // again, and showPrice lights a badge but never clears one.
  talentCostList->show({});
  levelUPRedDot->Clear();
  unlockRedDot->Clear();
  // Null if the table has no row for the following level, which is how the highest level is
  // recognized.
  const ResWeaponTalent* next = Talent::rowOf(Talent::keyOf(row.id, row.level + 1));
  // A talent with a single level that isn't learned has no next row either, but goes on to
  // showLocked. So next is dereferenced only where it can't be null.
  if (isLearned && !next) return showHighest(row);
  talentModDesState->setNowState(ButtonStateType::Normal);
  isLearned ? showNextLevel(row, *next) : showLocked(rows, row);
}

// There is no next bonus here, so the second amount is emptied and the price stays hidden.
void TalentInformation::showHighest(const ResWeaponTalent& row) const {
  talentModArgs1->setText(amountOf(row));
  talentModArgs2->setText("");
  talentModDesState->setNowState(ButtonStateType::Disabled);
  InformationState->setNowState(ButtonStateType::Pressed);
}

// The price and the button belong to the next row: a row's cost is what must be paid to reach its
// level.
void TalentInformation::showNextLevel(const ResWeaponTalent& row, const ResWeaponTalent& next) const {
  talentModArgs1->setText(amountOf(row));
  talentModArgs2->setText(amountOf(next));
  InformationState->setNowState(ButtonStateType::Normal);
  showPrice(next, *levelUpBtn.get(), *levelUPRedDot.get());
}

// Here the row is the level on offer, so its amount goes in the second place, as in "+0%" to
// "+5%". A talent without a number leaves both empty.
void TalentInformation::showLocked(const TalentRows& rows, const ResWeaponTalent& row) const {
  const std::string amount = amountOf(row);
  talentModArgs1->setText(amount.empty() ? "" : "+0%");
  talentModArgs2->setText(amount);
  InformationState->setNowState(ButtonStateType::Disabled);
  const bool isOffered = ownProfile().Talent.IsTalentUnlockable(row.id);
  // This state lies within the Disabled one set above, and tells a talent that can be bought from
  // one that waits for another.
  DisabledInformationState->setNowState(isOffered ? ButtonStateType::Normal : ButtonStateType::Disabled);
  if (isOffered) return showPrice(row, *unlockBtn.get(), *unlockRedDot.get());

  constexpr int needsText = 92;
  // preTalent holds a talent's id and a level in its last two digits: 120503 asks for level 3 of
  // talent 1205. If this weapon has no such talent, the name stays empty.
  const ResWeaponTalent* needed = rows.getTalentByID(row.preTalent / 100);
  talentUnlockTip->setText(
      ParseTool::ParseUIText(UITexts::Instance().GetUIText(needsText),
                             {needed ? needed->name : "", engine::toText(row.preTalent % 100)}));
}

// The row is the level to be bought. One test decides both the button and the badge, so they can't
// disagree; the price is shown even if the test fails.
void TalentInformation::showPrice(const ResWeaponTalent& row, BaseButton& button, RedDot& badge) const {
  talentCostList->show(toPrice(row.unlockCost));
  const bool isLearnable = ownProfile().Talent.isTalentActivatable(row.id, row.level);
  button.setNowState(isLearnable ? ButtonStateType::Normal : ButtonStateType::Disabled);
  if (isLearnable) badge.Red();
}

const engine::Fields& TalentInformation::fields() {
  using I = TalentInformation;
  static const engine::Fields list = engine::Fields::of<I>({
      {"talentNameText", &I::talentNameText, "the talent's name"},
      {"talentDes", &I::talentDes, "its description"},
      {"talentLevel", &I::talentLevel, "its level, and the highest"},
      {"talentModDes", &I::talentModDes, "what it changes"},
      {"talentIcon", &I::talentIcon, "its icon"},
      {"talentBack", &I::talentBack, "the disc behind the icon"},
      {"talentModArgs1", &I::talentModArgs1, "the bonus now"},
      {"talentModArgs2", &I::talentModArgs2, "the bonus at the next level"},
      {"talentUnlockTip", &I::talentUnlockTip, "what must be learned first"},
      {"talentModDesState", &I::talentModDesState, "Disabled at the highest level, else Normal"},
      {"InformationState", &I::InformationState, "Disabled: not learned; Normal: learned; Pressed: highest level"},
      {"DisabledInformationState", &I::DisabledInformationState,
       "of a talent not learned. Normal: it can be; Disabled: another must be learned first"},
      {"talentCostList", &I::talentCostList, "the price"},
      {"levelUpBtn", &I::levelUpBtn, "learns the next level"},
      {"unlockBtn", &I::unlockBtn, "learns the first level"},
      {"levelUPRedDot", &I::levelUPRedDot, "lit while the next level is affordable"},
      {"unlockRedDot", &I::unlockRedDot, "lit while the first level is affordable"},
  });
  return list;
}

}  // namespace game
