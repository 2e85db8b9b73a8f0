#include "engine/canvas/scroll_view.h"
#include "screens/hero/hero_fixture.h"
#include "screens/hero/talent_bar.h"
#include "screens/hero/talent_information.h"
#include "screens/hero/talent_tree.h"
#include "support/panel_stage.h"
#include "ui/badges/red_dot.h"
#include "ui/widgets/ui_fx.h"
#include "ui/widgets/ui_state_slot.h"

namespace game {
namespace {

class TalentWindowTest : public HeroFixture {
 protected:
  void openTalents() {
    open();
    stage.tap(screen->bottomBtnList[1]->object());
    window = stage.ui.GetUI<EvolutionaryTreeStrengthen>(PanelType::Talent);
    ASSERT_TRUE(window->isShown());
    stage.pass(0.2);
  }
  engine::Object& part(std::string_view path) { return *window->object().child(path); }
  std::string words(std::string_view path) { return textOf(part(path)); }
  engine::Object& summary(std::string_view path) { return *window->AllAttrWindow->child(path); }
  engine::Object& node(int talent) {
    return *window->tree->TreeList->children()[static_cast<std::size_t>(talent % 10)];
  }
  void tapNode(int talent) {
    window->tree->treeContentView->centerOn(node(talent));
    stage.frame();
    stage.tap(node(talent));
  }
  void learn() {
    stage.pass(BaseButton::longestDeafTime);
    stage.tap(window->information->unlockBtn->isShown() ? part("Sheet/Offer/New/Free/Learn")
                                                        : part("Sheet/Offer/Learned/LevelUp"));
  }
  void pay(int emblems, int primalHorns, int swordHorns = 0) {
    stage.player.Res.add({0, emblems, primalHorns, swordHorns});
  }

