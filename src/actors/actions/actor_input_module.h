// An actor's command queue (input buffer) and combo index. Input, AI and actions send their commands here, and the
// ActionManager consumes them. Commands expire after half a second. Owned by the actor.
#pragma once

#include <vector>

#include "actors/actions/command.h"

namespace game {

class BaseActor;
struct ResCMDMapper;

class ActorInputModule {
 public:
  explicit ActorInputModule(BaseActor& subject);

  struct CommandArgs {
    UseCmdDataType type = UseCmdDataType::None;
    engine::Vec3 stick{0, 0, 0};
    int actionID = 0;  // for monsters; heroes use a ResCMDMapper
    bool isAuto = false;
  };
  void SendActionCmdEvent(CommandID command, const CommandArgs& args);

  void Update();  // Drops expired commands.

  CmdUnit* GetTheLastCmdUnit(float maxAgeMS);  // Returns the newest command, or null if it is too old.
  bool IsExistManualCmd() const;
  void RemoveTheCmdUnit(int uid);
  void ClearCmdUnits() { state_.cmdUnits.clear(); }

  // Returns the action that a command maps to, or 0. A monster's commands carry their own action id instead.
  int GetActionIDByCmdID(CommandID command) const { return actionOf(command, state_.comboIndex); }
  int actionOf(CommandID command, int comboIndex) const;

  // The zero-based position of the last attack in the combo.
  int comboIndex() const { return state_.comboIndex; }
  void setComboIndex(int index) { state_.comboIndex = index; }

  struct State {
    std::vector<CmdUnit> cmdUnits;  // oldest first
    int comboIndex = 0;
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset();

 private:
  bool IsCMDForbidden(CommandID command) const;

  BaseActor& subject_;
  const ResCMDMapper* resCmdMapper_;  // null for monsters, or if the row is missing
  State state_;
  int nextUid_ = 1;
};

}  // namespace game
