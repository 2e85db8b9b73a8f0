// Adds up everything that lowers the damage of a hero and may come together, so that nobody becomes invulnerable.
#pragma once

#include <string>
#include <vector>

namespace game {

class SkillEffectHandlers;
struct Tables;

std::vector<std::string> checkDamageReduction(const Tables& tables, const SkillEffectHandlers& handlers);

}  // namespace game
