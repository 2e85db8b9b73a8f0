/*
 * Checks that a chest is paid once, stored in one piece and shown by a panel that opens by itself.
 * UpdateRewards() does the paying and fills the row of rewards, before the panel is pushed at all.
 * It returns false for a chest that has been paid. The player reaches stage 2 first, and the tests
 * use chests 1 and 2.
 */
#include "screens/offers/reward_box_panel.h"

#include "engine/canvas/element.h"
#include "framework/event_system.h"
#include "screens/offers/offer_stage.h"
#include "ui/panels/base_ui.h"

namespace game {
namespace {

class RewardBoxPanelTest : public testing::Test {
 protected:
  static constexpr PanelType panel = PanelType::RewardBox;

  RewardBoxPanelTest() { stage.player.ReachTheMaxStage(2); }

  OfferStage stage;
  RewardBoxPanel& box = *stage.ui.GetUI<RewardBoxPanel>(panel);
};

TEST_F(RewardBoxPanelTest, AChestPaysOnceAndAlsoAboveTheLimitOfStamina) {
  // Fills stamina up to its limit, so that the 5 from the chest have to go above it.
  stage.player.Power.AddPower(PlayerPower::MaxPowerValue - stage.player.Power.PowerValue());
  ASSERT_TRUE(box.UpdateRewards(1));
  using testing::Pair;
  EXPECT_THAT(OfferStage::itemsOn(*box.rewards.get()),
              testing::ElementsAre(Pair("Slot/Item/icon_gold", "150"), Pair("Slot/Item/icon_stone", "12"),
                                   Pair("Slot/Item/debris02", "3"), Pair("Slot/Item/icon_power", "5")));
  EXPECT_EQ(stage.player.Power.PowerValue(), PlayerPower::MaxPowerValue + 5);
  EXPECT_EQ(stage.analytics.events.back().name, "D_StageReward");

  const int gold = stage.player.Res.Gold();
  // The second try leaves gold and stamina alone, shows a tip and reports nothing, so the event
  // count stays at 1.
  EXPECT_FALSE(box.UpdateRewards(1));
  EXPECT_EQ(stage.tip(), "Error");
  EXPECT_TRUE(stage.player.Res.Gold() == gold &&
              stage.player.Power.PowerValue() == PlayerPower::MaxPowerValue + 5);
  EXPECT_EQ(stage.analytics.events.size(), 1u);
}

// If the game is killed in between, the chest must be either full or paid.
TEST_F(RewardBoxPanelTest, TheChestAndAllThatItPaysReachTheFileTogether) {
  int savedEarly = 0;
  // Runs at each change of a resource and looks into the stored record. If the chest were already
  // in it while the payment is still going on, savedEarly would rise above 0.
  const auto look = [&](EventArguments) { savedEarly += static_cast<int>(stage.saved().StageRewards.size()); };
  const engine::Registration listeners[] = {stage.events.AddListener(EventType::GOLD_CHANGE, look),
                                            stage.events.AddListener(EventType::PHORN_CHANGE, look),
                                            stage.events.AddListener(EventType::POWER_REFRESH, look)};
  const int power = stage.player.Power.PowerValue();
  ASSERT_TRUE(box.UpdateRewards(1));
  EXPECT_EQ(savedEarly, 0);
  // Once the call has returned, the record holds the chest together with its gold, horns and
  // stamina.
  const PlayerSave record = stage.saved();
  EXPECT_THAT(record.StageRewards, testing::ElementsAre(1));
  EXPECT_TRUE(record.Gold == 150 && record.PrimalHorn == 3 && record.Power == power + 5);
}

TEST_F(RewardBoxPanelTest, ItOpensByItselfAndClosesByATapOrAKey) {
  for (const bool byKey : {false, true}) {
    // A chest pays only once, so the second round takes another one.
    ASSERT_TRUE(box.UpdateRewards(byKey ? 2 : 1));
    stage.ui.PushUI(panel);
    // The rewards start out invisible and fade in without any input. After 1.6 seconds they and
    // the tip are fully visible.
    EXPECT_EQ(box.rewards->get<engine::Element>()->alpha(), 0);
    stage.pass(1.6);
    EXPECT_EQ(box.rewards->get<engine::Element>()->alpha(), 1);
    EXPECT_EQ(stage.part(panel, "Touch/Tip").get<engine::Element>()->alpha(), 1);
    byKey ? stage.press(engine::Key::Escape) : stage.tap(panel, "Touch");
    stage.pass(0.2);
    EXPECT_FALSE(stage.ui.UIisOpen(panel));
  }
}

}  // namespace
}  // namespace game
