/*
 * Begins a run with its music, the GAME_START event and the quick save, then updates camera,
 * effects and lines in each frame that isn't paused.
 */
#include "app/game_state_game.h"

#include "framework/event_system.h"
#include "framework/tables/resources_manager.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "presentation/camera_manager.h"
#include "presentation/effect_manager.h"
#include "presentation/line_effect_manager.h"
#include "profile/player.h"

namespace game {

void GameStateGame::Enter() {
  GameManager& manager = GameManager::Instance();
  Player& player = *manager.Player;
  manager.IsGameOver = false;

  if (const auto* row = ResourcesManager::Instance().GetResChapterMonsterAdj(player.stage()))
    AudioManager::Instance().PlaySound(row->bgm);
  EventSystem::Instance().PostEvent(EventType::GAME_START);

  // A run that begins with the record on uses it up; any other writes a new one, from which it can
  // be continued after an interruption.
  if (player.QuickSave.QuickSaveOn)
    player.QuickSave.Clear();
  else
    player.QuickSave.Save(player);
  player.Weapon.ChangeDefaultWeapon(player.Weapon.curWeaponId());
  Timer::Instance().TimeFlows("GBuff");  // effects take up the speed of the global buffs
}

void GameStateGame::Update() {
  GameManager& manager = GameManager::Instance();
  // The pause holds the camera too, not just the effects.
  if (manager.GamePause) return;
  CameraManager::Instance().Update();
  manager.EffectManager->Update();
  lines_.Update();
}

void GameStateGame::Leave() {}

}  // namespace game
