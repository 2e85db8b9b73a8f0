// Runs the triggers of the current room or hallway. Any code may post an event at any time, which only sets
// latches. Update() is the pass: it fires the enabled triggers whose conditions hold. A condition is an edge, not
// a state: it holds in exactly one pass, the first after its event. So an event that an action causes is seen by
// the next pass.
//
// Belongs to the running game, which calls Update() once per frame while there is a hero, after hits are resolved.
#pragma once

#include <cstdint>
#include <deque>
#include <map>
#include <memory>
#include <string_view>
#include <vector>

#include "world/triggers/condition_struct.h"
#include "world/triggers/trigger_types.h"

namespace game {

class GameTrigger;
class GameTriggerTimerManager;
struct GameTriggerSO;
struct TriggerAssets;
struct TriggerKinds;

class GameTriggerManager {
 public:
  GameTriggerManager(const TriggerAssets& assets, const TriggerKinds& kinds, GameTriggerTimerManager& timers)
      : assets_(assets), kinds_(kinds), timers_(timers) {}

  using ConditionMap = std::map<ConditionType, std::deque<ConditionData>>;
  // Adds a copy of each latch of `source`, with flags of its own, to `target`.
  static void createConditionMap(ConditionMap& target, const ConditionMap& source);

  // --- registration; actions may call all of these ---
  // Each call registers a trigger of its own, even if one of that name exists. The record is not kept.
  void CreateGameTrigger(const GameTriggerSO& so);
  void CreateGameTrigger(std::string_view name);              // logs an error if there is no such record
  void RemoveGameTrigger(std::string_view tag);               // removes the newest trigger of that name
  void operateTrigger(std::string_view name, bool isEnable);  // applies to all triggers of that name
  // Drops all triggers, their timers and the pending events. Call it when the stage is cleared.
  void Reset();

  void Update();

  // --- events ---
  void TriggerConditionForTriggerArea(std::string_view tag, TriggerAreaMode mode, UnitType uType,
                                      LimitType limitType, int uCount) {
    post(ConditionTriggerAreaData{{}, tag, mode, uType, limitType, uCount});
  }
  void TriggerConditionForAreaState(std::string_view tag, bool isEnable) {
    post(ConditionTriggerAreaCloseOrOpenData{{}, tag, isEnable});
  }
  void TriggerConditionForTriggerCountDown(std::string_view name, int ms) {
    post(ConditionTriggerCountDownData{{}, name, ms});
  }
  void TriggerConditionForOperateDoor(DoorType dType, bool isEn) {
    post(ConditionOperateDoorData{{}, dType, isEn});
  }
  void TriggerConditionForBatchMonsters(BatchType bType, ClearType clType) {
    post(ConditionEndBatchMonstersClearData{{}, bType, clType});
  }
  void TriggerConditionForInteractive(InteractedSuccessfullyType iType) {
    post(ConditionInteractiveSuccessData{{}, iType});
  }

  std::size_t triggerCount() const { return triggersList_.size(); }

 private:
  template <class Event>
  void post(const Event& event) {
    triggerCondition(Event::cType, event);
  }
  void triggerCondition(ConditionType cType, const IConditionBaseData& event);
  const ConditionData* latchFor(const GameTriggerSO& so, std::size_t index);
  void eachLatch(void (ConditionData::*work)());
  void collectFired();
  void setEnable(std::string_view name, bool isEnable, std::int64_t lastSerial);

  const TriggerAssets& assets_;
  const TriggerKinds& kinds_;
  GameTriggerTimerManager& timers_;
  // One latch for each distinct condition. Latches never move and are never removed, so triggers point to them.
  ConditionMap conMap_;
  std::vector<std::shared_ptr<GameTrigger>> triggersList_;  // in the order of registration
  std::vector<std::shared_ptr<GameTrigger>> fired_;         // keeps a trigger alive if an action removes it
  std::int64_t lastSerial_ = 0;
};

}  // namespace game
