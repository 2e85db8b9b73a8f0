#include "app/panel_stand_ins.h"

#include <algorithm>

#include "actors/base_actor.h"
#include "app/game_core.h"
#include "entities/buffs/base_core_buff.h"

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

  const BaseActor* hero = core_.battle.actors.PlayerActor();
  if (!hero || hero->IsDead() || core_.IsGameOver) return;
  if (!core_.services.ui.isRegistered(PanelType::PlayerAttack)) castSkills();
}

// --- PlayerAttack

void PanelStandIns::castSkills() const {
  const PlayerConfig& config = core_.player.Config;
  if (!config.AutoBattleEnabled || !config.AutoRollEnabled) return;
  const BaseActor& hero = *core_.battle.actors.PlayerActor();
  if (hero.forcedMove.GetIsParking() || core_.battle.actors.GetCampActors(EntityCamp::Enemy).empty()) return;
  constexpr int slots = 3;  // Core 0 is the weapon's, and has none.
  for (int slot = 1; slot <= slots; ++slot)
    if (const auto core = hero.BuffManager.GetCoreBuffByIndex(slot); core && core->IsAutoUsable()) core->OnUse();
}

// --- StartChooseLevel

void PanelStandIns::startRun() {
  startsIn_.reset();
  if (core_.HasQuickSave()) return core_.UseQuickSave();
  Player& player = core_.player;
  const int lastChapter = core_.services.resources.GetMaxChapterAndLevelByResChapter().chapter;
  player.setStage(chapter.value_or(std::min(player.maxStage(), lastChapter)));
  player.Weapon.ChangeWeapon(player.Weapon.curDefaultWeapon());
  core_.ResetStage();
}

}  // namespace game
