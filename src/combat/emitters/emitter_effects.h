// The skill effect that places an emitter. app/ registers it when it creates a game.
#pragma once

namespace game {

class SkillEffectHandlers;

void addEmitterEffects(SkillEffectHandlers& handlers);

}  // namespace game
