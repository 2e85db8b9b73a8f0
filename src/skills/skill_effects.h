// What skill effects do, by their kinds. app/ enters all of them when it builds a game. Each family has a file of
// its own in effects/: a new effect is a function and a line there.
#pragma once

#include <functional>
#include <string_view>

namespace game {

class SkillEffectHandlers;

// In place of a sound's name, in the effect PlaySound.
inline constexpr std::string_view musicOfChapter = "default";

// What effects ask the floors above.
struct SkillEffectHooks {
  std::function<bool()> isForest{};  // the stage's look; none: it is one
};

void addSkillEffects(SkillEffectHandlers& handlers, const SkillEffectHooks& hooks = {});

}  // namespace game