  EvolutionaryTreeStrengthen* window = nullptr;
};

TEST_F(TalentWindowTest, LearningPaysAndRaisesTheBonus) {
  pay(100, 10);
  openTalents();
  tapNode(11);
  EXPECT_EQ(words("Sheet/Bonus/Amounts/Now"), "+0%");
  EXPECT_EQ(words("Sheet/Bonus/Amounts/Next"), "+7%");
  EXPECT_EQ(textOf(*node(11).child("Level")), "0/3");
  EXPECT_THAT(words("Sheet/Price/First/Amount"), testing::EndsWith(">100</color>/10"));
  EXPECT_FALSE(part("Sheet/Price/Third").active()) << "it costs no long horns";
  EXPECT_FALSE(node(11).get<RedDot>()->isClear() || window->LeftRedDot->isClear() ||
               window->RightRedDot->isClear());

  learn();
  EXPECT_EQ(stage.player.Res.EvolutionEmblem(), 90);
  EXPECT_EQ(textOf(*node(11).child("Level")), "1/3");
  EXPECT_TRUE(window->tree->talentUnlockFx->isPlaying());
  learn();
  learn();
  EXPECT_EQ(words("Sheet/Bonus/Amounts/Now"), "+21%");
  EXPECT_EQ(words("Sheet/Bonus/Amounts/Next"), "");
  EXPECT_EQ(window->information->InformationState->nowState(), ButtonStateType::Pressed);
  EXPECT_FALSE(part("Sheet/Price/First").active());
  EXPECT_EQ(stage.player.Res.EvolutionEmblem(), 100 - 10 - 20 - 30);
  EXPECT_FLOAT_EQ(stage.player.Talent.GetTalentMod(1, 1), 21);
}

TEST_F(TalentWindowTest, WhatIsMissingIsNamedAndNothingIsPaid) {
  openTalents();
  tapNode(13);
  EXPECT_EQ(window->information->DisabledInformationState->nowState(), ButtonStateType::Disabled);
  EXPECT_THAT(words("Sheet/Offer/New/Missing/Words"),
              testing::HasSubstr(stage.tables.GetResWeaponTalent(11, 1)->name));
  tapNode(12);
  EXPECT_EQ(window->information->unlockBtn->nowState(), ButtonStateType::Disabled);
  learn();
  EXPECT_EQ(stage.tip(), stage.texts.GetUIText(47));
  EXPECT_FALSE(stage.player.Talent.isTalentActived(12, 1));
}

TEST_F(TalentWindowTest, AHeroWhoIsStillLockedLearnsNothing) {
  pay(100, 10, 10);
  open();
  tap("Next");
  stage.tap(screen->bottomBtnList[1]->object());
  window = stage.ui.GetUI<EvolutionaryTreeStrengthen>(PanelType::Talent);
  ASSERT_EQ(window->SelectKey(), Weapon::sword);
  tapNode(21);
  EXPECT_EQ(window->information->unlockBtn->nowState(), ButtonStateType::Disabled);
  learn();
  EXPECT_EQ(stage.tip(), stage.texts.GetUIText(97));
  EXPECT_EQ(stage.player.Res.EvolutionEmblem(), 100) << "they may be meant to unlock her";
}

TEST_F(TalentWindowTest, AMilestoneIsCelebratedOnceWhenItIsReached) {
  pay(1000, 100);
  openTalents();
  const TalentBar& bar = *window->bar.get();
  const auto& milestone = *bar.talentBarSlotList->object().children()[0]->get<BaseButton>();
  for (const int talent : {11, 12, 13, 14}) {
    tapNode(talent);
    learn();
    EXPECT_FALSE(bar.barFx->isPlaying());
  }
  learn();  // The sixth level, as the first talent is free.
  EXPECT_EQ(milestone.nowState(), ButtonStateType::Normal);
  EXPECT_TRUE(bar.barFx->isPlaying() && bar.barIconFx->isPlaying());
  EXPECT_FLOAT_EQ(bar.greenBar->fill(), 6 / 19.0f);
  stage.pass(2);
  learn();
  pay(1, 0);
  EXPECT_FALSE(bar.barFx->isPlaying());

  stage.tap(milestone.object());
  EXPECT_TRUE(bar.modDesWindow->active());
  EXPECT_THAT(textOf(bar.modEffectDes->object()), testing::HasSubstr("+4%"));
  stage.pass(0.6);
  press(engine::Key::Escape);
  EXPECT_FALSE(bar.modDesWindow->active());
  EXPECT_TRUE(window->isShown()) << "the key closes what is in front";
}

TEST_F(TalentWindowTest, TheTreeGrowsFromItsRootAndEachBranchEndsAtItsTalent) {
  openTalents();
  const auto at = [&](int talent) { return stage.pointOn(node(talent)); };
  const float unit = stage.ui.GetUIScaleFactor();
  const auto expectAbove = [&](int child, int parent, engine::Vec2 units) {
    const engine::Vec2 way = (at(child) - at(parent)) / unit;
    EXPECT_NEAR(way.x, units.x, 0.5) << child;
    EXPECT_NEAR(way.y, units.y, 0.5) << child;
  };
  expectAbove(11, 10, {-120, 149.6});
  expectAbove(12, 10, {120, 149.6});
  expectAbove(13, 11, {0, 155});
  const engine::Object& branch = *window->tree->BranchList->children()[1]->child("Picture");
  EXPECT_LT(glm::distance(stage.pointOn(branch, {0, 1}), at(11)), 1);
  EXPECT_LT(glm::distance(stage.pointOn(branch, {1, 0}), at(10)), 1);
  EXPECT_FALSE(window->tree->BranchList->children()[0]->active()) << "the root has none";
}

TEST_F(TalentWindowTest, TheArrowsBrowseTheOwnedWeaponsAndBothPagesShowTheSameOne) {
  openTalents();
  EXPECT_FALSE(window->LeftBtn->isShown()) << "there is nothing to browse";
  setProfile([](PlayerSave& record) { record.SwordLevel = 1; });
  window->open();
  stage.tap(part("Next"));
  EXPECT_EQ(window->SelectKey(), Weapon::sword);
  EXPECT_EQ(window->SelectTalentID(), 20);
  stage.tap(screen->bottomBtnList[0]->object());
  EXPECT_FALSE(window->isShown());
  EXPECT_EQ(text("Title/Words"), stage.tables.GetResWeapon(Weapon::sword)->name);
  stage.tap(screen->bottomBtnList[1]->object());
  stage.tap(part("Next"));
  EXPECT_EQ(window->SelectKey(), Weapon::primal);
}

TEST_F(TalentWindowTest, TheSummaryListsOnlyWhatTheTalentsGive) {
  openTalents();
  stage.tap(part("Bonuses"));
  EXPECT_TRUE(summary("Lines/None").active());
  stage.tap(summary("Close"));
  EXPECT_FALSE(window->AllAttrWindow->active());

  setProfile([](PlayerSave& record) { record.Talents = {1001, 1201, 1301, 1501}; });
  stage.tap(part("Bonuses"));
  EXPECT_EQ(textOf(summary("Lines/Haste/Amount")), "2%");
  EXPECT_EQ(textOf(summary("Lines/Health/Amount")), "5%");
  EXPECT_FALSE(summary("Lines/Attack").active() || summary("Lines/None").active());
}

TEST(TalentTab, ExplainsItsLockUntilTheFirstBattleIsWon) {
  HUDStage stage;
  const auto& screen = stage.open<EquipmentPanel>(PanelType::Equipment);
  const engine::Object& tab = screen.bottomBtnList[1]->object();
  stage.tap(tab);
  EXPECT_THAT(stage.tip(), testing::Not(testing::IsEmpty()));
  EXPECT_FALSE(stage.ui.UIisOpen(PanelType::Talent));
  stage.player.setStage(2);
  stage.pass(0.1);
  stage.tap(tab);
  EXPECT_TRUE(stage.ui.UIisOpen(PanelType::Talent));
}

TEST(TalentRows, BonusesAddUpAsDecimalNumbers) {
  PanelContent tables{{}};
  tables.content.write("ResWeaponTalent", R"([
    {"id": 7, "weaponid": 1, "level": 1, "attrKey": 1, "attrValue": 0.1},
    {"id": 7, "weaponid": 1, "level": 2, "attrKey": 1, "attrValue": 0.1},
    {"id": 7, "weaponid": 1, "level": 3, "attrKey": 1, "attrValue": 0.1},
    {"id": 8, "weaponid": 1, "level": 1, "attrType": "Skill", "attrValue": 5},
    {"id": 9, "weaponid": 1, "level": 1, "attrKey": 5, "attrValue": 0.07}])");
  TestGame game(tables.content);
  const auto valueOf = [&](int id, int level) {
    return TalentRows::GetTalentValue(*game.tables.GetResWeaponTalent(id, level));
  };
  EXPECT_EQ(valueOf(7, 3), 0.3f);
  EXPECT_EQ(valueOf(8, 1), -1);
  EXPECT_EQ(valueOf(9, 1), 7);
}

}  // namespace
}  // namespace game
