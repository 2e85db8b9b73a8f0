// Forwards player input to the player actor, which owns this object.
#pragma once

#include "framework/input/command_sink.h"

namespace game {

class BaseActor;

class PlayerControls final : public CommandSink {
 public:
  explicit PlayerControls(BaseActor& subject);  // Registers itself with the InputManager.
  ~PlayerControls() override;

  void SendActionCmdEvent(CommandID command, UseCmdDataType type, engine::Vec3 stick) override;
  engine::Vec3 stickToNearestOpponent() const override;
  void EnableMoveStick() override;
  void DisEnableMoveStick() override;

 private:
  BaseActor& subject_;
};

}  // namespace game
