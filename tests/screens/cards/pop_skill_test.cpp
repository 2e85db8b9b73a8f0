#include "screens/cards/pop_skill.h"

#include <set>

#include "screens/cards/card_look.h"
#include "screens/cards/card_panels_fixture.h"
#include "screens/cards/keyword_tips.h"
#include "screens/cards/offer_rules.h"
#include "screens/cards/rogue_card_box.h"
#include "ui/lists/base_scroll_rect.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_image.h"
#include "ui/widgets/base_text.h"

namespace game {
namespace {

class PopSkillTest : public CardPanelsFixture {
 protected:
  static constexpr int rootwork = 4121;  // has two keywords, the first of them at the start of its Chinese text
  static constexpr double entry = 2, exit = 0.6;  // seconds that are enough for the clips

  void open(int draws, bool isAutomatic = false) {
    res.AddCardDrawCount(draws);
    stage.player.Config.AutoChooseRogueCard = isAutomatic;
    stage.ui.PushUI(PanelType::PopSkill);
  }
  void waitForCards() {
    for (int frame = 0; frame < entry / stage.step && panel.isBusy(); ++frame) stage.frame();
    ASSERT_FALSE(panel.isBusy());
    stage.run(WidgetStage::framesUntilButtonsListen);
  }
  void showEverywhere(int id) {
    std::ranges::fill(cards.CurrenOptionalDisplayCards, cardOf(id));
    panel.ReadDataToUpdateUI();
    waitForCards();
  }

  engine::Object& slot(int index) { return *panel.slotlist->children()[static_cast<std::size_t>(index)]; }
  RogueCardBox& box(int index) { return *slot(index).get<RogueCardBox>(); }
  void tapCard(int index) { stage.tap(box(index).RogueIcon->object()); }
  void tap(const engine::Ref<BaseButton>& button) { stage.tap(button->object()); }
  void press(engine::Key key) { stage.play(engine::InputScript().key(key).wait(3)); }
  engine::Vec2 firstLinkOf(int index) {
    const BaseText& text = *box(index).RogueDesText.get();
    for (float y = 0.97f; y > 0; y -= 0.05f)
      for (float x = 0; x < 1; x += 0.03f)
        if (const engine::Vec2 at = stage.pointOn(text.object(), {x, y});
            text.GetClickLinkIndex({.position = at}) == 0)
          return at + engine::Vec2(3, -3);
    throw std::logic_error("the description has no link");
  }

  int taken() const { return static_cast<int>(cards.CurrentCardsIDs().size()) - 1; }
  int lastTaken() const { return cards.CurrentCardsIDs().back(); }
  void expectGameGoesOn() {
    EXPECT_FALSE(stage.ui.UIisOpen(PanelType::PopSkill));
    EXPECT_FALSE(stage.timer.isStopped());
  }

