// What triggers and skill effects can do to the current room and to the run. app/ registers both lists.
#pragma once

namespace game {

class SkillEffectHandlers;
struct TriggerKinds;

void addStageThings(TriggerKinds& kinds);
void addLevelEffects(SkillEffectHandlers& handlers);

}  // namespace game
