#include "screens/home/main_bottom_menu.h"

#include <algorithm>
#include <iterator>

#include "engine/canvas/element.h"
#include "engine/clips/clip_player.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/chapter_tables.h"
#include "profile/player.h"
#include "screens/home/chapter_list.h"
#include "screens/menus/panel_watchers.h"
#include "ui/badges/red_dot.h"
#include "ui/panels/base_ui.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {
namespace {

constexpr PanelType tabPanels[] = {PanelType::RogueCardHandBook, PanelType::EvolutionaryTree, PanelType::Equipment,
                                   PanelType::ChooseLevel};

bool isPressed(const BaseButton& tab) { return tab.nowState() == ButtonStateType::Pressed; }

bool isOnStartScreen() { return UIManager::Instance().UIisOpen(PanelType::StartChooseLevel); }

// On the start screen a tab changes the screen at once, without its opening clip.
void showAtOnce(PanelType type) {
  UIManager& ui = UIManager::Instance();
  BaseUI* panel = ui.GetUI(type);
  if (!panel) return;
  panel->isPlayAnimation = false;
  ui.PushUI(type);
  panel->isPlayAnimation = true;  // Nothing has used it if the panel was open, or has no opening clip.
  panel->SampleAnimation();
}

void checkBadge(const engine::Ref<RedDot>& badge) {
  if (badge) RedDotManager::Instance().CheckIntRedDotState(badge->RedDotID);
}

}  // namespace

void MainBottomMenu::created() {
  for (std::size_t i = 0; i < std::min(bottomBtnList.size(), std::size(tabPanels)); ++i)
    if (bottomBtnList[i]) bottomBtnList[i]->OnButtonDownEvent.addForever([this, i] { enter(i); });
  if (auto* panel = object().get<BaseUI>()) panel->OnEnterEvent.addForever([this] { OnEnter(); });
  listeners_.push_back(UIManager::Instance().hooks.hidden.add([this](const BaseUI& panel) { release(panel); }));
  addBadges();

  PanelWatchers::Instance().returnToFightBtn = returnToFightBtn;
  if (!returnToFightBtn) return;
  returnToFightBtn->OnButtonUpEvent.addForever([this] {
    PanelWatchers::Instance().CloseReturnUI();
    NormalAllBottom();
  });
}

void MainBottomMenu::addBadges() {
  using enum RedDotStateCheckType;
  if (ChooseLevelDot) listeners_.push_back(ChooseLevelDot->AddIsRedStateAction(CheckLevelRewards, MaxStageChange));
  if (!EvolutionaryTreeRedDot) return;
  for (const RedDotStateCheckType type : {MaxStageChange, StoneChange, CornerChange, ActiveWeapon})
    listeners_.push_back(EvolutionaryTreeRedDot->AddIsRedStateAction(CheckUnlockAbleActor, type));
}

void MainBottomMenu::OnEnter() {
  for (const auto& badge : {EvolutionaryTreeRedDot, EquipmentRedDot, ChooseLevelDot}) checkBadge(badge);
  if (layouts) layouts->pose(isOnStartScreen() ? "Home" : "Run", 0);
  if (!isOnStartScreen()) return NormalAllBottom();
  LevelChooseEnter();
  if (returnToFightBtn) returnToFightBtn->setNowState(ButtonStateType::Disabled);
}

// A key may have closed the screen of a tab. The entrance of a boss sends the menu away, even under a screen that
// was opened a moment ago, and nobody with only a finger could leave that.
void MainBottomMenu::frame() {
  const UIManager& ui = UIManager::Instance();
  const auto isOpen = [&ui](PanelType panel) { return ui.UIisEnabled(panel); };
  if (std::ranges::any_of(tabPanels, isOpen)) {
    if (isAway()) object().get<BaseUI>()->PlayAnimation("Open");
  } else if (isOpen(PanelType::StartChooseLevel)) {
    LevelChooseEnter();
  }
}

bool MainBottomMenu::isAway() const {
  const auto* slide = object().get<engine::ClipPlayer>();
  const auto* bar = layouts ? layouts->object().get<engine::Element>() : nullptr;
  return slide && !slide->isPlaying() && bar && bar->position().y <= -bar->rect().height;
}

// --- the tabs

void MainBottomMenu::enter(std::size_t index) {
  if (index >= bottomBtnList.size() || !bottomBtnList[index]) return;
  const BaseButton& tab = *bottomBtnList[index].get();
  if (tab.nowState() == ButtonStateType::Disabled) return;

  UIManager& ui = UIManager::Instance();
  const PanelType panel = tabPanels[index];
  const bool closes = isPressed(tab) && !isOnStartScreen();
  CloseOtherUI(panel);
  NormalAllBottom();
  if (closes) return ui.CloseUI(panel);
  PressedBottomBtn(static_cast<int>(index));
  isOnStartScreen() ? showAtOnce(panel) : ui.PushUI(panel);
}

void MainBottomMenu::NormalAllBottom() {
  for (const auto& tab : bottomBtnList)
    if (tab && isPressed(*tab.get())) tab->setNowState(ButtonStateType::Normal);
}

void MainBottomMenu::PressedBottomBtn(int index) {
  const auto& tab = bottomBtnList.at(static_cast<std::size_t>(index));
  if (tab && tab->nowState() != ButtonStateType::Disabled) tab->setNowState(ButtonStateType::Pressed);
}

// A screen can also be closed by its own button.
void MainBottomMenu::release(const BaseUI& panel) {
  for (std::size_t i = 0; i < std::min(bottomBtnList.size(), std::size(tabPanels)); ++i)
    if (idOf(tabPanels[i]) == panel.UIID && bottomBtnList[i] && isPressed(*bottomBtnList[i].get()))
      bottomBtnList[i]->setNowState(ButtonStateType::Normal);
}

void MainBottomMenu::CloseOtherUI(PanelType type) {
  UIManager& ui = UIManager::Instance();
  for (const PanelType other : tabPanels)
    if (other != type) isOnStartScreen() ? ui.ForceCloseUI(other) : ui.CloseUI(other);
}

// --- the badges

bool MainBottomMenu::CheckLevelRewards() {
  const Player& player = *GameManager::Instance().Player;
  return std::ranges::any_of(listedChapters(), [&](const ListedChapter& one) {
    return one.row->chapter < player.maxStage() && player.IsStageRewardable(one.row->chapter);
  });
}

bool MainBottomMenu::CheckUnlockAbleActor() {
  const Weapon& weapons = GameManager::Instance().Player->Weapon;
  return std::ranges::any_of(weapons.GetWeaponList(), [&](int id) { return weapons.isAllowUnlock(id); });
}

const engine::Fields& MainBottomMenu::fields() {
  using P = MainBottomMenu;
  static const engine::Fields list = engine::Fields::of<P>({
      {"bottomBtnList", &P::bottomBtnList, "the tabs: cards, weapon tree, hero, chapters"},
      {"EvolutionaryTreeRedDot", &P::EvolutionaryTreeRedDot, "lit while a weapon can be unlocked"},
      {"EquipmentRedDot", &P::EquipmentRedDot, "lit while one of its children is"},
      {"ChooseLevelDot", &P::ChooseLevelDot, "lit while a chapter's box can be opened"},
      {"returnToFightBtn", &P::returnToFightBtn, "closes the panels over a fight that have isReturnUI"},
      {"layouts", &P::layouts, "poses the menu by its clip Home on the start screen, and by Run elsewhere"},
  });
  return list;
}

}  // namespace game
