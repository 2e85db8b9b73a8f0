// The screens between the runs, played with a finger in the whole program.
#include "actors/actor_rating.h"
#include "engine/core/allocations.h"
#include "entities/buffs/base_core_buff.h"
#include "screens/ending/ending_fixture.h"
#include "screens/menus/resource_offer.h"
#include "ui/badges/red_dot.h"
#include "ui/lists/base_scroll_rect.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_slot.h"
#include "ui/widgets/ui_state_slot.h"

namespace game {
namespace {

class HomeTest : public EndingFixture {
 protected:
  using enum PanelType;
  static constexpr std::string_view tabTree = "Bar/Tree", tabHero = "Bar/Hero", tabChapters = "Bar/Chapters";

  // A player who has won chapter 2 and emptied no box.
  static PlayerSave veteran(int stamina = 30) {
    PlayerSave record;
    record.HeroLevel = record.PrimalLevel = record.SelectedWeapon = 1;
    record.MaxStage = 3;
    record.Power = stamina;
    record.Timestamp = record.PowerTick = 4'000'000'000;  // The clock was set back since, so no time has passed.
    record.PlayDate = "20260105";
    record.FinishedDialogIds = {firstDialogue};
    record.IsFinishGuide = true;
    return record;
  }

  engine::Object& chapter(int number) {
    return *part(ChooseLevel, "List/Chapters").children()[static_cast<std::size_t>(number - 1)];
  }
  ButtonStateType boxOf(int number) { return chapter(number).child("Box")->get<UIStateSlot>()->nowState(); }
  ButtonStateType stateOf(PanelType panel, std::string_view path) {
    return part(panel, path).get<BaseButton>()->nowState();
  }
  void scrollToTop() {
    part(ChooseLevel, "List").get<BaseScrollRect>()->ToTop();
    pass(0.1);
  }
  bool isInWindow(std::string_view window) { return part(ChooseLevel, window).activeInHierarchy(); }
  bool startsARun() {
    return until([this] { return game().IsInState(GameStateID::Game) && !isOpen(GameSceneLoad); });
  }
};

TEST_F(HomeTest, ChaptersAreOpenUpToTheNewestAndTheirBoxesPayOnce) {
  comeHome(veteran(5));
  constexpr auto preview = ButtonStateType::Disabled, full = ButtonStateType::Normal,
                 empty = ButtonStateType::Pressed;
  ASSERT_EQ(part(ChooseLevel, "List/Chapters").children().size(), 6u);
  for (int number = 1; number <= 6; ++number) {
    SCOPED_TRACE(number);
    EXPECT_EQ(boxOf(number), number < 3 ? full : preview);
    EXPECT_EQ(chapter(number).child("Button")->get<BaseButton>()->nowState() == ButtonStateType::Disabled,
              number > 3);
    EXPECT_EQ(chapter(number).child("Newest")->active(), number == 3);
  }
  EXPECT_EQ(chapter(2).child("Name")->get<engine::Label>()->text(), "章节2:棕榈穹顶");
  const RedDot& badge = *part(MainBottomGroup, tabChapters).get<RedDot>();
  EXPECT_FALSE(badge.isClear());

  scrollToTop();
  for (int tries = 0; tries < 2; ++tries) tap(*chapter(1).child("Box"));
  EXPECT_EQ(boxOf(1), empty);
  EXPECT_TRUE(player().Res.Gold() == 150 && player().Res.EvolutionEmblem() == 12 &&
              player().Power.PowerValue() == 10);
  EXPECT_TRUE(saved().Gold == 150 && saved().Power == 10);
  EXPECT_EQ(reports("D_StageReward"), 1);
  EXPECT_EQ(log.count(engine::LogLevel::Error), 0);
}

TEST_F(HomeTest, TheTreesBadgeLightsWithTheLastEmblemForItsHero) {
  PlayerSave record = veteran();
  record.MaxStage = 5;
  record.SwordHorn = 4;
  comeHome(record);
  const RedDot& badge = *part(MainBottomGroup, tabTree).get<RedDot>();
  EXPECT_TRUE(badge.isClear());
  player().Res.AddEvolutionEmblem(20);
  EXPECT_FALSE(badge.isClear());
}

TEST_F(HomeTest, TheLastChapterIsFramedAsTheNextUntilItIsWon) {
  PlayerSave record = veteran();
  record.MaxStage = 6;
  comeHome(record);
  const engine::Object& ring = *chapter(6).child("Newest/Ring");
  EXPECT_TRUE(ring.activeInHierarchy());
  player().ReachTheMaxStage(6);
  pass(0.1);
  EXPECT_FALSE(ring.activeInHierarchy());
}

TEST_F(HomeTest, APreviewListsTheRewardWithItsStaminaAndCanBeClosed) {
  comeHome(veteran());
  for (int tries = 0; tries < 2; ++tries) {
    tap(*chapter(3).child("Box"));
    ASSERT_TRUE(isInWindow("Preview"));
    std::vector<std::string> amounts;
    for (const engine::Object* item : part(ChooseLevel, "Preview/Sheet/Rewards").children())
      if (item->active()) amounts.push_back(item->child("Amount")->get<engine::Label>()->text());
    EXPECT_THAT(amounts, testing::ElementsAre("400", "20", "4", "4", "5"));
    pass(0.6);
    press(engine::Key::Escape);
    EXPECT_FALSE(isInWindow("Preview"));
  }
}

TEST_F(HomeTest, AFingerSetsOutForFiveStaminaAndDropsTheInterruptedRun) {
  PlayerSave record = veteran(5);
  record.QSOn = true;
  record.QSStage = record.QSLevel = record.QSWeapon = 1;
  comeHome(record);
  ASSERT_TRUE(isOpen(SureTipWindow));
  ui().ForceCloseUI(SureTipWindow);  // as if it had never been answered

  scrollToTop();
  tap(*chapter(2).child("Button"));
  ASSERT_TRUE(isInWindow("Party"));
  tap(ChooseLevel, "Party/Sheet/Heroes/Second");  // She is still locked.
  tap(ChooseLevel, "Party/SetOut");
  EXPECT_TRUE(player().Power.PowerValue() == 0 && !game().HasQuickSave() && player().stage() == 2);
  EXPECT_TRUE(saved().Power == 5 && saved().QSOn) << "the cost is saved together with the run";
  EXPECT_EQ(reports("D_StageStart"), 1);
  ASSERT_TRUE(startsARun());
  EXPECT_TRUE(player().Weapon.curWeaponId() == Weapon::primal && player().CurStage == 2 && !game().GamePause);
  EXPECT_TRUE(saved().Power == 0 && saved().QSOn && saved().QSStage == 2);
  EXPECT_FALSE(isOpen(StartChooseLevel) || isOpen(ChooseLevel) || timer().isStopped());
}

TEST_F(HomeTest, ImpatientFingersPayForOneRun) {
  comeHome(veteran());
  tap(*chapter(3).child("Button"));
  pass(BaseButton::longestDeafTime);
  const engine::Vec2 button = engine::screenPoint(engine->canvas, part(ChooseLevel, "Party/SetOut"), {0.5f, 0.5f});
  engine::InputScript fingers;
  fingers.press(button, 0).press(button, 1).wait(2).release(0).release(1).wait(2);
  play(fingers.press(button).wait(2).release().wait());
  EXPECT_EQ(player().Power.PowerValue(), 25);
  EXPECT_EQ(reports("D_StageStart"), 1);
}

// As when somebody taps "Continue" a few times too often: home opens below his finger, and then the window.
TEST_F(HomeTest, ARowOfTapsOnOneSpotNeverSetsOut) {
  comeHome(veteran());
  for (float height = 0.13f; height < 0.7f; height += 0.06f) {
    const engine::Vec2 spot =
        engine::screenPoint(engine->canvas, ui().GetUI(ChooseLevel)->object(), {0.5f, height});
    bool hasOpened = false;
    for (int taps = 0; taps < 5; ++taps) {
      play(engine::InputScript().press(spot).wait(2).release().wait(46));
      EXPECT_GE(isInWindow("Party"), std::exchange(hasOpened, isInWindow("Party"))) << "it doesn't close again";
    }
    if (hasOpened) press(engine::Key::Escape);
    ASSERT_FALSE(isInWindow("Party"));
  }
  EXPECT_EQ(reports("D_StageStart"), 0);
}

TEST_F(HomeTest, ARowOfPressesOnAKeyNeverSetsOut) {
  comeHome(veteran());
  for (int presses = 0; presses < 10; ++presses) {
    pass(0.4);
    press(engine::Key::Enter);
  }
  EXPECT_TRUE(isInWindow("Party") && reports("D_StageStart") == 0);
}

TEST_F(HomeTest, SettingOutDuringARunAsksBeforeItGivesThatUp) {
  constexpr int newRunText = 563;
  comeHome(veteran());
  beginRun(game(), 1);
  ASSERT_TRUE(startsARun());
  const auto setOutFor = [&](int number) {
    pass(0.4);
    tap(*chapter(number).child("Button"));
    tap(ChooseLevel, "Party/SetOut");
    pass(0.3);
  };
  tap(MainBottomGroup, tabChapters);
  setOutFor(3);
  ASSERT_TRUE(isOpen(SureTipWindow));
  EXPECT_EQ(textOf(SureTipWindow, "Sheet/Words"), game().services.texts.GetUIText(newRunText));
  tap(SureTipWindow, "Sheet/Cancel");
  pass(0.3);
  EXPECT_TRUE(game().IsInState(GameStateID::Game) && saved().QSStage == 1 && player().Power.PowerValue() == 30);

  tap(ChooseLevel, "Party/SetOut");
  pass(0.3);
  tap(SureTipWindow, "Sheet/Sure");
  EXPECT_EQ(player().Power.PowerValue(), 25);
  ASSERT_TRUE(startsARun());
  pass(0.3);
  EXPECT_TRUE(player().CurStage == 3 && !isOpen(SureTipWindow) && !timer().isStopped());
}

TEST_F(HomeTest, TheFightWaitsBehindAnOfferOfTheTopBarHoweverThatCloses) {
  comeHome(veteran());
  beginRun(game(), 1);
  ASSERT_TRUE(startsARun());
  player().Res.goldAD = 1;
  using Close = std::function<void()>;
  for (const Close& close : {Close([&] { tap(ResourceAD, "Sheet/Close"); }), Close([&] { ui().Reset(); })}) {
    tap(MainTopGroup, "Bar/Purses/Gold/More");
    pass(0.6);
    ASSERT_THAT(timer().StopList(), testing::ElementsAre("ResourceAD"));
    timer().TimeStop("Another");
    close();
    pass(0.3);
    EXPECT_THAT(timer().StopList(), testing::ElementsAre("Another"));
    timer().TimeFlows("Another");
  }
}

TEST_F(HomeTest, TheEntranceOfABossLeavesTheWayBackToTheFight) {
  comeHome(veteran());
  beginRun(game(), 1);
  ASSERT_TRUE(startsARun());
  pass(0.4);
  tap(MainBottomGroup, tabChapters);
  ui().GetUI(MainBottomGroup)->PlayAnimation("Close");
  pass(1);
  ASSERT_TRUE(isOpen(ChooseLevel));
  EXPECT_EQ(ui().GetUI(MainBottomGroup)->object().child("Bar")->get<engine::Element>()->position().y, 0);
}

TEST_F(HomeTest, ASecondFingerOnALockedBoxDoesNotUnlockItsChapter) {
  comeHome(veteran());
  part(ChooseLevel, "List").get<BaseScrollRect>()->SetVerticalSlotToCenter(3);
  pass(BaseButton::longestDeafTime);
  const auto at = [&](const engine::Object& widget) {
    return engine::screenPoint(engine->canvas, widget, {0.5f, 0.5f});
  };
  engine::InputScript fingers;
  fingers.press(at(*chapter(3).child("Button")), 0).press(at(*chapter(4).child("Box")), 1);
  play(fingers.wait(2).release(0).release(1).wait());
  ASSERT_TRUE(isInWindow("Party") && isInWindow("Preview"));
  pass(0.6);
  press(engine::Key::Escape);
  tap(ChooseLevel, "Party/SetOut");
  EXPECT_TRUE(player().stage() == 3 && player().maxStage() == 3);
}

TEST_F(HomeTest, TheTutorialWaitsForTheQuestionAndThenScrollsToItsBox) {
  PlayerSave record = veteran();
  record.IsFinishGuide = false;
  record.GuideChapterID = 102;
  record.QSOn = true;
  record.QSStage = record.QSLevel = record.QSWeapon = 1;
  comeHome(record);
  pass(2);
  ASSERT_TRUE(isOpen(SureTipWindow) && !isOpen(GuidePanel));
  tap(SureTipWindow, "Sheet/Cancel");
  ASSERT_TRUE(until([this] { return isOpen(GuidePanel); }));
  pass(4);
  tap(*chapter(1).child("Box"));
  EXPECT_TRUE(isOpen(RewardBox));
}

TEST_F(HomeTest, TheTutorialPointsAtNothingThatOtherPanelsCover) {
  PlayerSave record = veteran();
  record.IsFinishGuide = false;
  record.GuideChapterID = 102;
  comeHome(record);
  engine->canvas.setScreen(1080, 2400);
  part(ChooseLevel, "List").get<BaseScrollRect>()->ToBottom();
  ASSERT_TRUE(until([this] { return isOpen(GuidePanel); }));
  pass(4);
  const engine::Object& box = *chapter(1).child("Box");
  std::vector<engine::CanvasHit> hits;
  for (const float height : {0.1f, 0.5f, 0.9f}) {
    engine->canvas.hits(engine::screenPoint(engine->canvas, box, {0.5f, height}), hits);
    ASSERT_FALSE(hits.empty());
    EXPECT_EQ(hits.front().object->getInParents<UIStateSlot>(), box.get<UIStateSlot>()) << height;
  }
}

TEST_F(HomeTest, ARunWithoutADialogueIntroducesTheGlobalBuffs) {
  PlayerSave record = veteran();
  record.IsFinishGuide = false;
  record.GuideChapterID = 105;
  comeHome(record);
  beginRun(game(), 3);
  ASSERT_TRUE(startsARun() && until([this] { return isOpen(GuidePanel); }));
  pass(4);
  tap(MainMiddleGroup, "Left/Buffs");
  EXPECT_TRUE(isOpen(GlobalBuff) && game().guide.IsInGuideTheStep(105, 1));
  pass(3);
  press(engine::Key::Enter);
  EXPECT_GT(player().record().GBDECharge, 0);
  pass(3);
  press(engine::Key::Enter);
  pass(1);
  EXPECT_FALSE(isOpen(GlobalBuff) || timer().isStopped());
}

TEST_F(HomeTest, WithoutStaminaNothingStartsAndAnAdvertisementIsOfferedWhileOneIsLeft) {
  comeHome(veteran(4));
  player().Res.powerAD = 1;
  std::vector<PanelType> asked;
  ui().hooks.mayOpen = [&](PanelType panel) {
    asked.push_back(panel);
    return false;
  };
  tap(*chapter(3).child("Button"));
  tap(ChooseLevel, "Party/SetOut");
  EXPECT_THAT(asked, testing::ElementsAre(ResourceAD));
  EXPECT_EQ(ui().GetUIData(ResourceAD).enums.get(offeredResourceKey), static_cast<int>(PlayerResourceType::Power));
  EXPECT_EQ(ui().GetUIData(ResourceAD).enums.get(isFreeOfferKey), 0);

  player().Res.powerAD = 0;
  tap(ChooseLevel, "Party/SetOut");
  EXPECT_EQ(asked.size(), 1u);
  EXPECT_TRUE(player().Power.PowerValue() == 4 && !game().IsInState(GameStateID::Preparing));
}

TEST_F(HomeTest, ItSaysSoIfTheNextPosterIsNotReady) {
  comeHome(veteran());
  TamselGameRewardAd& offer = game().services.ads.rewardAd;
  for (int views = 0; views < 2; ++views) {
    EXPECT_EQ(ui().GetLayout(4)->object().child("UITip"), nullptr);
    offer.ShowAd({}, {});
    pass(Posters::showTime + 0.1);
  }
  const engine::Object* tip = ui().GetLayout(4)->object().child("UITip");
  ASSERT_NE(tip, nullptr);
  EXPECT_EQ(tip->get<BaseSlot>()->texts[0]->text(), game().services.texts.GetUIText(48));
}

TEST_F(HomeTest, AnInterruptedRunIsOfferedAndEitherResumedOrDropped) {
  PlayerSave record = veteran();
  record.QSOn = true;
  record.QSStage = record.QSWeapon = 1;
  record.QSLevel = 2;
  comeHome(record);
  ASSERT_TRUE(isOpen(SureTipWindow) && game().GamePause);
  pass(0.3);
  tap(SureTipWindow, "Sheet/Sure");
  ASSERT_TRUE(startsARun());
  EXPECT_TRUE(player().CurStage == 1 && player().run.level == 2 && player().Power.PowerValue() == 30);

  ui().PushUI(StartChooseLevel);
  pass(0.3);
  tap(SureTipWindow, "Sheet/Cancel");
  EXPECT_FALSE(game().HasQuickSave());
  pass(0.3);
  EXPECT_TRUE(isOpen(StartChooseLevel) && !isOpen(SureTipWindow));
}

TEST_F(HomeTest, TheTopBarRatesTheHeroOfARunAsHeIsNow) {
  constexpr int startingCard = 1101, fullyWound = 2501, whetstone = 4001, tinPatch = 4011;
  PlayerSave record = veteran();
  record.QSOn = true;
  record.QSStage = record.QSWeapon = 1;
  record.QSLevel = 2;
  record.QSRogueCard = {startingCard, fullyWound, whetstone};
  comeHome(record);
  const auto shown = [this] { return std::stoi(textOf(MainTopGroup, "Bar/Rating/Amount")); };
  const int atHome = shown();
  pass(0.3);
  tap(SureTipWindow, "Sheet/Sure");
  ASSERT_TRUE(startsARun());
  const int resumed = shown();
  EXPECT_GT(resumed, atHome);
  EXPECT_EQ(resumed, GetPlayerActorPower());

  hero()->BuffManager.GetCoreBuff(CoreBuffType::Frenzy)->OnUse();
  player().QuickSave.RogueCard = player().run.cards;
  player().QuickSave.RogueCard.push_back(tinPatch);
  game().cards.ReadQuickSave();
  pass(0.1);
  const int frenzied = shown();
  EXPECT_EQ(frenzied, GetPlayerActorPower());
  pass(6);
  EXPECT_TRUE(resumed < shown() && shown() < frenzied);
  EXPECT_EQ(shown(), GetPlayerActorPower());
}

TEST_F(HomeTest, TheTabsChangeTheScreenAtHomeAndOpenAndCloseItInARun) {
  comeHome(veteran());
  EXPECT_EQ(stateOf(MainBottomGroup, tabChapters), ButtonStateType::Pressed);
  tap(MainBottomGroup, tabHero);
  EXPECT_TRUE(isOpen(PanelType::PushGift)) << "the first gift of the day";
  ui().CloseUI(PanelType::PushGift);
  pass(0.5);
  for (const std::string_view tab : {tabTree, tabChapters, tabChapters}) tap(MainBottomGroup, tab);
  EXPECT_TRUE(isOpen(ChooseLevel) && isOpen(MainTopGroup));
  EXPECT_EQ(stateOf(MainBottomGroup, tabChapters), ButtonStateType::Pressed);
  EXPECT_EQ(stateOf(MainBottomGroup, tabTree), ButtonStateType::Disabled) << "unlocked by chapter 3";
  tap(MainBottomGroup, tabHero);
  EXPECT_FALSE(isOpen(ChooseLevel));

  beginRun(game(), 1);
  ASSERT_TRUE(startsARun());
  const auto isAtTheList = [&] { return ui().UIisEnabled(ChooseLevel) && timer().isStopped(); };
  const auto isReleased = [&] { return stateOf(MainBottomGroup, tabChapters) == ButtonStateType::Normal; };
  ASSERT_TRUE(isReleased() && !isOpen(ChooseLevel));
  using Close = std::function<void()>;
  for (const Close& close :
       {Close([&] { tap(MainBottomGroup, tabChapters); }), Close([&] { tap(MainBottomGroup, "Bar/Return"); }),
        Close([&] { ui().CloseUI(ChooseLevel); }), Close([&] {
          pass(0.2);
          press(engine::Key::Escape);
        })}) {
    tap(MainBottomGroup, tabChapters);
    pass(0.4);
    EXPECT_TRUE(isAtTheList() && !isReleased());
    close();
    pass(0.4);
    EXPECT_FALSE(isOpen(ChooseLevel));
    EXPECT_FALSE(timer().isStopped());
    EXPECT_TRUE(isReleased());
  }
}

TEST_F(HomeTest, KeysStartTheNewestChapterAndLeaveAWindow) {
  comeHome(veteran());
  pass(0.6);
  press(engine::Key::Enter);
  EXPECT_TRUE(isInWindow("Party"));
  pass(0.6);
  press(engine::Key::Escape);
  EXPECT_FALSE(isInWindow("Party"));
  press(engine::Key::Enter);
  pass(0.6);
  press(engine::Key::Enter);
  EXPECT_TRUE(player().stage() == 3 && player().Power.PowerValue() == 25);
}

TEST_F(HomeTest, ADragScrollsTheListAndChoosesNothing) {
  comeHome(veteran());
  pass(BaseButton::longestDeafTime);
  const engine::Vec2 from = engine::screenPoint(engine->canvas, chapter(3), {0.3f, 0.5f});
  engine::InputScript drag;
  drag.press(from);
  for (int step = 1; step <= 10; ++step) drag.wait().move(from + engine::Vec2(0, 6.0f * static_cast<float>(step)));
  play(drag.wait().release().wait());
  EXPECT_FALSE(isInWindow("Party"));
  EXPECT_NE(engine::screenPoint(engine->canvas, chapter(3), {0.3f, 0.5f}), from);
}

TEST_F(HomeTest, AFingerThatSlipsALittleStillChooses) {
  comeHome(veteran());
  pass(BaseButton::longestDeafTime);
  const engine::Vec2 from = engine::screenPoint(engine->canvas, chapter(3), {0.3f, 0.5f});
  engine::InputScript slip;
  play(slip.press(from).wait().move(from + engine::Vec2(0, 30)).wait().release().wait());
  EXPECT_TRUE(isInWindow("Party"));
}

TEST_F(HomeTest, TheSettingsSayWhatLeavesTheMachineAndTheBagWhatItHolds) {
  PlayerSave record = veteran();
  record.PrimalHorn = 12;
  record.SwordHorn = 9;
  comeHome(record);
  tap(ChooseLevel, "Settings");
  pass(0.6);
  tap(GameSetWindow, "Sheet/Privacy");
  pass(0.6);
  constexpr int privacyWindow = 43, nothingLeaves = 516;
  const engine::Object& window = ui().GetUI(privacyWindow)->object();
  ASSERT_TRUE(window.activeInHierarchy());
  EXPECT_EQ(window.child("Sheet/Words")->get<engine::Label>()->text(),
            game().services.texts.GetUIText(nothingLeaves));
  press(engine::Key::Escape);
  pass(0.6);
  EXPECT_TRUE(!window.activeInHierarchy() && isOpen(GameSetWindow)) << "a key closes one window at a time";
  press(engine::Key::Escape);
  pass(0.6);

  tap(ChooseLevel, "Bag");
  EXPECT_EQ(textOf(ItemBackpack, "Sheet/RoundHorns/Amount"), "12");
  EXPECT_EQ(textOf(ItemBackpack, "Sheet/LongHorns/Amount"), "9");
}

TEST_F(HomeTest, AtRestItAllocatesNothing) {
  comeHome(veteran());
  pass(3);
  const long allocated = engine::allocations();
  pass(3);
  EXPECT_EQ(engine::allocations() - allocated, 0);
}

// --- the tutorial without a finger

struct Lesson {
  int chapter;
  engine::InputEvent press;
  double pause = 2;  // in seconds
};

class HomeLessonTest : public HomeTest, public testing::WithParamInterface<Lesson> {
 protected:
  bool hasLearned(int chapter) {
    if (chapter == 101) return player().Heroes.level() == 2 && player().stage() == 2;
    if (chapter == 102) return player().Talent.isTalentActived(11, 1);
    if (chapter == 103) return player().Weapon.IsWeaponUnlocked(Weapon::sword);
    return stateOf(ChooseLevel, "Party/Sheet/Heroes/Second") == ButtonStateType::Pressed;
  }
};

TEST_P(HomeLessonTest, EachPressDoesWhatItsStepAsksFor) {
  const auto& [chapter, press, pause] = GetParam();
  PlayerSave record = veteran();
  record.IsFinishGuide = false;
  record.GuideChapterID = chapter;
  record.MaxStage = chapter < 103 ? 2 : 4;
  record.Gold = record.EvolutionEmblem = record.PrimalHorn = record.SwordHorn = 1000;
  record.Talents = {1001, 2001};
  record.SwordLevel = chapter > 103;
  comeHome(record);
  for (int presses = 0; presses < 500 && game().guide.currentStep().chapter == chapter; ++presses) {
    pass(pause);
    play(engine::InputScript().add(press).wait().keyUp(press.key).wait());
  }
  EXPECT_TRUE(hasLearned(chapter));
  EXPECT_GE(saved().Power, 30) << "the cost of the run that lesson 101 begins is saved together with the run";
}

TEST_F(HomeTest, ALessonInWhichTheGameWasClosedGoesOnAfterTheBoxThatIsEmpty) {
  PlayerSave record = veteran();
  record.IsFinishGuide = false;
  record.GuideChapterID = 102;
  record.GuideStepID = 5;  // the last
  record.MaxStage = 2;
  record.StageRewards = {1};
  comeHome(record);
  beginRun(game(), 2);  // at once
  ASSERT_TRUE(startsARun());
  pass(30);
  EXPECT_TRUE(game().guide.IsInGuideTheStep(102, 0)) << "it waits until he is home again";
  game().GiveupQuickSave();
  ui().PushUI(StartChooseLevel);
  pass(4);
  EXPECT_TRUE(isOpen(GuidePanel) && game().guide.IsInGuideTheStep(102, 2));
}

constexpr engine::InputEvent enter{.kind = engine::InputEvent::Kind::KeyDown, .key = engine::Key::Enter};
constexpr engine::InputEvent buttonA{.kind = engine::InputEvent::Kind::ButtonDown, .button = 0};
INSTANTIATE_TEST_SUITE_P(Home, HomeLessonTest,
                         testing::Values(Lesson{101, enter}, Lesson{102, enter}, Lesson{103, enter},
                                         Lesson{104, enter}, Lesson{103, buttonA}, Lesson{102, enter, 0}));

}  // namespace
}  // namespace game
