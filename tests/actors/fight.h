// A running game of which there is only the fight: tables, a camera, effects, an empty room, actors, and no HUD or
// mind. Write rows into `content`, start() it, make actors and let time pass.
//
//   fight.content.write("ResActor", R"([{"id": 7, "hp": 1000, "movespeed": 3}])");
//   fight.start();
//   BaseActor& monster = fight.enemy(7, {4, 0});
//   fight.pass(0.5);
#pragma once

#include <cmath>
#include <functional>
#include <optional>

#include "actors/actions/actor_action.h"
#include "actors/actor_manager.h"
#include "actors/ai/path_find_unit_manager.h"
#include "actors/ai/player_ai_event_manager.h"
#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "engine/engine.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/buff_factory.h"
#include "entities/colliders/colliders_manager.h"
#include "entities/navigation/room_to_logic_map.h"
#include "framework/event_system.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/input/input_manager.h"
#include "framework/resources_manager.h"
#include "framework/save_utils.h"
#include "framework/tables/content.h"
#include "framework/timer.h"
#include "framework/util/random_utils.h"
#include "presentation/audio_manager.h"
#include "presentation/camera/camera_manager.h"
#include "presentation/rigs/armature_manager.h"
#include "presentation/types.h"
#include "profile/player.h"
#include "ui/tweens/scene_ui_manager.h"
#include "ui/types.h"
#include "ui/ui_manager.h"

