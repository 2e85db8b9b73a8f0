/*
 * Sets up a battle for tests in three stages: the constructor writes a minimal set of tables,
 * start() builds the game from them and makes an empty room, and the remaining helpers create
 * actors and rebuild the room. Content has to be written before start(), and whatever uses `game`
 * has to wait until after it.
 */
#include "support/fight.h"

#include <filesystem>

#include "engine/core/log.h"
#include "entities/navigation/nav_map.h"
#include "entities/navigation/room_to_logic_map.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "presentation/camera/camera_manager.h"
#include "profile/player.h"

namespace game {

Fight::Fight() {
  content.write("ResActor", R"([{"id": 1, "name": "hero", "actorType": "Hero", "cmdMapperID": 1}])");
  content.write("ResWeapon", R"([{"id": 1, "actorIDs": [1]}])");
  content.write("ResWeaponUnlock", R"([{"id": 1, "unlocked": 1}])");
  content.write("ResLevelAttribute", R"([{"actorId": 2, "level": 1, "atk": 10, "hp": 100, "movespeed": 5,
                                          "attackspeed": 1}])");
  content.write("ResChapterMonsterAdj", R"([{"id": 0}])");
  content.write("ResLevelMonsterAdj", R"([{"id": 1, "configID": 0}])");
  content.write("ResRoomMonsterAdj", R"([{"id": 1}])");
}

Fight::~Fight() = default;

// Overwrites rows that are already in the folder, so a test writes its own rows after this call.
void Fight::takeAuthoredContent() {
  namespace fs = std::filesystem;
  const fs::path built = CONTENT_FOLDER;
  for (const char* bundle : {"design", "builtin"})
    fs::copy(built / bundle, content.folder() / bundle,
             fs::copy_options::recursive | fs::copy_options::overwrite_existing);
  // The link leads to the built folder itself, so nothing may be written through it. It cannot be
  // created once the folder has a "common" entry, and start() adds one if it is missing.
  fs::create_directory_symlink(built / "common", content.folder() / "common");
  // Has to follow the copy, which would otherwise bring the authored rows back.
  content.write("ResChapterMonsterAdj", R"([{"id": 0}])");
}

void Fight::start(const TestGameDef& def) {
  // A second call destroys the earlier game, along with its actors and replaced effects.
  game.emplace(content, def);
  game->actors.setHUD(nullptr);
  game->player.Config.AutoBattleEnabled = false;
  game->camera.SetMainCamera({});
  makeRoom({40, 40});
}

void Fight::makeRoom(engine::Vec2 size, std::initializer_list<Wall> walls) {
  frame();                          // The navigation grid is built at most once per frame.
  const engine::LogRecorder quiet;  // Building it logs the room's size.
  game->navMap.setCurRoom(CurRoom{.size = size});
  RoomToLogicMap& ground = *game->manager.RoomToLogicMap;
  // The map reaches beyond the room by ExtendedDic. The walls have to be marked on it before
  // ProcessObstacles() runs.
  ground.InitLogicMapNodes({.size = size + static_cast<float>(FrameworkConfig::ExtendedDic)}, {0, 0}, size);
  for (const Wall& wall : walls)
    ground.ChangeLogicMapNodesInRect(HeightType::HighWall, {0, 0}, wall.center, wall.size);
  ground.ProcessObstacles();
}

// Needs a started game. The reference points to the entry inside that game.
SkillEffectKind& Fight::replaceEffect(ResEffectType type) { return game->skillEffects.of[type] = {}; }

BaseActor& Fight::hero() {
  if (!actors().PlayerActor()) actors().CreatePlayer();
  return *actors().PlayerActor();
}

BaseActor& Fight::enemy(int id, engine::Vec2 position) {
  return *actors().GetActorByUid(actors().CreateEnemyActor({.enemyID = id, .pos = position}));
}

double Fight::now() const { return game->timer.elapsedTime(); }

}  // namespace game
