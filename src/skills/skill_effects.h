// Registers the handlers of all skill effect types. app/ calls addSkillEffects() when it creates a game. Each
// family has its own file in effects/. To add an effect, add its type to effect_type.h, and a function and a line
// there.
#pragma once

#include <functional>
#include <string_view>

namespace game {

class SkillEffectHandlers;

// As the sound name of a PlaySound effect, this selects the current chapter's music.
inline constexpr std::string_view musicOfChapter = "default";

// Queries that the effects need from higher layers.
struct SkillEffectHooks {
  std::function<bool()> isForest{};  // whether the stage has the forest theme; assumed true if unset
};

void addSkillEffects(SkillEffectHandlers& handlers, const SkillEffectHooks& hooks = {});

}  // namespace game
