/*
 * Opens the hand book of cards at a chosen progress and checks its order, its locks, its tabs and
 * the details of a card. Most checks read the list through entries, which sees only active slots,
 * and find a card by the name it displays. Entries are reused between tabs, so a slot says nothing
 * lasting about which card it holds. A tap needs its entry in view first, which scrollTo takes
 * care of.
 */
#include "screens/unlocks/rogue_card_hand_book.h"

#include "engine/canvas/text/label.h"
#include "engine/core/allocations.h"
#include "framework/resources_manager.h"
#include "framework/timer.h"
#include "screens/offers/offer_stage.h"
#include "ui/lists/base_scroll_rect.h"
#include "ui/panels/base_ui.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/ui_state_slot.h"

namespace game {
namespace {

class RogueCardHandBookTest : public testing::Test {
 protected:
  static constexpr PanelType panel = PanelType::RogueCardHandBook;
  static constexpr int growthSpurt = 2801, fiveSeasons = 4161;

  // Closes the panel first, so that a second call fills the list again for the new progress. As
  // the stage before maxStage is the last one passed, open(4) means that three are won.
  void open(int maxStage) {
    stage.player.ReachTheMaxStage(maxStage - 1);
    stage.ui.ForceCloseUI(panel);
    stage.ui.PushUI(panel);
    stage.pass(0.6);
  }
  // Inactive children are spare entries kept for later, and must not be counted as cards.
  std::vector<const BaseSlot*> entries() const {
    std::vector<const BaseSlot*> shown;
    for (const engine::Object* child : book.content->children())
      if (child->active()) shown.push_back(child->get<BaseSlot>());
    return shown;
  }
  const ResRogueCard& row(int id) const { return *stage.tables.SOLoader.GetSO<ResRogueCardSO>()->find(id); }
  // The card must be in the current tab, since the result of the search is dereferenced as it is.
  const BaseSlot& entryOf(int id) const {
    const auto all = entries();
    return **std::ranges::find(all, row(id).name, [](const BaseSlot* slot) { return slot->texts[0]->text(); });
  }
  static bool isLocked(const BaseSlot& entry) {
    return entry.sceneObjects[1]->get<UIStateSlot>()->nowState() == ButtonStateType::Disabled;
  }
  void scrollTo(const BaseSlot& entry) {
    book.scrollRect->centerOn(entry.object());
    stage.run(2);
  }

