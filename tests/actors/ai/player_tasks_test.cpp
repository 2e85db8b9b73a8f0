// The tasks of auto battle, and the waypoints to which the hero is led.
#include <gmock/gmock.h>

#include "actors/ai/path_find_unit_manager.h"
#include "actors/ai/player_ai_event_manager.h"
#include "entities/interactable_data.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/effect_type.h"
#include "framework/util/math_utils.h"
#include "presentation/camera/camera_manager.h"
#include "support/fight.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;
using testing::ElementsAre;

// Checks the task list and the guided walks with a hero alone in the fight. Tests count arrivals
// through the effect that is played when a guided hero reaches his waypoint.
class PlayerTasksTest : public testing::Test, protected Fight {
 protected:
  // The uid of the first waypoint of a stage. Later ones count up from it, and Reset() starts
  // again here.
  static constexpr int firstWaypoint = 191919;
  static constexpr int loot = 1, altar = 2, falling = 3, tutorialObject = 4;

  PlayerTasksTest() {
    content.write("ResActor", R"([{"id": 1, "name": "hero", "actorType": "Hero", "cmdMapperID": 1}])");
    content.write("ResSkillEffect", R"([{"id": 40201, "type": "NoiseShake"}])");
    content.write("ResInteractable", R"([
      {"id": 1}, {"id": 2, "interactableObjType": "Static", "validDistance": 2},
      {"id": 3, "interactableObjType": "FallingObj"},
      {"id": 4, "interactableObjType": "Static", "interactEventTypeArgs": ["Guide"]}])");
  }
  void begin() {
    start();
    // The effect calls onArrival through the fixture, so a test can still exchange the function
    // after begin().
    replaceEffect(ResEffectType::NoiseShake).event = [this](const EffectCall&) { onArrival(); };
    // The hero is created on the first call, and the tests need him in place before they add
    // tasks.
    hero();
  }
  PlayerAIEventManager& tasks() { return game->playerTasks; }
  std::vector<int> uids() {
    std::vector<int> uids;
    for (const BasePlayerAIEvent& task : tasks().PlayerAIEvents()) uids.push_back(task.Uid);
    return uids;
  }
  // Adding a uid that is already listed updates its task and doesn't create a second one.
  void addInteractable(int uid, int row, Vec3 pos = {0, 0, 0}) {
    InteractableData interactable(*game->tables.GetResInteractable(row));
    interactable.Uid = uid;
    tasks().AddAIEvent(interactable, pos);
  }
  // Waypoints are checked during a frame, so the move alone wouldn't mark one as reached.
  void stepOnto(Vec3 pos) {
    hero().RePos(pos);
    frame();
  }

  int arrivals = 0;
  std::function<void()> onArrival = [this] { ++arrivals; };
};

TEST_F(PlayerTasksTest, StaticInteractablesComeFirstAndWaypointsLast) {
  begin();
  game->waypoints.AddPathFindUnit({5, 0, 0}, {1, 1});
  addInteractable(1, loot);
  addInteractable(2, altar);
  addInteractable(3, falling);
  addInteractable(4, tutorialObject);
  addInteractable(5, altar);
  game->waypoints.AddPathFindUnit({9, 0, 0}, {1, 1});
  // Both altars move ahead of the loot, and equals keep the order in which they were added. The
  // falling object 3 and the tutorial object 4 get no task at all, although the latter is Static.
  EXPECT_THAT(uids(), ElementsAre(2, 5, 1, firstWaypoint, firstWaypoint + 1));

  // Finishing only marks a task: it is passed over at once but stays listed until Update(). The
  // unknown uid 77 changes nothing.
  tasks().FinishAIEvent(2);
  tasks().FinishAIEvent(77);
  EXPECT_EQ(tasks().GetNotFinishedAIEvent()->Uid, 5);
  tasks().Update();
  EXPECT_THAT(uids(), ElementsAre(5, 1, firstWaypoint, firstWaypoint + 1));
  tasks().Clear();
  EXPECT_EQ(tasks().GetNotFinishedAIEvent(), nullptr);
}

TEST_F(PlayerTasksTest, TheHeroCanBeLedToTheNextTask) {
  begin();
  const engine::LogRecorder log;
  hero().targeting.FindNextInteractableGo();
  // The message says that there is no next interactable.
  EXPECT_TRUE(log.contains("没有下个交互物体"));
  EXPECT_FALSE(hero().forcedMove.GetIsBraking());
  addInteractable(1, altar, {5, 0, 3});
  hero().targeting.FindNextInteractableGo();
  EXPECT_EQ(hero().data.TargetPos, tasks().GetNotFinishedAIEvent()->TargetPos);
  EXPECT_TRUE(hero().forcedMove.GetIsBraking());
}

