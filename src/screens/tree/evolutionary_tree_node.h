// The weapon tree as data. Each weapon has at most two next weapons, and weapon 1 is the root.
#pragma once

#include <span>
#include <vector>

#include "engine/core/math.h"
#include "engine/scene/ref.h"

namespace game {

class CharacterSelectSlot;
struct ResWeaponUnlock;

struct EvolutionaryTreeNode {
  int id = 0;
  int masterId = 0;  // the previous weapon; 0 for the root
  EvolutionaryTreeNode* left = nullptr;
  EvolutionaryTreeNode* right = nullptr;
  engine::Vec2 offset{0, 0};  // from the previous weapon's node
  engine::Ref<CharacterSelectSlot> slot{};
};

// Returns the nodes in the order of the rows. They point to each other, so the vector may be moved but not
// changed. A row whose previous weapon is not listed before it, or already has two next weapons, is logged and
// left out.
std::vector<EvolutionaryTreeNode> ReadCharacters(std::span<const ResWeaponUnlock> rows);

EvolutionaryTreeNode* findNode(std::vector<EvolutionaryTreeNode>& nodes, int id);  // null if there is none

}  // namespace game
