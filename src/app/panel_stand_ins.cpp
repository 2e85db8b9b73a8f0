/*
 * Starts the next run a quarter of a second after StartChooseLevel is asked for: open() sets the
 * countdown, and Update() runs it down unless a run is already being prepared.
 */
#include "app/panel_stand_ins.h"

#include <algorithm>

#include "app/game_core.h"

namespace game {

void PanelStandIns::open(PanelType panel) {
  if (panel != PanelType::StartChooseLevel) return;
  constexpr float pause = 0.25f;
  startsIn_ = pause;
  const UIManager& ui = core_.services.ui;
  if (ui.UIisOpen(PanelType::Victory) || ui.UIisOpen(PanelType::Defeat)) runEnded(ui.UIisOpen(PanelType::Victory));
}

void PanelStandIns::Update() {
  if (core_.IsInState(GameStateID::Preparing)) startsIn_.reset();  // Somebody else has started a run.
  if (startsIn_ && (*startsIn_ -= core_.services.timer.frameTime()) <= 0) startRun();
}

void PanelStandIns::startRun() {
  startsIn_.reset();
  if (core_.HasQuickSave()) return core_.UseQuickSave();
  Player& player = core_.player;
  const int lastChapter = core_.services.resources.GetMaxChapterAndLevelByResChapter().chapter;
  // With a maxStage() of 12 and a last chapter of 11, this picks 11. A chapter set from outside
  // isn't limited.
  player.setStage(chapter.value_or(std::min(player.maxStage(), lastChapter)));
  player.Weapon.ChangeWeapon(player.Weapon.curDefaultWeapon());
  core_.ResetStage();
}

}  // namespace game
