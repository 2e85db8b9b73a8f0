// The player's actor, as the controls see it. Stick vectors lie on the ground as the screen shows it: x to the
// right, z upwards.
#pragma once

#include "engine/core/math.h"
#include "framework/input/input_types.h"

namespace game {

class CommandSink {
 public:
  virtual ~CommandSink() = default;

  virtual void SendActionCmdEvent(CommandID command, UseCmdDataType type, engine::Vec3 stick) = 0;

  // The stick vector towards the nearest opponent; zero when there is none.
  virtual engine::Vec3 stickToNearestOpponent() const = 0;

  // Auto battle yields to a held move stick. One of them is called every frame.
  virtual void EnableMoveStick() = 0;
  virtual void DisEnableMoveStick() = 0;
};

}  // namespace game
