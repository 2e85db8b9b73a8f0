#include "world/triggers/game_trigger_manager.h"

#include <algorithm>

#include "engine/core/log.h"
#include "world/triggers/game_trigger.h"
#include "world/triggers/trigger_records.h"

namespace game {

void GameTriggerManager::createConditionMap(ConditionMap& target, const ConditionMap& source) {
  for (const auto& [cType, latches] : source)
    for (const ConditionData& latch : latches) target[cType].push_back(latch);
}

// --- registration

void GameTriggerManager::CreateGameTrigger(const GameTriggerSO& so) {
  engine::logDebug("触发器生成 [CreateGameTrigger] [{}]", so.name);
  std::vector<const ConditionData*> latches;
  for (std::size_t i = 0; i < so.conList.size(); ++i) latches.push_back(latchFor(so, i));
  triggersList_.push_back(
      std::make_shared<GameTrigger>(so, ++lastSerial_, std::move(latches), kinds_.things, timers_));
}

void GameTriggerManager::CreateGameTrigger(std::string_view name) {
  if (const auto so = assets_.triggers.find(name); so != assets_.triggers.end())
    CreateGameTrigger(so->second);
  else
    engine::logError("There is no trigger {}", name);
}

const ConditionData* GameTriggerManager::latchFor(const GameTriggerSO& so, std::size_t index) {
  const ConditionInfo& info = so.conList[index];
  TriggerParams params(info.conditionParams);
  std::unique_ptr<ConditionStructBase> condition = kinds_.conditions.Create(info.cType, params);
  if (!condition) {
    engine::logError("Trigger {}: conList[{}]: {}", so.name, index, params.fault());
    return nullptr;
  }
  const ConditionData wanted(std::move(condition));
  std::deque<ConditionData>& latches = conMap_[info.cType];
  for (const ConditionData& latch : latches)
    if (latch.isEquals(wanted)) return &latch;
  return &latches.emplace_back(wanted);
}

void GameTriggerManager::RemoveGameTrigger(std::string_view tag) {
  const auto newest = std::find_if(triggersList_.rbegin(), triggersList_.rend(),
                                   [&](const auto& trigger) { return trigger->name == tag; });
  if (newest == triggersList_.rend()) return;
  (*newest)->Reset();
  triggersList_.erase(std::prev(newest.base()));
}

void GameTriggerManager::operateTrigger(std::string_view name, bool isEnable) {
  setEnable(name, isEnable, lastSerial_);
}

// Skips the triggers that were registered after `lastSerial`.
void GameTriggerManager::setEnable(std::string_view name, bool isEnable, std::int64_t lastSerial) {
  engine::logDebug("开关触发器{0},{1}", name, isEnable ? "True" : "False");
  for (const auto& trigger : triggersList_)
    if (trigger->serial <= lastSerial && trigger->name == name) trigger->setEnable(isEnable);
}

void GameTriggerManager::Reset() {
  for (const auto& trigger : triggersList_) trigger->Reset();
  triggersList_.clear();
  eachLatch(&ConditionData::Reset);
}

// --- events and the pass

void GameTriggerManager::triggerCondition(ConditionType cType, const IConditionBaseData& event) {
  const auto latches = conMap_.find(cType);
  if (latches == conMap_.end()) return;
  for (ConditionData& latch : latches->second) latch.trigger(event);
}

// Which triggers fire is decided before the first action runs. One that an action disables or removes still fires,
// and one that an action enables or registers waits for the next pass.
void GameTriggerManager::Update() {
  eachLatch(&ConditionData::TransformReach);
  collectFired();
  const std::int64_t lastBeforePass = lastSerial_;
  for (const auto& trigger : fired_) {
    engine::logDebug("触发器触发 [updateAllTriggers] [{}]", trigger->name);
    trigger->OnTakeEffect();
    // It disables its namesakes too, but not those of a place that the hero has entered during this pass.
    if (!trigger->isLoop) setEnable(trigger->name, false, lastBeforePass);
  }
  fired_.clear();
  eachLatch(&ConditionData::ResetReach);
}

// Triggers of equal order keep the order of their registration. std::stable_sort would allocate.
void GameTriggerManager::collectFired() {
  for (const auto& trigger : triggersList_)
    if (trigger->getEnable() && trigger->isReach())
      fired_.insert(std::ranges::upper_bound(fired_, trigger->order, {}, &GameTrigger::order), trigger);
}

void GameTriggerManager::eachLatch(void (ConditionData::*work)()) {
  for (auto& [cType, latches] : conMap_)
    for (ConditionData& latch : latches) (latch.*work)();
}

}  // namespace game
