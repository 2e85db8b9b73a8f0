/*
 * Fills the handler table by calling one function per effect family, and passes the hooks on to
 * the stage family alone.
 */
#include "skills/skill_effects.h"

#include "entities/skill_effect.h"
#include "skills/effects/families.h"

namespace game {

void addSkillEffects(SkillEffectHandlers& handlers, const SkillEffectHooks& hooks) {
  addHurtEffects(handlers);
  addHealEffects(handlers);
  addBuffEffects(handlers);
  addControlEffects(handlers);
  addMoveEffects(handlers);
  addStageEffects(handlers, hooks);
  addCoreEvents(handlers);
}

}  // namespace game
