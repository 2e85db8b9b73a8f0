#include "screens/ending/global_buff_panel.h"

#include "engine/canvas/image.h"
#include "screens/ending/ending_fixture.h"
#include "ui/widgets/base_button.h"

namespace game {
namespace {

class GlobalBuffPanelTest : public EndingFixture {
 protected:
  static constexpr PanelType panel = PanelType::GlobalBuff;

  void SetUp() override {
    begin();
    ui().PushUI(panel);
    pass(0.3);
  }
  bool isShown(std::string_view path) { return part(panel, path).activeInHierarchy(); }
  float fillOf(std::string_view path) { return part(panel, path).get<engine::Image>()->fill(); }
  void setLevels(int level) {
    PlayerSave record = player().record();
    for (const auto& fields : GlobalBuff::savedFields) record.*fields.level = level;
    player().GlobalBuff.read(record);
  }
  void chargeAll(int seconds) {
    using enum GBuffType;
    for (const GBuffType type : {DamageEnhance, HurtReduce, Movespeed, Attackspeed})
      player().GlobalBuff.ActiveBuff(type, seconds);
    engine->frame();
  }
};

TEST_F(GlobalBuffPanelTest, APosterChargesTheChosenBuffAndSavesIt) {
  EXPECT_FALSE(isShown("Sheet/Haste/Time"));
  tap(panel, "Sheet/Haste/State/Empty/Charge");
  EXPECT_THAT(lastProperties(), testing::HasSubstr("Attackspeed"));
  ASSERT_TRUE(until([this] { return !posters->shown(); }));
  pass(0.05);
  EXPECT_EQ(saved().GBASCharge, 1800);
  EXPECT_EQ(reports("D_ADRewardComplete"), 1);

  EXPECT_THAT(textOf(panel, "Sheet/Haste/Time"), testing::AnyOf("30:00", "29:59"));
  EXPECT_EQ(textOf(panel, "Sheet/Haste/Value"), "+4%");
  EXPECT_EQ(textOf(panel, "Sheet/GameSpeed/Value"), "x1");
  EXPECT_FALSE(isShown("Sheet/Haste/State/Empty/Charge"));
  pass(3);
  EXPECT_THAT(textOf(panel, "Sheet/Haste/Time"), testing::AnyOf("29:57", "29:56"));

  tap(panel, "Sheet/Close");
  pass(0.2);
  EXPECT_FALSE(isOpen(panel) || timer().isStopped());
}

// A finger that was already on a button lets go while the poster is shown.
TEST_F(GlobalBuffPanelTest, ASecondChargeDuringThePosterOpensNoSecondOne) {
  tap(panel, "Sheet/Haste/State/Empty/Charge");
  const engine::ObjectRef first = posters->shown();
  part(panel, "Sheet/Damage/State/Empty/Charge").get<BaseButton>()->OnButtonUpEvent();
  pass(Posters::showTime + 0.1);
  EXPECT_FALSE(first) << "it would cover the game for good";
  pass(Posters::restTime + 0.1);
  EXPECT_TRUE(!posters->shown() && advertisements.isReady());
  EXPECT_EQ(reports("D_ADRewardComplete"), 1);
}

TEST_F(GlobalBuffPanelTest, InTheTutorialAChargeIsFree) {
  ui().CloseUI(panel);
  pass(0.2);
  player().SaveGuideData(105, 0, false);
  game().guide.Init();
  game().guide.SetCurGuideData(105, 1);
  ui().PushUI(panel);
  ASSERT_TRUE(until([this] { return timer().StopList().back() == "Guide"; }));
  pass(2.5);
  tap(panel, "Sheet/Damage/State/Empty/Charge");
  EXPECT_EQ(saved().GBDECharge, 1800);
  EXPECT_TRUE(!posters->shown() && reports("D_ADRewardStart") == 0);
}

TEST_F(GlobalBuffPanelTest, TheSpeedGoesUpToTheLevelOfItsBuff) {
  setLevels(2);
  player().GlobalBuff.SetGlobalTimeIndex(0);
  chargeAll(3907);
  EXPECT_EQ(textOf(panel, "Sheet/GameSpeed/Value"), "x1.1");
  EXPECT_THAT(textOf(panel, "Sheet/Damage/Time"), testing::StartsWith("01:05:0"));
  EXPECT_EQ(fillOf("Sheet/Damage/Sign/Used"), 0);
  EXPECT_FALSE(isShown("Sheet/Slower"));
  tap(panel, "Sheet/Faster");
  tap(panel, "Sheet/Faster");
  EXPECT_EQ(textOf(panel, "Sheet/GameSpeed/Value"), "x1.15");
  EXPECT_EQ(part(panel, "Sheet/Faster").get<BaseButton>()->nowState(), ButtonStateType::Disabled);
  tap(panel, "Sheet/Slower");
  EXPECT_EQ(textOf(panel, "Sheet/GameSpeed/Value"), "x1.1");
}

TEST_F(GlobalBuffPanelTest, APermanentBuffShowsNoTimeAndAFullBar) {
  setLevels(4);
  engine->frame();
  EXPECT_FALSE(isShown("Sheet/Damage/Time") || isShown("Sheet/Damage/State/Empty") || isShown("Sheet/Faster"));
  EXPECT_EQ(fillOf("Sheet/Damage/Progress/Fill"), 1);
}

}  // namespace
}  // namespace game
