#include "screens/home/choose_level.h"

#include <algorithm>
#include <string>

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"
#include "engine/scene/templates.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/chapter_tables.h"
#include "profile/growth/rating.h"
#include "profile/player.h"
#include "screens/home/chapter_list.h"
#include "screens/home/level_choose_slot.h"
#include "screens/offers/reward_box_panel.h"
#include "screens/offers/reward_row.h"
#include "ui/lists/base_scroll_rect.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_slot.h"
#include "ui/widgets/base_text.h"

namespace game {

void ChooseLevel::created() {
  if (auto* panel = object().get<BaseUI>()) panel->OnEnterEvent.addForever([this] { OnEnter(); });
  createSlots();
  InitCharacterList();
  CharacterChooseBtn->OnButtonUpEvent.addForever([this] { CharacterSureClick(); });
  staminaChanged_ =
      EventSystem::Instance().AddListener(EventType::POWER_REFRESH, [this](EventArguments) { showPrice(); });
}

void ChooseLevel::OnEnter() {
  if (ownBackdrop) ownBackdrop->setActive(!UIManager::Instance().UIisOpen(PanelType::StartChooseLevel));
  ReadChapter();
  RewardsWindow->object().setActive(false);
  resetWindow();
}

// --- the list

void ChooseLevel::createSlots() {
  const auto found = UIManager::Instance().templates().find("ui", LevelTemplate);
  if (!found) return;
  for (const ListedChapter& entry : listedChapters()) {
    auto* slot = found->copy(scene(), LevelContents.get()).get<LevelChooseSlot>();
    slots_.emplace_back(slot);
    const int chapter = entry.row->chapter;
    for (const auto& button : {slot->ChooseBtn, slot->previewBtn, slot->claimBtn}) button->dragsOfATap = 2;
    slot->ChooseBtn->OnButtonUpEvent.addForever([this, chapter] { chooseChapter(chapter); });
    slot->previewBtn->OnButtonUpEvent.addForever([this, chapter] { RefreshRewards(chapter); });
    slot->claimBtn->OnButtonUpEvent.addForever([this, slot, chapter] { openBox(*slot, chapter); });
  }
}

// Scrolls to the newest chapter. Once all are won, that is still the last one, so that keys find a chapter to
// choose.
void ChooseLevel::ReadChapter() {
  const Player& player = *GameManager::Instance().Player;
  const std::vector<ListedChapter> chapters = listedChapters();
  const int power = GetPlayerPower(player, player.Weapon.curDefaultWeapon());
  const int count = static_cast<int>(std::min(chapters.size(), slots_.size()));
  const int newest = std::min(player.maxStage(), count > 0 ? chapters.back().row->chapter : 0);
  for (int i = 0; i < count; ++i) {
    const auto at = static_cast<std::size_t>(i);
    LevelChooseSlot& slot = *slots_[at].get();
    const int chapter = chapters[at].row->chapter;
    slot.show(chapters[at], power);
    slot.ChangeBoundState(i == 0 ? 0 : i == count - 1 ? 2 : 1);
    slot.setNewest(chapter == newest);
    if (chapter == newest) scrollTo(i);
  }
}

void ChooseLevel::scrollTo(int slot) {
  if (levelScroll->isAllowVerticalSlotMoveCenter(slot))
    levelScroll->SetVerticalSlotToCenter(slot);
  else if (levelScroll->isBottom(slot))
    levelScroll->ToBottom();
  else
    levelScroll->ToTop();
}

void ChooseLevel::chooseChapter(int chapter) {
  if (chapter > GameManager::Instance().Player->maxStage()) return;
  selectKey = chapter;
  CharacterChooseWindow->setActive(true);
}

void ChooseLevel::openBox(LevelChooseSlot& slot, int chapter) {
  UIManager& ui = UIManager::Instance();
  if (!ui.GetUI<RewardBoxPanel>(PanelType::RewardBox)->UpdateRewards(chapter)) return;
  slot.setBoxState(RewardBoxState::Claimed);
  ui.PushUI(PanelType::RewardBox);
}

void ChooseLevel::RefreshRewards(int chapter) {
  RewardsWindow->object().setActive(true);
  const auto amounts = RewardBoxPanel::contentsOf(chapter);
  showRewardRow(*RewardsWindow->sceneObjects.at(1).get(), amounts,
                [](int amount) { return std::to_string(amount); });
}

const engine::Fields& ChooseLevel::fields() {
  using P = ChooseLevel;
  static const engine::Fields list = engine::Fields::of<P>({
      {"levelScroll", &P::levelScroll, "scrolls the chapters"},
      {"LevelContents", &P::LevelContents, "the parent of the chapters"},
      {"LevelTemplate", &P::LevelTemplate, "the template of a LevelChooseSlot, in the bundle \"ui\""},
      {"CharacterChooseWindow", &P::CharacterChooseWindow, "the window in which a hero is chosen"},
      {"Line0", &P::Line0, "buttons of heroes, each hidden until it is used"},
      {"Line1", &P::Line1, "buttons of heroes, used after those of Line0"},
      {"CharacterChooseBtn", &P::CharacterChooseBtn, "starts the run"},
      {"priceText", &P::priceText, "the stamina that a run costs; colour 0 if there is enough, else 1"},
      {"RewardsWindow", &P::RewardsWindow, "the preview of a box; its second object holds the items"},
      {"ownBackdrop", &P::ownBackdrop, "shown while there is no start screen behind the list"},
  });
  return list;
}

}  // namespace game
