#include "screens/unlocks/game_unlock_tip_panel.h"

#include <algorithm>

#include "engine/canvas/canvas.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/clips/clip_player.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/scene.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/ui_load_path.h"
#include "progression/unlock_manager.h"
#include "screens/growth/own_profile.h"
#include "screens/menus/game_unlock_button_comp.h"
#include "screens/tutorial/guide_manager.h"
#include "screens/ui_content_manager.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

constexpr int firstPage = 2;                          // of Player::newsPage(), after that of the cards
constexpr int hero = 2, talents = 4, autoBattle = 5;  // in ResGameUnlock

UnlockManager& unlockManager() { return *GameManager::Instance().UnlockManager; }

const UnlockUnit* announcedUnit() {
  const UnlockManager& unlocks = unlockManager();
  const auto index = static_cast<std::size_t>(unlocks.CurTipIndex);
  return index < unlocks.UnlockTipUnits.size() ? unlocks.UnlockTipUnits[index] : nullptr;
}

bool isAtHome() { return UIManager::Instance().UIisOpen(PanelType::StartChooseLevel); }

// The button that the feature's icon flies to, or null if none can be seen. The talents are a tab of the hero
// screen, so their icon flies to that screen's button. The switch of auto battle is in the fight.
GameUnlockButtonComp* buttonOf(const UnlockUnit* unit) {
  if (unit && unit->UnlockConfig.id == autoBattle && isAtHome()) return nullptr;
  if (unit && unit->UnlockConfig.id == talents) unit = unlockManager().GetUnlockUnitByID(hero);
  GameUnlockButtonComp* button = unit ? unit->ButtonComp.get() : nullptr;
  return button && button->isShown() ? button : nullptr;
}

}  // namespace

void GameUnlockTipPanel::announce() {
  UnlockManager& unlocks = unlockManager();
  unlocks.GetUnlockUnitsByStageID(UIContentManager::Instance().PreMaxStageID);
  unlocks.CurTipIndex = std::max(ownProfile().newsPage() - firstPage, 0);
  if (announcedUnit()) return showPage();
  ownProfile().setNewsPage(0);
  UIManager::Instance().PushUI(PanelType::StartChooseLevel);
}

void GameUnlockTipPanel::showPage() {
  ownProfile().setNewsPage(unlockManager().CurTipIndex + firstPage);
  UIManager::Instance().PushUI(PanelType::GameUnlockTip);
}

void GameUnlockTipPanel::created() {
  object().get<BaseUI>()->OnEnterEvent.addForever([this] { OnEnter(); });
}

engine::Element& GameUnlockTipPanel::icon() const { return *UnlockIconT->get<engine::Element>(); }

void GameUnlockTipPanel::OnEnter() {
  isExcuteMove_ = false;
  icon().setPosition({0, 0});
  icon().setScale({1, 1});
  const UnlockUnit* unit = announcedUnit();
  if (!unit) {
    UIManager& ui = UIManager::Instance();
    ui.ForceCloseUI(PanelType::GameUnlockTip);
    return ui.PushUI(PanelType::StartChooseLevel);
  }
  TipIcon->setSprite(UILoadPath::GameUnlockTalentPath + unit->UnlockConfig.unlockIconPath);
  NameText->setText(unit->UnlockConfig.unlockName);
  TipText->setText(unit->UnlockTipStr);
}

// --- the flight

void GameUnlockTipPanel::ClickBg() {
  if (!isExcuteMove_ && UIManager::Instance().UIisEnabled(PanelType::GameUnlockTip)) StartExcuteMoveUnlockIconT();
}

void GameUnlockTipPanel::StartExcuteMoveUnlockIconT() {
  GameUnlockButtonComp* button = buttonOf(announcedUnit());
  if (!button) return EndExcuteMoveUnlockIconT();
  const engine::Vec2 pixel = button->SetUIPosToScreenPos();
  if (!UIManager::Instance().canvas().toLocal(*UnlockIconT->parent()->get<engine::Element>(), pixel, target_))
    return EndExcuteMoveUnlockIconT();
  isExcuteMove_ = true;
  moveTick_ = 0;
  object().get<engine::ClipPlayer>()->play("Fly");
}

void GameUnlockTipPanel::frame() {
  if (!isExcuteMove_) return;
  moveTick_ += scene().frameTime();
  const float progress = MoveTime > 0 ? std::min(moveTick_ / MoveTime, 1.0f) : 1;
  icon().setPosition(target_ * MoveCurve.at(progress));
  if (progress >= 1) EndExcuteMoveUnlockIconT();
}

void GameUnlockTipPanel::EndExcuteMoveUnlockIconT() {
  isExcuteMove_ = false;
  UnlockManager& unlocks = unlockManager();
  UIManager::Instance().CloseUI(PanelType::GameUnlockTip);
  if (unlocks.CurTipIndex + 1 >= std::ssize(unlocks.UnlockTipUnits)) return leaveForGame();
  ++unlocks.CurTipIndex;
  showPage();
}

// After a restart, the start screen is already open behind the panel, and begins the lesson itself.
void GameUnlockTipPanel::leaveForGame() {
  UnlockManager& unlocks = unlockManager();
  ownProfile().setNewsPage(0);
  const bool hasGuide = GameConfig::Instance().DebugOpenOutBattleGuide && unlocks.IsHasGuideInfo() &&
                        !GuideManager::Instance().IsFinishGuide() && !isAtHome();
  const bool guideLeadsOn =  // The lesson of auto battle opens the start screen when it ends.
      hasGuide && !unlocks.UnlockTipUnits.empty() && unlocks.UnlockTipUnits.front()->UnlockConfig.id == autoBattle;
  if (hasGuide)
    GuideManager::Instance().SetCurGuideData(unlocks.UnlockTipGuideChapterID, unlocks.UnlockTipGuideStepID);
  if (!guideLeadsOn) UIManager::Instance().PushUI(PanelType::StartChooseLevel);
  // A button of the start screen may have begun the lesson already.
  if (guideLeadsOn || (hasGuide && !GuideManager::Instance().IsInGuiding()))
    GuideManager::Instance().ShowGuideUI(guideLeadsOn);
  unlocks.ClearUnlockTipUnits();
}

const engine::Fields& GameUnlockTipPanel::fields() {
  using P = GameUnlockTipPanel;
  static const engine::Fields list = engine::Fields::of<P>({
      {"TipIcon", &P::TipIcon, "the feature's icon"},
      {"NameText", &P::NameText, "its name"},
      {"TipText", &P::TipText, "what it is for"},
      {"UnlockIconT", &P::UnlockIconT, "what flies to the feature's button, from the middle of its parent"},
      {"MoveTime", &P::MoveTime, "the seconds of the flight", {.min = 0}},
      {"MoveCurve", &P::MoveCurve, "the flight's progress over its time, both from 0 to 1"},
  });
  return list;
}

std::span<const engine::Operation> GameUnlockTipPanel::operations() {
  static constexpr engine::Operation list[] = {{"ClickBg", engine::call<&GameUnlockTipPanel::ClickBg>}};
  return list;
}

}  // namespace game
