// Holds an actor's actions and tracks the current one. It picks the next command, resolves it to an action, checks
// the cooldown, and updates the running action. The actor's states decide when an action starts. Owned by the
// actor; the actions are created once and reused.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "actors/actions/action_cd.h"
#include "actors/actions/command.h"
#include "framework/game_config.h"

namespace game {

class ActorAction;
class BaseActor;

enum class ActionChangeType { CD = 0, MaxStack = 1, CDRatio = 2 };

class ActionManager {
 public:
  explicit ActionManager(BaseActor& subject);
  ~ActionManager();

  void Awake();
  void SetFirstCDStatus() { cdManager_.SetFirstCDStatus(); }
  void PreUpdate();          // Picks the next command.
  bool IsReadyEnterSkill();  // Returns whether that command can start, and drops it if not.
  void SetCurrentAction();   // Stops the running action and starts the next.
  void Update();

  // Returns the action that started last, even if it has ended; null before the first.
  ActorAction* currentAction() const { return state_.currentAction; }
  ActorAction* GetAction(int actionID) const;  // Logs an error and returns null if the id is unknown.
  bool IsInActing() const;                     // true while an action runs
  bool IsCanComboAtk() const;                  // true once the action is past its Use phase
  bool IsCanComoRoll() const;                  // true unless a roll is running
  void StopCurrentAction();
  void GotoCurrentActionBack();  // Skips to the Back phase.

  // Sets or drops the next command. The running action sets it when it accepts a command.
  void setNextCMDUnit(const CmdUnit& unit) { state_.nextCMDUnit = unit; }
  void dropNextCMDUnit() { state_.nextCMDUnit.reset(); }
  bool isCommandWaiting() const;  // true if there is a next or a queued command
  void ClearCmdUnits();           // Drops the next command and all queued ones.
  void ClearCurAction();          // Stops the action and clears commands, effects and movement.

  // --- cooldowns ---
  const ActionCD& cdManager() const { return cdManager_; }
  void SetInCD(int actionID) { cdManager_.Cooldown(actionID); }
  void ApplyActionChange(int buffUid, int actionID, ActionChangeType type, int value);
  void UnapplyActionChange(int buffUid, int actionID, ActionChangeType type);

  // A monster's actions can form a chain, which has one cooldown: that of its first action. The AI waits until the
  // chain has ended or is broken.
  void beginAction(const ActorAction& action);
  void endAction(const ActorAction& action);

  // Tracks visual effects that outlive their action.
  void AddCachePreActionsVfxID(int effect);
  void RemoveCachePreActionsVfx();

  struct State {
    ActorAction* currentAction = nullptr;
    std::optional<CmdUnit> nextCMDUnit;
    float currentActionInputTime = GameConfig::MinCmdLifeTimeMS;  // maximum age of a player command
    float previousActorCD = 0;
    int CDStartActionID = 0;  // first action of the running chain; 0 if there is none
    int CDEndActionID = 0;
    std::vector<int> cachePreActionsVfxIDs;
    friend bool operator==(const State&, const State&) = default;
  };
  void Reset();
  // Lets tests compare a pooled actor with a fresh one.
  friend bool operator==(const ActionManager& a, const ActionManager& b);

 private:
  struct ComboLink {
    int index = 0;
    bool isContinued = false;  // an attack after a roll continues the combo too
  };
  struct ResolvedCommand {
    int actionID = 0;  // 0 if the command has no action
    ComboLink combo;   // takes effect when the action starts
  };
  ResolvedCommand resolveCommand(const CmdUnit& unit) const;
  ComboLink linkToCombo(const CmdUnit& unit) const;

  float maxAgeOfCommands() const;
  float haste() const;
  bool isChainBroken() const;
  void endChain();

  BaseActor& subject_;
  ActionCD cdManager_;
  std::vector<std::unique_ptr<ActorAction>> presetActions_;
  State state_;
};

}  // namespace game
