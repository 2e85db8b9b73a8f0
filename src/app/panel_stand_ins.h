// Does what a run needs from the panels that are not in the registry, so that it goes on without them: in place
// of the start screen, it starts the next run. Owned by the Game.
#pragma once

#include <optional>

#include "engine/core/callbacks.h"
#include "ui/panels/panel_type.h"

namespace game {

class GameCore;

class PanelStandIns {
 public:
  explicit PanelStandIns(GameCore& core) : core_(core) {}

  void open(PanelType panel);  // call in place of pushing a panel that is not registered
  void Update();               // call at the end of a frame

  std::optional<int> chapter;        // of every new run; if unset, the highest unlocked one
  engine::Callbacks<bool> runEnded;  // fired by the continue button, with true for a victory

 private:
  void startRun();

  GameCore& core_;
  std::optional<float> startsIn_;  // seconds of frame time until the next run
};

}  // namespace game
