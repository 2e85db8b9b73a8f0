#include "app/stage_hud.h"

#include <initializer_list>

#include "screens/tutorial/guide_manager.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

void pushRegistered(UIManager& ui, std::initializer_list<PanelType> panels) {
  for (const PanelType panel : panels)
    if (ui.isRegistered(panel)) ui.PushUI(panel);
}

}  // namespace

void openStageHUD(UIManager& ui) {
  using enum PanelType;
  ui.ForceCloseUI(StartChooseLevel);
  ui.ForceCloseUI(ChooseLevel);
  pushRegistered(ui, {MainTopGroup, MainBottomGroup, MainMiddleGroup, Debug});
  if (!GuideManager::Instance().opensControls()) openControls(ui);
  pushRegistered(ui, {SightTip, ChapterState});
}

void openControls(UIManager& ui) { pushRegistered(ui, {PanelType::PlayerMove, PanelType::PlayerAttack}); }

}  // namespace game
