/*
 * Holds the changes that cards make to a core's arguments, and counts down its cooldown. Changes
 * are kept as a list beside the row, which is never written: argument() reads the row and
 * GetAdditionalValue() sums the list, so a caller combines the two itself.
 */
#include "entities/buffs/base_core_buff.h"

#include <algorithm>

#include "engine/data/fields.h"
#include "framework/tables/arguments.h"
#include "framework/timer.h"

namespace game {

const engine::Fields& CoreArguments::fields() {
  using A = CoreArguments;
  static const engine::Fields list = engine::Fields::of<A>({
      {"Debuff", &A::Debuff, "has no effect", requiredArgument},
      {"Duration", &A::Duration, "seconds; cards that add percent shorten those of FlowerCore and FrenzyCore",
       requiredArgument},
      {"ExtraNum", &A::ExtraNum, "how many objects a use creates", requiredArgument},
      {"CoolDown", &A::CoolDown, "seconds", requiredArgument},
      {"Distance", &A::Distance,
       "how far the skill reaches, unless FoundDistance says so; for EarthCore, how far the giant walks from one "
       "quake to the next",
       requiredArgument},
      {"Speed", &A::Speed,
       "seconds until a strike or between two; for an arrow or a blade wave, how fast it flies", requiredArgument},
      {"Size", &A::Size,
       "the radius of a strike; for ThunderCore, the hits of a chain; for SwordBlast, HauntCore and FlowerCore, "
       "the growth of what is shot, in percent",
       requiredArgument},
      {"Damage", &A::Damage, "percent, on top of the damage in its skill effects", requiredArgument},
  });
  return list;
}

float BaseCoreBuff::GetAdditionalValue(Slot slot) const {
  float sum = 0;
  for (const CoreBuffChangeStruct& change : changes_)
    if (change.slot == slot) sum += change.value;
  return sum;
}

// Always appends, so one source can change the same slot several times, and each change needs its
// own removal.
void BaseCoreBuff::ApplyArgumentsChange(int source, Slot slot, float value) {
  changes_.push_back({source, slot, value});
}

void BaseCoreBuff::RemoveArgumentsChange(int source, Slot slot) {
  const auto newest = std::find_if(changes_.rbegin(), changes_.rend(), [=](const CoreBuffChangeStruct& change) {
    return change.source == source && change.slot == slot;
  });
  // base() of a reverse iterator points one element behind the one it refers to, so it is advanced
  // once first. If the match is at index 1 of 3, newest.base() is index 2 and
  // std::next(newest).base() is index 1.
  if (newest != changes_.rend()) changes_.erase(std::next(newest).base());
}

// Stops at exactly 0, which GetCharge() reads as ready. A subclass that overrides this must call
// it, or count cd down itself.
void BaseCoreBuff::UpdateBuff() { cd = std::max(cd - Timer::Instance().DeltaTime(), 0.0f); }

}  // namespace game
