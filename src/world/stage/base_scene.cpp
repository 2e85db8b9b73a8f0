#include "world/stage/base_scene.h"

#include "engine/core/log.h"
#include "framework/game_manager.h"
#include "world/stage/stage_manager.h"

namespace game {

BaseScene::BaseScene(engine::Scene& scene, engine::Assets& assets, engine::Templates& templates,
                     std::string_view name, const RoomStyleSO& style)
    : roomsManager(scene, assets, templates) {
  const LevelSceneDataSO* data = roomsManager.utility.loadRoomsSO(name);
  if (!data) {
    engine::logError("There is no level {}", name);
    return;
  }
  // It draws from the game's level random, so the seed of that decides this level too.
  const GameManager& game = GameManager::Instance();
  JVRandom& levelRandom = game.RoomManager->utility.levelRandom();
  roomsManager.utility.levelRandom() = levelRandom;
  roomsManager.createLevelRooms({.data = data, .style = &style, .level = game.StageManager->level});
  levelRandom = roomsManager.utility.levelRandom();
}

}  // namespace game
