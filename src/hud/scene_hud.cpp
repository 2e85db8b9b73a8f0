#include "hud/scene_hud.h"

#include "framework/tables/rows/effect_tables.h"
#include "ui/panels/base_ui.h"
#include "ui/tweens/scene_ui_manager.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

void closeBattleUI() {
  constexpr std::pair<PanelType, std::string_view> exits[] = {
      {PanelType::MainMiddleGroup, "MainMiddleExit"}, {PanelType::PlayerMove, "MoveExit"},
      {PanelType::PlayerAttack, "AttackExit"},        {PanelType::MainTopGroup, "Close"},
      {PanelType::MainBottomGroup, "Close"},          {PanelType::ChapterState, "ChapterStateExit"}};
  for (const auto& [type, clip] : exits)
    if (BaseUI* panel = UIManager::Instance().GetUI(type)) panel->PlayAnimation(clip);
}

}  // namespace

SceneHUD::SceneHUD() {
  SceneUIManager::Instance().updateBars = [this] {
    numbers.Update();
    bars.Update();
  };
}

SceneHUD::~SceneHUD() { SceneUIManager::Instance().updateBars = {}; }

void SceneHUD::present() {
  bars.present();
  numbers.present();
}

void SceneHUD::ForceRemoveBossBar() { UIManager::Instance().CloseUI(PanelType::BossState); }

void SceneHUD::PushScreenFX(ScreenFX kind) { UIManager::Instance().screenEffects.PushScreenFX(kind); }

void SceneHUD::CloseScreenFX(ScreenFX kind) { UIManager::Instance().screenEffects.CloseScreenFX(kind); }

void SceneHUD::showBossEntrance(const ResBossCamera& delays) {
  const auto after = [](float seconds, std::function<void()> act) {
    SceneUIManager::Instance().UpdateAction({.OverAction = std::move(act), .CostTime = seconds});
  };
  after(delays.OpenBossNameTime, [] { UIManager::Instance().PushUI(PanelType::BossCameraName); });
  after(delays.CloseUITime, closeBattleUI);
  after(delays.OpenFogUITime, [] { UIManager::Instance().PushUI(PanelType::BossCameraFog); });
}

void SceneHUD::showResurrectionOffer() { UIManager::Instance().PushUI(PanelType::Resurrection); }

void SceneHUD::showDefeat() { UIManager::Instance().PushUI(PanelType::Defeat); }

}  // namespace game
