// The interface through which input reaches the player actor. Stick vectors lie in the ground plane and are
// relative to the screen: x points right and z points up.
#pragma once

#include "engine/core/math.h"
#include "framework/input/input_types.h"

namespace game {

class CommandSink {
 public:
  virtual ~CommandSink() = default;

  virtual void SendActionCmdEvent(CommandID command, UseCmdDataType type, engine::Vec3 stick) = 0;

  // Returns the stick vector towards the nearest opponent, or zero if there is no opponent.
  virtual engine::Vec3 stickToNearestOpponent() const = 0;

  // One of these is called every frame. Auto battle is suspended while the move stick is held.
  virtual void EnableMoveStick() = 0;
  virtual void DisEnableMoveStick() = 0;
};

}  // namespace game
