// The skill effects by which the triggers of the first battle start its lessons.
#pragma once

namespace game {

class SkillEffectHandlers;

void addGuideEffects(SkillEffectHandlers& handlers);

}  // namespace game
