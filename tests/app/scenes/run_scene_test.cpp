/*
 * Steps the engine frame by frame through runs of the game until the scene gives its report, then
 * compares that text and the game's own state with what is expected. The fixture builds a new
 * engine and scene on each opening, so one test can play several runs. Some tests only wait for
 * the end, while others watch the battle and interfere, for example by moving the hero, posting a
 * key or taking away health. Errors in the log fail the test when the fixture is destroyed.
 */
#include <gmock/gmock.h>

#include "actors/base_actor.h"
#include "app/game.h"
#include "app/scenes/test_scene.h"
#include "combat/interactables/base_interactable.h"
#include "engine/core/log.h"
#include "engine/engine.h"
#include "entities/navigation/nav_map.h"
#include "world/rooms/hall_ways_render.h"
#include "world/rooms/room.h"
#include "world/rooms/room_geometry.h"

namespace game {
namespace {

// Runs the scene "run" from the game's boot.
class RunSceneTest : public testing::Test {
 protected:
  static constexpr int strong = 25;  // a hero level that keeps the fights short

  // The old scene goes first because it was opened with the engine that emplace destroys. The hook
  // must be set before the loading loop, whose frames drive the scene; on return the scene has
  // loaded.
  void open(const RunDef& def) {
    scene.reset();
    engine.emplace(engine::EngineDef{.content = CONTENT_FOLDER});
    scene = openTestScene("run", *engine, {.run = def});
    engine->hooks.game = [this] { scene->frame(); };
    while (scene->isLoading()) engine->frame();
  }
  // The scene is destroyed before the log is read, so errors from its teardown count too.
  ~RunSceneTest() override {
    scene.reset();
    for (const auto& line : log.lines()) ADD_FAILURE() << line.text;
  }

  // The cast is unchecked, so the instance has to be a Game. The tests call open() first.
  static Game& game() { return static_cast<Game&>(GameManager::Instance()); }

  // There is no frame limit here: the loop relies on the scene to report in the end, be it
  // "stuck". If a report is already there, no frame runs.
  std::string play() {
    while (scene->report().empty()) engine->frame();
    return scene->report();
  }

  // Plays to the end, then checks what a victory leaves behind: the chapter's rewards are in the
  // player's list, no card draws remain and no quick save is left.
  void expectVictory(int chapter) {
    EXPECT_THAT(play(), testing::StartsWith(R"({"result":"victory")"));
    const Player& player = game().player;
    EXPECT_EQ(player.ProgressRewardList,
              toReward(game().services.resources.GetResChapterMonsterAdj(chapter)->processReward));
    EXPECT_EQ(player.Res.CardDrawCnt(), 0);
    EXPECT_FALSE(game().HasQuickSave());
  }

