/*
 * Turns the weapon rows into a linked tree in one pass, looking up the parent among the nodes
 * already made. A lookup is a linear search by id.
 */
#include "screens/tree/evolutionary_tree_node.h"

#include <algorithm>

#include "engine/core/log.h"
#include "framework/tables/rows/weapon_tables.h"
#include "profile/growth/weapon.h"

namespace game {

EvolutionaryTreeNode* findNode(std::vector<EvolutionaryTreeNode>& nodes, int id) {
  const auto found = std::ranges::find(nodes, id, &EvolutionaryTreeNode::id);
  return found == nodes.end() ? nullptr : &*found;
}

std::vector<EvolutionaryTreeNode> ReadCharacters(std::span<const ResWeaponUnlock> rows) {
  std::vector<EvolutionaryTreeNode> nodes;
  // The links are addresses inside the vector, so its storage must not move while it grows. Room
  // for one node per row is enough.
  nodes.reserve(rows.size());
  for (const ResWeaponUnlock& row : rows) {
    EvolutionaryTreeNode* master = findNode(nodes, row.preWeapon);
    const bool isRoot = row.id == Weapon::primal && row.preWeapon == 0;
    if (!isRoot && (!master || master->right || findNode(nodes, row.id))) {
      engine::logError("The weapon tree has no place for weapon {}, which follows weapon {}", row.id,
                       row.preWeapon);
      continue;
    }
    nodes.push_back({.id = row.id, .masterId = row.preWeapon, .offset = row.nodeOffset});
    // The first child listed goes to the left, the second to the right.
    if (master) (master->left ? master->right : master->left) = &nodes.back();
  }
  return nodes;
}

}  // namespace game
