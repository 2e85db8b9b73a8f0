// The wiring of a game: which services and managers exist, the order in which they are constructed and loaded, and
// the order of a frame. This is the only place that knows these orders. Game adds the state machine to it; Sandbox
// runs it without one, for test scenes, tests and benchmarks.
//
// A new manager becomes a member of Services, Diorama, Battle or this class. Nothing outlives the core, so a
// process can run several games one after the other.
#pragma once

#include <span>

#include "app/battle.h"
#include "app/panels/save_notice.h"
#include "app/published.h"
#include "app/services.h"
#include "engine/core/callbacks.h"
#include "entities/debug/jv_debugger.h"
#include "framework/game_manager.h"
#include "hud/scene_hud.h"
#include "presentation/diorama.h"
#include "presentation/rigs/ui_rig_renders_manager.h"
#include "profile/player.h"
#include "progression/rogue_manager.h"
#include "progression/unlock_manager.h"
#include "screens/menus/panel_watchers.h"
#include "screens/tutorial/guide_manager.h"
#include "screens/ui_content_manager.h"
#include "ui/tweens/scene_ui_manager.h"

namespace engine {
class DrawList;
class Engine;
}  // namespace engine

namespace game {

class GameCore : public GameManager {
 public:
  ~GameCore() override;

  // A game is ready once all steps have run, in order.
  struct LoadingStep {
    void (*run)(GameCore& core);
    float progress;        // the value of the loading bar after the step; 0 before the bar can be shown
    bool warmsUI = false;  // the loading screen creates the larger panels after it
  };
  static std::span<const LoadingStep> loadingSteps();

  // These three are the engine's hooks.
  virtual void frame();
  void present();
  void drawWorld(engine::DrawList& list);

  void updateFight();  // the update of the state Game

  bool HasQuickSave() const override { return player.QuickSave.QuickSaveOn; }
  void UseQuickSave() override;
  void GiveupQuickSave() override { player.QuickSave.Clear(); }

  // Constructed in this order and destroyed in reverse.
  Services services;
  Published<game::Player> player{GameManager::Player};
  PointerReset<game::EffectManager> effectsReset{GameManager::EffectManager};  // `world` owns these two
  PointerReset<game::LineEffectManager> linesReset{GameManager::LineEffectManager};
  Diorama world;
  JVDebugger debugger;
  Battle battle;
  Published<game::RogueManager> cards{GameManager::RogueManager};
  Published<game::UnlockManager> unlocks{GameManager::UnlockManager};
  SceneUIManager sceneUI;
  SceneHUD hud;
  UIRigRendersManager uiRigs;
  PanelWatchers watchers{services.ui, player.Push};
  UIContentManager uiContent;
  GuideManager guide;
  SaveNotice saveNotice{services};

 protected:
  GameCore(engine::Engine& engine, const GameDef& def);

  // The destructor of a derived class calls this first. It hides every object and destroys the panels, so that
  // their callbacks still find the whole game, with its state.
  void shutDown();

  virtual void updateState() = 0;  // runs the update of the current game state

  engine::Engine& engine_;

 private:
  void loadTables();
  void openBundle(const char* name);
  void loadProfile();
  BattleInfo battleInfo() const;

  engine::Registration lightFollows_;
  engine::Registration globalBuffChanged_;
};

}  // namespace game
