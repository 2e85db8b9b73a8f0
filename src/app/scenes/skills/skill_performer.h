// The hero of the scenes that show skills.
#pragma once

#include "engine/core/math.h"

namespace game {

class BaseActor;
class Sandbox;
struct SkillAct;

// Creates the hero with the act's weapon and buffs. Returns null if the content has no such hero.
BaseActor* createPerformer(Sandbox& game, const SkillAct& act, engine::Vec3 position);

void castReadySkills(BaseActor& hero);
void addHealth(BaseActor& actor, float amount);  // raises its maximum, and heals it fully

}  // namespace game
