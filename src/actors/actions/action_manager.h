// All that an actor can do, and what he does now. It picks the command that counts, finds the action that it
// means, asks whether that may begin, and advances the one that runs. The states of the actor decide when to ask.
// Owned by the actor; its actions are made once.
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
  void PreUpdate();          // picks the next command
  bool IsReadyEnterSkill();  // whether it may begin; when not, it is dropped
  void SetCurrentAction();   // ends the running action and begins the next
  void Update();

  // The one that began last; it stays here when it has ended. None before the first.
  ActorAction* currentAction() const { return state_.currentAction; }
  ActorAction* GetAction(int actionID) const;  // an error line and none when he has no such action
  bool IsInActing() const;                     // one runs
  bool IsCanComboAtk() const;                  // it is past its use, or has ended
  bool IsCanComoRoll() const;                  // none runs, or one that is no roll
  void StopCurrentAction();
  void GotoCurrentActionBack();  // on to its last phase

  // The command that comes next: the running action accepts one, others drop it.
  void setNextCMDUnit(const CmdUnit& unit) { state_.nextCMDUnit = unit; }
  void dropNextCMDUnit() { state_.nextCMDUnit.reset(); }
  bool isCommandWaiting() const;  // that one, or any
  void ClearCmdUnits();           // and all that wait
  void ClearCurAction();          // with all that it has begun: commands, effects, movement

  // --- cool-downs ---
  const ActionCD& cdManager() const { return cdManager_; }
  void SetInCD(int actionID) { cdManager_.Cooldown(actionID); }
  void ApplyActionChange(int buffUid, int actionID, ActionChangeType type, int value);
  void UnapplyActionChange(int buffUid, int actionID, ActionChangeType type);

  // A monster's actions may follow each other in a chain, which cools down as one, from its first action. Its mind
  // waits for the chain's end; one that breaks is over, too.
  void beginAction(const ActorAction& action);
  void endAction(const ActorAction& action);

  // Effects that outlive their action.
  void AddCachePreActionsVfxID(int effect);
  void RemoveCachePreActionsVfx();

  struct State {
    ActorAction* currentAction = nullptr;
    std::optional<CmdUnit> nextCMDUnit;
    float currentActionInputTime = GameConfig::MinCmdLifeTimeMS;  // how old a command of the player may be
    float previousActorCD = 0;
    int CDStartActionID = 0;  // of the chain that is under way
    int CDEndActionID = 0;
    std::vector<int> cachePreActionsVfxIDs;
    friend bool operator==(const State&, const State&) = default;
  };
  void Reset();
  friend bool operator==(const ActionManager& a, const ActionManager& b);  // a reused actor and a fresh one

 private:
  struct Meaning {
    int actionID = 0;    // 0: nothing
    int comboIndex = 0;  // when it begins
  };
  Meaning meaningOf(CmdUnit& unit) const;
  int comboIndexWith(CmdUnit& unit) const;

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
