/*
 * Settles a lost run when the panel is entered: it has the profile work out the reward, reports
 * the loss and shows what was won, or a tip if that is nothing. The continue button then leads to
 * the start screen, or straight back into the first battle while the tutorial leads it.
 */
#include "screens/ending/defeat_panel.h"

#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/game_manager.h"
#include "profile/player.h"
#include "screens/tutorial/guide_manager.h"
#include "services/data_report.h"
#include "ui/ui_manager.h"

namespace game {

void DefeatPanel::created() {
  RunEndPanel::created();
  noneRewardsTip_ = object().child("ContentGroup/Content/tipsText");
}

void DefeatPanel::OnEnter() {
  // The reward comes before showRewards() and hasRewards(), which deal with its result.
  GameManager::Instance().Player->GetStageProcessReward(false);
  DataReport::Instance().ReportStageLose();
  loadingOver = false;
  showRewards();
  if (noneRewardsTip_) noneRewardsTip_->setActive(!hasRewards());
}

// The start screen has no way to the first battle, so that starts again at once.
void DefeatPanel::Restart() {
  if (!loadingOver) return;
  if (!GuideManager::Instance().isLeadingFirstBattle())
    return UIManager::Instance().PushUI(PanelType::StartChooseLevel);
  // Lowered again, so that a second tap can't reset the stage twice.
  loadingOver = false;
  GameManager::Instance().ResetStage();
}

const engine::Fields& DefeatPanel::fields() {
  static const engine::Fields list = engine::Fields::of<DefeatPanel>({
      {"SlotList", &DefeatPanel::SlotList, "the parent of the ItemGoods"},
      {"chapterName", &DefeatPanel::chapterName, "the label for the chapter's name"},
  });
  return list;
}

std::span<const engine::Operation> DefeatPanel::operations() {
  static constexpr engine::Operation list[] = {
      {"Restart", engine::call<&DefeatPanel::Restart>},
      {"LoadingOver", engine::call<&DefeatPanel::LoadingOver>},
      {"GoodsFallDown", engine::call<&DefeatPanel::GoodsFallDown>},
  };
  return list;
}

}  // namespace game
