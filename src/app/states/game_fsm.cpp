#include "app/states/game_fsm.h"

#include <utility>

#include "engine/core/log.h"

namespace game {
namespace {

constexpr const char* stateNames[] = {"Loading", "Preparing", "Game"};

const char* nameOf(GameStateID id) { return stateNames[static_cast<std::size_t>(id)]; }

}  // namespace

void GameFSM::RegisterState(GameStateID id, std::unique_ptr<GameStateBase> state) {
  states_[static_cast<std::size_t>(id)] = std::move(state);
}

void GameFSM::serveChange() {
  // Entering a state may request the next change, which is applied in the next frame.
  const std::optional<GameStateID> wanted = std::exchange(wanted_, std::nullopt);
  if (!wanted || !state(*wanted)) return;
  if (current_) {
    engine::logWarning("GameStateBase.Leave: stateID [{}]", nameOf(*current_));
    state(*current_)->Leave();
  }
  engine::logWarning("GameStateBase.Enter: stateID [{}]", nameOf(*wanted));
  state(*wanted)->Enter();
  current_ = wanted;
}

void GameFSM::Update() {
  if (current_) state(*current_)->Update();
}

}  // namespace game