  // Members are destroyed in reverse order, so the scene goes before its engine and the log
  // outlives both.
  engine::LogRecorder log{engine::LogLevel::Error};
  std::optional<engine::Engine> engine;
  std::unique_ptr<TestScene> scene;
};

TEST_F(RunSceneTest, ANewProfileWinsTheFirstBattle) {
  open({.chapter = 0});
  EXPECT_EQ(game().player.maxStage(), 0);
  expectVictory(0);
  EXPECT_GT(game().player.maxStage(), 0);
}

TEST_F(RunSceneTest, AStrongHeroWinsThePalmDomeWithAnyCards) {
  open({.chapter = 2, .heroLevel = strong, .allCards = true, .tally = true});
  expectVictory(2);
  // The dot stands for the opening brace, which a regular expression could read as a repeat count.
  // The digit from 1 to 9 rules out a count of zero.
  EXPECT_THAT(scene->report(), testing::ContainsRegex(R"("casts":."[A-Za-z]+":[1-9])"));
}

class ChapterRooms : public RunSceneTest, public testing::WithParamInterface<int> {};

// A run of a chapter goes through all layouts of its style.
TEST_P(ChapterRooms, CanBeLeftOnceTheirMonstersAreDead) {
  open({.chapter = GetParam(), .heroLevel = strong});
  Battle& battle = game().battle;
  // Counts over the whole run and is not reset, so the hero is moved into the room at most once,
  // at the thirtieth frame, half a second in.
  int framesAtGate = 0;
  while (scene->report().empty()) {
    engine->frame();
    // Done anew each frame, because monsters that appear later need it too.
    for (BaseActor* monster : battle.actors.GetCampActors(EntityCamp::Enemy)) monster->data.CurHp = 0;
    // A hero may roll into the pen just before it shuts.
    if (battle.rooms.GetCurRoomType() == RoomType::Decrypt && ++framesAtGate == 30)
      battle.actors.PlayerActor()->RePos(battle.rooms.getCurRoom()->GetSelfRealPos() + engine::Vec3(0, 0, 0.5f));
  }
  EXPECT_THAT(scene->report(), testing::StartsWith(R"({"result":"victory")"));
}
// The end of Range is exclusive, so the chapters are 1 to 6.
INSTANTIATE_TEST_SUITE_P(EachStyle, ChapterRooms, testing::Range(1, 7));

TEST_F(RunSceneTest, ARunWithRandomKeysIsWonAndASeedAlwaysGivesTheSameRun) {
  const RunDef def{.chapter = 0, .heroLevel = strong, .randomKeys = true};
  open(def);
  expectVictory(0);
  const std::string first = scene->report();
  open(def);
  // Equal text is enough here, since the first report has already been checked for a victory.
  EXPECT_EQ(play(), first);
}

TEST_F(RunSceneTest, ARunWithRandomTapsComesToItsEnd) {
  open({.chapter = 2, .heroLevel = strong, .randomTaps = true});
  // Either ending will do, but the level must be at least 2, so a defeat on the first level fails.
  EXPECT_THAT(play(), testing::ContainsRegex(R"("result":"(victory|defeat).*"level":[2-9])"));
}

// The first battle comes with its lessons.
TEST_F(RunSceneTest, WhoeverMashesIsNeverStuck) {
  open({.chapter = 0, .isImpatient = true});
  EXPECT_THAT(play(), testing::StartsWith(R"({"result":"victory")"));
  for (const int weapon : {1, 2}) {
    open({.chapter = 3, .weapon = weapon, .heroLevel = strong, .isImpatient = true});
    // With these weapons the run may be lost; what must not come is another result, such as
    // "stuck".
    EXPECT_THAT(play(), testing::ContainsRegex(R"("result":"(victory|defeat))"));
  }
}

TEST_F(RunSceneTest, AHeroWhoTurnsBackOnTheThresholdStillStartsTheFight) {
  open({.chapter = 0});
  Battle& battle = game().battle;
  while (!battle.rooms.GetCurHallways()) engine->frame();
  // The direction has to be read while the hero is still in the hallway, since the next loop ends
  // when there is no current one.
  const Cell ahead = battle.rooms.GetCurHallways()->dir();
  while (battle.rooms.GetCurHallways()) engine->frame();

  // Otherwise auto battle could walk the hero on while the test holds him back.
  game().player.Config.AutoBattleEnabled = false;
  BaseActor& hero = *battle.actors.PlayerActor();
  const engine::Vec3 stepBack = hero.position() - atHeight(ahead) * 0.7f;
  for (int frame = 0; frame < 3; ++frame) {
    hero.RePos(stepBack);
    engine->frame();
  }
  // The hero is one actor himself, so more than one means that others have appeared.
  EXPECT_GT(battle.actors.Actors().size(), 1u);
}

TEST_F(RunSceneTest, AutoBattleReturnsToTheStairsAfterAPush) {
  open({.chapter = 0, .heroLevel = strong});
  BaseActor& hero = *game().battle.actors.PlayerActor();
  // Being near the stairs is not enough: the hero must also be free and have no path node left, so
  // he has finished walking there.
  const auto isOnStairs = [&] {
    constexpr int stairs = 6;
    return std::ranges::any_of(game().battle.interactables.Interactables(), [&](const auto& object) {
      return object->data.res.id == stairs && glm::distance(object->position(), hero.position()) < 1 &&
             hero.IsInRFree() && hero.NavPath.GetNextValidNode() == NavMap::none;
    });
  };
  while (scene->report().empty() && !isOnStairs()) engine->frame();
  ASSERT_TRUE(isOnStairs());
  // The push is about 4.1 units long, well beyond the distance of 1 that counts as being on the
  // stairs.
  hero.RePos(hero.position() + engine::Vec3(4, 0, -1));
  expectVictory(0);
}

TEST_F(RunSceneTest, AHeroInADoorwayCannotWalkIntoTheJamb) {
  open({.chapter = 0});
  const BaseActor& hero = *game().battle.actors.PlayerActor();
  const NavMap& map = *game().navMap;
  constexpr float sideWall = 5.2f, farWall = 8.2f;  // just beyond them, from the room's centre
  const auto offset = [&] { return glm::abs(hero.position() - map.WorldCoordMapCenter()); };
  while (offset().x < sideWall && offset().z < farWall) engine->frame();

  // The axis that is still inside its wall runs across the doorway. With offsets of x 5.3 and z 1
  // the hero is in a side door, so W pushes him along z into the jamb.
  const engine::Key sideways = offset().z < farWall ? engine::Key::W : engine::Key::D;
  // No KeyUp follows, so the key stays down for all 90 frames.
  engine->input.post({.kind = engine::InputEvent::Kind::KeyDown, .key = sideways});
  for (int frame = 0; frame < 90; ++frame) {
    engine->frame();
    ASSERT_TRUE(map.IsCanWalk(map.FindNode(hero.position()))) << frame;
  }
}

TEST_F(RunSceneTest, ADeathEndsTheRunPaysAShareAndLeadsToANewRun) {
  open({.chapter = 1});
  // Asks for the actor each time, because it can be null once the run is over.
  const auto hero = [] { return game().battle.actors.PlayerActor(); };
  while (!hero()->IsRunning()) engine->frame();
  while (hero() && !hero()->IsDead()) {
    hero()->reactions.OnHurt(100000, {}, false);
    engine->frame();
  }
  EXPECT_THAT(play(), testing::StartsWith(R"({"result":"defeat","chapter":1,"level":1,"rooms":1,)"));
  EXPECT_GT(game().player.Res.Gold(), 0);
  EXPECT_FALSE(game().HasQuickSave());

  // An empty report is the sign that a new run has begun; it has 300 frames, or five seconds, to
  // come.
  for (int frame = 0; frame < 300 && !scene->report().empty(); ++frame) engine->frame();
  ASSERT_TRUE(scene->report().empty() && hero());
  EXPECT_EQ(hero()->data.CurHp, hero()->data.MaxHP());
}

TEST_F(RunSceneTest, APlayerWhoTouchesAKeyKeepsThePanelsAndAMinuteOfStoppedTimeIsStuck) {
  open({.chapter = 2});
  engine->input.post({.kind = engine::InputEvent::Kind::KeyDown, .key = engine::Key::J});
  EXPECT_THAT(play(), testing::StartsWith(R"({"result":"stuck")"));
  EXPECT_TRUE(game().services.ui.UIisOpen(PanelType::Dialog));
  EXPECT_FALSE(game().player.Config.AutoChooseRogueCard);
  // The game's clock stands while the dialogue is open, so it shows under 5 seconds although the
  // scene waited much longer.
  EXPECT_LT(game().services.timer.elapsedTime(), 5);
}

TEST_F(RunSceneTest, AHeroWhoDoesNothingIsStuckAfterAMinute) {
  open({.chapter = 3, .rolls = false});  // no dialogue stops its time
  game().services.config.PlayerBaseAutoEnable = false;
  EXPECT_THAT(play(), testing::StartsWith(R"({"result":"stuck")"));
  // Here the game's clock runs on, so it shows the whole minute, give or take 5 seconds.
  EXPECT_NEAR(game().services.timer.elapsedTime(), 60, 5);
}

}  // namespace
}  // namespace game
