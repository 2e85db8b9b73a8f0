/*
 * Moves elemental statuses around a fixed ring. startReaction looks one step back and transforms
 * the older status, while generateNext looks one step forward and may apply the following one. The
 * two meet in isGenerating_: it is set while a status applies its successor, so the successor
 * finds it and starts no reaction.
 */
#include "skills/elements/element_status.h"

#include <algorithm>
#include <array>
#include <cstddef>

#include "actors/base_actor.h"
#include "entities/buffs/element_const.h"
#include "framework/tables/rows/buff_type.h"
#include "framework/util/random_utils.h"

namespace game {
namespace {

struct RingEntry {
  ResBuffType type;
  int effectID;  // gives the status
};

constexpr std::array<RingEntry, 5> ring{{
    {ResBuffType::Burn, ElementConst::BurnBuffID},
    {ResBuffType::Electrification, ElementConst::ElectrificationBuffID},
    {ResBuffType::Heavy, ElementConst::HeavyBuffID},
    {ResBuffType::Parasitic, ElementConst::ParasiticBuffID},
    {ResBuffType::Toxic, ElementConst::ToxicBuffID},
}};

const RingEntry& stepsAfter(ResBuffType type, std::size_t steps) {
  // One step back is written as four forward, as the index is unsigned: Burn is 0, and (0 + 4) % 5
  // is Toxic. The type must be in the ring, or the search ends at 5 and counts as Burn.
  const auto index = static_cast<std::size_t>(std::ranges::find(ring, type, &RingEntry::type) - ring.begin());
  return ring[(index + steps) % ring.size()];
}

}  // namespace

template <class Matches>
ElementStatus* ElementStatus::findStatus(ResBuffType type, Matches matches) const {
  for (const auto& buff : manager->buffs()) {
    auto* status = buff->res->type == type ? dynamic_cast<ElementStatus*>(buff.get()) : nullptr;
    if (status && matches(*status)) return status;
  }
  return nullptr;
}

bool ElementStatus::isGenerating(ResBuffType type) const {
  return findStatus(type, [](const ElementStatus& status) { return status.isGenerating_; }) != nullptr;
}

// A foe that this status has just killed could take no reaction. It keeps the older status, which may heal the
// hero.
void ElementStatus::startReaction(const SkillEffectExpansionStruct& ext) const {
  const ResBuffType before = stepsAfter(res->type, ring.size() - 1).type;
  if (Subject == hero() || Subject->IsDead() || isGenerating(before)) return;
  // Statuses that have ended or await destruction can still be in the list and must not react
  // again.
  const auto isLeft = [](const ElementStatus& status) { return !status.hasEnded() && !status.NeedDestroy(); };
  if (ElementStatus* older = findStatus(before, isLeft)) older->Transform(ext.Transform ? ext.TransformValue : 1);
}

void ElementStatus::generateNext() {
  const RingEntry& next = stepsAfter(res->type, 1);
  const auto roll = static_cast<float>(RandomUtils::GetRandom(1, 101));
  // With ElementGenerate at 30, rolls from 1 to 30 succeed; at 0 none does. The checks after it
  // stop a chain that comes back to a status still generating.
  if (misc().Common.ElementGenerate() < roll || isGenerating_ || isGenerating(next.type)) return;
  // Stays set during the whole nested call, in which the next status may draw as well.
  isGenerating_ = true;
  runAsHero(next.effectID, Subject, SkillEffect::NoneExt);
  isGenerating_ = false;
}

bool ElementStatus::consumeStack() {
  if (Stack <= 0) return false;
  Destack(1);
  return true;
}

}  // namespace game