namespace game {

class Fight {
 public:
  // Hero 1 with 100 HP and an attack of 10, who walks 5 units a second; there is nobody else, and nobody can do
  // anything until a test writes actions.
  Fight() {
    for (const char* file : {"InputSOs/InputMapConfigSO", "UISO/uiso", "CameraSO/CameraOffsetSO",
                             "CollisionMapSOs/MapConfigSO", "CollisionMapSOs/CollisionConfigSO"})
      content.writeFile(std::string("builtin/SO/") + file + ".json", "{}");
    for (const char* kind : {"Quake", "Shake", "Zoom", "Look"})
      content.writeFile(std::string("builtin/SO/CameraSO/Camera") + kind + "SO.json", R"({"list": []})");
    content.write("ResActor", R"([{"id": 1, "name": "hero", "actorType": "Hero", "cmdMapperID": 1}])");
    content.write("ResWeapon", R"([{"id": 1, "actorIDs": [1]}])");
    content.write("ResWeaponUnlock", R"([{"id": 1, "unlocked": 1}])");
    content.write("ResLevelAttribute", R"([{"actorId": 2, "level": 1, "atk": 10, "hp": 100, "movespeed": 5,
                                            "attackspeed": 1}])");
    content.write("ResChapterMonsterAdj", R"([{"id": 0}])");
    content.write("ResLevelMonsterAdj", R"([{"id": 1, "configID": 0}])");
    content.write("ResRoomMonsterAdj", R"([{"id": 1}])");
  }

  // All tables and puppets of the game itself, before start().
  void takeAuthoredContent() {
    namespace fs = std::filesystem;
    const fs::path made = CONTENT_FOLDER;
    for (const char* bundle : {"design", "builtin"})
      fs::copy(made / bundle, content.folder() / bundle,
               fs::copy_options::recursive | fs::copy_options::overwrite_existing);
    fs::create_directory_symlink(made / "common", content.folder() / "common");
  }

  void start(double step = 1.0 / 60) {
    game.emplace(*this, step);
    makeRoom({40, 40});
  }

  // Around the world's origin; sizes are along x and z.
  struct Wall {
    engine::Vec2 center{0, 0};
    engine::Vec2 size{1, 1};
  };
  void makeRoom(engine::Vec2 size, std::initializer_list<Wall> walls = {}) {
    frame();                          // a second grid in one frame would be the first one
    const engine::LogRecorder quiet;  // a room says how large it is
    game->navMap.setCurRoom(CurRoom{.size = size});
    RoomToLogicMap::InitLogicMapNodes({.size = size + static_cast<float>(FrameworkConfig::ExtendedDic)});
    RoomToLogicMap::SetOriginalInfo({0, 0}, size);
    for (const Wall& wall : walls)
      RoomToLogicMap::ChangeLogicMapNodesInRect(HeightType::HighWall, {0, 0}, wall.center, wall.size);
    RoomToLogicMap::ProcessObstacles();
  }

  BaseActor& hero() {  // there is one from the first call on
    if (!actors().PlayerActor()) actors().CreatePlayer();
    return *actors().PlayerActor();
  }
  BaseActor& enemy(int id, engine::Vec2 place = {0, 0}) {
    return *actors().GetActorByUid(actors().CreateEnemyActor({.enemyID = id, .pos = place}));
  }
  ActorManager& actors() { return game->actors; }
  double now() const { return game->timer.elapsedTime(); }

  // The player's hands are read first. What else lives in a room has its turn after the actors, and moves after
  // them.
  std::function<void()> hands = [] {}, beforeHits = [] {}, afterHits = [] {};

  // As the Game state does it.
  void frame() {
    game->engine.clock->beginFrame();
    game->timer.Update();
    hands();
    if (!game->board.GamePause) {
      game->camera.Update();
      game->effects.Update();
      game->waypoints.Update();
      game->playerTasks.Update();
      game->actors.PreUpdate();
      game->actors.Update();
      beforeHits();
      game->colliders.Update();
      game->actors.lateUpdate();
      afterHits();
    }
    game->timer.advanceCalls();
    game->engine.scene.free();
  }
  void frames(int count) {
    for (; count > 0; --count) frame();
  }
  void pass(double seconds) { frames(static_cast<int>(std::lround(seconds / game->step))); }

  struct Board final : GameManager {
    bool IsInState(GameStateID id) const override { return id == GameStateID::Game; }
    void ResetStage() override {}
    bool HasQuickSave() const override { return false; }
    void UseQuickSave() override {}
    void GiveupQuickSave() override {}
  };

  // Everything that stands around the actors, in the order of the game's own building.
  struct Game {
    Game(Fight& fight, double itsStep)
        : step(itsStep),
          engine({.content = fight.content.folder(), .clock = std::make_unique<engine::SteppedClock>(itsStep)}) {
      addPresentationTypes(engine.types);
      addUiTypes(engine.types);
      tables.SOLoader.Init();
      board.Player = &player;
      board.EffectManager = &effects;
      board.navMap = &navMap;
      board.Simulator = &simulator;
      board.Misc = &misc;
      board.ActorManager = &actors;
      board.PlayerAIEventManager = &playerTasks;
      board.PathFindUnitManager = &waypoints;
      player.Init();
      player.Config.AutoBattleEnabled = false;  // nobody plays for the hero
      effects.Init();
      navMap.Init(engine.assets);
      colliders.Init();
      actors.Init();
      camera.SetMainCamera({});
    }
    const double step;
    engine::Engine engine;
    EventSystem events;
    GameConfig config;
    GlobalRandom random{engine.random};
    Timer timer{*engine.clock};
    engine::TemporaryFolder saveFolder;
    SaveUtils saves{saveFolder.path(), "test"};
    ResourcesManager tables{engine.assets, engine.random};
    AudioManager audio{engine.assets, *engine.mixer};
    InputManager input{engine.input, engine.assets};
    CameraManager camera{engine.assets};
    ArmatureManager armatures{engine.assets};
    SceneUIManager sceneUI;
    UIManager ui{engine};
    Board board;
    Player player;
    EffectManager effects{engine.scene, engine.assets};
    SkillEffectHandlers skillEffects;
    BuffFactory buffs;
    NavMap navMap;
    Simulator simulator;
    BattleMisc misc;
    CollidersManager colliders{engine.assets};
    ActorManager actors{engine.scene, engine.templates};
    PlayerAIEventManager playerTasks;
    PathFindUnitManager waypoints{actors, playerTasks};
  };

  Content content;
  std::optional<Game> game;
};

}  // namespace game
