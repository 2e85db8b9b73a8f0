// What there is to do for the player's actor besides fighting, and the places to which he is led.
#include <gmock/gmock.h>

#include "actors/fight.h"
#include "entities/interactable_data.h"
#include "framework/util/math_utils.h"

namespace game {
namespace {

using engine::Vec3;
using testing::ElementsAre;

constexpr int firstWaypoint = 191919;
constexpr int loot = 1, altar = 2, falling = 3, lesson = 4;

class PlayerTasksTest : public testing::Test, protected Fight {
 protected:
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
    game->skillEffects.of[ResEffectType::NoiseShake].event = [this](const EffectCall&) { onArrival(); };
    hero();
  }
  PlayerAIEventManager& tasks() { return game->playerTasks; }
  std::vector<int> uids() {
    std::vector<int> uids;
    for (const BasePlayerAIEvent& task : tasks().PlayerAIEvents()) uids.push_back(task.Uid);
    return uids;
  }
  void addThing(int uid, int row, Vec3 place = {0, 0, 0}) {
    InteractableData thing(*game->tables.GetResInteractable(row));
    thing.Uid = uid;
    tasks().AddAIEvent(thing, place);
  }
  void stepOnto(Vec3 place) {
    hero().RePos(place);
    frame();
  }

  int arrivals = 0;
  std::function<void()> onArrival = [this] { ++arrivals; };
};

TEST_F(PlayerTasksTest, FixedThingsGoFirstAndWaypointsLast) {
  begin();
  game->waypoints.AddPathFindUnit({5, 0, 0}, {1, 1});
  addThing(1, loot);
  addThing(2, altar);
  addThing(3, falling);
  addThing(4, lesson);
  addThing(5, altar);
  game->waypoints.AddPathFindUnit({9, 0, 0}, {1, 1});
  EXPECT_THAT(uids(), ElementsAre(2, 5, 1, firstWaypoint, firstWaypoint + 1));

  tasks().FinishAIEvent(2);
  tasks().FinishAIEvent(77);
  EXPECT_EQ(tasks().GetNotFinishedAIEvent()->Uid, 5);
  tasks().Update();
  EXPECT_THAT(uids(), ElementsAre(5, 1, firstWaypoint, firstWaypoint + 1));
  tasks().Clear();
  EXPECT_EQ(tasks().GetNotFinishedAIEvent(), nullptr);
}

TEST_F(PlayerTasksTest, HeStopsBetweenTheCameraAndTheThing) {
  begin();
  game->camera.SetMainCamera({.euler = {50, 90, 0}});  // it looks along +x
  addThing(1, altar, {5, 0, 3});
  EXPECT_LT(glm::length(tasks().GetNotFinishedAIEvent()->TargetPos - Vec3(3, 0, 3)), 0.001);
  addThing(1, altar, {7, 0, 3});  // it has moved
  ASSERT_THAT(uids(), ElementsAre(1));
  EXPECT_EQ(tasks().GetNotFinishedAIEvent()->TargetPos, Vec3(7, 0, 3));
}

TEST_F(PlayerTasksTest, AWaypointIsReachedUpToItsEdges) {
  begin();
  for (const auto& [place, isReached] : {std::pair{Vec3(8, 0, 4), true},
                                         {{12, 0, 6}, true},
                                         {{7.9f, 0, 5}, false},
                                         {{12.1f, 0, 5}, false},
                                         {{10, 0, 3.9f}, false},
                                         {{10, 0, 6.1f}, false}}) {
    game->waypoints.Reset();
    game->waypoints.AddPathFindUnit({10, 0, 5}, {4, 2});
    EXPECT_EQ(game->waypoints.PathFindUnits()[0].UnitUid, firstWaypoint);
    stepOnto(place);
    EXPECT_EQ(game->waypoints.PathFindUnits()[0].isPastdue, isReached) << place.x << " " << place.z;
  }
}

TEST_F(PlayerTasksTest, TheTaskOfAReachedWaypointLeavesInTheNextFrame) {
  begin();
  game->waypoints.AddPathFindUnit({5, 0, 0}, {2, 2});
  stepOnto({5, 0, 0});
  EXPECT_THAT(uids(), ElementsAre(firstWaypoint));
  frame();
  EXPECT_THAT(uids(), ElementsAre());
  EXPECT_EQ(arrivals, 0) << "he only came along";
}

TEST_F(PlayerTasksTest, WhoIsLedToAWaypointIsFreeWhenHeArrives) {
  begin();
  pass(0.6);
  game->waypoints.FindNextPathFindUnit();
  EXPECT_FALSE(hero().forcedMove.GetIsBraking()) << "there is none";
  game->waypoints.AddPathFindUnit({0, 0, 0}, {2, 2});
  frame();
  game->waypoints.AddPathFindUnit({5, 0, 3}, {2, 2});
  onArrival = [this] {  // an effect may lay many more
    ++arrivals;
    for (int i = 0; i < 100; ++i) game->waypoints.AddPathFindUnit({-9, 0, 0}, {1, 1});
  };
  game->waypoints.FindNextPathFindUnit();
  EXPECT_EQ(hero().forcedMove.GetBrakeTargetUid(), firstWaypoint + 1);
  pass(2);
  EXPECT_TRUE(JVMathUtils::IsFindposInRect(hero().position(), {5, 0, 3}, {2, 2}));
  EXPECT_FALSE(hero().forcedMove.GetIsBraking());
  EXPECT_EQ(arrivals, 1);
}

TEST_F(PlayerTasksTest, WhoeverIsOnHisWayWhenTheStageEndsIsFree) {
  begin();
  game->waypoints.AddPathFindUnit({5, 0, 3}, {2, 2});
  game->waypoints.FindNextPathFindUnit();
  game->waypoints.Reset();
  EXPECT_FALSE(hero().forcedMove.GetIsBraking());
}

}  // namespace
}  // namespace game
