/*
 * Lets the base class apply the change first, then replaces the lifetime with the core's
 * MoveReduceDuration().
 */
#include "skills/earth/earth_quake_debuff.h"

#include "skills/cores/hero_core.h"
#include "skills/earth/earth_core.h"

namespace game {

void EarthQuakeDebuff::OnApply() {
  AttributeChangeBuff::OnApply();
  if (const auto* core = coreOfHero<EarthCore>(CoreBuffType::Earth)) lifetime = core->MoveReduceDuration();
}

}  // namespace game
