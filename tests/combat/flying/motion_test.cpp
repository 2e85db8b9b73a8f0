/*
 * Checks the paths of flying objects that bounce between actors, home in on one or are lobbed in
 * an arc. A test passes its table row to begin, which starts the game, and only then places
 * monsters and shoots. It then steps frames and judges the flight by the recorded hits, the move
 * direction and the position. Where chance decides a bounce, the random generator is reseeded
 * before the shot, so a failing flight can be repeated.
 */
#include "combat/flying/shots.h"

#include "engine/engine.h"

namespace game {
namespace {

using testing::Each;
using testing::ElementsAre;
using testing::Field;
using testing::IsEmpty;
using testing::SizeIs;

// Completes a row by literal concatenation, so the text before it must end in a comma and the
// closing brace must follow. Effect 1 is the Hurt that the fixture records in hits.
#define SHOT R"("template": "Shot", "templateBundle": "builtin", "hitEffectsID": [1])"

class MotionTest : public ShotsFight {
 protected:
  std::vector<int> hitUids() const {
    std::vector<int> uids;
    for (const Hit& hit : hits) uids.push_back(hit.target);
    return uids;
  }
};

// A bounce may miss: with no other target, or if the actor just hit is picked, it flies in a random direction.
TEST_F(MotionTest, ACatapultBouncesUpToItsLimit) {
  // The fraction in 3.9 earns no extra hit: at most three are accepted here, while 4 in the next
  // test yields four.
  begin(R"({"id": 5, "movespeed": 12, "lifetime": 5, "funcType": "Catapult", "catapultParams": [3.9], )" SHOT "}");
  for (const engine::Vec2 pos : {engine::Vec2{3, 0}, {6, 2}, {5, -3}}) monster(pos);
  int all = 0;
  for (std::uint64_t seed = 0; seed < 20; ++seed) {
    SCOPED_TRACE(seed);
    game->engine.random.seed(seed);
    hits.clear();
    shoot(5, {3, 0});
    // flightTime gives -1 on a timeout, so a positive value also proves that the flight ended.
    ASSERT_GT(flightTime(), 0);
    ASSERT_FALSE(hits.empty());
    ASSERT_LE(hits.size(), 3);
    for (std::size_t i = 0; i < hits.size(); ++i) {
      EXPECT_EQ(hits[i].number, i);
      // An actor may be hit again later, but not twice in a row. The -1 stands for no previous
      // target.
      EXPECT_NE(hits[i].target, i == 0 ? -1 : hits[i - 1].target);
    }
    if (hits.size() == 3) ++all;
  }
  EXPECT_GE(all, 10);
}

TEST_F(MotionTest, ACatapultComesBackToTheFirstOfTwo) {
  begin(R"({"id": 5, "movespeed": 12, "lifetime": 3, "funcType": "Catapult", "catapultParams": [4], )" SHOT "}");
  const int first = monster({3, 0}), second = monster({6, 0});
  // Stops at the first seed whose flight makes all four hits. Clearing at the top of the body
  // keeps that flight's hits for the check below.
  for (std::uint64_t seed = 0; hits.size() < 4 && seed < 50; ++seed) {
    game->engine.random.seed(seed);
    hits.clear();
    shoot(5, {3, 0});
    flightTime();
  }
  EXPECT_THAT(hitUids(), ElementsAre(first, second, first, second));
}

TEST_F(MotionTest, ACatapultHitsAnActorAgainOnlyAfterItHasLeftThatActor) {
  begin(R"({"id": 5, "movespeed": 6, "lifetime": 1, "funcType": "Catapult", "catapultParams": [8], )" SHOT "}");
  // The centres are 0.2 apart and the hurt boxes 0.5 in radius, so an object that strikes one
  // still touches the other.
  const int first = monster({3, 0.1f}), second = monster({3, -0.1f});
  for (std::uint64_t seed = 0; seed < 6; ++seed) {
    game->engine.random.seed(seed);
    hits.clear();
    shoot(5, {3, 0});
    flightTime();
    EXPECT_THAT(hitUids(), testing::UnorderedElementsAre(first, second)) << seed;
  }
}

TEST_F(MotionTest, ACatapultWithoutBouncesEndsAtOnce) {
  begin(R"({"id": 5, "movespeed": 12, "funcType": "Catapult", "catapultParams": [0], )" SHOT "}");
  shoot(5, {3, 0});
  EXPECT_LT(flightTime(), 0.1);
}

constexpr std::string_view tracer =
    R"({"id": 5, "movespeed": 8, "lifetime": 5, "triggerTimes": 1, "funcType": "Trace",
        "traceParams": [0, 4, 12, 240, 0.2], )" SHOT "}";

TEST_F(MotionTest, ATracerTurnsUntilItHits) {
  begin(tracer);
  // Dead ahead but 9 units off, so the monster to the side, at 5 units, must be preferred.
  monster({0, 9});
  const int near = monster({-5, 0});
  FlyingObject& shot = shoot(5, {0, 1});
  frames(3);
  EXPECT_GT(shot.GetMoveDirect().x, -0.1);  // It starts off to one side of the target.
  EXPECT_GT(flightTime(), 0);
  EXPECT_THAT(hitUids(), ElementsAre(near));
}

