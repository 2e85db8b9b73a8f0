/*
 * Turns rows of weapon unlocks into tree nodes with ReadCharacters and checks the links between
 * them, along with the rows that are refused. The rows hold no more than an id and the weapon they
 * follow, where 0 marks the root.
 */
#include "screens/tree/evolutionary_tree_node.h"

#include <gmock/gmock.h>

#include "engine/core/log.h"
#include "framework/tables/rows/weapon_tables.h"

namespace game {
namespace {

ResWeaponUnlock rowAfter(int id, int preWeapon) {
  ResWeaponUnlock row;
  row.id = id;
  row.preWeapon = preWeapon;
  return row;
}

TEST(EvolutionaryTreeNodeTest, NextWeaponsFillTheLeftAndThenTheRightSide) {
  // Weapons 2 and 3 become left and right of 1 in the order of their rows. The links point into
  // the vector itself, so they hold only while its elements stay where they are.
  auto nodes = ReadCharacters(std::vector{rowAfter(1, 0), rowAfter(2, 1), rowAfter(3, 1), rowAfter(4, 3)});
  ASSERT_EQ(nodes.size(), 4u);
  EXPECT_EQ(nodes[0].left, &nodes[1]);
  EXPECT_EQ(nodes[0].right, &nodes[2]);
  EXPECT_EQ(findNode(nodes, 3)->left, &nodes[3]);
  EXPECT_EQ(nodes[3].masterId, 3);
}

TEST(EvolutionaryTreeNodeTest, ARowWithoutAPlaceIsLoggedAndTakesNobodysPlace) {
  const engine::LogRecorder log(engine::LogLevel::Error);
  // Weapon 5 comes before the one that it follows, 6 is a third next weapon, 7 is a second root, and 2 is
  // repeated.
  const auto nodes = ReadCharacters(std::vector{rowAfter(1, 0), rowAfter(5, 4), rowAfter(2, 1), rowAfter(4, 1),
                                                rowAfter(6, 1), rowAfter(7, 0), rowAfter(2, 4), rowAfter(8, 7)});
  std::vector<int> ids;
  for (const EvolutionaryTreeNode& node : nodes) ids.push_back(node.id);
  EXPECT_THAT(ids, testing::ElementsAre(1, 2, 4));
  // One error for each refused row: 5, 6, 7, the second 2, and 8, whose predecessor 7 was itself
  // refused.
  EXPECT_EQ(log.lines().size(), 5u);
  EXPECT_EQ(nodes[0].right, &nodes[2]);
  // The repeated row names 4 as its predecessor, but must not hang weapon 2 there as well.
  EXPECT_EQ(nodes[2].left, nullptr);
}

}  // namespace
}  // namespace game
