#include "screens/hero/equipment_panel.h"

#include "engine/core/allocations.h"
#include "profile/growth/rating.h"
#include "screens/hero/hero_fixture.h"
#include "screens/menus/resource_offer.h"
#include "ui/badges/red_dot.h"

namespace game {
namespace {

class EquipmentPanelTest : public HeroFixture {
 protected:
  static constexpr int priceOfLevel2 = 50;
  const BaseButton& levelUp() { return *screen->LevelUpButton.get(); }
};

TEST_F(EquipmentPanelTest, GoldForExactlyOneLevelBuysItAndShowsWhatItGives) {
  stage.player.Res.AddGold(priceOfLevel2);
  open();
  EXPECT_TRUE(stage.timer.isStopped());
  EXPECT_EQ(text("Attack/Value"), "100");
  EXPECT_THAT(textOf(screen->GoldText->object()), testing::EndsWith(">50</color>/50"));
  EXPECT_FALSE(screen->levelUpRedDot->isClear());

  tap("LevelUp");
  EXPECT_EQ(stage.player.Res.Gold(), 0);
  EXPECT_THAT(text("Level"), testing::EndsWith(":2"));
  EXPECT_EQ(text("Attack/Value"), "+4");
  EXPECT_EQ(text("Health/Value"), "+20");
  EXPECT_EQ(text("Critical/Value"), "5%") << "which this level doesn't raise";
  EXPECT_EQ(levelUp().nowState(), ButtonStateType::Disabled);
  EXPECT_TRUE(screen->levelUpRedDot->isClear());
  stage.pass(1.8);
  EXPECT_EQ(text("Attack/Value"), "+4");
  stage.pass(0.4);
  EXPECT_EQ(text("Attack/Value"), "104");
  EXPECT_EQ(text("Power/Amount"), std::to_string(GetPlayerPower(stage.player, 1)));
}

TEST_F(EquipmentPanelTest, LevelsInQuickSuccessionShowTheSumOfTheirGains) {
  stage.player.Res.AddGold(10000);
  open();
  for (int level = 2; level <= 4; ++level) {
    tap("LevelUp");
    stage.pass(0.5);
  }
  EXPECT_EQ(text("Attack/Value"), "+12");
  EXPECT_EQ(text("Defence/Value"), "0");
  tap("LevelUp");  // the fifth level also raises the haste
  EXPECT_EQ(text("Haste/Value"), "+2%");
  stage.pass(2.1);
  EXPECT_EQ(text("Attack/Value"), "116");
}

TEST_F(EquipmentPanelTest, WithoutTheGoldThePressOffersSomeAsLongAsViewsAreLeft) {
  open();
  EXPECT_THAT(textOf(screen->GoldText->object()), testing::StartsWith("<color=#FF7058>0<"));
  tap("LevelUp");
  EXPECT_THAT(stage.askedFor, testing::ElementsAre(PanelType::ResourceAD));
  EXPECT_EQ(stage.ui.GetUIData(PanelType::ResourceAD).enums.get(isFreeOfferKey), 0);
  stage.player.Res.goldAD = 0;
  tap("LevelUp");
  EXPECT_EQ(stage.tip(), stage.texts.GetUIText(47));
  EXPECT_EQ(stage.player.Heroes.level(), 1);
}

TEST_F(EquipmentPanelTest, AtTheHighestLevelThereIsNothingToBuy) {
  setProfile([](PlayerSave& record) { record.HeroLevel = 30; });
  stage.player.Res.AddGold(99999);
  open();
  EXPECT_FALSE(levelUp().isShown());
  EXPECT_TRUE(screen->MaxLvText->activeInHierarchy());
  EXPECT_EQ(textOf(screen->GoldText->object()), stage.texts.GetUIText(34));
  EXPECT_TRUE(screen->levelUpRedDot->isClear());
  press(engine::Key::Enter);
  EXPECT_EQ(stage.player.Heroes.level(), 30);
}

TEST_F(EquipmentPanelTest, BrowsingWrapsAndALockedWeaponLeadsToTheTree) {
  stage.player.Res.AddGold(1000);
  open();
  const std::string first = text("Title/Words");
  tap("Previous");
  EXPECT_EQ(screen->nowSelectCharacter, Weapon::sword) << "the last weapon comes before the first";
  EXPECT_NE(text("Title/Words"), first);
  EXPECT_EQ(text("Level"), stage.texts.GetUIText(97));
  stage.player.Res.AddGold(1);
  EXPECT_TRUE(screen->AdvanceButton->isShown() && !levelUp().isShown()) << "also after a change of the gold";

  tap("Next");
  EXPECT_EQ(text("Title/Words"), first);
  tap("Weapons/Second");
  EXPECT_EQ(screen->nowSelectCharacter, Weapon::sword);

  tap("ToTree");
  EXPECT_THAT(stage.askedFor, testing::IsEmpty()) << "the tree is still locked";
  EXPECT_THAT(stage.tip(), testing::Not(testing::IsEmpty()));
  stage.player.setStage(4);
  stage.pass(0.1);
  tap("ToTree");
  EXPECT_THAT(stage.askedFor, testing::ElementsAre(PanelType::EvolutionaryTree));
}

TEST_F(EquipmentPanelTest, KeysBrowseLevelUpAndClose) {
  stage.player.Res.AddGold(priceOfLevel2);
  open();
  press(engine::Key::Right);
  EXPECT_EQ(screen->nowSelectCharacter, Weapon::sword);
  stage.play(engine::InputScript()
                 .stick(engine::Stick::Left, {-1, 0})
                 .wait(20)
                 .stick(engine::Stick::Left, {0, 0})
                 .wait(2));
  EXPECT_EQ(screen->nowSelectCharacter, Weapon::primal) << "a stick that is held moves once";
  stage.pass(0.6);
  press(engine::Key::Enter);
  EXPECT_EQ(stage.player.Heroes.level(), 2);
  press(engine::Key::Escape);
  stage.pass(0.3);
  EXPECT_FALSE(stage.ui.UIisOpen(PanelType::Equipment) || stage.timer.isStopped());
}

TEST_F(EquipmentPanelTest, DuringARunTheHeroInTheRoomShowsWhatHisBuffsAdd) {
  BaseActor& hero = *stage.actors.CreatePlayer();
  hero.data.SetAttrModified(1, EntityAttributeMap::Attack, AttributeModifiedType::Flat, 0, 30);
  open();
  EXPECT_EQ(text("Attack/Value"), "130");
  const std::string power = text("Power/Amount");
  tap("Next");
  stage.pass(0.3);
  EXPECT_EQ(text("Attack/Value"), "100") << "the profile's value";
  EXPECT_EQ(text("Power/Amount"), power);
}

TEST_F(EquipmentPanelTest, AnAttributeCanBeRefreshedAlone) {
  using enum EntityAttributeMap;
  BaseActor& hero = *stage.actors.CreatePlayer();
  open();
  for (const EntityAttributeMap one : {Attack, Defense, Attackspeed})
    hero.data.SetAttrModified(1, one, AttributeModifiedType::Flat, 0, 0.056f);
  hero.data.SetAttrModified(1, Attack, AttributeModifiedType::Flat, 0, 30);
  screen->UpdateNum(Attack);
  screen->UpdateNum(Attackspeed);
  EXPECT_EQ(text("Attack/Value"), "130");
  EXPECT_EQ(text("Haste/Value"), "106%") << "alone, it is rounded";
}

TEST_F(EquipmentPanelTest, ASkillExplainsItselfUntilTheNextTouch) {
  open();
  tap("Skills/Second");
  EXPECT_TRUE(page("Tip").active());
  EXPECT_EQ(text("Tip/Title"), stage.tables.GetResWeaponDesc(12)->name);
  tap("Level");
  EXPECT_FALSE(page("Tip").active());
}

TEST_F(EquipmentPanelTest, AtRestNeitherPageAllocates) {
  open();
  for (const bool isTalents : {false, true}) {
    if (isTalents) stage.tap(screen->bottomBtnList[1]->object());
    stage.pass(3);
    stage.engine.drawList();
    const long allocated = engine::allocations();
    for (int frame = 0; frame < 300; ++frame) {
      stage.frame();
      stage.engine.drawList();
    }
    EXPECT_EQ(engine::allocations(), allocated) << isTalents;
  }
}

}  // namespace
}  // namespace game
