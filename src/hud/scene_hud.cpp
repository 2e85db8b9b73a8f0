#include "hud/scene_hud.h"

#include "hud/boss/boss_state_panel.h"
#include "ui/panels/base_ui.h"
#include "ui/tweens/scene_ui_manager.h"
#include "ui/ui_manager.h"

namespace game {

SceneHUD::SceneHUD() {
  SceneUIManager::Instance().updateBars = [this] {
    numbers.Update();
    bars.Update();
    if (bossBar_) bossBar_->UpdateHP();
  };
}

SceneHUD::~SceneHUD() { SceneUIManager::Instance().updateBars = {}; }

void SceneHUD::present() {
  bars.present();
  numbers.present();
}

// The entrance opens the panel. This only creates it.
void SceneHUD::SetBossBar(const BarValues& now) {
  bossBar_ = UIManager::Instance().GetUI<BossStatePanel>(PanelType::BossState);
  if (!bossBar_) return;
  bossBar_->SetBossBar(static_cast<float>(now.MaxHP), static_cast<float>(now.CurHp), 0,
                       static_cast<float>(now.damage));
}

// The boss has fallen, and no number hides how he breaks up.
void SceneHUD::RemoveBossBar() {
  ForceRemoveBossBar();
  numbers.fadeAll();
}

void SceneHUD::ForceRemoveBossBar() { UIManager::Instance().CloseUI(PanelType::BossState); }

void SceneHUD::PushMoneyIcons(int gold, int emblems, const engine::Object& from, ResActorType rank) {
  money.PushMoneyIcons(gold, emblems, from.transform.worldPosition(), rank);
}

void SceneHUD::PushHorns(HornType type, int amount, const engine::Object& from) {
  money.PushHorns(type, amount, from.transform.worldPosition());
}

void SceneHUD::PushScreenFX(ScreenFX kind) { UIManager::Instance().screenEffects.PushScreenFX(kind); }

void SceneHUD::CloseScreenFX(ScreenFX kind) { UIManager::Instance().screenEffects.CloseScreenFX(kind); }

void SceneHUD::showResurrectionOffer() { UIManager::Instance().PushUI(PanelType::Resurrection); }

void SceneHUD::showDefeat() { UIManager::Instance().PushUI(PanelType::Defeat); }

}  // namespace game
