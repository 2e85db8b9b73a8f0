/*
 * Keeps one entry per action, with a list of charge timers in which exactly 0 means ready.
 * Cooldown() puts the cached cooldown into a ready slot, and Update() counts one slot per action
 * back down to 0. The modifier methods store a buff's change and then recompute the cached values
 * from the action's row, so removing a buff never has to undo arithmetic. A new cached cooldown
 * applies to slots filled later, not to those already recharging. After RegisterAction() or
 * Reset(), an action stays unavailable until SetFirstCDStatus() has run.
 */
#include "actors/actions/action_cd.h"

#include <algorithm>

#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "entities/buffs/battle_misc.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "framework/util/random_utils.h"

namespace game {
namespace {

// Returns the charge that will be ready next, the only one that recharges; slots.size() if all are ready.
std::size_t nextSlot(const std::vector<float>& slots) {
  // The size stands for "none found". For {0, 3, 1.5} the result is 2; in a tie the lower index
  // wins.
  std::size_t next = slots.size();
  for (std::size_t i = 0; i < slots.size(); ++i)
    if (slots[i] != 0 && (next == slots.size() || slots[i] < slots[next])) next = i;
  return next;
}

// Comparing floats exactly works because Update() clamps a finished timer to 0.
bool isAnyReady(const std::vector<float>& slots) { return std::ranges::find(slots, 0.0f) != slots.end(); }

// Returns the charge to remove: a ready one, else the one with the longest time left. The newest wins a tie.
std::vector<float>::iterator leastNeeded(std::vector<float>& slots) {
  // Searching backwards makes the newest slot win; base() - 1 turns the result into a forward
  // iterator to the same element. {3, 0, 5} gives index 1, {3, 5, 5} gives index 2. The list must
  // not be empty.
  const auto ready = std::ranges::find(slots.rbegin(), slots.rend(), 0.0f);
  return (ready != slots.rend() ? ready : std::max_element(slots.rbegin(), slots.rend())).base() - 1;
}

template <class List>
void removeOf(int buffID, List& modified) {
  // Drops every change of that buff, so one that was applied twice to an action loses both.
  std::erase_if(modified, [buffID](const auto& change) { return change.buffID == buffID; });
}

}  // namespace

// --- actions ---

void ActionCD::RegisterAction(const ResAction& action) {
  if (find(action.id)) return;
  // The entry keeps a pointer to the row, which must therefore outlive this object.
  entries_.push_back({.action = &action});
  makeReady(entries_.back());
}

void ActionCD::Reset() {
  for (Entry& entry : entries_) {
    entry.modCooldown.clear();
    entry.modRatioCooldown.clear();
    entry.modStack.clear();
    makeReady(entry);
  }
}

// Uses the bare row values. The hero's attack speed and bonus are missing from the cooldown until
// RefreshCD() runs.
void ActionCD::makeReady(Entry& entry) {
  entry.cooldown = static_cast<float>(entry.action->cooldown) / 1000;
  entry.stacks = entry.action->maxStacks;
  entry.slots.assign(static_cast<std::size_t>(entry.stacks), 0.0f);
  entry.firstCD = -1;
}

void ActionCD::SetFirstCDStatus() {
  for (Entry& entry : entries_) {
    const std::vector<float>& range = entry.action->firstCDRange;
    // The range is in milliseconds: {1000, 3000} gives a delay of 1 to 3 seconds. Without exactly
    // two values the action is available at once.
    entry.firstCD = range.size() == 2 ? RandomUtils::GetRandom(range[0], range[1]) / 1000 : 0;
  }
}

const ActionCD::Entry* ActionCD::find(int actionID) const {
  const auto found = std::ranges::find(entries_, actionID, [](const Entry& entry) { return entry.action->id; });
  return found != entries_.end() ? &*found : nullptr;
}

const ActionCD::Entry* ActionCD::findKnown(int actionID) const {
  const Entry* entry = find(actionID);
  if (!entry) engine::logError("ActionCD: actor [{}] has no action [{}]. ", subject_.data.ResId, actionID);
  return entry;
}

ActionCD::Entry* ActionCD::findKnown(int actionID) {
  return const_cast<Entry*>(std::as_const(*this).findKnown(actionID));
}

// --- charges ---

void ActionCD::Update() {
  const float seconds = Timer::Instance().DeltaTime();
  for (Entry& entry : entries_) {
    const std::size_t next = nextSlot(entry.slots);
    // One slot counts down at a time: two charges used together with a cooldown of 5 become {0, 5}
    // after 5 seconds and {0, 0} after 10.
    if (next < entry.slots.size()) entry.slots[next] = std::max(entry.slots[next] - seconds, 0.0f);
    // Runs alongside the charges. The test leaves -1 alone, so an action without a picked delay
    // stays locked.
    if (entry.firstCD > 0) entry.firstCD = std::max(entry.firstCD - seconds, 0.0f);
  }
}

bool ActionCD::IsActionReady(int actionID) const {
  // Uses the silent lookup, because a command without an action resolves to id 0, which is no
  // error here.
  const Entry* entry = find(actionID);
  return entry && entry->firstCD == 0 && isAnyReady(entry->slots);
}

bool ActionCD::Cooldown(int actionID) {
  Entry* entry = findKnown(actionID);
  if (!entry) return false;
  const auto ready = std::ranges::find(entry->slots, 0.0f);
  if (ready == entry->slots.end()) return false;
  *ready = entry->cooldown;
  return true;
}

void ActionCD::ClearAllCD() {
  for (Entry& entry : entries_) std::ranges::fill(entry.slots, 0.0f);
}

void ActionCD::ClearActionCD(int actionID, bool clearAllStack) {
  Entry* entry = findKnown(actionID);
  if (!entry || entry->slots.empty()) return;
  std::fill(entry->slots.begin(), clearAllStack ? entry->slots.end() : entry->slots.begin() + 1, 0.0f);
}

float ActionCD::GetCD(int actionID) const {
  const Entry* entry = findKnown(actionID);
  return entry ? entry->cooldown : 0;
}

float ActionCD::GetCurrentCD(int actionID) const {
  const Entry* entry = findKnown(actionID);
  if (!entry) return 0;
  // The delay before the first use is not included, so this can return 0 while IsActionReady() is
  // still false.
  const std::size_t next = nextSlot(entry->slots);
  return next < entry->slots.size() ? entry->slots[next] : 0;
}

int ActionCD::GetCurrentStack(int actionID) const {
  const Entry* entry = findKnown(actionID);
  return entry ? static_cast<int>(std::ranges::count(entry->slots, 0.0f)) : 0;
}

int ActionCD::GetMaxStacks(int actionID) const {
  const Entry* entry = findKnown(actionID);
  return entry ? entry->stacks : 0;
}

// --- modifiers ---

void ActionCD::RefreshCD() {
  for (Entry& entry : entries_) RecacheCD(entry);
}

void ActionCD::RecacheCD(Entry& entry) const {
  float seconds = static_cast<float>(entry.action->cooldown) / 1000;
  // Fixed values come before ratios. A row of 8 s with a buff value of 5 gives 5; ratios of -0.2
  // and -0.5 then give 5 * 0.8 * 0.5 = 2.
  for (const auto& modified : entry.modCooldown) seconds = std::min(seconds, modified.value);
  for (const auto& modified : entry.modRatioCooldown) seconds *= 1 + modified.value;
  if (subject_.data.IsPlayer) {
    // A bonus of 25 at an attack speed of 1 gives 100 / 125, so 2 s become 1.6 s.
    const int bonus = GameManager::Instance().Misc->Common.CoolDown();
    // The lower bound keeps the cooldown finite at an attack speed of zero.
    seconds *= 100 / std::max(static_cast<float>(bonus) + subject_.data.AttackSpeed() * 100, 1.0f);
  }
  // Ratios below -1 would make the time negative, and such a slot would count as neither ready nor
  // finished.
  entry.cooldown = std::max(seconds, 0.0f);
}

void ActionCD::RecacheStack(Entry& entry) {
  entry.stacks = entry.action->maxStacks;
  for (const auto& modified : entry.modStack) entry.stacks = std::max(entry.stacks, modified.value);
}

void ActionCD::ApplyCDModified(int actionID, int buffID, float seconds) {
  Entry* entry = findKnown(actionID);
  if (!entry) return;
  entry->modCooldown.push_back({buffID, seconds});
  RecacheCD(*entry);
}

void ActionCD::UnapplyCDModified(int actionID, int buffID) {
  Entry* entry = findKnown(actionID);
  if (!entry) return;
  removeOf(buffID, entry->modCooldown);
  RecacheCD(*entry);
}

void ActionCD::ApplyCDRatioModified(int actionID, int buffID, float ratio) {
  Entry* entry = findKnown(actionID);
  if (!entry) return;
  entry->modRatioCooldown.push_back({buffID, ratio});
  RecacheCD(*entry);
}

void ActionCD::UnapplyCDRatioModified(int actionID, int buffID) {
  Entry* entry = findKnown(actionID);
  if (!entry) return;
  removeOf(buffID, entry->modRatioCooldown);
  RecacheCD(*entry);
}

// An added charge starts empty and must recharge first.
void ActionCD::ApplyStackModified(int actionID, int buffID, int charges) {
  Entry* entry = findKnown(actionID);
  if (!entry) return;
  entry->modStack.push_back({buffID, charges});
  // Buffs don't add up: a row with 2 charges and buffs of 3 and 4 gives 4.
  RecacheStack(*entry);
  while (std::ssize(entry->slots) < entry->stacks) entry->slots.push_back(entry->cooldown);
}

void ActionCD::UnapplyStackModified(int actionID, int buffID) {
  Entry* entry = findKnown(actionID);
  if (!entry) return;
  removeOf(buffID, entry->modStack);
  // If the buff of 4 ends while that of 3 remains, one slot goes. A ready one is dropped first, so
  // running timers survive.
  RecacheStack(*entry);
  while (std::ssize(entry->slots) > entry->stacks) entry->slots.erase(leastNeeded(entry->slots));
}

}  // namespace game
