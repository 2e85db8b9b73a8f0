// The kinds of effects, buffs and triggers that the game implements, for the checks of the content.
#pragma once

#include "entities/buffs/buff_factory.h"
#include "entities/skill_effect.h"
#include "world/triggers/trigger_kinds.h"

namespace game {

struct ContentKinds {
  ContentKinds();

  SkillEffectHandlers effects;
  BuffFactory buffs;
  TriggerKinds triggers;
};

}  // namespace game
