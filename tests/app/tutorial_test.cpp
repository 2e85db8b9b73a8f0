// The first battle of the whole program, played by a newcomer who has only a finger.
#include <gmock/gmock.h>

#include "actors/base_actor.h"
#include "app/application.h"
#include "app/scenes/campaign/scripted_player.h"
#include "engine/core/log.h"
#include "engine/engine.h"
#include "engine/files/files.h"
#include "framework/timer.h"
#include "screens/ending/posters.h"
#include "services/advertisement_sdk.h"
#include "support/analytics_memory.h"

namespace game {
namespace {

// Runs the whole application with a scripted finger, local advertisements and analytics kept in
// memory, so that a test can read which lessons were reported. The folder must outlive it; a
// second battle on the same folder starts from what the first one left there.
struct FirstBattle {
  explicit FirstBattle(const std::filesystem::path& folder)
      : application(engine, {.folder = folder, .advertisements = &advertisements, .analytics = &events}) {}

  // The application may have no game yet, so this needs isRunning() or a null check before it.
  Game& game() { return *application.game(); }
  UIManager& ui() { return game().services.ui; }
  bool isRunning() { return application.game() && game().IsInState(GameStateID::Game); }
  // The guide's step alone is not enough, as its panel must be open too. isRunning() comes first
  // because the rest needs a game.
  bool isAt(int chapter, int step) {
    return isRunning() && game().guide.IsInGuideTheStep(chapter, step) && ui().UIisOpen(PanelType::GuidePanel);
  }

  // Plays at 60 frames per second until done() holds, by default for at most 36000 frames. The
  // condition is tested before each frame and once more at the end, so one that already holds
  // costs no frame, and one with side effects must bear the extra call.
  template <class Done>
  bool playUntil(Done done, double seconds = 60 * 10) {
    for (int frames = static_cast<int>(seconds * 60); frames > 0 && !done(); --frames) {
      engine.frame();
      if (isRunning()) newcomer.Update();
    }
    return done();
  }

  // Keeps the order and any repeats of the reported lessons, so comparing the whole list also
  // finds a step that came twice or too early.
  std::vector<std::string> steps() const {
    std::vector<std::string> all;
    for (const auto& event : events.events)
      if (event.name == "NewbieGuide") all.push_back(event.properties);
    return all;
  }

