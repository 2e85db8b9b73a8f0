/*
 * Plays through the triggers of a place, one phase after another. A phase fires the triggers that
 * can hold in it until none is left; canHold reads the areas, doors, batches and enabled flags
 * that act changes, so one trigger can set off the next within the same phase. The state carries
 * over between phases, so their order decides the result, which is read from the public fields and
 * did.
 */
#include "world/stage/rehearsal.h"

#include <algorithm>

#include "world/rooms/room_geometry.h"
#include "world/triggers/trigger_params.h"

namespace game {

// Names without a trigger are skipped. Each Trigger points into the assets, which must outlive
// this object. The place's own areas count as opened from the start.
Rehearsal::Rehearsal(const TriggerAssets& assets, const Place& place)
    : interactables(place.interactables), batchCount_(place.batches), areBatchesTimed_(place.areBatchesTimed) {
  for (const std::string& name : place.triggers)
    if (const auto found = assets.triggers.find(name); found != assets.triggers.end())
      triggers_.push_back({&found->second, found->second.isOpen});
  for (const std::string_view area : place.areas) {
    areas_.emplace(area);
    areaChanges_.emplace(area, true);
  }
}

bool Rehearsal::hasReleasedAll() const {
  if (areBatchesTimed_) return did(ThingTriggered::StartCreateMonsters);
  // If the place has 3 batches, the releases 1 and 3 will do, but 1 and 2 won't.
  return std::ranges::count(batches, batchCount_) > 0;
}

// Keeps only a view of the name, which has to stay alive as long as phases are run.
void Rehearsal::arrive(std::string_view area) {
  arrival_ = area;
  run(Phase::Arriving);
}

// Every trigger fires at most once, so this ends.
void Rehearsal::run(Phase phase) {
  const auto isDue = [&](const Trigger& trigger) {
    return trigger.isEnabled && !trigger.hasFired && canHold(*trigger.so, phase);
  };
  // Each search begins at the front again, because an action may have enabled a trigger that was
  // passed over before.
  for (auto due = std::ranges::find_if(triggers_, isDue); due != triggers_.end();
       due = std::ranges::find_if(triggers_, isDue)) {
    due->hasFired = true;
    for (const ThingInfo& action : due->so->thingsTriggered) act(action);
  }
}

// An expression with "or" gets the benefit of the doubt: any of its conditions will do.
bool Rehearsal::canHold(const GameTriggerSO& so, Phase phase) const {
  const auto can = [&](const ConditionInfo& condition) { return canHold(condition, phase); };
  if (so.conList.empty()) return false;
  if (so.calType != ConditionCalculationType::AndOr) return can(so.conList.front());
  const bool hasOr = so.conditionExpression.find("or") != std::string::npos;
  return hasOr ? std::ranges::any_of(so.conList, can) : std::ranges::all_of(so.conList, can);
}

bool Rehearsal::canHold(const ConditionInfo& condition, Phase phase) const {
  TriggerParams params(condition.conditionParams);
  const bool hasPlayed = phase != Phase::Arriving;
  switch (condition.cType) {
    case ConditionType::TriggerArea: {
      const std::string area = params.text();
      if (!areas_.contains(area)) return false;
      const bool hasLeft = params.choice<TriggerAreaMode>() == TriggerAreaMode::Out;
      // In Arriving only coming into the arrival area counts, and in GoingOn that area can only be
      // left. Otherwise both directions count, except that the corridor is closed to Playing and
      // needs an open way out in the other phases.
      if (phase == Phase::Arriving) return area == arrival_ && !hasLeft;
      if (phase == Phase::GoingOn && area == arrival_) return hasLeft;
      return area != StandardArea::corridor || (phase != Phase::Playing && isWayOutOpen);
    }
    case ConditionType::TriggerAreaCloseOrOpen:
      return areaChanges_.contains({params.text(), params.flag()});
    case ConditionType::TriggerCountDown:
      // It is enough that a trigger of that name is enabled; it needn't have fired.
      return hasPlayed && std::ranges::any_of(triggers_, [timer = params.text()](const Trigger& starter) {
               return starter.so->name == timer && starter.isEnabled;
             });
    case ConditionType::RoomDoor:
      // The closed entrance is in the set from the start, so a condition on it holds at once.
      return doorChanges_.contains({params.choice<DoorType>(), params.flag()});
    case ConditionType::EndBatchMonsterClear:
      return hasPlayed && hasReleasedAll();
    case ConditionType::InteractiveSuccess:
      return hasPlayed && !interactables.empty();
    case ConditionType::None:
      break;
  }
  return false;
}

void Rehearsal::act(const ThingInfo& action) {
  TriggerParams params(action.thingParams);
  done_.insert(action.thType);
  switch (action.thType) {
    case ThingTriggered::TriggerCloseOrOpen: {
      const std::string name = params.text();
      const bool isEnabled = params.lenientFlag();
      for (Trigger& trigger : triggers_)
        if (trigger.so->name == name) trigger.isEnabled = isEnabled;
      break;
    }
    case ThingTriggered::TriggerAreaCloeseOrOpen: {
      const std::string area = params.text();
      const bool isCreated = params.lenientFlag();
      if (isCreated) areas_.insert(area);
      // Closing an area is noted only if the area was there.
      if (isCreated || areas_.erase(area) > 0) areaChanges_.emplace(area, isCreated);
      break;
    }
    case ThingTriggered::OperateDoor: {
      const auto door = params.choice<DoorType>();
      const bool isOpen = params.flag();
      doorChanges_.emplace(door, isOpen);
      if (door != DoorType::Out) break;
      isWayOutOpen = isOpen;
      hasOpenedWayOut |= isOpen;
      break;
    }
    case ThingTriggered::CreateObj:
      if (params.choice<ObjType>() == ObjType::InteractiveObj) interactables.push_back(params.integer());
      break;
    case ThingTriggered::StartCreateMonsters:
      hasStartedFight |= areBatchesTimed_;
      break;
    case ThingTriggered::ReleaseMonstersByBatch:
      if (areBatchesTimed_) break;
      batches.push_back(params.integer());
      hasStartedFight = true;
      break;
    case ThingTriggered::AddSkillEffect:
      // The result isn't used, but the read moves on to the next parameter, the row's id.
      params.text();  // the camp
      (hasStartedFight ? effects : earlyEffects).push_back(params.integer());
      break;
    case ThingTriggered::ChangeNavMap:
      if (params.choice<ChangeNavMapType>() == ChangeNavMapType::Next)
        ++moves;
      else
        hasGoneBack = true;
      break;
    default:
      break;
  }
}

}  // namespace game
