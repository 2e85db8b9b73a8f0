/*
 * Runs the ceremony that unlocks a weapon and checks its stages: payment at the opening, icons
 * that fly while the price drains, the hint to go on, and the tap that ends it. begin() stores the
 * weapon on the player and pushes the panel, after which the tests move through the stages by
 * letting time pass. The fixture counts two events, one for the finished unlock and one for each
 * icon that arrives.
 */
#include "screens/tree/evolutionary_tree_unlock_panel.h"

#include "engine/core/allocations.h"
#include "framework/event_system.h"
#include "profile/player.h"
#include "screens/tree/evolutionary_tree_unlock_item.h"
#include "screens/tree/tree_fixture.h"

namespace game {
namespace {

class EvolutionaryTreeUnlockTest : public TreeFixture {
 protected:
  static constexpr PanelType panel = PanelType::EvolutionaryTreeUnlock;

  EvolutionaryTreeUnlockTest() {
    unlocked_ = stage.events.AddListener(EventType::UNLOCKACTOR, [this](EventArguments) { ++unlocks; });
    arrived_ = stage.events.AddListener(EventType::ShowUnlockActorVfx, [this](EventArguments) { ++arrivals; });
  }
  // The panel takes the weapon from the player, so the id must be set before the push.
  void begin(int weapon = Weapon::sword) {
    stage.player.CurUnlockWeaponID = weapon;
    stage.ui.PushUI(panel);
  }
  // The extra step carries the time past the boundary at 0.6 seconds instead of stopping right on
  // it.
  void passUntilIconsFly() { stage.pass(0.6 + stage.step); }
  bool isShown(std::string_view path) { return part(panel, path).activeInHierarchy(); }
  // Counts the icons that exist under Price, including those that have arrived: the number stays
  // at ten after the last arrival.
  int flyingIcons() {
    std::vector<EvolutionaryTreeUnlockItem*> items;
    part(panel, "Price").collect(items);
    return static_cast<int>(items.size());
  }

  int unlocks = 0, arrivals = 0;

 private:
  engine::Registration unlocked_, arrived_;
};

TEST_F(EvolutionaryTreeUnlockTest, TheWeaponIsPaidAndSavedAsSoonAsTheCeremonyOpens) {
  own(26, 6);
  begin();
  // No frame has passed since the push, so payment and saving happen during the opening itself.
  // The price of 20 and 4 leaves 6 and 2.
  EXPECT_EQ(stage.player.Res.EvolutionEmblem(), 6);
  EXPECT_EQ(stage.player.Res.SwordHorn(), 2);
  const PlayerSave saved = stage.player.record();
  EXPECT_TRUE(saved.SwordLevel == 1 && saved.SelectedWeapon == Weapon::sword);
  // Asserted rather than expected, because back() on an empty list is undefined.
  ASSERT_FALSE(analytics.events.empty());
  EXPECT_EQ(analytics.events.back().name, "D_WeaponUnlock");
}

TEST_F(EvolutionaryTreeUnlockTest, TheLastCurrencyDrainsWhileItsIconsFly) {
  own(20, 5);
  begin();
  passUntilIconsFly();
  EXPECT_EQ(part(panel, "Price/Purse/Icon").get<engine::Image>()->sprite(), "Slot/Item/debris01");
  stage.pass(1);
  // Half of the flight is over after one second. The amount is what remains of the price, 2 of 4,
  // and not the player's holdings, of which one is left over at the end.
  EXPECT_NEAR(part(panel, "Price/Left/Fill").get<engine::Image>()->fill(), 0.5f, 0.01f);
  EXPECT_EQ(textOf(part(panel, "Price/Purse/Amount")), "2");
  stage.pass(1.1);
  EXPECT_EQ(flyingIcons(), 10);
  stage.pass(0.8);
  EXPECT_EQ(flyingIcons(), 10) << "no icon is made after the price has drained";
  EXPECT_EQ(arrivals, 10) << "but those in the air arrive";
  EXPECT_EQ(textOf(part(panel, "Price/Purse/Amount")), "0");
}

TEST_F(EvolutionaryTreeUnlockTest, OnlyATapAfterTheHintLeadsOn) {
  own(20, 4);
  begin();
  const engine::Object& background = part(panel, "Waking");
  // Taps once a second until the hint appears, and none of these taps may finish the unlock. The
  // limit keeps a missing hint from looping forever.
  for (int seconds = 0; !isShown("GoOn"); ++seconds) {
    ASSERT_LT(seconds, 10);
    stage.tap(background);
    EXPECT_EQ(unlocks, 0);
    stage.pass(1);
  }
  EXPECT_EQ(textOf(part(panel, "Title/Name/Words")), "郁金");
  EXPECT_TRUE(isShown("Skills/Icons/First") && !isShown("Price"));
  stage.tap(background);
  // The second tap comes while the panel is on its way out and must not send the event again.
  stage.tapAtOnce(background);
  stage.pass(0.3);
  EXPECT_EQ(unlocks, 1);
  EXPECT_EQ(stage.player.CurUnlockWeaponID, -1);
  EXPECT_FALSE(stage.ui.UIisOpen(panel));
}

// The end of the flight and the wait may fall into the same frame.
TEST_F(EvolutionaryTreeUnlockTest, AFrameLongerThanThePhasesSkipsNoStep) {
  own(20, 4);
  begin();
  passUntilIconsFly();
  auto* ceremony = stage.ui.GetUI<EvolutionaryTreeUnlockPanel>(panel);
  // Set after the flight has begun, so that both phases are already over at the next frame. One
  // icon is still made and the hint still appears.
  ceremony->ItemFlyingDuration = ceremony->WaitUnlockTime = 0;
  stage.pass(4);
  EXPECT_EQ(flyingIcons(), 1);
  EXPECT_TRUE(isShown("GoOn"));
}

TEST_F(EvolutionaryTreeUnlockTest, AWeaponThatIsRefusedShowsATipAndNoCeremony) {
  struct Refused {
    int emblems, horns, weapon;
  };
  // The cases are too few emblems, a weapon that is owned already, no weapon, and an unknown id.
  // Holdings add up across them, so the second case has 19 emblems and 4 horns.
  for (const Refused& one : {Refused{19, 0, 2}, Refused{0, 4, 1}, Refused{0, 0, -1}, Refused{0, 0, 99}}) {
    own(one.emblems, one.horns);
    const PlayerSave before = stage.player.record();
    begin(one.weapon);
    EXPECT_FALSE(stage.ui.UIisOpen(panel)) << one.weapon;
    EXPECT_TRUE(showsTip(cannotUnlock));
    EXPECT_EQ(stage.player.record().EvolutionEmblem, before.EvolutionEmblem);
    EXPECT_EQ(stage.player.Weapon.curDefaultWeapon(), Weapon::primal);
    // Removes the tip, or the next case could pass on the one left by this case.
    stage.ui.effects.Reset();
  }
  // Leaves time for a ceremony that had started unseen to give itself away by an event.
  stage.pass(8);
  EXPECT_EQ(unlocks + arrivals, 0);
}

TEST_F(EvolutionaryTreeUnlockTest, AtRestItAllocatesNothing) {
  own(20, 4);
  begin();
  // Long enough to get past the hint, after which the panel waits for a tap.
  stage.pass(12);
  stage.engine.drawList();
  const long before = engine::allocations();
  for (int frame = 0; frame < 120; ++frame) {
    stage.frame();
    stage.engine.drawList();
  }
  EXPECT_EQ(engine::allocations(), before);
}

}  // namespace
}  // namespace game
