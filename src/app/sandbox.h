// A game without its state machine, for test scenes, tests and benchmarks. It loads everything in its constructor,
// shows no loading screen, starts no run and stays in the state Game. Engine::frame() advances it.
#pragma once

#include <filesystem>
#include <functional>

#include "app/game_core.h"
#include "engine/files/files.h"
#include "services/advertisement_sdk.h"

namespace game {

struct SandboxDef {
  std::filesystem::path saveFolder{};  // if empty, a temporary folder is used
  LanguageType language = LanguageType::SimpleChinese;
  float loadUpTo = 1;          // skips the loading steps beyond this progress
  AnalyticsSink* analytics{};  // if null, analytics events are dropped
};

// What a GameCore borrows from its platform. It is a base class of Sandbox so that it is constructed first.
struct SandboxPlatform {
  engine::TemporaryFolder temporaryFolder;
  LocalAdvertisements advertisements;
};

class Sandbox final : private SandboxPlatform, public GameCore {
 public:
  explicit Sandbox(engine::Engine& engine, const SandboxDef& def = {});  // sets the engine's hooks
  ~Sandbox() override;

  using SandboxPlatform::advertisements;
  GameStateID state = GameStateID::Game;  // the fight is updated only in the state Game
  std::function<void()> afterInput;       // called in each frame, before the fight is updated

  bool IsInState(GameStateID id) const override { return id == state; }
  void ResetStage() override { player.ResetStage(); }

 private:
  void updateState() override;
};

}  // namespace game
