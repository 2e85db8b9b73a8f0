/*
 * Keeps a base value, its modifiers and the cached result. A modifier is flat if it has no group,
 * and a percentage otherwise; percentages add up within a group, and the groups multiply. Setting
 * or removing a modifier goes through set() or remove(), which refresh the result by scanning the
 * list.
 */
#include "entities/base_attribute.h"

#include <algorithm>

#include "engine/core/log.h"

namespace game {

void BaseAttribute::ChangeBaseValue(float value) {
  baseValue_ = value;
  RecalculateValue();
}

void BaseAttribute::SetFlatModified(int source, float value) { set({flat, source, value}); }

void BaseAttribute::SetRatioModified(int source, float percent, int group) {
  // The group must be listed before set() recalculates, or its percentage would be left out.
  // Listing it twice would apply it twice.
  if (std::ranges::find(groups_, group) == groups_.end()) groups_.push_back(group);
  set({group, source, percent});
}

void BaseAttribute::RemoveFlatModified(int source) {
  if (!remove(flat, source))
    engine::logWarning("BaseAttribute.RemoveRaRemoveFlatModifiedtio: sourceID [b{}] remove modified before add. ",
                       source);
}

void BaseAttribute::RemoveRatioModified(int source, int group) {
  if (!remove(group, source))
    engine::logWarning("BaseAttribute.RemoveRatio: sourceID [b{}] remove modified before add. ", source);
}

void BaseAttribute::ClearAllModified() {
  ClearAllFlatModified();
  ClearAllRatioModified();
  // The two calls above only erase entries, so the result is refreshed here and equals the base
  // value again.
  RecalculateValue();
}

void BaseAttribute::ClearAllFlatModified() {
  std::erase_if(modified_, [](const AttributeModified& modified) { return !modified.group; });
}

void BaseAttribute::ClearAllRatioModified() {
  std::erase_if(modified_, [](const AttributeModified& modified) { return modified.group.has_value(); });
  groups_.clear();
}

void BaseAttribute::set(const AttributeModified& modified) {
  const auto isSame = [&](const AttributeModified& other) {
    return other.group == modified.group && other.source == modified.source;
  };
  // A source has one entry per group, so setting it again replaces its value instead of adding to
  // it.
  if (const auto found = std::ranges::find_if(modified_, isSame); found != modified_.end())
    found->value = modified.value;
  else
    modified_.push_back(modified);
  RecalculateValue();
}

// The group stays in groups_, where an empty one has the sum 0 and so the factor 1.
bool BaseAttribute::remove(Group group, int source) {
  const auto removed = std::erase_if(modified_, [&](const AttributeModified& modified) {
    return modified.group == group && modified.source == source;
  });
  if (removed) RecalculateValue();
  return removed > 0;
}

float BaseAttribute::sumOf(Group group) const {
  float sum = 0;
  for (const AttributeModified& modified : modified_)
    if (modified.group == group) sum += modified.value;
  return sum;
}

void BaseAttribute::RecalculateValue() {
  float product = 1;
  // With base 100, flat 20, 10 and 20 % in one group and 50 % in another, the product is 1.3 * 1.5
  // = 1.95 and the value 234. A group below -100 % makes the product 0, and later groups can't
  // raise it again.
  for (const int group : groups_) product = std::max(product * (1 + sumOf(group) / 100), 0.0f);
  const float added = (baseValue_ + sumOf(flat)) * product - baseValue_;  // the extra step affects the rounding
  value_ = baseValue_ + added;
}

}  // namespace game
