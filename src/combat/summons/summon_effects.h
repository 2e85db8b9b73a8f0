// The skill effect that places a summon. app/ registers it when it creates a game.
#pragma once

namespace game {

class SkillEffectHandlers;

void addSummonEffects(SkillEffectHandlers& handlers);

}  // namespace game