TEST_F(MotionTest, ATracerKeepsItsTargetUntilThatDies) {
  begin(tracer);
  const int near = monster({-5, 0}), far = monster({0, 6});
  shoot(5, {1, 0}).data.targetActorUid = far;
  flightTime();
  EXPECT_THAT(hitUids(), ElementsAre(far));

  hits.clear();
  shoot(5, {1, 0}).data.targetActorUid = far;
  // Ten frames at 8 units a second cover about 1.3 units, so the target dies while the object is
  // still under way.
  frames(10);
  actors().GetActorByUid(far)->data.CurHp = 0;
  flightTime();
  EXPECT_THAT(hitUids(), ElementsAre(near));
}

TEST_F(MotionTest, ATracerAimsOnceMoreWhenItsHomingTimeEnds) {
  begin(R"({"id": 5, "movespeed": 4, "funcType": "Trace", "traceParams": [0, 0.5, 12, 10, 0.2], )" SHOT "}");
  BaseActor& target = *actors().GetActorByUid(monster({9, 0}));
  FlyingObject& shot = shoot(5, {0, 1});
  pass(0.6);
  const engine::Vec3 aim = shot.GetMoveDirect();
  EXPECT_GT(aim.x, 0.95);
  // Homing is over by now, so moving the target must leave the direction exactly as it was copied
  // above.
  target.RePos({0, 0, -9});
  pass(1);
  EXPECT_EQ(shot.GetMoveDirect(), aim);
}

TEST_F(MotionTest, ATracerFliesStraightWhileItsTargetIsOutOfRange) {
  begin(R"({"id": 5, "movespeed": 4, "funcType": "Trace", "traceParams": [0, 9, 3, 360, 0.1], )" SHOT "}");
  // The object flies along z at 4 units a second, so the gap only grows: 9 at the start, about 9.8
  // after one second and 12 after two.
  const int far = monster({9, 0});
  FlyingObject& shot = shoot(5, {0, 1});
  shot.data.targetActorUid = far;
  pass(1);
  EXPECT_EQ(shot.GetMoveDirect(), engine::forward);
  monster({2, 4});  // It keeps its target while that is alive.
  pass(1);
  EXPECT_EQ(shot.GetMoveDirect(), engine::forward);
}

// A scanner collider hits again each time it returns. When the target dies, the contact ends.
TEST_F(MotionTest, AScannerTracerHitsRepeatedly) {
  begin(R"({"id": 5, "movespeed": 6, "funcType": "Trace", "traceParams": [0, 9, 12, 360, 0.1],
            "template": "Scanner", "templateBundle": "builtin", "hitEffectsID": [1]})");
  const int uid = monster({4, 0});
  FlyingObject& shot = shoot(5, {0, 1});
  pass(6);
  EXPECT_GE(hits.size(), 3);
  EXPECT_THAT(hits, Each(Field(&Hit::target, uid)));

  BaseActor& target = *actors().GetActorByUid(uid);
  // Running up to the next hit stops the test while the contact is fresh, so the target still
  // lists the object that touches it.
  const std::size_t before = hits.size();
  while (hits.size() == before) frame();
  EXPECT_THAT(target.data.CollidedFoUids, ElementsAre(shot.data.Uid));
  const int other = monster({0, -4});
  target.data.CurHp = 0;
  pass(4);
  EXPECT_EQ(hits.back().target, other);
}

TEST_F(MotionTest, AThrownObjectLandsOnItsTargetAndHitsOnlyThere) {
  content.writeFile("builtin/SO/EffectSOs/Fx_marker.json", R"({"lifeTimeS": 9})");
  begin(R"({"id": 5, "lifetime": 1, "funcType": "Parabola", "parabolaParams": [4],
            "warnningTargetposVfx": "Fx_marker", "warnningTargetposVfxRadius": 1.5, )" SHOT "}");
  monster({0.6f, 0});  // under the start of the arc
  monster({4, 0});
  const int there = monster({8, 0});
  for (int flight = 0; flight < 2; ++flight) {
    hits.clear();
    const FlyingObject& shot = shoot(5, {8, 0});
    frames(2);
    const engine::Object* marker = game->engine.scene.find("Fx_marker");
    ASSERT_TRUE(marker);
    EXPECT_EQ(marker->transform.position, engine::Vec3(8, 0, 0));
    // The marker's scale is a diameter, twice the radius of 1.5 in the row.
    EXPECT_EQ(marker->transform.scale, engine::Vec3(3));

    float peak = 0;
    const double begun = now();
    while (shot.IsInRunningState()) {
      peak = std::max(peak, shot.position().y);
      frame();
    }
    EXPECT_NEAR(peak, 2, 0.5);
    EXPECT_NEAR(now() - begun, 1, 0.05);
    // The comparison is exact, so the last step must end on the target itself and not merely near
    // it.
    EXPECT_EQ(shot.position(), engine::Vec3(8, 0, 0));
    EXPECT_THAT(hitUids(), ElementsAre(there));
    frame();
    EXPECT_FALSE(game->engine.scene.find("Fx_marker"));
  }
}

TEST_F(MotionTest, AnObjectThrownAtItsOwnPositionGoesUpAndComesDown) {
  begin(R"({"id": 5, "lifetime": 1, "funcType": "Parabola", "parabolaParams": [4], )" SHOT "}");
  const int there = monster({0, 0});
  // A Duration of -1 leaves the row's lifetime in force: 0.4 seconds here and 0.6 below make up
  // its 1 second.
  FlyingObject& shot = shoot(5, {0, 0}, {.Duration = -1});
  pass(0.4);
  EXPECT_NEAR(shot.position().y, 1.5, 0.2);
  EXPECT_NEAR(flightTime(), 0.6, 0.06);
  EXPECT_THAT(hitUids(), ElementsAre(there));
}

}  // namespace
}  // namespace game
