#include "app/scenes/run/run_watch.h"

#include "actors/base_actor.h"
#include "app/game_core.h"

namespace game {

RunWatch::RunWatch(GameCore& core) : core_(core), succeeded_(core.battle.interactables.hooks.succeeded) {
  core_.battle.interactables.hooks.succeeded = [this] {
    succeeded_();
    quiet_ = 0;
  };
}

RunWatch::~RunWatch() { core_.battle.interactables.hooks.succeeded = std::move(succeeded_); }

void RunWatch::Update() {
  const Timer& timer = core_.services.timer;
  ++frames_;
  if (!core_.IsGameOver) seconds_ += timer.DeltaTime();
  quiet_ += timer.isStopped() ? timer.frameTime() : timer.DeltaTime();  // Time may be stopped for good.
  if (hasNewWound()) quiet_ = 0;
  if (hasNewRoom()) quiet_ = 0;
}

bool RunWatch::isStuck() const {
  constexpr double patience = 60;
  if (quiet_ >= patience) return true;
  const UIManager& ui = core_.services.ui;
  if (ui.UIisOpen(PanelType::Victory) || ui.UIisOpen(PanelType::Defeat)) return false;
  return core_.IsGameOver || core_.player.run.level > core_.player.run.levels;
}

bool RunWatch::hasNewWound() {
  long long missing = 0;
  for (const auto& actor : core_.battle.actors.Actors()) missing += actor->data.MaxHP() - actor->data.CurHp;
  return missing > std::exchange(missingHP_, missing);
}

bool RunWatch::hasNewRoom() {
  const RunState& run = core_.player.run;
  const std::pair place(core_.battle.rooms.level().level, run.room);
  if (!run.isInRoom || place <= furthest_) return false;
  furthest_ = place;
  ++rooms_;
  return true;
}

}  // namespace game
