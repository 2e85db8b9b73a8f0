// The game's state machine: Loading once, Preparing at the start of each run, and Game for the run and the menus
// after it. A change may be requested anywhere in a frame. It is applied by serveChange(), when no list is being
// iterated. While a state is being entered, the old one is still the current state.
#pragma once

#include <array>
#include <memory>
#include <optional>

#include "framework/game_manager.h"

namespace game {

class GameStateBase {
 public:
  virtual ~GameStateBase() = default;
  virtual void Enter() {}
  virtual void Update() {}
  virtual void Leave() {}
};

class GameFSM {
 public:
  void RegisterState(GameStateID id, std::unique_ptr<GameStateBase> state);

  void ChangeState(GameStateID id) { wanted_ = id; }
  void serveChange();

  void Update();
  bool IsInState(GameStateID id) const { return current_ == id; }

 private:
  GameStateBase* state(GameStateID id) const { return states_[static_cast<std::size_t>(id)].get(); }

  std::array<std::unique_ptr<GameStateBase>, static_cast<std::size_t>(GameStateID::Total)> states_;
  std::optional<GameStateID> current_;
  std::optional<GameStateID> wanted_;
};

}  // namespace game