  OfferStage stage;
  // Fetched before the panel is first opened and kept through closing and reopening. It needs the
  // stage, so it is declared after it.
  RogueCardHandBook& book = *stage.ui.GetUI<RogueCardHandBook>(panel);
};

TEST_F(RogueCardHandBookTest, LockedCardsComeLastAndNameTheChapterThatHasToBeWon) {
  open(4);
  EXPECT_TRUE(stage.timer.isStopped());
  const auto all = entries();
  // Sorts by a bool, and false comes before true: no open card may follow a locked one.
  EXPECT_TRUE(std::ranges::is_sorted(all, {}, [](const BaseSlot* entry) { return isLocked(*entry); }));
  const BaseSlot& locked = entryOf(fiveSeasons);
  ASSERT_TRUE(isLocked(locked) && row(fiveSeasons).chapterRequire == 6);
  // The card requires chapter 6 to be reached, so the text names chapter 5, which has to be won
  // for that.
  EXPECT_EQ(locked.texts[1]->text(), "通关第<color=#FF7058>5</color>章解锁");
  scrollTo(locked);
  stage.tap(locked.object());
  EXPECT_FALSE(book.CardInfo->object().active());

  // Kept as a number, because reopening may fill the slot with another card. Unlocking must not
  // move the card.
  const int place = locked.object().siblingIndex();
  open(6);
  EXPECT_FALSE(isLocked(entryOf(fiveSeasons)));
  EXPECT_EQ(entryOf(fiveSeasons).object().siblingIndex(), place);
  scrollTo(entryOf(fiveSeasons));
  // A button may ignore presses for up to this long, and the tap must count.
  stage.pass(BaseButton::longestDeafTime);
  stage.tap(entryOf(fiveSeasons).object());
  EXPECT_TRUE(book.CardInfo->object().active());
}

TEST_F(RogueCardHandBookTest, BeforeChapterTwoTheFirstBattleOpensCards) {
  open(1);
  const auto all = entries();
  const auto locked = std::ranges::find_if(all, [](const BaseSlot* entry) { return isLocked(*entry); });
  EXPECT_EQ((*locked)->texts[1]->text(), "打赢新手战<br>后解锁");
}

// Switches tabs by tapping, with the value of the enum as the place of the button. Counting
// exactly one also catches a card that is listed twice.
TEST_F(RogueCardHandBookTest, TabsFilterTheCardsAndReuseTheEntries) {
  open(6);
  const std::size_t created = book.content->children().size();
  const auto shows = [&](RogueCardHandSortType tab, int id) {
    stage.tap(*book.btnList->children()[static_cast<std::size_t>(tab)]);
    const auto all = entries();
    return std::ranges::count(all, row(id).name, [](const BaseSlot* slot) { return slot->texts[0]->text(); }) == 1;
  };
  using enum RogueCardHandSortType;
  EXPECT_TRUE(shows(Skill, growthSpurt) && !shows(Common, growthSpurt) && !shows(Artifact, growthSpurt));
  EXPECT_TRUE(!shows(Skill, fiveSeasons) && !shows(Common, fiveSeasons) && shows(Artifact, fiveSeasons));
  EXPECT_TRUE(shows(All, growthSpurt));
  // The children include the inactive ones, so an equal number means that no tab made new entries.
  EXPECT_EQ(book.content->children().size(), created);
  for (const BaseSlot* entry : entries()) {
    // Whether the tag is visible is asked first, so a hidden one counts as none whatever sprite it
    // holds. The comparison below works both ways: fire cards must show the sign and others must
    // not.
    const bool isFire =
        entry->sceneObjects[2]->children()[1]->active() &&
        entry->sceneObjects[2]->children()[1]->get<BaseSlot>()->images[0]->sprite() == "Slot/Skill/Tag/Fire";
    const auto* cards = stage.tables.SOLoader.GetSO<ResRogueCardSO>();
    const auto card = std::ranges::find(cards->rows(), entry->texts[0]->text(), &ResRogueCard::name);
    EXPECT_EQ(isFire, card->tag == ResCardTag::Fire) << card->name;
  }
}

// The drag begins on an entry and moves 80 pixels in four steps. It has to scroll the list, and
// letting go over an entry must not open the details as a tap would.
TEST_F(RogueCardHandBookTest, ATapShowsAllLevelsAndADragScrolls) {
  open(6);
  const BaseSlot& third = *entries()[2];
  const engine::Vec2 start = stage.pointOn(third.object());
  engine::InputScript drag;
  drag.press(start).wait();
  for (const float step : {20.0f, 40.0f, 60.0f, 80.0f}) drag.move(start + engine::Vec2(0, step)).wait();
  stage.play(drag.release().wait(60));
  EXPECT_GT(book.scrollRect->offset().y, 0);
  EXPECT_FALSE(book.CardInfo->object().active());

  scrollTo(third);
  stage.tap(third.object());
  ASSERT_TRUE(book.CardInfo->object().active());
  EXPECT_EQ(book.CardInfo->texts[0]->text(), third.texts[0]->text());
  EXPECT_THAT(book.CardInfo->texts[2]->text(), testing::StartsWith("<color=#FFFFFF>等级1:"));
  EXPECT_THAT(book.CardInfo->texts[2]->text(), testing::Not(testing::HasSubstr("<color=#80")));
  // Keys need a moment before they are heard. The first Escape then closes only the details, and
  // the second one the book, which lets the time run again.
  stage.pass(0.6);
  stage.press(engine::Key::Escape);
  EXPECT_TRUE(!book.CardInfo->object().active() && stage.ui.UIisEnabled(panel));
  stage.press(engine::Key::Escape);
  stage.pass(0.2);
  EXPECT_FALSE(stage.ui.UIisOpen(panel) || stage.timer.isStopped());
}

TEST_F(RogueCardHandBookTest, AtRestItAllocatesNothing) {
  open(4);
  // Lets the work of opening settle, so that the two seconds that follow measure only an idle
  // panel.
  stage.pass(1);
  const long allocated = engine::allocations();
  stage.pass(2);
  EXPECT_EQ(engine::allocations(), allocated);
}

}  // namespace
}  // namespace game
