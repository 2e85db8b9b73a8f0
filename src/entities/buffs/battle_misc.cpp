#include "entities/buffs/battle_misc.h"

#include <algorithm>

#include "engine/core/log.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/buff_tables.h"

namespace game {

void BaseMisc::ApplyArgumentsChange(int source, int index, float change) {
  if (index < 0 || index >= slots_) {
    engine::logError("BaseMisc.ApplyArgumentsChange: Invalid index [{}]. ", index);
    return;
  }
  changes_.push_back({source, index, change});
  recalculate(index);
}

void BaseMisc::RemoveArgumentsChange(int source, int index) {
  const auto matches = [&](const MiscBuffChangeStruct& change) {
    return change.source == source && change.index == index;
  };
  const auto newest = std::find_if(changes_.rbegin(), changes_.rend(), matches);
  if (newest == changes_.rend()) return;
  changes_.erase(std::next(newest).base());
  recalculate(index);
}

// The value is summed from scratch, so that applying and removing changes doesn't accumulate rounding errors.
void BaseMisc::recalculate(int index) {
  float value = base_[index];
  for (const MiscBuffChangeStruct& change : changes_)
    if (change.index == index) value += change.change;
  values_[index] = value;
}

void BaseMisc::reset() {
  base_ = values_ = {};
  changes_.clear();
}

void BaseMisc::setBases(std::span<const float> values) {
  for (int i = 0; i < std::min(slots_, static_cast<int>(values.size())); ++i) setBase(i, values[i]);
}

BaseMisc* BattleMisc::block(MiscType type) {
  BaseMisc* const blocks[] = {&Weapon, &Electrification, &Common, &Heavy, &Burn, &Parasitic, &Toxic};
  const auto number = static_cast<std::size_t>(type);
  if (number < std::size(blocks)) return blocks[number];
  engine::logError("BattleMisc: Invalid block [{}]. ", number);
  return nullptr;
}

void BattleMisc::Reset() {
  for (int type = 0; type <= static_cast<int>(MiscType::Toxic); ++type)
    block(static_cast<MiscType>(type))->reset();
  Common.setBase(13, 5);  // seconds between two regenerations

  const std::pair<int, BaseMisc*> statuses[] = {
      {1, &Burn}, {2, &Heavy}, {3, &Electrification}, {4, &Toxic}, {5, &Parasitic}};
  for (const auto& [row, block] : statuses)
    if (const ResETransformInit* init = ResourcesManager::Instance().GetResETransformInit(row))
      block->setBases(init->params());
  wasReset();
}

}  // namespace game
