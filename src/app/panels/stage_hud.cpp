/*
 * Closes the panels for choosing a level, then pushes those of the run in a fixed order.
 */
#include "app/panels/stage_hud.h"

#include <initializer_list>

#include "screens/tutorial/guide_manager.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

void push(UIManager& ui, std::initializer_list<PanelType> panels) {
  for (const PanelType panel : panels) ui.PushUI(panel);
}

}  // namespace

void openStageHUD(UIManager& ui) {
  using enum PanelType;
  ui.ForceCloseUI(StartChooseLevel);
  ui.ForceCloseUI(ChooseLevel);
  push(ui, {MainTopGroup, MainBottomGroup, MainMiddleGroup, Debug});
  // If the guide opens the controls itself, they are left out here; otherwise they come before
  // SightTip and ChapterState.
  if (!GuideManager::Instance().opensControls()) openControls(ui);
  push(ui, {SightTip, ChapterState});
}

void openControls(UIManager& ui) { push(ui, {PanelType::PlayerMove, PanelType::PlayerAttack}); }

}  // namespace game
