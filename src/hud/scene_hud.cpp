#include "hud/scene_hud.h"

#include "ui/tweens/scene_ui_manager.h"
#include "ui/ui_manager.h"

namespace game {

SceneHUD::SceneHUD() {
  SceneUIManager::Instance().updateBars = [this] {
    numbers.Update();
    bars.Update();
  };
}

SceneHUD::~SceneHUD() { SceneUIManager::Instance().updateBars = {}; }

void SceneHUD::ForceRemoveBossBar() { UIManager::Instance().CloseUI(PanelType::BossState); }

void SceneHUD::PushScreenFX(ScreenFX kind) { UIManager::Instance().screenEffects.PushScreenFX(kind); }

void SceneHUD::CloseScreenFX(ScreenFX kind) { UIManager::Instance().screenEffects.CloseScreenFX(kind); }

void SceneHUD::showResurrectionOffer() { UIManager::Instance().PushUI(PanelType::Resurrection); }

void SceneHUD::showDefeat() { UIManager::Instance().PushUI(PanelType::Defeat); }

}  // namespace game
