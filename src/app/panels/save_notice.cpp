/*
 * Compares the state of the saves with what the player was last told, and shows a tip on a change,
 * on a lost save, or every 20 seconds while saving fails.
 */
#include "app/panels/save_notice.h"

#include "app/services.h"

namespace game {

void SaveNotice::Update() {
  constexpr int canNotSaveText = 559, savesAgainText = 560, lostSaveText = 562;
  const bool isFailing = services_.saves.isFailing();
  const bool isLossNews = services_.saves.hasLostSave() && !isLossTold_;
  sinceTip_ += services_.timer.frameTime();
  if (!isLossNews && isFailing == isTrouble_ && !(isFailing && sinceTip_ >= interval)) return;
  // These panels end with a reset of the UI, which would close the tip.
  UIManager& ui = services_.ui;
  // Returning before the fields below change keeps the news pending, so the tip appears once
  // loading is over.
  if (ui.UIisOpen(PanelType::GameLoading) || ui.UIisOpen(PanelType::GameSceneLoad)) return;
  isTrouble_ = isFailing;
  isLossTold_ |= isLossNews;
  sinceTip_ = 0;
  ui.effects.ShowUITip(services_.texts.GetUIText(isLossNews  ? lostSaveText
                                                 : isFailing ? canNotSaveText
                                                             : savesAgainText));
}

}  // namespace game
