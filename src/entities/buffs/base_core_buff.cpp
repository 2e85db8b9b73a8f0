#include "entities/buffs/base_core_buff.h"

#include <algorithm>

#include "framework/timer.h"

namespace game {

float BaseCoreBuff::GetAdditionalValue(int index) const {
  float sum = 0;
  for (const CoreBuffChangeStruct& change : changes_)
    if (change.index == index) sum += change.value;
  return sum;
}

void BaseCoreBuff::ApplyArgumentsChange(int source, int index, float value) {
  changes_.push_back({source, index, value});
}

void BaseCoreBuff::RemoveArgumentsChange(int source, int index) {
  const auto newest = std::find_if(changes_.rbegin(), changes_.rend(), [=](const CoreBuffChangeStruct& change) {
    return change.source == source && change.index == index;
  });
  if (newest != changes_.rend()) changes_.erase(std::next(newest).base());
}

void BaseCoreBuff::UpdateBuff() { cd = std::max(cd - Timer::Instance().DeltaTime(), 0.0f); }

}  // namespace game
