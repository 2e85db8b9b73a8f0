// What the scene "skills" can show. The skills are found in the table of cards, so a new one needs no line here.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game {

class BuffFactory;
class ResourcesManager;

struct SkillAct {
  std::string key;             // what --show calls it
  std::string name;            // in the current language
  int weapon = 0;              // the weapon that it needs, or 0
  std::vector<int> buffs{};    // rows of ResBuff, for the hero
  std::vector<int> effects{};  // rows of ResSkillEffect, which the hero runs on the monsters one after the other
};

// Each skill, by the name of its icon; the same with "+", for it with all its upgrades; then the statuses and
// reactions, by their keywords.
std::vector<SkillAct> findSkillActs(const ResourcesManager& tables, const BuffFactory& buffs);

// Returns one act that shows all of `keys` together. They are separated by commas, and a number among them is a
// row of ResBuff. Throws an error that lists the keys if one is unknown.
SkillAct combineSkillActs(const std::vector<SkillAct>& acts, std::string_view keys);

}  // namespace game
