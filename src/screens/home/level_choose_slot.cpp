#include "screens/home/level_choose_slot.h"

#include <fmt/format.h>

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/chapter_tables.h"
#include "framework/text/string_format.h"
#include "framework/ui_load_path.h"
#include "profile/player.h"
#include "screens/ending/button_shortcut.h"
#include "screens/home/chapter_list.h"
#include "ui/ui_texts.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/ui_state_slot.h"

namespace game {

void LevelChooseSlot::show(const ListedChapter& chapter, int heroPower) {
  constexpr int chapterText = 2, levelsText = 85;
  const Player& player = *GameManager::Instance().Player;
  const ResChapter& row = *chapter.row;
  UITexts& texts = UITexts::Instance();
  const std::string chapterWord = texts.GetUIText(chapterText);

  LevelNum->setText(ParseTool::ParseUIText(texts.GetUIText(levelsText), {std::to_string(chapter.levels)}));
  ChapterName->setText(
      fmt::format("{}{}{}{}", chapterWord, row.chapter, ParseTool::colonAfter(chapterWord), row.chapterName));
  BackIcon->setSprite(UILoadPath::LevelChoosePath + row.backIcon);
  MonsterIcon->setSprite(UILoadPath::LevelChoosePath + row.monsterIcon);

  const bool isOpen = row.chapter <= player.maxStage();
  ChooseBtn->setNowState(isOpen ? ButtonStateType::Normal : ButtonStateType::Disabled);
  PowerState->object().setActive(isOpen);
  PowerText->setText(std::to_string(row.power));
  PowerState->setNowState(heroPower < row.power ? ButtonStateType::Normal : ButtonStateType::Pressed);
  isOpen ? ChangeWhiteState() : ChangeGrayState();

  if (!player.IsStageRewardable(row.chapter))
    setBoxState(RewardBoxState::Claimed);
  else
    setBoxState(row.chapter < player.maxStage() ? RewardBoxState::Claimable : RewardBoxState::Preview);
}

void LevelChooseSlot::setBoxState(RewardBoxState state) {
  boxState->setNowState(static_cast<ButtonStateType>(state));
}

void LevelChooseSlot::setNewest(bool isNewest) {
  if (newest) newest->setActive(isNewest);
  if (auto* shortcut = ChooseBtn->object().get<ButtonShortcut>()) shortcut->isOn = isNewest;
}

void LevelChooseSlot::ChangeBoundState(int place) {
  TopBoundState->setNowState(place == 0 ? ButtonStateType::Pressed : ButtonStateType::Normal);
}

void LevelChooseSlot::ChangeGrayState() { setLook(1, DarkColor); }
void LevelChooseSlot::ChangeWhiteState() { setLook(0, LightColor); }

void LevelChooseSlot::setLook(float grey, engine::Color text) {
  for (const auto& image : {BackIcon, MonsterIcon}) image->setGrey(grey);
  for (const auto& label : {ChapterName, LevelNum}) label->setColor(text);
}

const engine::Fields& LevelChooseSlot::fields() {
  using P = LevelChooseSlot;
  static const engine::Fields list = engine::Fields::of<P>({
      {"ChapterName", &P::ChapterName, "the label of the chapter's number and name"},
      {"PowerText", &P::PowerText, "the label of the chapter's rating, inside PowerState"},
      {"LevelNum", &P::LevelNum, "the label of the number of levels"},
      {"ChooseBtn", &P::ChooseBtn, "chooses the chapter; Disabled while it is locked"},
      {"previewBtn", &P::previewBtn, "the box of a chapter that is still to be won"},
      {"claimBtn", &P::claimBtn, "the box of a chapter that was won"},
      {"BackIcon", &P::BackIcon, "the picture of the place"},
      {"MonsterIcon", &P::MonsterIcon, "the picture of the boss"},
      {"TopBoundState", &P::TopBoundState, "the upper edge: Pressed for the first of the list, else Normal"},
      {"boxState", &P::boxState, "the box: Disabled to preview, Normal to open, Pressed once it is empty"},
      {"PowerState", &P::PowerState,
       "Normal while the hero is too weak for the chapter, else Pressed; hidden while it is locked"},
      {"newest", &P::newest, "shown on the chapter that was unlocked last"},
      {"LightColor", &P::LightColor, "the colour of the name and the levels"},
      {"DarkColor", &P::DarkColor, "the same while the chapter is locked"},
  });
  return list;
}

}  // namespace game
