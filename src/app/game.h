// One running game: it builds every service and manager in a fixed order, advances them once a frame, and tears
// them down the other way round. Everybody finds the managers through GameManager::Instance(), and the services
// by their own Instance(). Nothing outlives it, so that a test makes several games one after the other.
#pragma once

#include <filesystem>
#include <functional>

#include "app/battle.h"
#include "app/states/game_fsm.h"
#include "engine/engine.h"
#include "framework/event_system.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/input/input_manager.h"
#include "framework/resources_manager.h"
#include "framework/save_utils.h"
#include "framework/text/language_manager.h"
#include "framework/timer.h"
#include "framework/util/random_utils.h"
#include "hud/scene_hud.h"
#include "presentation/audio_manager.h"
#include "presentation/diorama.h"
#include "presentation/rigs/ui_rig_renders_manager.h"
#include "profile/player.h"
#include "services/data_report.h"
#include "services/tamsel_ad.h"
#include "ui/tweens/scene_ui_manager.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"

namespace game {

struct GameDef {
  std::filesystem::path folder;        // writable: the save file lives there
  AdvertisementSdk* advertisements{};  // must be there
  AnalyticsSink* analytics{};          // none: events go nowhere
  LanguageType language = LanguageType::SimpleChinese;
};

class Game final : public GameManager {
 public:
  Game(engine::Engine& engine, const GameDef& def);
  ~Game() override;

  void frame();    // the game's own chain, before the components
  void present();  // when all has moved: the camera, and what follows others
  void drawWorld(engine::DrawList& picture);

  bool IsInState(GameStateID id) const override { return fsm_.IsInState(id); }
  void ResetStage() override;
  bool HasQuickSave() const override { return player_.QuickSave.QuickSaveOn; }
  void UseQuickSave() override;
  void GiveupQuickSave() override { player_.QuickSave.Clear(); }

 private:
  void Update();
  BattleInfo battleInfo() const;

  engine::Engine& engine_;

  // The services, in the order of their building.
  EventSystem events_;
  GameConfig config_;
  GlobalRandom random_;
  Timer timer_;
  SaveUtils save_;
  DataReport report_;
  ResourcesManager resources_;
  LanguageManager language_;
  AudioManager audio_;
  InputManager input_;
  UITexts texts_;
  UIManager ui_;

  // The managers.
  game::Player player_;
  Diorama world_;
  Battle battle_;
  engine::Registration lightFollows_;
  GameFSM fsm_;
  SceneUIManager sceneUI_;
  SceneHUD hud_;
  UIRigRendersManager uiRigs_;

  TamselAdManager ads_;
};

}  // namespace game
