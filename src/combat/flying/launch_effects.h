// The skill effect with which an actor launches a flying object. app/ registers it when it creates a game.
#pragma once

namespace game {

class SkillEffectHandlers;

void addFlyingObjectEffects(SkillEffectHandlers& handlers);

}  // namespace game
