/*
 * Checks the panel that pays a resource for watching an advertisement, and the notice that follows
 * it. A test offers a kind through offerResource(), taps Watch and ends the advertisement itself,
 * as watched or broken off. The payment, the views left, the report, the tip and the stored record
 * must then agree.
 */
#include "screens/offers/resources_ad_panel.h"

#include "framework/timer.h"
#include "screens/offers/offer_stage.h"
#include "ui/panels/base_ui.h"
#include "ui/widgets/base_button.h"

namespace game {
namespace {

class ResourcesADPanelTest : public testing::Test {
 protected:
  using enum PanelType;

  ResourcesADPanelTest() { stage.player.ReachTheMaxStage(3); }  // Chapter 4 pays 70 gold or 2 emblems.

  // The wait lets the panel finish opening before it is read or tapped.
  void open(PlayerResourceType type, bool isFree = true) {
    offerResource({.type = type, .viewsLeft = 1, .isFree = isFree});
    stage.pass(0.6);
  }

  OfferStage stage;
};

TEST_F(ResourcesADPanelTest, APosterPaysEachKindAndTheNoticeRepeatsIt) {
  // held and viewsLeft tell the loop where each kind keeps its amount and its remaining views, so
  // one body serves all three kinds.
  struct Case {
    PlayerResourceType type;
    std::string title, icon, amount;
    int (*held)(const Player& player);
    int PlayerRes::*viewsLeft;
    std::string report;
  };
  const Case cases[] = {
      {PlayerResourceType::Gold, "免费金币", "Slot/Item/icon_gold", "70",
       [](const Player& player) { return player.Res.Gold(); }, &PlayerRes::goldAD, "ResGold"},
      {PlayerResourceType::EvolutionEmblem, "免费进化石", "Slot/Item/icon_stone", "2",
       [](const Player& player) { return player.Res.EvolutionEmblem(); }, &PlayerRes::evolutionEmblemAD, "ResEvo"},
      {PlayerResourceType::Power, "免费体力", "Slot/Item/icon_power", "5",
       [](const Player& player) { return player.Power.PowerValue(); }, &PlayerRes::powerAD, "ResPower"}};
  for (const Case& one : cases) {
    SCOPED_TRACE(one.title);
    // Taken before the offer, because stamina does not start at 0. The checks below compare with
    // these values.
    const int held = one.held(stage.player), views = stage.player.Res.*one.viewsLeft;
    open(one.type);
    stage.pass(BaseButton::longestDeafTime);
    EXPECT_EQ(stage.textOf(ResourceAD, "Sheet/Title/Words"), one.title);
    EXPECT_EQ(stage.textOf(ResourceAD, "Sheet/Left/Number"), std::to_string(views));

    stage.tap(ResourceAD, "Sheet/Watch");
    ASSERT_TRUE(stage.isAdvertising());
    // An advertisement that is broken off pays nothing and leaves the panel usable, so Watch can
    // be tapped again straight away.
    stage.endAdvertisement(false);
    EXPECT_TRUE(stage.ui.UIisEnabled(ResourceAD) && one.held(stage.player) == held);

    stage.tap(ResourceAD, "Sheet/Watch");
    stage.endAdvertisement(true);
    // Gold, for example, goes from 0 to 70, and its views drop by one.
    EXPECT_EQ(one.held(stage.player), held + std::stoi(one.amount));
    EXPECT_EQ(stage.player.Res.*one.viewsLeft, views - 1);
    EXPECT_THAT(stage.analytics.events.back().properties, testing::HasSubstr(one.report));
    EXPECT_THAT(stage.tip(), testing::StartsWith("成功获取"));
    EXPECT_FALSE(stage.ui.UIisOpen(ResourceAD));
    EXPECT_EQ(stage.part(GetRewardAD, "Touch/Reward/Icon").get<engine::Image>()->sprite(), one.icon);
    EXPECT_EQ(stage.textOf(GetRewardAD, "Touch/Reward/Tag/Amount"), one.amount);
    // Only the notice holds time now, so the offer must have given up its own stop when it closed.
    EXPECT_THAT(stage.timer.StopList(), testing::ElementsAre("GetRewardAD"));
    stage.pass(0.6);
    stage.press(engine::Key::Enter);
    stage.pass(0.2);
    EXPECT_FALSE(stage.ui.UIisOpen(GetRewardAD) || stage.timer.isStopped());
  }
  // Looks at the stored record after all three rounds: the 70 gold of the first is there, along
  // with the used view.
  const PlayerSave record = stage.saved();
  EXPECT_TRUE(record.Gold == 70 && record.GoldADNum == stage.player.Res.goldAD);
}

TEST_F(ResourcesADPanelTest, APosterPaysWhatWasOnOfferWhenItWasAskedFor) {
  open(PlayerResourceType::Gold);
  stage.tap(ResourceAD, "Sheet/Watch");
  // Closes the gold offer while its advertisement is still running, and then puts stamina on the
  // same panel.
  stage.press(engine::Key::Escape);
  stage.pass(0.2);
  open(PlayerResourceType::Power, false);
  EXPECT_EQ(stage.textOf(ResourceAD, "Sheet/Title/Words"), "资源不足");
  const int power = stage.player.Power.PowerValue();
  stage.endAdvertisement(true);
  // The payment was settled when Watch was tapped: 70 gold arrive, and stamina stays as it was
  // although the panel now shows it.
  EXPECT_TRUE(stage.player.Res.Gold() == 70 && stage.player.Power.PowerValue() == power);
}

}  // namespace
}  // namespace game
