// The kinds of effects, buffs and triggers that the game implements. Battle and the checks of the content register
// the same ones.
#pragma once

#include "entities/buffs/buff_factory.h"
#include "entities/skill_effect.h"
#include "skills/skill_effects.h"
#include "world/triggers/trigger_kinds.h"

namespace game {

void addContentKinds(SkillEffectHandlers& effects, BuffFactory& buffs, TriggerKinds& triggers,
                     const SkillEffectHooks& hooks = {});

// All of them, for a check without a game.
struct ContentKinds {
  ContentKinds() { addContentKinds(effects, buffs, triggers); }

  SkillEffectHandlers effects;
  BuffFactory buffs;
  TriggerKinds triggers;
};

}  // namespace game
