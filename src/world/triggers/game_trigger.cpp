/*
 * Turns one trigger record into an object that can be switched, asked and run. The constructor
 * parses the expression and the actions, then applies the record's initial state. For an enabled
 * trigger the manager asks isReach(), which reads latches that the trigger shares and does not
 * own. If it fires, OnTakeEffect() runs the actions in the order of the record.
 */
#include "world/triggers/game_trigger.h"

#include "engine/core/log.h"
#include "world/triggers/game_trigger_timer_manager.h"
#include "world/triggers/trigger_records.h"

namespace game {

GameTrigger::GameTrigger(const GameTriggerSO& so, std::int64_t itsSerial,
                         std::vector<const ConditionData*> latches, const ThingStructFactory& things,
                         GameTriggerTimerManager& timers)
    : name(so.name),
      serial(itsSerial),
      order(so.order),
      isLoop(so.isLoop),
      timers_(timers),
      latches_(std::move(latches)) {
  if (so.calType == ConditionCalculationType::AndOr) {
    calculater_.emplace(so.conditionExpression, latches_.size());
    for (const std::string& fault : calculater_->faults()) engine::logError("Trigger {}: {}", name, fault);
  }
  for (std::size_t i = 0; i < so.thingsTriggered.size(); ++i) {
    TriggerParams params(so.thingsTriggered[i].thingParams);
    if (auto thing = things.Create(so.thingsTriggered[i].thType, params))
      thingsTriggered_.push_back(std::move(thing));
    else
      engine::logError("Trigger {}: thingsTriggered[{}]: {}", name, i, params.fault());
  }
  // Calls setEnable() instead of setting the flag, so that a trigger which starts open also starts
  // its countdown.
  setEnable(so.isOpen);
}

void GameTrigger::setEnable(bool isEnable) {
  isEnable_ = isEnable;
  if (!isEnable) return;
  if (const std::optional<int> ms = timerMs()) timers_.AddTimer(name, *ms, serial);
}

bool GameTrigger::isReach() const {
  if (calculater_) return calculater_->IsReach(latches_);
  // If the first condition could not be built, its latch is null and the trigger never fires,
  // whatever the others say.
  return !latches_.empty() && latches_.front() && latches_.front()->getReach();
}

void GameTrigger::OnTakeEffect() {
  for (const auto& thing : thingsTriggered_) thing->ToDoThing();
}

void GameTrigger::Reset() { timers_.RemoveTimers(serial); }

std::optional<int> GameTrigger::timerMs() const {
  // Null latches and conditions without a duration are passed over. With a door condition, then
  // 3000 ms, then 5000 ms, the result is 3000.
  for (const ConditionData* latch : latches_)
    if (const std::optional<int> ms = latch ? latch->conInfo->timerMs() : std::nullopt) return ms;
  return std::nullopt;
}

}  // namespace game
