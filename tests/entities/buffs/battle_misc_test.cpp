/*
 * Checks that blocks of parameters start from the rows of a table, add up the changes made to a
 * slot, and lose them on removal or reset. The fixture writes the table before loading it and
 * resets misc last, so each test starts from the loaded values. A bad slot or block number ends in
 * a logged error.
 */
#include "entities/buffs/battle_misc.h"

#include <gtest/gtest.h>

#include "framework/loaded_tables.h"

namespace game {
namespace {

class BattleMiscTest : public testing::Test {
 protected:
  BattleMiscTest() {
    content.write("ResETransformInit", R"([{"index": 1, "Param1": 4, "Param2": 0.5}, {"index": 2}, {"index": 3},
                                           {"index": 4, "Param10": 7}, {"index": 5}])");
    tables.emplace(content);
    misc.Reset();
  }
  Content content;
  std::optional<LoadedTables> tables;
  BattleMisc misc;
};

TEST_F(BattleMiscTest, ChangesAddUpAndAreRemovedOneByOne) {
  misc.Common.ApplyArgumentsChange(1, 3, 12.7f);
  misc.Common.ApplyArgumentsChange(2, 3, 3.6f);
  misc.Common.ApplyArgumentsChange(2, 3, 3.6f);
  misc.Common.RemoveArgumentsChange(2, 3);
  // One change of 3.6 is left beside the 12.7: their sum 16.3 reads as 16, while cutting each
  // first would give 12 + 3 = 15.
  EXPECT_EQ(misc.Common.CoolDown(), 16);
  misc.Common.RemoveArgumentsChange(7, 3);
  misc.Common.RemoveArgumentsChange(1, 2);
  EXPECT_EQ(misc.Common.CoolDown(), 16);
}

TEST_F(BattleMiscTest, ARunBeginsWithTheValuesOfTheTable) {
  EXPECT_EQ(misc.Common.RegenHPInterval(), 5);
  misc.block(MiscType::Burn)->ApplyArgumentsChange(1, 0, 2);
  // Slot 0 is Param1: 4 from the table plus 2.
  EXPECT_EQ(misc.Burn.Duration(), 6);
  misc.Toxic.ApplyArgumentsChange(1, 4, 0.01f);
  EXPECT_TRUE(misc.Toxic.Crit());

  misc.Reset();
  EXPECT_EQ(misc.Burn.Duration(), 4);
  EXPECT_EQ(misc.Burn.Interval(), 0.5f);
  EXPECT_EQ(misc.Toxic.ExToxicStack(), 7);
  EXPECT_FALSE(misc.Toxic.Crit());
}

TEST_F(BattleMiscTest, AnInvalidSlotOrBlockChangesNothing) {
  const engine::LogRecorder log;
  misc.Weapon.ApplyArgumentsChange(1, 4, 9);
  misc.Weapon.ApplyArgumentsChange(1, -1, 9);
  EXPECT_EQ(misc.block(static_cast<MiscType>(7)), nullptr);
  EXPECT_EQ(log.count(engine::LogLevel::Error), 3);
}

}  // namespace
}  // namespace game
