// The commands that wait for an actor, for half a second at most, and how far his combo is. Whoever wants
// something of him sends it here; his ActionManager takes it. Owned by the actor.
#pragma once

#include <vector>

#include "actors/actions/command.h"

namespace game {

class BaseActor;
struct ResCMDMapper;

class ActorInputModule {
 public:
  explicit ActorInputModule(BaseActor& subject);

  struct Order {
    UseCmdDataType type = UseCmdDataType::None;
    engine::Vec3 stick{0, 0, 0};
    int actionID = 0;  // of a monster; heroes have a mapper
    bool isAuto = false;
  };
  void SendActionCmdEvent(CommandID command, const Order& order);

  void Update();  // forgets the old ones

  CmdUnit* GetTheLastCmdUnit(float maxAgeMS);  // the newest; none when that is older
  bool IsExistManualCmd() const;
  void RemoveTheCmdUnit(int uid);
  void ClearCmdUnits() { state_.cmdUnits.clear(); }

  // What a command means to him; 0: nothing. Of a monster each command says that itself.
  int GetActionIDByCmdID(CommandID command) const { return actionOf(command, state_.comboIndex); }
  int actionOf(CommandID command, int comboIndex) const;

  // The attack of the combo that came last, from 0.
  int comboIndex() const { return state_.comboIndex; }
  void setComboIndex(int index) { state_.comboIndex = index; }

  struct State {
    std::vector<CmdUnit> cmdUnits;  // the oldest first
    int comboIndex = 0;
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset();

 private:
  bool IsCMDForbidden(CommandID command) const;

  BaseActor& subject_;
  const ResCMDMapper* resCmdMapper_;  // none: no hero, or no such row
  State state_;
  int nextUid_ = 1;
};

}  // namespace game
