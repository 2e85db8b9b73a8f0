/*
 * Live areas sit in areas_ and removed ones in pool_, and the objects move between the two lists
 * instead of being freed. Update() gathers the actors and falling objects once and hands the same
 * candidates to every live area, which posts its counts to the trigger manager. Creating and
 * removing an area post its change of state there too.
 */
#include "world/triggers/trigger_area_manager.h"

#include <algorithm>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "world/triggers/game_trigger_manager.h"
#include "world/triggers/trigger_hooks.h"
#include "world/triggers/trigger_records.h"

namespace game {

TriggerArea* TriggerAreaManager::CreateArea(std::string_view name) {
  engine::logDebug("创建区域 [createArea] {}", name);
  TriggerArea* area = findArea(name);
  if (!area) area = produceArea(name);
  if (area) triggers_.TriggerConditionForAreaState(name, true);
  return area;
}

TriggerArea* TriggerAreaManager::produceArea(std::string_view name) {
  const auto so = assets_.areas.find(name);
  // A record of type None is treated like a missing one.
  if (so == assets_.areas.end() || so->second.aType == TriggerAreaType::None) return nullptr;
  if (pool_.empty()) pool_.push_back(std::make_unique<TriggerArea>(hooks_));
  // Only the owning pointer moves, so the empty slot it leaves in the pool must be popped.
  TriggerArea& area = *areas_.emplace_back(std::move(pool_.back()));
  pool_.pop_back();
  area.Init(so->second);
  return &area;
}

void TriggerAreaManager::RemoveArea(std::string_view name) {
  engine::logDebug("移除区域 [RemoveArea] {}", name);
  const auto area = std::ranges::find(areas_, name, &TriggerArea::tag);
  if (area == areas_.end()) return;
  // The area keeps its tag in the pool, so a `name` that views that tag is still valid for the
  // post below. The slot left in areas_ is null and must be erased before the next search by tag.
  pool_.push_back(std::move(*area));
  areas_.erase(area);
  triggers_.TriggerConditionForAreaState(name, false);
}

void TriggerAreaManager::Reset() {
  std::ranges::move(areas_, std::back_inserter(pool_));
  areas_.clear();
}

void TriggerAreaManager::Update() {
  if (areas_.empty()) return;
  for (const auto& actor : actors_.Actors())
    candidates_.push_back({{UnitType::Actor, actor->Data->Uid}, actor.get()});
  hooks_.addFallingObjects(fallingObjects_);
  for (const BaseEntity* object : fallingObjects_)
    candidates_.push_back({{UnitType::FallingObject, object->Data->Uid}, object});

  for (const auto& area : areas_) area->update(candidates_, triggers_);
  // Both lists are filled by appending. If they were not emptied, the next frame would count units
  // twice and could follow pointers to entities that are gone.
  fallingObjects_.clear();
  candidates_.clear();
}

TriggerArea* TriggerAreaManager::findArea(std::string_view name) const {
  const auto area = std::ranges::find(areas_, name, &TriggerArea::tag);
  return area == areas_.end() ? nullptr : area->get();
}

}  // namespace game