TEST_F(PlayerTasksTest, DevelopersCanLeadTheHeroByKeys) {
  begin();
  pass(0.1);
  game->waypoints.AddPathFindUnit({5, 0, 0}, {1, 1});
  // The keys go through an input of their own, not the game's. beginFrame() has to come after
  // post(), as it makes the event part of the frame that the AI then reads.
  const auto press = [&](engine::Key key) {
    engine::Input input;
    input.post({.kind = engine::InputEvent::Kind::KeyDown, .key = key});
    input.beginFrame();
    hero().PlayerAI->UpdateDebugPlayerActor(input);
  };
  press(engine::Key::P);
  EXPECT_TRUE(hero().forcedMove.GetIsBraking());
  press(engine::Key::L);
  EXPECT_FALSE(hero().forcedMove.GetIsBraking());
}

TEST_F(PlayerTasksTest, TheGoalLiesBetweenTheCameraAndTheInteractable) {
  begin();
  game->camera.SetMainCamera({.euler = {50, 90, 0}});  // The camera looks along +x.
  addInteractable(1, altar, {5, 0, 3});
  // The altar's validDistance is 2 and the camera looks along +x, so the goal lies 2 units before
  // the altar: 5 - 2 = 3.
  EXPECT_LT(glm::length(tasks().GetNotFinishedAIEvent()->TargetPos - Vec3(3, 0, 3)), 0.001);
  addInteractable(1, altar, {7, 0, 3});  // The altar has moved.
  ASSERT_THAT(uids(), ElementsAre(1));
  EXPECT_EQ(tasks().GetNotFinishedAIEvent()->TargetPos, Vec3(7, 0, 3));
}

TEST_F(PlayerTasksTest, AWaypointIsReachedUpToItsEdges) {
  begin();
  // The waypoint is centred on (10, 5) and measures 4 by 2, so it covers x = 8 to 12 and z = 4 to
  // 6. Two opposite corners count as inside, and a tenth of a unit beyond any side doesn't.
  for (const auto& [pos, isReached] : {std::pair{Vec3(8, 0, 4), true},
                                       {{12, 0, 6}, true},
                                       {{7.9f, 0, 5}, false},
                                       {{12.1f, 0, 5}, false},
                                       {{10, 0, 3.9f}, false},
                                       {{10, 0, 6.1f}, false}}) {
    // A waypoint that has been reached stays so; each case needs a fresh one, again at index 0.
    game->waypoints.Reset();
    game->waypoints.AddPathFindUnit({10, 0, 5}, {4, 2});
    EXPECT_EQ(game->waypoints.PathFindUnits()[0].UnitUid, firstWaypoint);
    stepOnto(pos);
    EXPECT_EQ(game->waypoints.PathFindUnits()[0].isPastdue, isReached) << pos.x << " " << pos.z;
  }
}

TEST_F(PlayerTasksTest, TheTaskOfAReachedWaypointIsRemovedInTheNextFrame) {
  begin();
  game->waypoints.AddPathFindUnit({5, 0, 0}, {2, 2});
  stepOnto({5, 0, 0});
  EXPECT_THAT(uids(), ElementsAre(firstWaypoint));
  frame();
  EXPECT_THAT(uids(), ElementsAre());
  // Stepping onto a waypoint completes it, but the arrival effect belongs to guided walks.
  EXPECT_EQ(arrivals, 0) << "the hero was not led there";
}

TEST_F(PlayerTasksTest, AHeroLedToAWaypointIsReleasedOnArrival) {
  begin();
  pass(0.6);
  game->waypoints.FindNextPathFindUnit();
  EXPECT_FALSE(hero().forcedMove.GetIsBraking()) << "there is none";
  // This waypoint lies under the hero and is reached in the next frame, so the guided walk has to
  // choose the second one.
  game->waypoints.AddPathFindUnit({0, 0, 0}, {2, 2});
  frame();
  game->waypoints.AddPathFindUnit({5, 0, 3}, {2, 2});
  onArrival = [this] {  // The arrival effect may add many more waypoints.
    ++arrivals;
    // The list of waypoints grows while an arrival is being handled. The walk must still end
    // properly, and the new waypoints must not count as arrivals.
    for (int i = 0; i < 100; ++i) game->waypoints.AddPathFindUnit({-9, 0, 0}, {1, 1});
  };
  game->waypoints.FindNextPathFindUnit();
  EXPECT_EQ(hero().forcedMove.GetBrakeTargetUid(), firstWaypoint + 1);
  pass(2);
  EXPECT_TRUE(JVMathUtils::IsFindposInRect(hero().position(), {5, 0, 3}, {2, 2}));
  EXPECT_FALSE(hero().forcedMove.GetIsBraking());
  EXPECT_EQ(arrivals, 1);
}

