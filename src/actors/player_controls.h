// The player's hands on his actor: passes on what the controls send. Owned by the actor who is the player.
#pragma once

#include "framework/input/command_sink.h"

namespace game {

class BaseActor;

class PlayerControls final : public CommandSink {
 public:
  explicit PlayerControls(BaseActor& subject);  // the controls find him from now on
  ~PlayerControls();

  void SendActionCmdEvent(CommandID command, UseCmdDataType type, engine::Vec3 stick) override;
  engine::Vec3 stickToNearestOpponent() const override;
  void EnableMoveStick() override;
  void DisEnableMoveStick() override;

 private:
  BaseActor& subject_;
};

}  // namespace game
