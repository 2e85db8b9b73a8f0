/*
 * Turns the number of cores that the hero holds into bonuses on its attributes and on the settings
 * of the elements. Each added core triggers a recount of five elements, and amplify applies just
 * the tiers that counted_ does not cover yet. Every bonus takes a fresh id from id_. A reset
 * clears the counts and restarts the ids.
 */
#include "skills/elements/element_amplification.h"

#include <algorithm>
#include <cstddef>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "entities/buffs/base_core_buff.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/buff_factory.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"

namespace game {

// Both callbacks capture `this`, so the object must stay at its address while they are registered.
ElementAmplification::ElementAmplification(BattleMisc& misc, BuffFactory& buffs)
    : misc_(misc),
      coreAdded_(buffs.coreAdded.add([this] { UpdateAmplification(); })),
      miscReset_(misc.wasReset.add([this] { Reset(); })) {}

void ElementAmplification::Reset() {
  // The ids may start over only because the old bonuses are dropped by their owners in the same
  // reset.
  counted_ = {};
  id_ = firstID;
}

// Cores that are added while there is no hero are counted with the next one.
void ElementAmplification::UpdateAmplification() {
  BaseActor* hero = GameManager::Instance().ActorManager->PlayerActor();
  if (!hero) return;
  using enum ResElementType;
  for (const ResElementType element : {Fire, Thunder, Wood, Earth, Poison}) amplify(*hero, element);
}

void ElementAmplification::amplify(BaseActor& hero, ResElementType element) {
  const auto cores = static_cast<int>(std::ranges::count(hero.BuffManager.CoreBuffs(), element,
                                                         [](const auto& core) { return core->ElementType; }));
  // The element's numeric value is the index, so the values passed in must stay below the array's
  // size of 6.
  int& counted = counted_[static_cast<std::size_t>(element)];
  // Losing a core takes nothing back, and regaining it gives nothing twice: after 3 counted cores,
  // going to 2 and back to 3 changes nothing.
  if (cores <= counted) return;
  const auto* row = ResourcesManager::Instance().GetResElementAmplification(static_cast<int>(element));
  // With 1 core counted and 3 held, tiers 2 and 3 are applied. With 3 counted and 6 held, only
  // tier 4 is, because the tiers end there. Without a row there are no bonuses, but the cores
  // still count as handled.
  for (int tier = counted + 1; row && tier <= std::min(cores, tiers); ++tier)
    for (const auto& [type, value] : row->bonuses(tier)) ExecuteAmplification(hero, type, value);
  counted = cores;
}

void ElementAmplification::ExecuteAmplification(BaseActor& hero, ResAmplificationType type, float value) {
  const auto enhance = [&](EntityAttributeMap attribute) {
    // A new id for each bonus lets several bonuses on the same attribute stand side by side; a
    // shared id would make them replace one another.
    hero.data.SetAttrModified(id_--, attribute, AttributeModifiedType::Flat, 0, value);
  };
  const auto change = [&](BaseMisc& block, Slot slot) { block.ApplyArgumentsChange(id_--, slot, value); };
  using enum ResAmplificationType;
  // clang-format off
  switch (type) {
    case None:                   return;
    case FireEnhance:            return enhance(EntityAttributeMap::FireEnhance);
    case ThunderEnhance:         return enhance(EntityAttributeMap::ThunderEnhance);
    case WoodEnhance:            return enhance(EntityAttributeMap::WaterEnhance);
    case EarthEnhance:           return enhance(EntityAttributeMap::EarthEnhance);
    case PoisonEnhance:          return enhance(EntityAttributeMap::PoisonEnhance);
    case BurnDamge:              return change(misc_.Burn, &BurnSlots::Damage);
    case DeflagrationDamge:      return change(misc_.Burn, &BurnSlots::ExDamage);
    case ElectrificationEnhance: return change(misc_.Electrification, &ElectrificationSlots::ThunderReduceRatio);
    case SuperconductionDamage:  return change(misc_.Electrification, &ElectrificationSlots::ExDamage);
    case ParasiticHealth:        return change(misc_.Parasitic, &ParasiticSlots::ParasticHeathRegen);
    case ThornDamage:            return change(misc_.Parasitic, &ParasiticSlots::ExDamage);
    case HeavySlow:              return change(misc_.Heavy, &HeavySlots::MoveSlow);
    case StoneDamage:            return change(misc_.Heavy, &HeavySlots::ExDamage);
    case ToxicDamage:            return change(misc_.Toxic, &ToxicSlots::Damage);
    case PoisonSpiritDamge:      return change(misc_.Toxic, &ToxicSlots::Crit);  // in spite of its name
  }
  // clang-format on
}

}  // namespace game