  engine::LogRecorder log{engine::LogLevel::Error};
  engine::Engine engine{{.content = CONTENT_FOLDER}};
  LocalAdvertisements advertisements;
  Posters posters{engine, advertisements};
  AnalyticsMemory events;
  // Declared after the objects whose addresses it is given, so they exist before it and are
  // destroyed after it.
  Application application;
  ScriptedPlayer newcomer{engine};
};

// Doubled braces are literal ones in fmt: report(1, 2) gives {"Chapter":1,"Step":2}.
std::string report(int chapter, int step) { return fmt::format(R"({{"Chapter":{},"Step":{}}})", chapter, step); }

TEST(FirstBattleTest, AFingerThatDoesWhatItIsToldWins) {
  const engine::TemporaryFolder folder;
  FirstBattle battle(folder.path());
  ASSERT_TRUE(battle.playUntil([&] { return battle.isAt(0, 0); }));
  using enum PanelType;
  // None of these controls may be open at the first step; the two for moving and attacking must be
  // there by step 0 of chapter 7.
  for (const PanelType panel : {PlayerMove, PlayerAttack, MainMiddleGroup, MainBottomGroup, ChapterState})
    EXPECT_FALSE(battle.ui().UIisOpen(panel));

  ASSERT_TRUE(battle.playUntil([&] { return battle.isAt(7, 0); }));
  EXPECT_TRUE(battle.ui().UIisOpen(PlayerMove) && battle.ui().UIisOpen(PlayerAttack));
  EXPECT_THAT(battle.game().player.run.cards, testing::SizeIs(testing::Gt(1u)));
  ASSERT_TRUE(battle.playUntil([&] { return battle.ui().UIisOpen(Victory); }));

  std::vector<std::string> expected;
  for (const GuideStep one : {GuideStep{0, 0},
                              {1, 0},
                              {1, 1},
                              {1, 2},
                              {2, 0},
                              {3, 0},
                              {3, 1},
                              {4, 0},
                              {4, 1},
                              {4, 2},
                              {5, 0},
                              {5, 1},
                              {6, 0},
                              {7, 0},
                              {8, 0}})
    expected.push_back(report(one.chapter, one.step));
  EXPECT_EQ(battle.steps(), expected);
  EXPECT_TRUE(battle.game().guide.IsInGuideTheStep(100, 0));
  EXPECT_EQ(battle.log.count(engine::LogLevel::Error), 0);
}

// Each pass destroys its battle at the stop, and the next one opens the same folder and must begin
// at the first step again. The last stop has no successor, so it only shows that the step can be
// reached.
TEST(FirstBattleTest, StoppedAtAnyStepItBeginsAnewAndCanBePlayed) {
  const engine::TemporaryFolder folder;
  for (const GuideStep stop : {GuideStep{0, 0}, {1, 2}, {3, 1}, {4, 1}, {5, 1}, {7, 0}}) {
    FirstBattle battle(folder.path());
    ASSERT_TRUE(battle.playUntil([&] { return battle.isAt(0, 0); })) << stop.chapter;
    ASSERT_TRUE(battle.playUntil([&] { return battle.isAt(stop.chapter, stop.step); })) << stop.chapter;
  }
}

TEST(FirstBattleTest, ADefeatStartsItAgain) {
  const engine::TemporaryFolder folder;
  FirstBattle battle(folder.path());
  ASSERT_TRUE(battle.playUntil([&] { return battle.isAt(3, 1); }));
  // Waits until the lesson's panel has closed before the hero is hurt.
  ASSERT_TRUE(battle.playUntil([&] { return !battle.ui().UIisOpen(PanelType::GuidePanel); }));
  battle.game().player.Res.resurrectionAD = 0;
  // The condition also does the killing: it strikes before each frame while a living hero exists,
  // so a hero who comes back is struck again until the defeat panel opens.
  ASSERT_TRUE(battle.playUntil([&] {
    BaseActor* hero = battle.game().battle.actors.PlayerActor();
    if (hero && !hero->IsDead()) hero->reactions.OnHurt(100000, {}, false);
    return battle.ui().UIisOpen(PanelType::Defeat);
  }));
  // The newcomer has to close the defeat panel himself; only then is the first step awaited.
  ASSERT_TRUE(battle.playUntil([&] { return !battle.ui().UIisOpen(PanelType::Defeat); }));
  ASSERT_TRUE(battle.playUntil([&] { return battle.isAt(0, 0); }));
  EXPECT_EQ(battle.game().player.run.level, 1);
  ASSERT_TRUE(battle.playUntil([&] { return battle.isAt(5, 1); })) << "the skills' slots are back";
}

// Somebody who has only one key or button, and lets auto battle fight.
class OneButtonTest : public testing::TestWithParam<engine::InputEvent> {};

// Presses the one key or button at most once a second, and only while the game waits for the
// player, so the fights are left to auto battle. The loop gives up after 54000 frames, which is 15
// minutes of play.
TEST_P(OneButtonTest, LeadsThroughAllLessonsIntoThePalmDome) {
  const engine::TemporaryFolder folder;
  FirstBattle battle(folder.path());
  const auto waitsForPlayer = [&] {
    return Timer::Instance().isStopped() || battle.game().IsGameOver ||
           battle.ui().UIisEnabled(PanelType::StartChooseLevel);
  };
  constexpr int second = 60, longest = 60 * 60 * 15;  // in frames
  const auto hasArrived = [&] { return battle.isRunning() && battle.game().player.CurStage == 2; };
  for (int frame = 0; frame < longest && !hasArrived(); ++frame) {
    battle.engine.frame();
    // The null check has to stand before waitsForPlayer(), which uses the game without asking.
    if (frame % second != 0 || !battle.application.game() || !waitsForPlayer()) continue;
    battle.engine.input.post(GetParam());
    battle.engine.input.post({.kind = engine::InputEvent::Kind::KeyUp, .key = GetParam().key});
  }
  // The loop also ends when time runs out, so the arrival is checked before the state that depends
  // on it.
  ASSERT_TRUE(hasArrived());
  EXPECT_EQ(battle.game().player.Heroes.level(), 2);
  EXPECT_TRUE(battle.game().guide.IsInGuideTheStep(102, 0));
  EXPECT_EQ(battle.log.count(engine::LogLevel::Error), 0);
}

INSTANTIATE_TEST_SUITE_P(
    EnterAndA, OneButtonTest,
    testing::Values(engine::InputEvent{.kind = engine::InputEvent::Kind::KeyDown, .key = engine::Key::Enter},
                    engine::InputEvent{.kind = engine::InputEvent::Kind::ButtonDown, .button = 0}));

}  // namespace
}  // namespace game
