/*
 * Drives the card tip panel with scripted taps and measured time, and reads its state back from
 * texts, scales and alpha. The fixture puts three cards into the display list and opens the panel,
 * so each test begins with a chest that still holds them all. Taps on the background pop the
 * cards, then lead to the grid, and from there out of the panel. Timing matters throughout, since
 * a tap that comes too early hurries the chest or is ignored instead of leading on.
 */
#include "engine/canvas/element.h"
#include "engine/clips/clip_player.h"
#include "framework/resources_manager.h"
#include "progression/unlock_manager.h"
#include "screens/offers/offer_stage.h"
#include "screens/ui_content_manager.h"
#include "screens/unlocks/unlock_card_slot.h"
#include "screens/unlocks/unlock_card_tip_panel.h"
#include "ui/panels/base_ui.h"

namespace game {
namespace {

class UnlockCardTipTest : public testing::Test {
 protected:
  static constexpr PanelType panel = PanelType::UnlockCardTip;
  static constexpr int newCards[] = {2601, 2701, 4121};
  static constexpr double popTime = 1.2;  // until the chest takes the next tap

  // The list is filled before the panel is pushed, so that the panel finds its cards when it
  // opens. The result of find is dereferenced unchecked, so each id in newCards must have a row in
  // the card table.
  UnlockCardTipTest() {
    for (const int id : newCards)
      UIContentManager::Instance().CardDisplayList.emplace_back(
          RogueCard(0, *stage.tables.SOLoader.GetSO<ResRogueCardSO>()->find(id)));
    open();
  }
  // Can be called again after the panel has closed. It leaves the display list as it is, so a
  // second opening offers the same three cards.
  void open() {
    stage.ui.PushUI(panel);
    stage.pass(0.6);
  }
  void tapNight() {  // beside everything else
    stage.play(engine::InputScript().press({40, 500}).wait(2).release().wait());
  }
  std::string remaining() { return stage.textOf(panel, "Touch/Chest/Count/Number"); }
  std::string popped() { return stage.textOf(panel, "Touch/Popup/Title"); }
  float popupScale() { return stage.part(panel, "Touch/Popup").get<engine::Element>()->scale().x; }
  // The panel may hold cards that are still fully transparent. These are dropped, so a card counts
  // from the first moment its alpha leaves 0.
  std::vector<UnlockCardSlot*> visibleCards() {
    std::vector<UnlockCardSlot*> cards;
    stage.part(panel, "Touch/View/Cards").collect(cards, true);
    std::erase_if(cards,
                  [](const UnlockCardSlot* card) { return card->object().get<engine::Element>()->alpha() == 0; });
    return cards;
  }
  // Waits the full popTime after each tap, because an earlier tap would speed up the current card
  // and not pop the next one. Afterwards the count is 0.
  void popAll() {
    for (std::size_t i = 0; i < std::size(newCards); ++i) {
      tapNight();
      stage.pass(popTime);
    }
  }
  // Needs popAll first: only with an empty chest does a tap lead to the grid.
  void openGrid() {
    tapNight();
    stage.pass(0.4);
    ASSERT_FALSE(visibleCards().empty());
  }

