// Loading, once in the life of a game: opens the bundles, sets up the managers and reads the profile, one step in
// each frame, so that the loading bar moves between them. Then it opens the start screen, or begins the first run
// of a new profile at once.
#pragma once

#include <cstddef>

#include "app/states/game_fsm.h"
#include "engine/core/callbacks.h"

namespace engine {
class Engine;
}

namespace game {

class Battle;
class Diorama;

class GameStateLoading final : public GameStateBase {
 public:
  GameStateLoading(engine::Engine& engine, Diorama& world, Battle& battle)
      : engine_(engine), world_(world), battle_(battle) {}
  void Enter() override;
  void Update() override;

 private:
  void open(const char* bundle);
  void openTables();
  void openSounds();
  void openPanels();
  void openCommon();
  void startPresentation();
  void applyLanguage();
  void startBattle();
  void loadPlayer();
  void finish();

  struct Step {
    void (GameStateLoading::*run)();
    float progress;  // where the bar goes; 0: it is not there yet
  };
  static const Step steps[];

  engine::Engine& engine_;
  Diorama& world_;
  Battle& battle_;
  std::size_t step_ = 0;
  bool isPageFinished_ = false;
  engine::Registration pageFinished_;
};

}  // namespace game
