// One registration of a trigger record, with its conditions and actions parsed. It belongs to GameTriggerManager.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "world/triggers/game_trigger_condition_and_or.h"
#include "world/triggers/trigger_kinds.h"

namespace game {

class GameTriggerTimerManager;
struct GameTriggerSO;

class GameTrigger {
 public:
  // `latches` has an entry for each condition of the record, which is null if that could not be built. Logs the
  // faults of the expression and the actions. A faulty action is left out.
  GameTrigger(const GameTriggerSO& so, std::int64_t itsSerial, std::vector<const ConditionData*> latches,
              const ThingStructFactory& things, GameTriggerTimerManager& timers);

  // Enabling starts a timer for the first countdown condition, each time. Disabling stops none.
  void setEnable(bool isEnable);
  bool getEnable() const { return isEnable_; }

  bool isReach() const;
  void OnTakeEffect();
  void Reset();  // stops its timers

  const std::string name;
  const std::int64_t serial;  // rises with each registration
  const int order;
  const bool isLoop;

 private:
  std::optional<int> timerMs() const;

  GameTriggerTimerManager& timers_;
  std::vector<const ConditionData*> latches_;
  std::optional<GameTriggerConditionAndOr> calculater_;  // Without one, the first condition decides.
  std::vector<std::unique_ptr<ThingStructBase>> thingsTriggered_;
  bool isEnable_ = false;
};

}  // namespace game
