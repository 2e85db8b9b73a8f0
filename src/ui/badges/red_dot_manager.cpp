/*
 * Turns game events into lit or cleared badges. Registering a predicate files its id under a check
 * type and the predicate under the id; an event then leads from its type to the ids, and from each
 * id to its badge and predicates. An id has all its predicates evaluated together, whatever type
 * each was added with.
 */
#include "ui/badges/red_dot_manager.h"

#include <algorithm>
#include <utility>

#include "engine/scene/object.h"
#include "framework/event_system.h"
#include "ui/badges/red_dot.h"

namespace game {

RedDotManager::RedDotManager() {
  using enum RedDotStateCheckType;
  constexpr std::pair<EventType, RedDotStateCheckType> checks[] = {
      {EventType::GOLD_CHANGE, GoldChange},          {EventType::EMBLEM_CHANGE, StoneChange},
      {EventType::PHORN_CHANGE, CornerChange},       {EventType::SHORN_CHANGE, CornerChange},
      {EventType::ACTIVE_TALENT, TalentChange},      {EventType::UNLOCKACTOR, ActiveWeapon},
      {EventType::MAX_STAGE_CHANGE, MaxStageChange}, {EventType::HERO_UPGRADE, HeroUpgrade}};
  for (const auto& check : checks)
    listeners_.push_back(EventSystem::Instance().AddListener(
        check.first, [this, check](EventArguments) { checkAll(check.second); }));
}

// --- badges

void RedDotManager::AddRedDot(int id, RedDot& badge) { RedDotIntDict_[id] = &badge; }

void RedDotManager::RemoveRedDot(const RedDot& badge) {
  // Compares addresses and not ids, so a newer badge that has taken over the id stays. Entries
  // whose badge is gone are dropped as well.
  std::erase_if(RedDotIntDict_, [&](const auto& entry) { return !entry.second || entry.second.get() == &badge; });
}

RedDot* RedDotManager::find(int id) const {
  const auto found = RedDotIntDict_.find(id);
  return found == RedDotIntDict_.end() ? nullptr : found->second.get();
}

void RedDotManager::RefreshIntRedDot() {
  // Can be repeated after more badges register, since AddSon() ignores a child that it already
  // has.
  for (const auto& [id, badge] : RedDotIntDict_)
    if (RedDot* parent = badge ? find(badge->ParentID) : nullptr) parent->AddSon(*badge.get());
}

// --- predicates

engine::Registration RedDotManager::AddIntRedDotCheckAction(int id, isRedDotState predicate,
                                                            RedDotStateCheckType type) {
  std::vector<int>& ids = idsByType_[static_cast<std::size_t>(type)];
  // Listing an id twice would evaluate its predicates twice for each event.
  if (std::ranges::find(ids, id) == ids.end()) ids.push_back(id);
  // holds() stands before the || so that every predicate runs, even when the flag is already set.
  // Results of true and then false leave it true.
  return checkIntActions_[id].add([holds = std::move(predicate)](bool& isRed) { isRed = holds() || isRed; });
}

// A predicate may create a screen, which adds to the list.
void RedDotManager::checkAll(RedDotStateCheckType type) {
  const std::vector<int>& ids = idsByType_[static_cast<std::size_t>(type)];
  for (std::size_t i = 0; i < ids.size(); ++i) CheckIntRedDotState(ids[i]);
}

void RedDotManager::CheckIntRedDotState(int id) {
  // A Ref, because a predicate may destroy the badge; it is tested again before it is lit or
  // cleared.
  const engine::Ref<RedDot> badge = find(id);
  if (!badge) return;
  const auto predicates = checkIntActions_.find(id);
  if (predicates != checkIntActions_.end() && !predicates->second.empty()) {
    bool isRed = false;
    predicates->second(isRed);
    if (badge) isRed ? badge->Red() : badge->Clear();
    return;
  }
  for (std::size_t i = 0; badge && i < badge->sonList().size(); ++i)
    if (const RedDot* son = badge->sonList()[i].get()) CheckIntRedDotState(son->RedDotID);
}

}  // namespace game
