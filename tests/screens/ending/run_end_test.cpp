#include "screens/ending/defeat_panel.h"
#include "screens/ending/ending_fixture.h"
#include "screens/ending/victory_panel.h"
#include "world/rooms/room.h"

namespace game {
namespace {

class RunEndTest : public EndingFixture {
 protected:
  using enum PanelType;

  // The amounts that can be seen, in order.
  std::vector<std::string> amountsOn(PanelType panel) {
    std::vector<std::string> amounts;
    for (const engine::Object* item : part(panel, "Stage/Rewards").children())
      if (item->active() && item->get<engine::Element>()->alpha() > 0)
        amounts.push_back(item->child("Tag/Amount")->get<engine::Label>()->text());
    return amounts;
  }

  void reachTheLastLevel() {
    game().battle.stage.ChangeStageAndLevel(1, player().run.levels);
    pass(1);
  }
  // Returns when the last boss of the run fights.
  void wakeTheLastBoss() {
    RoomsManager& rooms = game().battle.rooms;
    for (const RunState& run = player().run; !run.isInLastRoom(); pass(0.1)) rooms.SetNext();
    hero()->RePos(rooms.getCurRoom()->GetSelfRealPos());
    rooms.StartMakeMonsters();
    rooms.ReleaseMonstersByBatch(0);
    constexpr int entrance = 10601;
    SkillEffect::Event(nullptr, nullptr, entrance);
    ASSERT_TRUE(until([this] { return boss() && boss()->IsRunning(); }));
  }
  BaseActor* boss() { return game().battle.actors.FindBoss(); }
  void postVictory() { game().services.events.PostEvent(EventType::VICTORY); }
  void win() {
    postVictory();
    ASSERT_TRUE(until([this] { return game().IsGameOver; }));
  }
  bool leadsHome() {
    return until([this] { return isOpen(StartChooseLevel); }) && isOpen(ChooseLevel) && game().GamePause;
  }
};

TEST_F(RunEndTest, DecliningInTheFirstRoomPaysAFifthOnceAndLeadsOn) {
  begin();
  dieUntilTheOffer();
  EXPECT_TRUE(timer().isStopped());
  pass(0.3);
  tap(Resurrection, "Sheet/GiveUp");
  EXPECT_TRUE(isOpen(Defeat) && !isOpen(Resurrection) && !timer().isStopped());

  ui().GetUI<DefeatPanel>(Defeat)->Restart();  // too early
  pass(3);                                     // The death state pushes the panel a second time.
  EXPECT_TRUE(game().IsGameOver && isOpen(Defeat));
  EXPECT_EQ(player().ProgressRewardList, (Reward{20, 0, 1, 0}));
  EXPECT_TRUE(player().Res.Gold() == 20 && player().Res.PrimalHorn() == 1 && saved().Gold == 20);
  EXPECT_EQ(reports("D_StageLose"), 1);
  EXPECT_THAT(amountsOn(Defeat), testing::ElementsAre("20", "1"));
  EXPECT_FALSE(part(Defeat, "ContentGroup/Content/tipsText").active());

  tap(Defeat, "Continue");
  EXPECT_TRUE(leadsHome());
  EXPECT_FALSE(isOpen(Defeat));
  EXPECT_EQ(log.count(engine::LogLevel::Error), 0);
}

TEST_F(RunEndTest, ADefeatWithoutARewardSaysSo) {
  begin({firstDialogue}, "4, 0, 0, 0");
  player().Res.resurrectionAD = 0;
  killHero();
  ASSERT_TRUE(until([this] { return isOpen(Defeat); }));
  EXPECT_FALSE(isOpen(Resurrection));
  pass(2);
  EXPECT_THAT(amountsOn(Defeat), testing::IsEmpty());
  EXPECT_TRUE(part(Defeat, "ContentGroup/Content/tipsText").active());
  press(engine::Key::Enter);
  EXPECT_TRUE(leadsHome());
}

TEST_F(RunEndTest, AVictoryPaysAllOnceAndItsRewardsFallInTurn) {
  begin();
  reachTheLastLevel();
  postVictory();
  pass(1);
  win();
  EXPECT_EQ(game().uiContent.PreMaxStageID, 2);
  EXPECT_THAT(amountsOn(Victory), testing::IsEmpty());
  pass(0.7);
  EXPECT_THAT(amountsOn(Victory), testing::ElementsAre("100"));
  pass(2);
  EXPECT_THAT(amountsOn(Victory), testing::ElementsAre("100", "5"));
  EXPECT_TRUE(saved().Gold == 100 && player().stage() == 2 && !game().HasQuickSave());
  EXPECT_EQ(reports("D_StageWin"), 1);

  tap(Victory, "Continue");
  EXPECT_FALSE(isOpen(Victory));
  EXPECT_TRUE(leadsHome());
  EXPECT_EQ(log.count(engine::LogLevel::Error), 0);
}

TEST_F(RunEndTest, AVictoryBeforeTheLastLevelLeadsToTheStartScreen) {
  begin();
  win();
  EXPECT_TRUE(leadsHome());
  EXPECT_EQ(reports("D_StageWin"), 1);
}

TEST_F(RunEndTest, AVictoryWhileTheResurrectionIsOfferedIsNoDefeatAsWell) {
  begin();
  reachTheLastLevel();
  dieUntilTheOffer();
  win();
  pass(11);
  EXPECT_TRUE(isOpen(Victory) && !isOpen(Resurrection) && !isOpen(Defeat));
  EXPECT_TRUE(player().Res.Gold() == 100 && reports("D_StageLose") == 0);
}

// The victory is posted when the boss's body is gone. Until then, an offer would stop the time.
TEST_F(RunEndTest, AHeroWhoFallsAfterTheLastBossHasWon) {
  begin();
  reachTheLastLevel();
  wakeTheLastBoss();
  boss()->reactions.KillSelf();
  pass(0.5);
  EXPECT_TRUE(saved().QSWon) << "so a game that is killed now has won, too";
  hero()->reactions.KillSelf();
  EXPECT_TRUE(until([this] { return isOpen(Victory); }));
  EXPECT_TRUE(reports("D_StageWin") == 1 && reports("D_StageLose") == 0);
}

TEST_F(RunEndTest, ARunThatIsWonCannotBeGivenUpForANewOne) {
  begin();
  reachTheLastLevel();
  wakeTheLastBoss();
  boss()->reactions.KillSelf();
  pass(0.5);
  ui().PushUI(ChooseLevel);
  pass(BaseButton::longestDeafTime);
  tap(*part(ChooseLevel, "List/Chapters").children()[1]->child("Button"));
  tap(ChooseLevel, "Party/SetOut");
  EXPECT_TRUE(!isOpen(SureTipWindow) && until([this] { return isOpen(Victory); }));
  EXPECT_TRUE(reports("D_StageStart") == 1 && reports("D_StageWin") == 1);
}

// --- resurrection

TEST_F(RunEndTest, TheCountdownEndsInTheDefeatAfterTenSeconds) {
  begin();
  dieUntilTheOffer();
  EXPECT_EQ(textOf(Resurrection, "Sheet/Clock/Seconds"), "9");
  pass(9.9);
  EXPECT_EQ(textOf(Resurrection, "Sheet/Clock/Seconds"), "0");
  EXPECT_FALSE(isOpen(Defeat));
  pass(0.2);
  EXPECT_TRUE(isOpen(Defeat) && !isOpen(Resurrection));
}

TEST_F(RunEndTest, APosterInTheLastSecondHoldsTheGameAndRevivesTheHero) {
  begin();
  const int resurrections = player().Res.resurrectionAD;
  dieUntilTheOffer();
  pass(9.5);
  tap(Resurrection, "Sheet/Watch");
  const double realTime = timer().realElapsedTime();
  pass(Posters::showTime - 0.1);
  EXPECT_TRUE(posters->shown() && hero()->IsDead());
  EXPECT_EQ(timer().realElapsedTime(), realTime);

  pass(1);
  EXPECT_FALSE(posters->shown() || isOpen(Resurrection) || isOpen(Defeat) || timer().isStopped());
  EXPECT_EQ(hero()->data.CurHp, hero()->data.MaxHP());
  EXPECT_EQ(player().Res.resurrectionAD, resurrections - 1);
  EXPECT_TRUE(reports("D_ADRewardStart") == 1 && reports("D_ADRewardComplete") == 1);
  EXPECT_EQ(log.count(engine::LogLevel::Error), 0);
}

TEST_F(RunEndTest, ASkippedPosterPaysNothingAndNoOtherPopsUpLater) {
  begin();
  dieUntilTheOffer();
  pass(0.3);
  tap(Resurrection, "Sheet/Watch");
  const engine::Vec2 skip = engine::screenPoint(engine->canvas, *posters->shown()->child("Skip"), {0.5f, 0.5f});
  play(engine::InputScript().press(skip).wait(30).release().wait());
  EXPECT_TRUE(posters->shown()) << "that press was aimed at what lay there before";
  pass(1);
  tap(*posters->shown()->child("Skip"));
  EXPECT_TRUE(!posters->shown() && isOpen(Resurrection) && hero()->IsDead());

  tap(Resurrection, "Sheet/Watch");
  const engine::Object* tip = engine->scene.find("UITip");
  ASSERT_TRUE(tip);
  EXPECT_EQ(tip->child("Plate/Words")->get<engine::Label>()->text(), game().services.texts.GetUIText(48));
  pass(Posters::restTime - 0.5);
  EXPECT_FALSE(advertisements.isReady());
  pass(3);
  EXPECT_TRUE(advertisements.isReady() && !posters->shown() && isOpen(Defeat));
  EXPECT_EQ(reports("D_ADRewardComplete"), 0);
}

TEST_F(RunEndTest, AKeyReachesOnlyThePanelInFront) {
  begin();
  ui().PushUI(GlobalBuff);
  pass(0.6);
  ui().ShowSureTipWindow("?", {}, {});
  press(engine::Key::Escape);
  EXPECT_TRUE(ui().UIisEnabled(GlobalBuff));
  ui().ForceCloseUI(SureTipWindow);
  press(engine::Key::Escape);
  EXPECT_FALSE(ui().UIisEnabled(GlobalBuff));
}

TEST_F(RunEndTest, EveryPanelReleasesTimeWhenItIsForcedToClose) {
  begin();
  for (const auto& [panel, source] :
       {std::pair{Resurrection, "Resurrection"}, {GlobalBuff, "GlobalBuff"}, {Dialog, "Default"}}) {
    ui().PushUI(panel);
    ui().PushUI(panel);
    EXPECT_THAT(timer().StopList(), testing::ElementsAre(source));
    ui().ForceCloseUI(panel);
    EXPECT_FALSE(timer().isStopped());
  }
}

}  // namespace
}  // namespace game
