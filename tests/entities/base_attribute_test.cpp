/*
 * Checks how an attribute gets its value: the base plus all flat amounts, times one factor for
 * each group of percentages. A modifier belongs to a source, a percentage also to a group, and
 * setting it again replaces it.
 */
#include "entities/base_attribute.h"

#include <gtest/gtest.h>

#include "engine/core/log.h"

namespace game {
namespace {

TEST(BaseAttributeTest, PercentsAddUpInAGroupAndMultiplyAcrossGroups) {
  BaseAttribute attack(100);
  attack.SetRatioModified(1, -50, 1);
  attack.SetFlatModified(1, 20);
  attack.SetRatioModified(1, 10);
  attack.SetRatioModified(2, 15);
  // (100 + 20) * 0.5 * 1.25 = 75: the two sources without a group add up to 25 percent, while
  // group 1 halves the result.
  EXPECT_FLOAT_EQ(attack.Value(), 75);

  attack.SetRatioModified(2, 65);  // replaces this source's modifier
  EXPECT_FLOAT_EQ(attack.Value(), 105);
  attack.ChangeBaseValue(180);
  EXPECT_FLOAT_EQ(attack.Value(), 175);

  attack.RemoveRatioModified(1, 1);
  attack.RemoveFlatModified(1);
  attack.RemoveRatioModified(1);
  attack.RemoveRatioModified(2);
  EXPECT_EQ(attack.Value(), 180);
  attack.ClearAllModified();
  EXPECT_EQ(attack, BaseAttribute(180));
}

TEST(BaseAttributeTest, OneKindOfModifierCanBeClearedUntilTheNextChange) {
  BaseAttribute attack(100);
  attack.SetFlatModified(1, 20);
  attack.SetRatioModified(1, 50);
  attack.ClearAllFlatModified();
  // Clearing one kind leaves the value of (100 + 20) * 1.5 standing. The next change, even to the
  // same base, computes it anew.
  EXPECT_EQ(attack.Value(), 180);
  attack.ChangeBaseValue(100);
  EXPECT_EQ(attack.Value(), 150);
  attack.ClearAllRatioModified();
  EXPECT_EQ(attack.Value(), 150);
  attack.ChangeBaseValue(100);
  EXPECT_EQ(attack.Value(), 100);
}

TEST(BaseAttributeTest, ANegativeGroupIsAGroupLikeAnyOther) {
  for (const int group : {-1, -2}) {
    BaseAttribute attack(10);
    attack.SetRatioModified(1, 50, group);
    EXPECT_EQ(attack.Value(), 15) << group;
    attack.SetFlatModified(1, 10);
    EXPECT_EQ(attack.Value(), 30) << group;
  }
}

// The order only shows in the rounding.
TEST(BaseAttributeTest, GroupsMultiplyInTheOrderOfTheirFirstUse) {
  for (float percent = 1; percent < 40; ++percent) {
    BaseAttribute rising(100), falling(100);
    for (const int group : {1, 2, 3}) {
      rising.SetRatioModified(1, percent * static_cast<float>(group), group);
      // Groups 1, 2, 3 become 8, 7, 6, so multiplying in numeric order would reverse the factors
      // here and could round differently.
      falling.SetRatioModified(1, percent * static_cast<float>(group), -group + 9);
    }
    falling.RemoveRatioModified(1, 8);  // An emptied group keeps its place.
    falling.SetRatioModified(1, percent, 8);
    EXPECT_EQ(rising.Value(), falling.Value()) << percent;
  }
}

TEST(BaseAttributeTest, AGroupAtZeroKeepsTheValueAtZero) {
  BaseAttribute speed(10);
  speed.SetRatioModified(1, -150, 0);
  speed.SetRatioModified(2, -150, 1);
  speed.SetRatioModified(3, 50, 2);
  // Two groups at -150 percent would be -0.5 each, and their product positive again, giving 3.75.
  // Each group therefore stops at zero.
  EXPECT_EQ(speed.Value(), 0);
}

TEST(BaseAttributeTest, RemovingAMissingModifierOnlyWarns) {
  const engine::LogRecorder log;
  BaseAttribute attack(10);
  attack.SetFlatModified(1, 5);
  // Source 1 has a flat modifier but no percentage, so this is a missing one too.
  attack.RemoveRatioModified(1);
  attack.RemoveFlatModified(2);
  EXPECT_EQ(log.count(engine::LogLevel::Warning), 2);
  EXPECT_EQ(attack.Value(), 15);
}

}  // namespace
}  // namespace game
