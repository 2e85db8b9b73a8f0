/*
 * Drives the evolutionary tree panel by taps and keys and checks the nodes, the details of the
 * selected weapon and the way into the unlock ceremony. Tests usually give the player currency
 * with own(), open the panel, act on a node and read its texts, lines and badges. The ceremony is
 * a panel of its own on top of the tree, and several tests follow the player into it and back.
 */
#include "screens/tree/evolutionary_tree_panel.h"

#include "engine/canvas/canvas_layer.h"
#include "engine/core/allocations.h"
#include "framework/timer.h"
#include "screens/tree/character_select_branch.h"
#include "screens/tree/tree_fixture.h"
#include "ui/badges/red_dot.h"
#include "ui/widgets/ui_state_slot.h"

namespace game {
namespace {

class EvolutionaryTreePanelTest : public TreeFixture {
 protected:
  static constexpr PanelType panel = PanelType::EvolutionaryTree;

  // Icons are counted from zero, in the order of the children.
  engine::Object& costOf(int weapon, int icon) {
    return *node(weapon).object().child("Tag/Costs")->children()[static_cast<std::size_t>(icon)];
  }
  bool isLit(const engine::Ref<UIStateSlot>& line) { return line->nowState() == ButtonStateType::Normal; }
  // A failed assertion in a helper leaves just the helper; the test that called it goes on.
  void learn(int talentID, int level) { ASSERT_TRUE(stage.player.Talent.ActiveTalent(talentID, level)); }
};

TEST_F(EvolutionaryTreePanelTest, ALockedWeaponShowsWhatIsHeldOfItsCost) {
  // Weapon 2 costs 20 of the first currency and 4 of the second, so the first falls short and the
  // second is more than enough. The two colours tell these cases apart.
  own(12, 7);
  open();
  EXPECT_EQ(textOf(*costOf(2, 0).child("Amount")), "<color=#FF7058>12</color>/20");
  EXPECT_EQ(costOf(2, 0).child("Icon")->get<engine::Image>()->sprite(), "Slot/Item/rune02");
  EXPECT_EQ(textOf(*costOf(2, 1).child("Amount")), "<color=#F6EAD0>7</color>/4");
  EXPECT_EQ(costOf(2, 1).child("Icon")->get<engine::Image>()->sprite(), "Slot/Item/debris01");
  EXPECT_FALSE(costOf(2, 2).active());
  // Seven of four fills the bar completely, whereas the first currency would have given 0.6.
  EXPECT_EQ(node(2).UnlockItemPro->fill(), 1) << "the bar stands for the last currency";
  EXPECT_FALSE(node(1).ItemcostIconList.object()->active());

  // 12 and 8 make exactly 20, which already counts as enough.
  stage.player.Res.AddEvolutionEmblem(8);
  stage.frame();
  EXPECT_EQ(textOf(*costOf(2, 0).child("Amount")), "<color=#F6EAD0>20</color>/20");
}

TEST_F(EvolutionaryTreePanelTest, ATapSelectsAWeaponAndTheLockNamesTheChapterToWin) {
  stage.player.ReachTheMaxStage(2);
  open();
  EXPECT_EQ(tree().SelectKey(), 1);
  EXPECT_TRUE(stage.timer.isStopped());
  stage.tap(node(2).object());
  EXPECT_EQ(tree().SelectKey(), 2);
  EXPECT_TRUE(node(2).selectImage.object()->active() && !node(1).selectImage.object()->active());
  EXPECT_EQ(textOf(part(panel, "Details/Texts/Name")), "修枝长剑");
  EXPECT_EQ(textOf(part(panel, "Details/Information/Used/Lock/ByChapter/Words")), "通关第3章解锁");
  EXPECT_TRUE(part(panel, "Details/Information/Used/Lock/ByChapter").activeInHierarchy());

  // This covers the whole price, so the refusal comes from the chapter that hasn't been won.
  own(20, 4);
  stage.tap(part(panel, "Unlock"));
  EXPECT_TRUE(showsTip(cannotUnlock));
  EXPECT_FALSE(stage.ui.UIisOpen(PanelType::EvolutionaryTreeUnlock));
}

TEST_F(EvolutionaryTreePanelTest, WhatCanBeUnlockedIsMarkedWhileThePlayerCanPay) {
  own(20, 3);
  open();
  // Three signs have to agree: the badge on weapon 2, the line that ends at it and the line that
  // starts at weapon 1. The result is the common value.
  const auto isMarked = [this] {
    const bool badge = !node(2).object().get<RedDot>()->isClear();
    EXPECT_EQ(badge, isLit(node(2).branch->EndBranch));
    EXPECT_EQ(badge, isLit(node(1).branch->StartBranch));
    return badge;
  };
  EXPECT_FALSE(isMarked());
  // own() adds to what is held. The steps are 20 and 3, 20 and 4, 19 and 5, then 20 and 5, so
  // falling one short in either currency removes the mark.
  own(0, 1);
  EXPECT_TRUE(isMarked());
  stage.player.Res.RemoveEvolutionEmblem(1);
  own(0, 1);
  EXPECT_FALSE(isMarked());
  own(1, 0);
  EXPECT_TRUE(isMarked());
}

TEST_F(EvolutionaryTreePanelTest, TheKeysUnlockASelectedWeaponAndClosePanels) {
  own(20, 4);
  open();
  stage.tap(node(2).object());
  stage.pass(0.6);
  press(engine::Key::Enter);
  ASSERT_TRUE(stage.ui.UIisOpen(PanelType::EvolutionaryTreeUnlock));
  // This press comes right after the opening and must have no effect, not even once the ceremony
  // is over. Nine seconds later a new press is needed.
  press(engine::Key::Escape);
  stage.pass(9);
  ASSERT_TRUE(stage.ui.UIisOpen(PanelType::EvolutionaryTreeUnlock)) << "an early key doesn't skip the ceremony";
  press(engine::Key::Escape);
  stage.pass(0.3);
  EXPECT_FALSE(stage.ui.UIisOpen(PanelType::EvolutionaryTreeUnlock));
  ASSERT_TRUE(stage.ui.UIisOpen(panel));
  // One press closes one panel: the tree was still open after the ceremony closed, and time starts
  // again when the tree has gone too.
  press(engine::Key::Escape);
  stage.pass(0.3);
  EXPECT_FALSE(stage.ui.UIisOpen(panel));
  EXPECT_FALSE(stage.timer.isStopped());
}

TEST_F(EvolutionaryTreePanelTest, AnUnlockedWeaponLooksOwnedAtOnceAndAfterAnInterruptedCeremony) {
  own(100, 100);
  open();
  // Gathers every sign of ownership checked here in one condition: button state, both lines, no
  // badge, no lock and no unlock button.
  const auto looksOwned = [this] {
    return node(2).StateBtn().nowState() == ButtonStateType::Normal && isLit(node(2).branch->EndBranch) &&
           isLit(node(1).branch->StartBranch) && node(2).object().get<RedDot>()->isClear() &&
           !node(2).lockAnimation.object()->active() && !part(panel, "Unlock").active();
  };
  stage.tap(node(2).object());
  EXPECT_FALSE(looksOwned());
  stage.tap(part(panel, "Unlock"));
  // One second is well inside the ceremony, which is then cut off by force together with the tree.
  // Ownership must not depend on its reaching the end.
  stage.pass(1);
  stage.ui.ForceCloseUI(PanelType::EvolutionaryTreeUnlock);
  stage.ui.ForceCloseUI(panel);
  open();
  EXPECT_EQ(tree().SelectKey(), 2) << "it is the default weapon now";
  EXPECT_TRUE(looksOwned());
}

TEST_F(EvolutionaryTreePanelTest, AnOwnedWeaponListsTheBonusesOfItsTalents) {
  stage.player.Res.AddEvolutionEmblem(1000);
  stage.player.Res.AddPrimalHorn(100);
  open();
  const std::string bonuses = "Details/Information/Used/Lock/Owned/";
  EXPECT_TRUE(part(panel, bonuses + "NoBonus").activeInHierarchy());
  // The levels of a talent are learned in rising order.
  for (const int talent : {11, 13, 15})
    for (const int level : {1, 2, 3}) learn(talent, level);
  // The details were filled before the talents were learned, so the weapon is selected again to
  // refresh them.
  tree().CheckPanel(1);
  EXPECT_EQ(textOf(part(panel, bonuses + "Bonuses/Attack/Amount")), "21%");
  EXPECT_EQ(textOf(part(panel, bonuses + "Bonuses/Haste/Amount")), "6%");
  EXPECT_FALSE(part(panel, bonuses + "Bonuses/Speed").active() || part(panel, bonuses + "NoBonus").active());

  // The node is lent the label of the weapon's name to write into. Three talents at three levels
  // make 9, and the root talent brings the count to 10.
  node(1).levelText = part(panel, "Details/Texts/Name").get<engine::Label>();
  node(1).UpdateLevelData();
  EXPECT_EQ(node(1).levelText->text(), "10/19") << "the root talent counts too";
}

TEST_F(EvolutionaryTreePanelTest, ATapOnASkillExplainsItAtTheFingerUntilTheNextPress) {
  open();
  const engine::Object& tip = part(panel, "Details/Tip");
  const engine::Object& icon = part(panel, "Details/Information/Used/Skills/Second");
  stage.tap(icon);
  ASSERT_TRUE(tip.active());
  EXPECT_EQ(textOf(*tip.child("Title")), "盾击");
  stage.pass(0.1);
  // The tip's lower right corner lies on the icon, so the tip extends to the left of it.
  EXPECT_LT(glm::distance(stage.pointOn(tip, {1, 0}), stage.pointOn(icon)), 0.1f) << "it opens to the left";
  stage.tap(part(panel, "Details/Texts"));
  EXPECT_FALSE(tip.active());
}

TEST_F(EvolutionaryTreePanelTest, AtRestItAllocatesNothing) {
  own(20, 4);
  open();
  tree().CheckPanel(2);
  // Four seconds let the opening and the selection settle, and one draw list fills its buffers
  // before the count begins.
  stage.pass(4);
  stage.engine.drawList();
  const long before = engine::allocations();
  for (int frame = 0; frame < 300; ++frame) {
    stage.frame();
    stage.engine.drawList();
  }
  EXPECT_EQ(engine::allocations(), before);
}

}  // namespace
}  // namespace game
