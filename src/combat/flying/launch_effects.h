// The skill effect by which an actor sends out a flying object. app/ enters it when it builds a game.
#pragma once

namespace game {

class SkillEffectHandlers;

void addFlyingObjectEffects(SkillEffectHandlers& handlers);

}  // namespace game
