/*
 * Follows a pushed gift from its offer to its payment. The fixture makes the player push a gift,
 * which opens the panel and stops time. The tests then watch or close it, and compare the
 * resources held with the gift's reward. The stage holds back the end of the advertisement, so a
 * gift can run out in between.
 */
#include "screens/offers/push_gift_panel.h"

#include "framework/timer.h"
#include "screens/offers/offer_stage.h"
#include "screens/offers/push_gift_slot.h"
#include "ui/panels/base_ui.h"

namespace game {
namespace {

class PushGiftPanelTest : public testing::Test {
 protected:
  static constexpr PanelType panel = PanelType::PushGift;

  PushGiftPanelTest() {
    stage.player.ReachTheMaxStage(2);
    stage.player.Push.TryToPushGift();
    stage.pass(0.6);
  }
  // Refers into the player's list, which loses the gift when it is paid or runs out. Tests
  // therefore copy the reward beforehand.
  PushGift& gift() { return *stage.player.Push.PushGifts().back(); }
  // Lists the amounts in the order of Reward, so that the two can be compared directly.
  Reward held() const {
    const PlayerRes& res = stage.player.Res;
    return {res.Gold(), res.EvolutionEmblem(), res.PrimalHorn(), res.SwordHorn()};
  }

  OfferStage stage;
};

TEST_F(PushGiftPanelTest, AnOfferOpensThePanelAndAPosterPaysItOnce) {
  EXPECT_THAT(stage.timer.StopList(), testing::ElementsAre("PushGift"));
  EXPECT_EQ(stage.textOf(panel, "Sheet/Gifts/Plain/Title/Words"), gift().Name);
  EXPECT_THAT(stage.textOf(panel, "Sheet/Gifts/Plain/Left/Time"), testing::AnyOf("15:00", "14:59"));
  std::vector<std::string> amounts, expected;
  for (const auto& [icon, amount] : OfferStage::itemsOn(stage.part(panel, "Sheet/Gifts/Plain/Contents")))
    amounts.push_back(amount);
  const Reward reward = gift().Reward;
  // Kinds with an amount of 0 get no slot: 100, 0, 3, 0 would give x100 and x3.
  for (const int amount : reward)
    if (amount > 0) expected.push_back("x" + std::to_string(amount));
  EXPECT_EQ(amounts, expected);

  stage.tap(panel, "Sheet/Gifts/Plain/Watch");
  ASSERT_TRUE(stage.isAdvertising());
  EXPECT_EQ(held(), Reward{});
  stage.endAdvertisement(true);
  stage.pass(0.3);
  EXPECT_EQ(held(), reward);
  EXPECT_EQ(stage.saved().Gold, reward[0]);
  EXPECT_THAT(stage.analytics.events.back().properties, testing::HasSubstr("PushGift"));
  EXPECT_FALSE(stage.ui.UIisOpen(panel) || stage.timer.isStopped());
  EXPECT_TRUE(stage.player.Push.PushGifts().empty());
}

TEST_F(PushGiftPanelTest, AGiftWhoseTimeRunsOutDuringThePosterIsStillPaid) {
  const Reward reward = gift().Reward;
  stage.tap(panel, "Sheet/Gifts/Plain/Watch");
  // Ends the gift while the advertisement plays. It leaves the list and the panel closes, but the
  // reward must still arrive.
  gift().Duration = 0;
  stage.pass(0.3);
  EXPECT_TRUE(stage.player.Push.PushGifts().empty() && !stage.ui.UIisOpen(panel));
  stage.endAdvertisement(true);
  EXPECT_EQ(held(), reward);
}

TEST_F(PushGiftPanelTest, AStyleWithoutASlotShowsNothingAndCanBeClosed) {
  stage.press(engine::Key::Escape);
  stage.pass(0.2);
  auto& slot = *stage.part(panel, "Sheet/Gifts/Plain").get<PushGiftSlot>();
  // No slot matches the gift's style any more. The panel logs one error and stays empty, yet
  // Escape must close it and let time go on.
  slot.ID = 7;
  stage.ui.PushUI(panel);
  EXPECT_FALSE(slot.object().active());
  EXPECT_EQ(stage.log.count(engine::LogLevel::Error), 1);
  stage.pass(0.6);
  stage.press(engine::Key::Escape);
  stage.pass(0.2);
  EXPECT_FALSE(stage.ui.UIisOpen(panel) || stage.timer.isStopped());
}

}  // namespace
}  // namespace game