  PlayerRes& res = stage.player.Res;
  PopSkill& panel = *stage.ui.GetUI<PopSkill>(PanelType::PopSkill);
  int successes = 0;
  engine::Registration listener =
      stage.events.AddListener(EventType::INTERACTIVE_EVENT_SUCCESS, [this](EventArguments) { ++successes; });
};

TEST_F(PopSkillTest, ThePlayerRedrawsOnceAndTakesOneCard) {
  res.AddGold(21 - res.Gold());
  open(1, true);
  EXPECT_THAT(stage.timer.StopList(), testing::ElementsAre("PopSkill"));
  stage.pass(2.95);
  EXPECT_EQ(panel.selectedSlot(), -1);
  stage.pass(0.1);
  EXPECT_EQ(panel.selectedSlot(), panel.AutoSelectIndex());

  tap(panel.refreshBtn);
  EXPECT_EQ(res.Gold(), 1);
  EXPECT_EQ(res.CardDrawCnt(), 1);
  EXPECT_FALSE(panel.isAutoSelect() || stage.player.Config.AutoChooseRogueCard);
  waitForCards();
  res.AddGold(100);
  panel.refreshBtn->OnButtonUpEvent();
  EXPECT_EQ(res.Gold(), 101);

  const int wanted = panel.cardIn(1).Id;
  tapCard(1);
  tap(panel.ChoiceBtn);
  EXPECT_EQ(taken(), 0);
  stage.pass(exit);
  EXPECT_EQ(taken(), 1);
  EXPECT_EQ(lastTaken(), wanted);
  EXPECT_EQ(reports("D_CardGet"), 1);
  EXPECT_EQ(res.CardDrawCnt(), 0);
  EXPECT_EQ(successes, 1);
  expectGameGoesOn();
}

TEST_F(PopSkillTest, CardsThatLeaveInTheSameFrameTakeOnlyOneAndTheNextOfferMayBeRedrawn) {
  res.AddGold(40 - res.Gold());
  open(3);
  waitForCards();
  tap(panel.refreshBtn);
  waitForCards();
  tapCard(0);
  tapCard(0);
  stage.pass(exit + entry);
  EXPECT_EQ(taken(), 1);
  EXPECT_EQ(res.CardDrawCnt(), 2);

  EXPECT_TRUE(panel.refreshBtn->isShown());
  tap(panel.refreshBtn);
  EXPECT_EQ(res.Gold(), 20) << "exactly the price is not enough";
}

TEST_F(PopSkillTest, TheCountdownTakesTheCandidateOfEachOfferAfterEightSeconds) {
  open(2, true);
  const int candidate = panel.cardIn(panel.AutoSelectIndex()).Id;
  stage.pass(8);
  EXPECT_EQ(taken(), 0);
  stage.pass(exit);
  EXPECT_EQ(lastTaken(), candidate);
  stage.pass(8 + exit);
  EXPECT_EQ(taken(), 2);
  expectGameGoesOn();
}

TEST_F(PopSkillTest, ASingleCardIsTakenByHandAndByTheCountdown) {
  panel.DisplayNum = 1;
  open(2);
  waitForCards();
  EXPECT_FALSE(slot(1).active());
  tapCard(0);
  tapCard(0);
  stage.pass(exit);
  EXPECT_EQ(taken(), 1);
  waitForCards();
  tap(panel.AutoSelectButton);
  stage.pass(8.05);
  EXPECT_EQ(taken(), 2);
}

TEST_F(PopSkillTest, ATapBesideAnExplanationOnlyClosesItAndThenTheHighlightedCardCanBeTaken) {
  panel.hooks.candidate = [](int) { return 0; };
  open(1, true);
  const int highlighted = panel.cardIn(0).Id;
  showEverywhere(rootwork);
  stage.pass(3);
  stage.play(engine::InputScript().press(firstLinkOf(2)).wait(2).release().wait(2));
  EXPECT_FALSE(panel.isAutoSelect());
  EXPECT_TRUE(panel.buffTipWindow->entries[0]->activeInHierarchy());
  EXPECT_FALSE(panel.buffTipWindow->entries[1]->active());
  const engine::Object& window = panel.buffTipWindow->object();
  EXPECT_NEAR(stage.pointOn(window, {1, 0}).x, stage.pointOn(*box(2).TipMaster.get(), {0, 0}).x, 0.1);
  EXPECT_NEAR(stage.pointOn(window).y, firstLinkOf(2).y, 20);

  stage.play(engine::InputScript().press(firstLinkOf(0)).wait(2).release().wait(2));
  EXPECT_TRUE(window.active());
  EXPECT_NEAR(stage.pointOn(window, {0, 0}).x, stage.pointOn(*box(0).TipMaster.get(), {1, 0}).x, 0.1)
      << "another keyword is explained at once";

  tap(panel.ChoiceBtn);
  EXPECT_FALSE(panel.buffTipWindow->isShown() || panel.isBusy());
  tap(panel.ChoiceBtn);
  stage.pass(exit);
  EXPECT_EQ(lastTaken(), highlighted);
}

TEST_F(PopSkillTest, AFingerThatTapsOnWhileTheCardsArriveChangesNothing) {
  res.AddGold(100);
  const int gold = res.Gold();
  for (const engine::Ref<BaseButton>& button : {panel.refreshBtn, panel.AutoSelectButton}) {
    open(1);
    while (panel.isBusy()) stage.tapAtOnce(button->object());
    for (int taps = 0; taps < 3; ++taps) stage.tapAtOnce(button->object());
    EXPECT_TRUE(res.Gold() == gold && !panel.isAutoSelect());
    stage.pass(BaseButton::longestDeafTime);
    stage.tapAtOnce(button->object());
    EXPECT_TRUE(res.Gold() < gold || panel.isAutoSelect()) << "but then it is heard";
    stage.ui.ForceCloseUI(PanelType::PopSkill);
    res.AddGold(gold - res.Gold());
  }
}

// Its explanation would open below the tutorial's cover, where nobody could close it.
TEST_F(PopSkillTest, InALessonAKeywordCountsAsItsCard) {
  open(1);
  showEverywhere(rootwork);
  const engine::Pointer touch{.position = firstLinkOf(2)};
  stage.ui.PushUI(PanelType::BreakGuidePanel);
  box(2).RogueDesText->PointUpEvent(touch);
  EXPECT_EQ(panel.selectedSlot(), 2);
  EXPECT_FALSE(panel.buffTipWindow->isShown());
}

TEST_F(PopSkillTest, OpeningWithoutADrawOrWithoutCardsLeavesTheGameRunning) {
  open(0, true);
  expectGameGoesOn();
  cards.Reset();
  open(1, true);
  expectGameGoesOn();
  EXPECT_GT(successes, 0);
  stage.pass(10);
  EXPECT_EQ(res.CardDrawCnt(), 1);
}

TEST_F(PopSkillTest, ItClosesIfItsDrawsAreGoneAndRecoversFromBeingClosedWhileCardsLeave) {
  open(1);
  waitForCards();
  tapCard(0);
  tapCard(0);
  stage.ui.Reset();
  expectGameGoesOn();

  open(0);
  waitForCards();
  tapCard(2);
  res.ResetForGame();
  tapCard(2);
  stage.pass(exit);
  EXPECT_EQ(taken(), 0);
  expectGameGoesOn();
}

TEST_F(PopSkillTest, MissingClipsDoNotBlockIt) {
  std::vector<engine::ClipPlayer*> players;
  panel.slotlist->collect(players);
  for (engine::ClipPlayer* player : players) player->clips = {};
  open(2, true);
  stage.pass(17);
  EXPECT_EQ(taken(), 2);
  expectGameGoesOn();
}

TEST_F(PopSkillTest, ADragIsNoClickAndALateReleaseChangesNothing) {
  open(2);
  waitForCards();
  const engine::Vec2 first = stage.pointOn(box(0).RogueIcon->object());
  engine::InputScript drag;
  drag.press(first).wait();
  for (const float step : {20.0f, 30.0f, 40.0f}) drag.move(first + step).wait();
  stage.play(drag.release().wait(2));
  EXPECT_EQ(panel.selectedSlot(), -1);

  const int wanted = panel.cardIn(2).Id;
  stage.play(engine::InputScript().press(first, 1).wait(2));
  tapCard(2);
  tapCard(2);
  stage.play(engine::InputScript()
                 .add({.kind = engine::InputEvent::Kind::PointerUp, .finger = 1, .position = first})
                 .wait(40));
  EXPECT_EQ(lastTaken(), wanted);
}

TEST_F(PopSkillTest, OnlyAWatchedAdvertisementRedraws) {
  LocalAdvertisements::Over over;
  stage.sandbox.advertisements.play = [&](LocalAdvertisements::Over ends) { over = std::move(ends); };
  stage.sandbox.services.ads.rewardAd.LoadForCache();
  res.AddGold(100);
  open(1);
  for (const bool isWatched : {false, true}) {
    waitForCards();
    EXPECT_FALSE(panel.refreshBtn->isShown());
    tap(panel.rewardBtn);
    over(isWatched);
    EXPECT_EQ(panel.isBusy(), isWatched);
    EXPECT_EQ(panel.rewardBtn->isShown(), !isWatched);
  }
  EXPECT_EQ(reports("D_ADRewardStart"), 2);
  EXPECT_EQ(reports("D_ADRewardComplete"), 1);
}

TEST_F(PopSkillTest, KeysAndTheControllerChooseButADirectionHeldAtTheOpeningDoesNot) {
  using engine::Key;
  stage.play(engine::InputScript().keyDown(Key::D).wait(2));
  open(2, true);
  stage.pass(entry);
  stage.play(engine::InputScript().keyUp(Key::D).wait(2));
  EXPECT_EQ(panel.selectedSlot(), -1);
  press(Key::Digit3);
  press(Key::Left);
  int wanted = panel.cardIn(1).Id;
  press(Key::Enter);
  stage.pass(exit);
  EXPECT_EQ(lastTaken(), wanted);

  waitForCards();
  stage.pass(0.5);
  wanted = panel.cardIn(2).Id;
  stage.play(engine::InputScript()
                 .stick(engine::Stick::Left, {1, 0})
                 .wait(3)
                 .add({.kind = engine::InputEvent::Kind::ButtonDown, .button = 0})
                 .wait(40));
  EXPECT_EQ(lastTaken(), wanted);
  expectGameGoesOn();
}

// A is also the special attack.
TEST_F(PopSkillTest, AButtonThatIsStillPressedForTheFightChoosesNoCard) {
  const auto pressA = [&] {
    stage.play(engine::InputScript().add({.kind = engine::InputEvent::Kind::ButtonDown, .button = 0}).wait(6));
  };
  open(2);
  while (panel.isBusy()) pressA();
  for (int times = 0; times < 4; ++times) pressA();
  EXPECT_EQ(panel.selectedSlot(), -1);
  stage.pass(0.5);
  pressA();
  EXPECT_EQ(panel.selectedSlot(), 1);
}

TEST_F(PopSkillTest, ABeginnersFirstSelectionOfACardExplainsItsKeywords) {
  for (const int highestWon : {5, 4}) {
    stage.player.ReachTheMaxStage(highestWon);
    open(1);
    showEverywhere(rootwork);
    tapCard(1);
    EXPECT_EQ(panel.buffTipWindow->entries[1]->activeInHierarchy(), highestWon == 4);
    press(engine::Key::Digit1);
    press(engine::Key::Digit2);
    EXPECT_FALSE(panel.buffTipWindow->isShown());

    tapCard(2);
    tap(panel.AutoSelectButton);
    EXPECT_TRUE(panel.isAutoSelect() && !panel.buffTipWindow->isShown())
        << "nobody has asked for that explanation";
    stage.ui.Reset();
  }
}

TEST_F(PopSkillTest, AfterRandomFingersAndKeysEachDrawHasGivenOneCard) {
  constexpr int draws = 8;
  constexpr engine::Key keys[] = {engine::Key::Left, engine::Key::Right, engine::Key::Enter};
  engine::Random random(7);
  const auto anywhere = [&] {
    return stage.pointOn(panel.object(), {random.range(0.0f, 1.0f), random.range(0.0f, 1.0f)});
  };
  res.AddGold(1000);
  open(draws);
  for (int round = 0; round < 400 && res.IsCardDrawEnough(); ++round) {
    engine::InputScript script;
    script.press(anywhere(), 0).wait(random.range(0, 3)).press(anywhere(), 1).wait(random.range(0, 3));
    if (round % 3 == 0) script.move(anywhere(), 0).key(keys[random.range(0, 3)]);
    stage.play(script.release(1).wait(random.range(0, 9)).release(0).wait());
    ASSERT_EQ(taken() + res.CardDrawCnt(), draws);
  }
  stage.pass(exit);
  EXPECT_EQ(taken(), draws);
  expectGameGoesOn();
}

TEST_F(PopSkillTest, EveryCardsDescriptionFitsWithoutScrollingOrAWarning) {
  open(1);
  waitForCards();
  for (const LanguageType language : {LanguageType::SimpleChinese, LanguageType::English}) {
    stage.languages.ChangeLanguage(language);
    for (const ResRogueCard& row : stage.tables.SOLoader.GetSO<ResRogueCardSO>()->rows()) {
      box(0).show(cardOf(row.id));
      stage.engine.canvas.layout();
      EXPECT_EQ(box(0).ScrollRect->range().y, 0) << row.id << ": " << row.desc;
    }
  }
  for (const auto& line : stage.log.lines()) ADD_FAILURE() << line.text;
}

TEST_F(PopSkillTest, LinksEncloseWholeKeywordsOfSeveralBytes) {
  EXPECT_EQ(linkedDescription(cardOf(rootwork)),
            "<color=#FFFF00><link><u>缠绕</u></link></color>多恢复1%生命，"
            "<color=#FFFF00><link><u>荆棘丛</u></link></color>的范围扩大45%。");
}

TEST_F(PopSkillTest, TheCandidateIsAnyCardWithThePriorityOfTheBest) {
  std::vector offer(3, cardOf(rootwork));
  offer[0].Rank = 2, offer[1].Rank = offer[2].Rank = 3;
  offer[2].Quality = RogueCardQuality::Gold;
  const auto candidates = [&](std::array<int, 3> priorities) {
    for (std::size_t i = 0; i < offer.size(); ++i) offer[i].Priority = priorities[i];
    std::set<int> seen;
    for (int i = 0; i < 60; ++i) seen.insert(automaticCandidate(offer));
    return seen;
  };
  EXPECT_EQ(candidates({0, 0, 1}), std::set({2}));
  EXPECT_EQ(candidates({0, 0, 0}), std::set({0, 1, 2}));
  EXPECT_EQ(candidates({1, 9, 1}), std::set({0, 2}));
}

TEST_F(PopSkillTest, NewBuildCardsAreWorthMoreThanHighOnesAndGoldAlwaysIs) {
  const struct {
    std::array<int, 2> levels;
    std::array<bool, 2> tags;
  } cases[] = {{{1, 3}, {true, false}}, {{3, 2}, {true, false}}, {{2, 2}, {true, true}}};
  for (const auto& [levels, tags] : cases) {
    std::vector offer(4, cardOf(2111));
    offer[0].CurrentLevel = levels[0], offer[1].CurrentLevel = levels[1];
    offer[2].Quality = RogueCardQuality::Gold;
    offer[3].Type = ResCardType::Common;
    std::vector<bool> worth;
    for (const RogueCardDisplay& card : offer) worth.push_back(isWorthTaking(card, offer));
    EXPECT_THAT(worth, testing::ElementsAre(tags[0], tags[1], true, false));
  }
}

}  // namespace
}  // namespace game
