#include "entities/base_attribute.h"

#include <algorithm>

#include "engine/core/log.h"

namespace game {

void BaseAttribute::ChangeBaseValue(float value) {
  baseValue_ = value;
  RecalculateValue();
}

void BaseAttribute::SetFlatModified(int source, float value) { set({flat, source, value}); }

void BaseAttribute::SetRatioModified(int source, float percent, int group) { set({group, source, percent}); }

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
  modified_.clear();
  RecalculateValue();
}

void BaseAttribute::set(const AttributeModified& modified) {
  const auto isSame = [&](const AttributeModified& other) {
    return other.group == modified.group && other.source == modified.source;
  };
  if (const auto found = std::ranges::find_if(modified_, isSame); found != modified_.end())
    found->value = modified.value;
  else
    modified_.insert(std::ranges::upper_bound(modified_, modified.group, {}, &AttributeModified::group), modified);
  RecalculateValue();
}

bool BaseAttribute::remove(int group, int source) {
  const auto removed = std::erase_if(modified_, [&](const AttributeModified& modified) {
    return modified.group == group && modified.source == source;
  });
  if (removed) RecalculateValue();
  return removed > 0;
}

void BaseAttribute::RecalculateValue() {
  float sum = 0;
  float product = 1;
  auto at = modified_.begin();
  for (; at != modified_.end() && at->group == flat; ++at) sum += at->value;
  while (at != modified_.end()) {
    float percents = 0;
    for (const int group = at->group; at != modified_.end() && at->group == group; ++at) percents += at->value;
    product = std::max(product * (1 + percents / 100), 0.0f);
  }
  const float added = (baseValue_ + sum) * product - baseValue_;  // the extra step affects the rounding
  value_ = baseValue_ + added;
}

}  // namespace game
