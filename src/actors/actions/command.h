// What an actor is told to do, by the player's hand, by a mind, or by an action of his own that another one
// follows.
#pragma once

#include "engine/core/math.h"
#include "framework/input/input_types.h"

namespace game {

struct CommandStruct {
  CommandID PresetCmdID = CommandID::None;
  int FixedCmdID = 0;  // the same for this hero alone, as the tables of input rules name it; 0: he is no hero
  int ActionID = 0;    // the action that it means; 0: the hero's mapper says so
  UseCmdDataType UseType = UseCmdDataType::None;
  engine::Vec3 StickData{0, 0, 0};
  friend bool operator==(const CommandStruct&, const CommandStruct&) = default;
};

// A command that waits. `uid` tells the one in the queue and the one that was chosen to be the same.
struct CmdUnit {
  CommandStruct StructData{};
  int uid = 0;
  double TickMS = 0;           // game time when it came
  bool IsContinueCmd = false;  // the running action has accepted it: it goes on with the combo
  bool IsAutoCmd = false;      // by auto battle
  friend bool operator==(const CmdUnit&, const CmdUnit&) = default;
};

}  // namespace game
