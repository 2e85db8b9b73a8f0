#include "actors/actions/action_cd.h"

#include <gmock/gmock.h>

#include "engine/core/log.h"
#include "entities/buffs/battle_misc.h"
#include "framework/timer.h"
#include "support/fight.h"

namespace game {
namespace {

constexpr int single = 1, pair = 2, free = 3, late = 4;

class ActionCDTest : public testing::Test, protected Fight {
 protected:
  ActionCDTest() {
    content.write("ResActor", R"([{"id": 1, "name": "hero", "presetActionPool": [1, 2, 3, 4]},
                                  {"id": 7, "name": "mob", "hp": 1, "presetActionPool": [1]}])");
    content.write("ResAction", R"([{"id": 1, "cooldown": 3000}, {"id": 2, "cooldown": 2000, "maxStacks": 2},
                                   {"id": 3, "cooldown": 0},
                                   {"id": 4, "firstCDRange": [1000, 1000]}])");
    start(0.1);
    actions = &hero().ActionManager;
    frame();  // The hero enters Running.
  }
  const ActionCD& cd() { return actions->cdManager(); }
  void use(int id, int times = 1) {
    for (; times > 0; --times) actions->SetInCD(id);
  }

  ActionManager* actions = nullptr;
};

TEST_F(ActionCDTest, ChargesRechargeOneAfterTheOther) {
  use(pair, 2);
  EXPECT_FALSE(cd().IsActionReady(pair));
  EXPECT_EQ(cd().GetCurrentStack(pair), 0);
  pass(1.9);
  EXPECT_EQ(cd().GetCurrentStack(pair), 0);
  EXPECT_NEAR(cd().GetCurrentCD(pair), 0.1, 0.01);
  pass(0.2);
  EXPECT_EQ(cd().GetCurrentStack(pair), 1);
  pass(1.7);
  EXPECT_EQ(cd().GetCurrentStack(pair), 1);
  game->timer.TimeStop("panel");
  pass(1);
  EXPECT_EQ(cd().GetCurrentStack(pair), 1);
  game->timer.TimeFlows("panel");
  pass(0.3);
  EXPECT_EQ(cd().GetCurrentStack(pair), 2);
  EXPECT_EQ(cd().GetCurrentCD(pair), 0);
}

TEST_F(ActionCDTest, ChargesCanBeMadeReady) {
  ActionCD own = cd();
  for (const int id : {single, pair, pair}) EXPECT_TRUE(own.Cooldown(id));
  own.ClearActionCD(pair, false);
  EXPECT_EQ(own.GetCurrentStack(pair), 1);
  own.ClearActionCD(pair, true);
  EXPECT_EQ(own.GetCurrentStack(pair), 2);
  EXPECT_FALSE(own.IsActionReady(single));
  own.ClearAllCD();
  EXPECT_TRUE(own.IsActionReady(single));
}

TEST_F(ActionCDTest, ReadinessOfFreeUnknownAndDelayedActions) {
  use(free);
  EXPECT_TRUE(cd().IsActionReady(free));
  EXPECT_FALSE(cd().IsActionReady(99));
  EXPECT_FALSE(cd().IsActionReady(late));
  pass(1.1);
  EXPECT_TRUE(cd().IsActionReady(late));
}

TEST_F(ActionCDTest, BuffsShortenTheCooldownWhileTheyLast) {
  using enum ActionChangeType;
  actions->ApplyActionChange(10, single, CD, 5000);
  EXPECT_FLOAT_EQ(cd().GetCD(single), 3);
  actions->ApplyActionChange(11, single, CD, 1000);
  EXPECT_FLOAT_EQ(cd().GetCD(single), 1);
  actions->ApplyActionChange(11, single, CDRatio, -20);
  actions->ApplyActionChange(12, single, CDRatio, -20);
  EXPECT_FLOAT_EQ(cd().GetCD(single), 0.64f);
  actions->UnapplyActionChange(11, single, CD);
  EXPECT_FLOAT_EQ(cd().GetCD(single), 3 * 0.64f);
  actions->UnapplyActionChange(11, single, CDRatio);
  actions->UnapplyActionChange(12, single, CDRatio);
  EXPECT_FLOAT_EQ(cd().GetCD(single), 3);
}

TEST_F(ActionCDTest, TheHerosHasteShortensTheCooldown) {
  game->misc.Common.ApplyArgumentsChange(1, 3, 25);
  frame();
  EXPECT_FLOAT_EQ(cd().GetCD(pair), 1.6f);
  actions->ApplyActionChange(10, pair, ActionChangeType::CDRatio, -20);
  EXPECT_FLOAT_EQ(cd().GetCD(pair), 1.28f);
  hero().data.attributes[EntityAttributeMap::Attackspeed].ChangeBaseValue(0);
  game->misc.Common.RemoveArgumentsChange(1, 3);
  frame();
  EXPECT_LE(cd().GetCD(pair), 200);  // long, but no division by zero
  EXPECT_FLOAT_EQ(enemy(7).ActionManager.cdManager().GetCD(single), 3);
}

TEST_F(ActionCDTest, BuffsAddAndRemoveCharges) {
  const auto change = [&](int buff, int charges) {
    actions->ApplyActionChange(buff, pair, ActionChangeType::MaxStack, charges);
  };
  change(10, 1);
  EXPECT_EQ(cd().GetMaxStacks(pair), 2);
  change(11, 3);
  EXPECT_EQ(cd().GetMaxStacks(pair), 3);
  EXPECT_EQ(cd().GetCurrentStack(pair), 2);  // The new charge must recharge first.
  use(pair);
  pass(1);
  actions->UnapplyActionChange(11, pair, ActionChangeType::MaxStack);  // Removes the ready one of [0, 2, 1].
  EXPECT_EQ(cd().GetMaxStacks(pair), 2);
  EXPECT_EQ(cd().GetCurrentStack(pair), 0);
  EXPECT_NEAR(cd().GetCurrentCD(pair), 1, 0.01);
  pass(1.1);
  EXPECT_EQ(cd().GetCurrentStack(pair), 1);
}

TEST_F(ActionCDTest, QueriesAboutAnUnknownActionLogErrors) {
  const engine::LogRecorder log;
  EXPECT_EQ(cd().GetCD(99), 0);
  EXPECT_EQ(cd().GetMaxStacks(99), 0);
  use(99);
  actions->ApplyActionChange(1, 99, ActionChangeType::MaxStack, 5);
  EXPECT_EQ(log.count(engine::LogLevel::Error), 4);
}

}  // namespace
}  // namespace game
