// The skill effects that scatter interactables and that call drops to the hero. app/ registers them.
#pragma once

namespace game {

class SkillEffectHandlers;

void addInteractableEffects(SkillEffectHandlers& handlers);

}  // namespace game
