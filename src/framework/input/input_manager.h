// Turns the player's input into commands for the player actor. Once per frame, after the Timer, it reads the
// on-screen controls, the keyboard and the controllers. The move stick sends no commands; other code polls it
// with GetAxes(). Without a player actor nothing is read or sent, so menus get no keys from here. Owned by the
// running game.
#pragma once

#include "framework/input/base_input.h"
#include "framework/input/input_map.h"

namespace engine {
class Assets;
}

namespace game {

class CommandSink;

class InputManager : public Current<InputManager> {
 public:
  InputManager(const engine::Input& input, engine::Assets& assets);

  void Update();
  void Reset() { axess_.clear(), buttons_.clear(); }  // forgets the on-screen controls until they are enabled anew

  // The owner of the player actor sets this, and clears it before the actor is destroyed.
  CommandSink* PlayerActor = nullptr;
  void SendEventToActor(CommandID command, UseCmdDataType type, engine::Vec3 stick);

  // Returns the value of the control in this slot, or zero if the slot is empty.
  engine::Vec2 GetAxes(InputID slot) const;

  const engine::Input& input() const { return input_; }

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
  bool rsLock_ = false;  // the right stick has sent its command and must return to center before the next one
};

}  // namespace game