  OfferStage stage;
};

TEST_F(UnlockCardTipTest, EachTapPopsACardAndTheGridLeadsOnOnceItIsComplete) {
  EXPECT_TRUE(remaining() == "3" && popupScale() == 0);
  // The index 2 - left runs through 0, 1 and 2, so the cards must pop in the order of the list.
  for (int left = 2; left >= 0; --left) {
    tapNight();
    stage.pass(popTime);
    EXPECT_EQ(remaining(), std::to_string(left));
    EXPECT_GT(popupScale(), 1);
    EXPECT_EQ(popped(), UIContentManager::Instance().CardDisplayList[static_cast<std::size_t>(2 - left)].Name);
  }
  // The fourth tap finds no card left. It first hides the popup, and for a moment neither popup
  // nor grid can be seen.
  tapNight();
  stage.pass(0.3);
  EXPECT_TRUE(popupScale() == 0 && visibleCards().empty());

  while (visibleCards().empty()) stage.frame();  // The grid's time begins.
  // The cards follow one another by about 0.2 s: one is visible after 0.1 s, two after 0.3 s and
  // three after 0.5 s.
  stage.pass(0.1);
  EXPECT_EQ(visibleCards().size(), 1u);
  stage.pass(0.2);
  EXPECT_EQ(visibleCards().size(), 2u);
  stage.pass(0.2);
  EXPECT_EQ(visibleCards().size(), 3u);
  stage.pass(0.25);
  tapNight();  // after 0.8 s
  EXPECT_TRUE(stage.ui.UIisEnabled(panel));
  stage.pass(0.1);
  // Cleared so that the list holds just what the closing tap asks for.
  stage.askedFor.clear();
  tapNight();
  EXPECT_FALSE(stage.ui.UIisOpen(panel));
  EXPECT_THAT(stage.askedFor, testing::ElementsAre(PanelType::StartChooseLevel));
}

TEST_F(UnlockCardTipTest, ASecondTapHurriesTheChestAndAThirdIsIgnored) {
  const auto& chest = *stage.ui.GetUI(panel)->object().get<engine::ClipPlayer>();
  tapNight();
  // The second tap doubles the speed of the clip, the third merely logs a warning. Neither pops a
  // card of its own, so the count goes from 3 to 2.
  tapNight();
  EXPECT_EQ(chest.speed, 2);
  tapNight();
  EXPECT_EQ(stage.log.count(engine::LogLevel::Warning), 1);
  stage.pass(popTime);
  EXPECT_EQ(remaining(), "2");
}

TEST_F(UnlockCardTipTest, SkippingShowsAllCardsOnceWhateverIsTapped) {
  tapNight();
  stage.pass(popTime);  // The chest waits for the next tap.
  stage.tap(panel, "Touch/Skip");
  tapNight();
  tapNight();
  stage.pass(0.35);
  EXPECT_EQ(visibleCards().size(), 1u) << "the grid has not been started again";
  stage.pass(1);
  EXPECT_EQ(visibleCards().size(), 3u);
  EXPECT_FALSE(stage.part(panel, "Touch/Skip").active());

  // With a feature to announce, leaving the grid leads to GameUnlockTip and not to
  // StartChooseLevel as in the first test.
  stage.player.CurStage = 2;  // Its victory opens the tree.
  stage.player.ReachTheMaxStage(2);
  UIContentManager::Instance().PreMaxStageID = 2;
  stage.press(engine::Key::Enter);
  EXPECT_TRUE(stage.ui.UIisEnabled(PanelType::GameUnlockTip));
  EXPECT_EQ(stage.sandbox.unlocks.UnlockTipUnits.size(), 1u);

  // A second opening must start afresh, with a full chest and no cards left over from the skipped
  // run.
  open();
  EXPECT_TRUE(remaining() == "3" && visibleCards().empty());
}

TEST_F(UnlockCardTipTest, ATapOnACardOfTheGridShowsItsLevelsAndASecondOneHidesThem) {
  popAll();
  openGrid();
  // Long enough for the whole grid to appear, as the test indexes the third card below.
  stage.pass(1.2);
  const auto cards = visibleCards();
  const engine::Object& tip = stage.part(panel, "Tip");
  const auto scaleOf = [&](std::size_t card) { return cards[card]->object().get<engine::Element>()->scale().x; };
  stage.tap(cards[0]->object());
  EXPECT_TRUE(tip.active());
  EXPECT_EQ(stage.textOf(panel, "Tip/Title"), cards[0]->displayData()->Name);
  EXPECT_NEAR(scaleOf(0), 1.06, 0.001);
  // Choosing another card moves the selection: the tip stays, the first card shrinks back to 1 and
  // the third grows.
  stage.tap(cards[2]->object());
  EXPECT_TRUE(tip.active() && scaleOf(0) == 1 && scaleOf(2) > 1);
  stage.tap(cards[2]->object());
  EXPECT_TRUE(!tip.active() && scaleOf(2) == 1 && stage.ui.UIisEnabled(panel));

  // The same point is used for a drag and for a tap. Moving by 30 before the release makes it a
  // drag, which must leave the panel open, while the still press closes it.
  const engine::Vec2 gap = stage.pointOn(stage.part(panel, "Touch/View"), {0.5f, 0.05f});
  stage.play(engine::InputScript().press(gap).wait(2).move(gap + engine::Vec2(0, 30)).wait(2).release().wait());
  EXPECT_TRUE(stage.ui.UIisEnabled(panel));
  stage.play(engine::InputScript().press(gap).wait(2).release().wait());
  EXPECT_FALSE(stage.ui.UIisEnabled(panel));
}

}  // namespace
}  // namespace game
