#include "screens/ending/victory_panel.h"

#include <string_view>
#include <utility>

#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/game_manager.h"
#include "profile/player.h"
#include "progression/rogue_manager.h"
#include "screens/tutorial/guide_manager.h"
#include "screens/ui_content_manager.h"
#include "screens/unlocks/game_unlock_tip_panel.h"
#include "services/data_report.h"
#include "ui/ui_manager.h"
#include "world/stage/stage_manager.h"

namespace game {
namespace {

constexpr int stageAfterFirstBattle = 2;

}  // namespace

void VictoryPanel::goOn() {
  Player& player = *GameManager::Instance().Player;
  if (player.QuickSave.IsWon) {
    player.setStage(player.QuickSave.Stage);
    player.CurStage = player.stage();
    return UIManager::Instance().PushUI(PanelType::Victory);
  }
  UIManager::Instance().PushUI(PanelType::StartChooseLevel);
  if (player.newsPage() == 0) return;
  player.CurStage = player.maxStage() - 1;
  UIContentManager::Instance().PreMaxStageID = player.maxStage() == stageAfterFirstBattle ? 0 : player.CurStage;
  player.newsPage() == 1 ? JudgeIsUnlockWhenClick() : GameUnlockTipPanel::announce();
}

void VictoryPanel::OnEnter() {
  const GameManager& game = GameManager::Instance();
  loadingOver = true;
  if (UnlockTip) UnlockTip->setActive(false);
  {
    const Player::Transaction transaction(*game.Player);
    GuideManager& guide = GuideManager::Instance();
    if (guide.IsInNewbieBattlGuide()) guide.FinishNewbieBattleGuide();
    UIContentManager::Instance().PreMaxStageID = game.Player->maxStage();
    isCurStageTheLastLevel_ = game.StageManager->changeToNextLevel(false);
    game.Player->GetStageProcessReward(true);
    if (isCurStageTheLastLevel_ && game.Player->maxStage() > UIContentManager::Instance().PreMaxStageID)
      game.Player->setNewsPage(1);
  }
  DataReport::Instance().ReportStageWin();
  showRewards();

  // Loading the next level closes this panel, which would leave the player in a run that is over.
  if (!isCurStageTheLastLevel_) UIManager::Instance().AddExtraPush(PanelType::StartChooseLevel);
}

void VictoryPanel::Restart() {
  if (!loadingOver) return;
  if (!GameManager::Instance().StageManager->hasStage()) {  // The game was closed before the victory was paid.
    GuideManager::Instance().Init();                        // It leaves out the lesson that needs a fight.
    return goOn();
  }
  if (UIContentManager::Instance().PreMaxStageID == 0 &&
      GameManager::Instance().Player->maxStage() == stageAfterFirstBattle)
    openMenus();
  UIManager& ui = UIManager::Instance();
  isCurStageTheLastLevel_ ? JudgeIsUnlockWhenClick() : ui.PushUI(PanelType::StartChooseLevel);
  ui.CloseUI(PanelType::Victory);
}

// The first battle is played without them.
void VictoryPanel::openMenus() {
  constexpr std::pair<PanelType, std::string_view> menus[] = {{PanelType::MainTopGroup, "Open"},
                                                              {PanelType::MainMiddleGroup, "MainMiddleEnter"},
                                                              {PanelType::MainBottomGroup, "Open"},
                                                              {PanelType::ChapterState, "ChapterStateEnter"}};
  UIManager& ui = UIManager::Instance();
  for (const auto& [menu, clip] : menus) {
    ui.PushUI(menu);
    if (BaseUI* panel = ui.GetUI(menu)) panel->PlayAnimation(clip, true);
  }
}

void VictoryPanel::JudgeIsUnlockWhenClick() {
  const GameManager& game = GameManager::Instance();
  UIContentManager& content = UIContentManager::Instance();
  content.CardDisplayList.clear();
  game.RogueManager->GetNewAvailableCards(content.CardDisplayList, content.PreMaxStageID);
  if (!content.CardDisplayList.empty()) return UIManager::Instance().PushUI(PanelType::UnlockCardTip);
  GameUnlockTipPanel::announce();
}

const engine::Fields& VictoryPanel::fields() {
  using P = VictoryPanel;
  static const engine::Fields list = engine::Fields::of<P>({
      {"SlotList", &P::SlotList, "the parent of the ItemGoods"},
      {"chapterName", &P::chapterName, "the label for the chapter's name"},
      {"UnlockTip", &P::UnlockTip, "an object that is hidden whenever the panel opens"},
  });
  return list;
}

std::span<const engine::Operation> VictoryPanel::operations() {
  static constexpr engine::Operation list[] = {
      {"Restart", engine::call<&VictoryPanel::Restart>},
      {"LoadingOver", engine::call<&VictoryPanel::LoadingOver>},
      {"GoodsFallDown", engine::call<&VictoryPanel::GoodsFallDown>},
  };
  return list;
}

}  // namespace game
