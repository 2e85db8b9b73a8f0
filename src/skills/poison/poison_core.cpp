/*
 * Throws a volley on a timer. cast() throws the first bottle at once; advance() throws the others
 * and updates those in the air. Both go through CastPoisonBottle(), which counts curNum_ down and
 * moves nextTick_ on.
 */
#include "skills/poison/poison_core.h"

#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "entities/buffs/battle_misc.h"
#include "framework/tables/arguments.h"
#include "framework/timer.h"

namespace game {

const engine::Fields& PoisonCoreArguments::fields() {
  using A = PoisonCoreArguments;
  static const engine::Fields list = engine::Fields::of<A>(
      CoreArguments::fields(),
      {
          {"ToxicStacks", &A::ToxicStacks, "stacks of Toxic that a hit gives", requiredArgument},
          {"JumpNum", &A::JumpNum, "how many hits a bottle has", requiredArgument},
          {"JumpSelf", &A::JumpSelf, "above 0: a bottle may hit an enemy twice in a row", requiredArgument},
          {"RepeatInterval", &A::RepeatInterval, "seconds until a repeat", requiredArgument},
          {"Transform", &A::Transform, "has no effect", requiredArgument},
      });
  return list;
}

float PoisonCore::distance() const { return raised(&CoreArguments::Distance, common().Distance()); }

// A new volley replaces what is left of the running one.
ElementCore::Outcome PoisonCore::cast(engine::Vec3 dir) {
  curNum_ = Num();
  // Must be set before the throw, which adds the interval to it: three bottles cast at 10.0 are
  // due at 10.0, 10.4 and 10.8.
  nextTick_ = Timer::Instance().elapsedTime();
  return CastPoisonBottle(dir, true) ? Outcome::MayRepeat : Outcome::Refused;
}

// Only the first bottle of a volley prefers a target. If a bottle can't be thrown, the volley ends.
bool PoisonCore::CastPoisonBottle(engine::Vec3 dir, bool init) {
  choice_.find(owner().position(), distance(), TargetChoice::Measure::OnGround);
  // Checked anew for each bottle. The test for an empty find also guards the two dereferences
  // below.
  if (Num() <= 0 || JumpNum() <= 0 || choice_.found().empty()) {
    curNum_ = 0;
    return false;
  }
  --curNum_;
  nextTick_ += bottleInterval;
  bottles_.add().start(*this, init ? *choice_.preferred(dir) : *choice_.any());
  return true;
}

void PoisonCore::advance() {
  // At most one bottle per update, so after a long frame the overdue ones follow in successive
  // updates.
  if (curNum_ > 0 && nextTick_ <= Timer::Instance().elapsedTime()) CastPoisonBottle({0, 0, 0}, false);
  bottles_.update();
}

void PoisonCore::dropInFlight() {
  bottles_.drop();
  // Otherwise advance() would go on throwing the rest of the volley.
  curNum_ = 0;
}

}  // namespace game
