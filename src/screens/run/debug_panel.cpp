/*
 * Acts on the running game through GameManager and keeps no game state of its own. When the panel
 * is created, the player's config sets the toggles; later the auto roll toggle is written back to
 * the config. JumpChapter() stores a stage and then restarts through ResetGame(), so both share
 * one way into a new run. fields() and operations() pair members and actions with names.
 */
#include "screens/run/debug_panel.h"

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/core/number_text.h"
#include "engine/data/fields.h"
#include "engine/scene/component_type.h"
#include "engine/scene/ref_field.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "profile/player.h"
#include "ui/widgets/text_field.h"
#include "ui/widgets/toggle.h"
#include "world/rooms/rooms_manager.h"
#include "world/stage/stage_manager.h"

namespace game {

void DebugPanel::created() {
  const PlayerConfig& config = GameManager::Instance().Player->Config;
  if (PlayerAIToggle) PlayerAIToggle->setOn(config.AutoBattleEnabled);
  if (PlayerAIRollToggle) PlayerAIRollToggle->setOn(config.AutoRollEnabled);
  if (debugBtn) debugBtn->setActive(GameConfig::Instance().DebugUI);
}

void DebugPanel::showControls() {
  // Flips whatever is set now, so the same action opens and closes the controls.
  if (controls) controls->setActive(!controls->active());
}

void DebugPanel::KillAll() {
  const ActorManager& actors = *GameManager::Instance().ActorManager;
  for (const auto& actor : actors.Actors())
    if (actor.get() != actors.PlayerActor()) actor->reactions.KillSelf();
}

// Without the quick save, which would resume the level.
void DebugPanel::ResetGame() {
  GameManager::Instance().GiveupQuickSave();
  GameManager::Instance().ResetStage();
}

void DebugPanel::ResetGameRandom() {
  RoomUtility& rooms = GameManager::Instance().RoomManager->utility;
  // The seed is replaced before the other two calls. Unlike ResetGame(), this doesn't call
  // GiveupQuickSave().
  rooms.CreateRandom(RoomUtility::freshSeed);
  rooms.AgainstRandom();
  GameManager::Instance().StageManager->Against();
}

void DebugPanel::PlayerAIRollChange() {
  // This changes the config without saving it. MainMiddleGroup::CheckConfigAI() reads the flag
  // again in each frame, so its button follows the toggle.
  if (PlayerAIRollToggle) GameManager::Instance().Player->Config.AutoRollEnabled = PlayerAIRollToggle->isOn();
}

void DebugPanel::JumpChapter() {
  const std::optional<int> number = engine::parseInt(chapter ? chapter->text() : "");
  // Both tests come before setStage(), so text that is no number, or a number without a chapter,
  // leaves the player's stage as it was.
  if (!number || ResourcesManager::Instance().GetResChapter(*number).empty()) return;
  GameManager::Instance().Player->setStage(*number);
  ResetGame();
}

void DebugPanel::JumpLevel() { GameManager::Instance().StageManager->changeToNextLevel(true); }

const engine::Fields& DebugPanel::fields() {
  using T = DebugPanel;
  static const engine::Fields list = engine::Fields::of<T>({
      {"PlayerAIToggle", &T::PlayerAIToggle, "shows whether auto battle is on"},
      {"PlayerAIRollToggle", &T::PlayerAIRollToggle, "auto roll"},
      {"debugBtn", &T::debugBtn, "the button that opens the controls"},
      {"controls", &T::controls, "the controls"},
      {"chapter", &T::chapter, "the number of the chapter to jump to"},
  });
  return list;
}

std::span<const engine::Operation> DebugPanel::operations() {
  using engine::call;
  // Static storage, because the returned span only points at the list.
  static constexpr engine::Operation list[] = {
      {"showControls", call<&DebugPanel::showControls>},
      {"KillAll", call<&DebugPanel::KillAll>},
      {"ResetGame", call<&DebugPanel::ResetGame>},
      {"ResetGameRandom", call<&DebugPanel::ResetGameRandom>},
      {"PlayerAIChange", call<&DebugPanel::PlayerAIChange>},
      {"PlayerAIRollChange", call<&DebugPanel::PlayerAIRollChange>},
      {"JumpChapter", call<&DebugPanel::JumpChapter>},
      {"JumpLevel", call<&DebugPanel::JumpLevel>},
  };
  return list;
}

}  // namespace game
