// A command for an actor. It comes from player input, from an AI, or from an action that has a follow-up.
#pragma once

#include "engine/core/math.h"
#include "framework/input/input_types.h"

namespace game {

// Input rules name a hero's commands by these ids: 101 to 103 for hero 1, 201 to 203 for hero 2.
constexpr int fixedCmdIDOf(CommandID command, int hero) { return static_cast<int>(command) + 100 * (hero - 1); }

struct CommandStruct {
  CommandID PresetCmdID = CommandID::None;
  int FixedCmdID = 0;  // see fixedCmdIDOf(); 0 for monsters
  int ActionID = 0;    // the action to start; 0 if the hero's ResCMDMapper decides
  UseCmdDataType UseType = UseCmdDataType::None;
  engine::Vec3 StickData{0, 0, 0};
  friend bool operator==(const CommandStruct&, const CommandStruct&) = default;
};

// A queued command. `uid` matches the ActionManager's copy to the entry in the queue.
struct CmdUnit {
  CommandStruct StructData{};
  int uid = 0;
  double TickMS = 0;           // game time when it was sent
  bool IsContinueCmd = false;  // accepted by the running action, so it continues the combo
  bool IsAutoCmd = false;      // sent by auto battle
  friend bool operator==(const CmdUnit&, const CmdUnit&) = default;
};

}  // namespace game
