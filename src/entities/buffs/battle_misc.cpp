/*
 * Stores the numbers that cards and buffs modify during a run, and describes each slot in words. A
 * change is appended to its block's list and the slot's value is then rebuilt from its base and
 * the list, so the getters only read a finished number. BattleMisc::Reset() clears all blocks,
 * loads the bases of the elemental statuses from their table rows and finally notifies its
 * listeners. Changes applied before a reset are lost.
 */
#include "entities/buffs/battle_misc.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/buff_tables.h"

namespace game {

// Several changes by one source to the same slot are kept side by side and add up; none replaces
// another.
void BaseMisc::ApplyArgumentsChange(int source, Slot slot, float change) {
  // This check keeps invalid slots out of changes_, and so recalculate() can index its arrays
  // without a check of its own.
  if (slot < 0 || slot >= slots_) {
    engine::logError("BaseMisc.ApplyArgumentsChange: Invalid index [{}]. ", static_cast<int>(slot));
    return;
  }
  changes_.push_back({source, slot, change});
  recalculate(slot);
}

// An invalid slot needs no check here: no stored change can have one, so the search fails and
// nothing happens.
void BaseMisc::RemoveArgumentsChange(int source, Slot slot) {
  const auto matches = [&](const MiscBuffChangeStruct& change) {
    return change.source == source && change.slot == slot;
  };
  // Searching from the back finds the newest change. If a source applied 10 and then 20 to a slot,
  // the first removal takes away the 20 and leaves the 10.
  const auto newest = std::find_if(changes_.rbegin(), changes_.rend(), matches);
  if (newest == changes_.rend()) return;
  // A reverse iterator's base() lies one element further on, so step once more to reach the match
  // itself.
  changes_.erase(std::next(newest).base());
  recalculate(slot);
}

// The value is summed from scratch, so that applying and removing changes doesn't accumulate rounding errors.
void BaseMisc::recalculate(Slot slot) {
  // With a base of 5 and changes of 2 and -1 the slot becomes 6; once the 2 is removed it is
  // rebuilt as 5 - 1 = 4.
  float value = base_[slot];
  for (const MiscBuffChangeStruct& change : changes_)
    if (change.slot == slot) value += change.change;
  values_[slot] = value;
}

// Bases, values and changes go together. If old changes stayed in the list, the next recalculate()
// would add them to the new run's bases.
void BaseMisc::reset() {
  base_ = values_ = {};
  changes_.clear();
}

// Parameter i becomes the base of slot i. Surplus parameters are ignored, and slots without one
// keep their base, which is 0 right after reset().
void BaseMisc::setBases(std::span<const float> values) {
  for (int i = 0; i < std::min(slots_, static_cast<int>(values.size())); ++i) setBase(i, values[i]);
}

// The list is built on the first call and lives until the program ends, so the returned reference
// stays valid. The same holds for the other blocks below.
const engine::Fields& WeaponSlots::fields() {
  using S = WeaponSlots;
  static const engine::Fields list = engine::Fields::of<S>({
      {"IgnoreWall", &S::IgnoreWall, "has no effect"},
      {"AdditionalBlastLifeTime", &S::AdditionalBlastLifeTime, "seconds that blade waves last longer"},
      {"SwordBlastStackThunderEnchance", &S::SwordBlastStackThunderEnchance, "has no effect"},
      {"ThunderElementCardEnhance", &S::ThunderElementCardEnhance, "has no effect"},
  });
  return list;
}

// The first eight names match those of CoreArguments, but here they are changes shared by all
// skills, most of them in percent.
const engine::Fields& CommonSlots::fields() {
  using S = CommonSlots;
  static const engine::Fields list = engine::Fields::of<S>({
      {"Debuff", &S::Debuff, "has no effect"},
      {"Duration", &S::Duration, "percent by which skills last longer, but FlowerCore and FrenzyCore shorter"},
      {"ExtraNum", &S::ExtraNum, "how many more objects a use creates"},
      {"CoolDown", &S::CoolDown, "percent by which skills cool down faster"},
      {"Distance", &S::Distance,
       "percent by which PoisonCore and ShieldNut reach further, and EarthCore quakes more often"},
      {"Speed", &S::Speed,
       "percent by which skills are faster, but ESpikeCore and TFieldCore slower; ThunderCore reaches further"},
      {"Size", &S::Size, "percent by which skills are larger; ThunderCore gets more hits"},
      {"Damage", &S::Damage, "percent by which skills hurt more"},
      {"Lifesteal", &S::Lifesteal, "percent of the damage dealt that heals the hero"},
      {"RecycleRadius", &S::RecycleRadius, "how far the hero calls drops"},
      {"ElementGenerate", &S::ElementGenerate,
       "percent: the chance that a status also brings that of the next element"},
      {"Duplicate", &S::Duplicate,
       "percent: the chance that a use repeats, and for each full 100 one repeat more"},
      {"RegenHP", &S::RegenHP, "percent of the maximum HP that each regeneration restores"},
      {"RegenHPInterval", &S::RegenHPInterval, "seconds between two regenerations"},
  });
  return list;
}

const engine::Fields& ElectrificationSlots::fields() {
  using S = ElectrificationSlots;
  static const engine::Fields list = engine::Fields::of<S>({
      {"Duration", &S::Duration, "seconds"},
      {"ThunderReduceFlat", &S::ThunderReduceFlat, "percent more thunder damage for each stack"},
      {"ThunderReduceRatio", &S::ThunderReduceRatio, "a factor on that"},
      {"ExDamage", &S::ExDamage, "damage of Superconduction, as a factor of the hero's attack"},
  });
  return list;
}

const engine::Fields& HeavySlots::fields() {
  using S = HeavySlots;
  static const engine::Fields list = engine::Fields::of<S>({
      {"Duration", &S::Duration, "seconds"},
      {"MoveSlow", &S::MoveSlow, "percent by which it slows"},
      {"ExDuration", &S::ExDuration, "seconds of Stone"},
      {"ExStoneDuration", &S::ExStoneDuration, "seconds for which Stone petrifies"},
      {"ExNormalStone", &S::ExNormalStone, "percent of that time for a monster"},
      {"ExEliteStone", &S::ExEliteStone, "percent of that time for an elite"},
      {"ExBossStone", &S::ExBossStone, "percent of that time for a boss"},
      {"ExDamageReduce", &S::ExDamageReduce, "percent more damage that the target takes during Stone"},
      {"ExStoneInterval", &S::ExStoneInterval, "seconds from one petrifying to the next"},
      {"ExDamage", &S::ExDamage, "damage of Stone, as a factor of the hero's attack"},
  });
  return list;
}

const engine::Fields& BurnSlots::fields() {
  using S = BurnSlots;
  static const engine::Fields list = engine::Fields::of<S>({
      {"Duration", &S::Duration, "seconds"},
      {"Interval", &S::Interval, "seconds between two hits"},
      {"Damage", &S::Damage, "a factor of the hero's attack"},
      {"ExDuration", &S::ExDuration, "seconds of Deflagration"},
      {"ExInterval", &S::ExInterval, "seconds between two hits of Deflagration"},
      {"ExDamage", &S::ExDamage,
       "damage of Deflagration for each stack of Toxic, as a factor of the hero's attack"},
      {"ExSize", &S::ExSize, "radius of Deflagration"},
      {"ExStackNeed", &S::ExStackNeed, "the most stacks of Toxic that Deflagration uses up"},
  });
  return list;
}

const engine::Fields& ParasiticSlots::fields() {
  using S = ParasiticSlots;
  static const engine::Fields list = engine::Fields::of<S>({
      {"Duration", &S::Duration, "seconds"},
      {"ParasticHeathRegen", &S::ParasticHeathRegen,
       "percent of the hero's maximum HP that the death of its owner restores"},
      {"ExSize", &S::ExSize, "radius of Growth"},
      {"ExInterval", &S::ExInterval, "seconds between two hits of Growth"},
      {"ExDamage", &S::ExDamage, "damage of Growth, as a factor of the hero's attack"},
      {"ExDuration", &S::ExDuration, "seconds of Growth"},
      {"ExMoveSlow", &S::ExMoveSlow, "percent by which Thorn slows"},
      {"ExMoveSlowDuration", &S::ExMoveSlowDuration, "seconds of Thorn"},
  });
  return list;
}

const engine::Fields& ToxicSlots::fields() {
  using S = ToxicSlots;
  static const engine::Fields list = engine::Fields::of<S>({
      {"Duration", &S::Duration, "seconds"},
      {"Interval", &S::Interval, "seconds between two hits"},
      {"MaxStack", &S::MaxStack, "the most stacks"},
      {"Damage", &S::Damage, "damage for each stack, as a factor of the hero's attack"},
      {"Crit", &S::Crit, "above 0: its hits can be critical"},
      {"ExDamage", &S::ExDamage, "damage of a spirit, as a factor of the hero's attack"},
      {"ExNumber", &S::ExNumber, "how many spirits a reaction frees"},
      {"ExDRValue", &S::ExDRValue, "percent less damage that PSReduce lets its owner deal"},
      {"ExDRDuration", &S::ExDRDuration, "seconds of PSReduce"},
      {"ExToxicStack", &S::ExToxicStack, "stacks of Toxic that a spirit gives"},
  });
  return list;
}

// --- BattleMisc ---

BaseMisc* BattleMisc::block(MiscType type) {
  // The order must be that of MiscType, because the enumerator is used as the index. Swapping two
  // entries would send changes to the wrong block.
  BaseMisc* const blocks[] = {&Weapon, &Electrification, &Common, &Heavy, &Burn, &Parasitic, &Toxic};
  // A negative number turns into a huge unsigned one, so the single comparison below rejects it
  // too.
  const auto number = static_cast<std::size_t>(type);
  if (number < std::size(blocks)) return blocks[number];
  engine::logError("BattleMisc: Invalid block [{}]. ", number);
  return nullptr;
}

void BattleMisc::Reset() {
  // Toxic must stay the last enumerator; a block numbered after it would not be reset here.
  for (int type = 0; type <= static_cast<int>(MiscType::Toxic); ++type)
    block(static_cast<MiscType>(type))->reset();
  // reset() has set every slot to 0, but this one starts from the default in CommonSlots, which is
  // 5. It has to come after the loop, or it would be wiped again.
  Common.setBase(&CommonSlots::RegenHPInterval, CommonSlots().RegenHPInterval);

  // These are row numbers of the table, not values of MiscType: Burn is row 1 here but has the
  // number 4 there. Weapon and Common have no row.
  const std::pair<int, BaseMisc*> statuses[] = {
      {1, &Burn}, {2, &Heavy}, {3, &Electrification}, {4, &Toxic}, {5, &Parasitic}};
  // If a row is missing, its block stays at 0 throughout.
  for (const auto& [row, block] : statuses)
    if (const ResETransformInit* init = ResourcesManager::Instance().GetResETransformInit(row))
      block->setBases(init->params());
  // Comes last, so that listeners already see the new bases and can apply their changes again on
  // top of them.
  wasReset();
}

}  // namespace game