TEST_F(PlayerTasksTest, AHeroLedToAWaypointIsReleasedWhenTheStageEnds) {
  begin();
  game->waypoints.AddPathFindUnit({5, 0, 3}, {2, 2});
  game->waypoints.FindNextPathFindUnit();
  game->waypoints.Reset();
  EXPECT_FALSE(hero().forcedMove.GetIsBraking());
  // Parking is separate from the guided walk: Reset() ended the walk, and ClearExceptPlayer() has
  // to end this.
  hero().forcedMove.SetPark(true);
  actors().ClearExceptPlayer();
  EXPECT_FALSE(hero().forcedMove.GetIsParking()) << "he was waiting for a boss";
}

TEST_F(PlayerTasksTest, AWaypointMissedInAnEarlierRoomIsSkipped) {
  begin();
  game->waypoints.AddPathFindUnit({-60, 0, 0}, {2, 2});
  game->waypoints.AddPathFindUnit({5, 0, 3}, {2, 2});
  game->waypoints.FindNextPathFindUnit();
  pass(2);
  EXPECT_EQ(arrivals, 1);
  // The waypoint at -60 was never reached, yet it isn't offered again, so there is nowhere left to
  // lead the hero.
  game->waypoints.FindNextPathFindUnit();
  EXPECT_FALSE(hero().forcedMove.GetIsBraking());
}

TEST_F(PlayerTasksTest, AWalledOffWaypointIsSkippedUntilTheWayOpens) {
  begin();
  // The wall is longer than the room is deep, so no path leads to the waypoint at x = 9.
  makeRoom({40, 40}, {{.center = {5, 0}, .size = {1, 60}}});
  game->waypoints.AddPathFindUnit({9, 0, 0}, {2, 2});
  game->waypoints.AddPathFindUnit({-3, 0, 0}, {2, 2});
  game->waypoints.FindNextPathFindUnit();
  pass(2);
  EXPECT_EQ(arrivals, 1);
  makeRoom({40, 40});
  game->waypoints.FindNextPathFindUnit();
  // Skipping the first waypoint didn't mark it as done; with the wall gone, it is the next one
  // again.
  EXPECT_EQ(hero().forcedMove.GetBrakeTargetUid(), firstWaypoint);
}

TEST_F(PlayerTasksTest, AGuidedWalkPausesWhileTheHeroIsParked) {
  begin();
  game->waypoints.AddPathFindUnit({9, 0, 0}, {1, 1});
  game->waypoints.FindNextPathFindUnit();
  pass(1);
  hero().forcedMove.SetPark(true);
  frame();
  const Vec3 pos = hero().position();
  pass(1);
  EXPECT_EQ(hero().position(), pos);
  hero().forcedMove.SetPark(false);
  // Nobody calls FindNextPathFindUnit() again: the interrupted walk goes on by itself.
  pass(2);
  EXPECT_EQ(arrivals, 1);
}

TEST_F(PlayerTasksTest, AGuidedWalkEndsEvenIfTheWaypointCannotBeEntered) {
  struct Case {
    const char* name;
    Vec2 room;
    Wall wall;
    int arrivals;
  };
  // A wall from 7.5 to 10.5 covers the waypoint, and coming up to it counts as an arrival. If the
  // waypoint is cut off or lies outside the grid, the walk ends without one. In all three cases
  // the hero must be released, or the player would lose control of him.
  for (const Case& c : {Case{"it is covered", {40, 40}, {{9, 0}, {3, 3}}, 1},
                        {"it is walled off", {40, 40}, {{5, 0}, {1, 60}}, 0},
                        {"it is off the new grid", {4, 4}, {{0, 2}, {1, 1}}, 0}}) {
    begin();
    arrivals = 0;
    game->waypoints.AddPathFindUnit({9, 0, 0}, {1, 1});
    game->waypoints.FindNextPathFindUnit();
    // The room changes in mid-walk. At 5 units per second the hero has gone 3.5 units at most, so
    // he is still on the near side of the wall at x = 5.
    pass(0.7);
    makeRoom(c.room, {c.wall});
    pass(3);
    EXPECT_FALSE(hero().forcedMove.GetIsBraking()) << c.name;
    EXPECT_EQ(arrivals, c.arrivals) << c.name;
  }
}

}  // namespace
}  // namespace game
