/*
 * Drives the bar of counters through the player's resources, flying rewards and taps, and reads
 * its labels after set amounts of time. HUDStage refuses and records the panels that the bar asks
 * for, so an offer is checked by askedFor and not by an open panel. Panels that a test itself
 * needs are pushed by pointer, which that refusal does not touch. The last test uses a stage of
 * its own to check the button that closes flagged panels.
 */
#include "screens/menus/main_top_panel.h"

#include <gmock/gmock.h>

#include <algorithm>

#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "hud/rewards/flying_reward.h"
#include "hud/scene_hud.h"
#include "screens/hud_stage.h"
#include "screens/menus/main_top_power.h"
#include "screens/menus/panel_watchers.h"
#include "screens/menus/resource_offer.h"
#include "ui/ui_texts.h"
#include "ui/widgets/base_button.h"

namespace game {
namespace {

class MainTopPanelTest : public testing::Test {
 protected:
  // The bar takes up the changed progress in OnEnter(), so it is entered again after the stage is
  // set.
  void winTheFirstBattle() {
    stage.player.setStage(2);
    bar.OnEnter();
  }

  HUDStage stage;
  // Declared after stage, because its initializer opens the panel on that stage.
  MainTopPanel& bar = stage.open<MainTopPanel>(PanelType::MainTopGroup);
};

TEST_F(MainTopPanelTest, AGainCountsUpAndIsShownForASecond) {
  stage.player.Res.AddGold(1000);
  stage.pass(1.1);
  stage.player.Res.AddGold(150);
  EXPECT_EQ(bar.AddGoldText->text(), "+150") << "not the gain before";
  stage.pass(0.1);
  // After 0.1 seconds about half of the gain has been counted: 1000 + 75 = 1075, give or take 15.
  EXPECT_NEAR(std::stoi(bar.GoldText->text()), 1075, 15);
  stage.pass(0.8);
  EXPECT_EQ(bar.GoldText->text(), "1150");
  EXPECT_EQ(bar.AddGoldText->text(), "+150");
  EXPECT_TRUE(bar.AddGoldText->isShown());
  stage.pass(0.2);
  // A loss moves the counter from 1150 to 1100 but shows no text of its own, and by now the +150
  // has had its second.
  stage.player.Res.RemoveGold(50);
  stage.pass(0.3);
  EXPECT_EQ(bar.GoldText->text(), "1100");
  EXPECT_FALSE(bar.AddGoldText->isShown());
}

TEST_F(MainTopPanelTest, GoldFromADeadMonsterLandsOnItsCounterAndIsCreditedOnce) {
  BaseActor& mob = *stage.actors.GetActorByUid(stage.actors.CreateEnemyActor({.enemyID = 101, .chapterID = 1}));
  mob.reactions.KillSelf();
  std::vector<FlyingReward*> icons;
  engine::Vec2 lastPlace{0, 0};
  // Runs until the gold is credited, at most 300 frames. The icons are collected before each
  // frame, so the list and lastPlace end up describing the last frame before the credit.
  for (int frame = 0; frame < 300 && stage.player.Res.Gold() == 0; ++frame) {
    icons.clear();
    stage.ui.GetLayout(3)->object().collect(icons, true);
    if (!icons.empty()) lastPlace = stage.pointOn(icons[0]->object());
    stage.frame();
  }
  EXPECT_EQ(icons.size(), 3u);
  EXPECT_LT(glm::distance(lastPlace, stage.pointOn(bar.GoldIcon->object())), 60);
  const int gold = stage.player.Res.Gold();
  stage.pass(2);
  // A second credit during the two seconds would leave the counter above the amount noted at the
  // first one.
  EXPECT_EQ(bar.GoldText->text(), std::to_string(gold));
}

TEST_F(MainTopPanelTest, HornsThatArriveAreShownInAPopUpThatGoesAway) {
  stage.hud.money.PushHorns(HornType::Sword, 2, {0, 0, 0});
  stage.pass(1.3);
  const engine::Object& popUp = *bar.GetItems->children().back();
  ASSERT_TRUE(popUp.active());
  EXPECT_EQ(popUp.get<BaseSlot>()->images[0]->sprite(), "Slot/Item/debris01");
  EXPECT_EQ(popUp.get<BaseSlot>()->texts[0]->text(), "2");
  // popUp still refers to the object that showed 2, so reading 5 from it proves that it was used
  // again.
  for (int amount = 3; amount <= 5; ++amount) bar.RefreshItem("Slot/Item/debris02", amount);
  EXPECT_EQ(popUp.get<BaseSlot>()->texts[0]->text(), "5") << "with all in use, the last one is taken over";
  stage.pass(2.1);
  EXPECT_TRUE(std::ranges::none_of(bar.GetItems->children(), &engine::Object::active));
}

TEST_F(MainTopPanelTest, OffersNeedAWonFirstBattleAndAViewThatIsLeft) {
  stage.tap(bar.GetEvolutionEmblemBtn->object());
  EXPECT_THAT(stage.askedFor, testing::IsEmpty());

  winTheFirstBattle();
  stage.tap(bar.GetEvolutionEmblemBtn->object());
  // The kind on offer is handed over before the panel is asked for, so it can be read although the
  // stage refuses the panel.
  EXPECT_EQ(stage.ui.GetUIData(PanelType::ResourceAD).enums.get(offeredResourceKey),
            static_cast<int>(PlayerResourceType::EvolutionEmblem));
  // With no view left, a tap brings a tip, and askedFor keeps its single entry.
  stage.player.Res.powerAD = 0;
  stage.tap(*bar.MainTopPower->object().child("More"));
  EXPECT_EQ(stage.tip(), stage.texts.GetUIText(46));
  EXPECT_THAT(stage.askedFor, testing::ElementsAre(PanelType::ResourceAD));
}

TEST_F(MainTopPanelTest, StaminaShowsItsCountdownBelowTheLimitAndAnyPanelHidesItsBox) {
  winTheFirstBattle();
  const MainTopPower& stamina = *bar.MainTopPower.get();
  EXPECT_EQ(stamina.Time1->text(), "");
  stage.player.Power.RemovePower(5);
  stage.pass(1.1);
  EXPECT_EQ(stamina.NowPower->text(), "25");
  // Just over a second has run off five minutes, so the text is about 04:58. Only the start is
  // compared, to leave room for rounding.
  EXPECT_THAT(stamina.Time1->text(), testing::StartsWith("04:5"));

  stage.tap(*stamina.object().child("Explain"));
  EXPECT_TRUE(stamina.PowerInfoBox->active());
  stage.ui.PushUI(stage.ui.GetUI(PanelType::SightTip));
  EXPECT_FALSE(stamina.PowerInfoBox->active());
}

TEST(PanelWatchers, TheReturnButtonWorksWhileAFlaggedPanelIsOpenAndClosesThemAll) {
  HUDStage stage;
  PanelWatchers& watchers = PanelWatchers::Instance();
  watchers.returnToFightBtn = stage.add("{'include': 'Widgets/RoundButton'}").get<BaseButton>();
  for (const PanelType type : {PanelType::SightTip, PanelType::ChapterState, PanelType::MainMiddleGroup}) {
    stage.ui.GetUI(type)->isReturnUI = true;
    stage.ui.PushUI(stage.ui.GetUI(type));
  }
  // Two of the three flagged panels are still open, so the button must keep working until
  // CloseReturnUI() has closed those too.
  stage.ui.CloseUI(PanelType::SightTip);
  EXPECT_EQ(watchers.returnToFightBtn->nowState(), ButtonStateType::Normal);
  watchers.CloseReturnUI();
  EXPECT_EQ(watchers.returnToFightBtn->nowState(), ButtonStateType::Disabled);
}

}  // namespace
}  // namespace game
