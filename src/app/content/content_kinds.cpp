/*
 * Fills three registries by calling the add functions of the separate features: seven for skill
 * effects, one for buffs and three for triggers. Only addSkillEffects() receives the hooks. A new
 * group of kinds must be added here to be known everywhere.
 */
#include "app/content/content_kinds.h"

#include "combat/emitters/emitter_effects.h"
#include "combat/flying/launch_effects.h"
#include "combat/interactables/interactable_effects.h"
#include "combat/summons/summon_effects.h"
#include "screens/tutorial/guide_effects.h"
#include "skills/buff_kinds.h"
#include "world/actions/stage_actions.h"

namespace game {

void addContentKinds(SkillEffectHandlers& effects, BuffFactory& buffs, TriggerKinds& triggers,
                     const SkillEffectHooks& hooks) {
  addSkillEffects(effects, hooks);
  addLevelEffects(effects);
  addGuideEffects(effects);
  addEmitterEffects(effects);
  addSummonEffects(effects);
  addFlyingObjectEffects(effects);
  addInteractableEffects(effects);
  addBuffKinds(buffs);
  addConditions(triggers);
  addBasicThings(triggers);
  addStageThings(triggers);
}

}  // namespace game
