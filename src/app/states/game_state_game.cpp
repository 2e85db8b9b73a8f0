#include "app/states/game_state_game.h"

#include "app/game_core.h"
#include "framework/event_system.h"
#include "framework/resources_manager.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "profile/player.h"

namespace game {

void GameStateGame::Enter() {
  GameManager& manager = GameManager::Instance();
  Player& player = *manager.Player;
  manager.IsGameOver = manager.isWon = false;

  // The stamina that the run has cost reaches the file together with the quick save that can resume the run.
  const Player::Transaction transaction(player);
  player.setPreparingRun(false);
  if (buildsStages_ && !startStage()) return;
  player.run.stamina = 0;

  if (const auto* row = ResourcesManager::Instance().GetResChapterMonsterAdj(player.stage()))
    AudioManager::Instance().PlaySound(row->bgm);

  EventSystem::Instance().PostEvent(EventType::GAME_START);

  core_.cards.InitWeaponCard(player.Weapon.curWeaponId());
  player.QuickSave.QuickSaveOn ? resume() : player.Loot.begin();
  player.QuickSave.Save(player);  // also for a resumed run, which may be interrupted again
  player.Weapon.ChangeDefaultWeapon(player.Weapon.curWeaponId());
  Timer::Instance().TimeFlows("GBuff");  // Effects reapply the speed of the global buffs.
}

bool GameStateGame::startStage() {
  const QuickSave& record = core_.player.QuickSave;
  StageManager& stage = core_.battle.stage;
  return record.QuickSaveOn ? stage.StartStage(record.Level, record.Seed)
                            : stage.StartStage(1, RoomUtility::freshSeed);
}

void GameStateGame::resume() {
  Player& player = core_.player;
  core_.cards.ReadQuickSave();
  player.Loot.beginAgain();
}

void GameStateGame::Update() { core_.updateFight(); }

void GameStateGame::Leave() { core_.battle.stage.ClearStage(); }

}  // namespace game
