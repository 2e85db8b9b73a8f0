// Where the player's controls meet the player's actor. Once a frame, after the clock, it reads the controls on the
// screen, the keyboard and the first controller, and turns presses into commands; the move stick is only read by
// others. Without a player's actor nothing is read or sent, so menus hear no keys from here. Belongs to the
// running game.
#pragma once

#include "engine/assets/assets.h"
#include "engine/input/input.h"
#include "framework/input/base_input.h"
#include "framework/input/command_sink.h"
#include "framework/input/input_map.h"

namespace game {

class InputManager : public Current<InputManager> {
 public:
  InputManager(const engine::Input& input, engine::Assets& assets);

  void Update();

  // Set by the owner of the player's actor, and cleared before that goes.
  CommandSink* PlayerActor = nullptr;
  void SendEventToActor(CommandID command, UseCmdDataType type, engine::Vec3 stick);

  // Of the control in this slot; zero when there is none.
  engine::Vec2 GetAxes(InputID slot) const;

  const InputMapConfigSO inputMapConfigSO;

 private:
  void readControls();
  void UpdateCheckKeycode();
  void UpdateCheckController();
  void UpdateReadMoveAxes();
  void overrideMoveStick(engine::Vec2 axes);

  const engine::Input& input_;
  InputSlots<AxesInput> axess_;
  InputSlots<ButtonInput> buttons_;
  bool rsLock_ = false;  // the right stick has sent its command, and must come to rest before the next one
};

}  // namespace game
