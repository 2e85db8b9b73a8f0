// Actor movement: move requests, the grid, local avoidance and forced movement.
#include <gmock/gmock.h>

#include "engine/core/log.h"
#include "engine/engine.h"
#include "engine/scene/scene.h"
#include "framework/tables/rows/effect_type.h"
#include "support/fight.h"

namespace game {
namespace {

using engine::Vec3;
using enum MoveInfoSource;

constexpr int mob = 7;

// The constructor only writes tables. Each test calls start() itself, after that, so that it can
// choose the time step or begin anew for each case.
class MovementTest : public testing::Test, protected Fight {
 protected:
  MovementTest() {
    content.write("ResActor", R"([
      {"id": 1, "name": "hero", "actorType": "Hero", "cmdMapperID": 1, "presetActionPool": [1002, 1003]},
      {"id": 7, "name": "mob", "hp": 1000, "movespeed": 3, "backoffResist": 50},
      {"id": 520, "name": "boss", "actorType": "Boss", "hp": 1000, "movespeed": 3,
       "presetActionPool": [520101, 520104]}])");
    content.write("ResCMDMapper", R"([{"id": 1, "atk1ActionID": 1002, "atk2ActionID": 1003}])");
    content.write("ResNormalAttackCMDComboConfig",
                  R"([{"id": 103, "addComboCmdIDs": [103], "maxComboTimeMS": 500}])");
    // The tests send the second attack 0.55 s after the first: past the 500 ms at which 1002 may
    // be left, and before it ends at 800 ms.
    content.write("ResAction", R"([
      {"id": 1002, "actionKind": "KindAttack", "useStartTickMS": 200, "backStartTickMS": 500, "allTime": 800,
       "backInputRule": [103], "beforeInputTime": 300},
      {"id": 1003, "actionKind": "KindAttack", "useStartTickMS": 400, "backStartTickMS": 500, "allTime": 600},
      {"id": 520101}, {"id": 520104}])");
  }

  // Spawns a monster without AI and waits until it has scaled in.
  BaseActor& standing(int id, engine::Vec2 place) {
    BaseActor& actor = enemy(id, place);
    pass(0.6);
    return actor;
  }
  // One call carries an unhindered actor 5 units, as speed 5 lasts for one second. A later call
  // replaces a move that still runs, because both have the source Action.
  static void moveFor(BaseActor& actor, Vec3 direct, DisplaceType type = DisplaceType::DigestVector) {
    actor.ActorMoveInfoModule.SetCurMoveInfo(
        {.MoveDirect = direct, .MoveSpeed = 5, .LifeTimeSecond = 1, .Source = Action, .MoveDisplaceType = type});
  }
};

// At speed 5 the actor would cover 1.5 in 0.3 s, so the exact 1.02 shows that the last step is cut
// short at the target.
TEST_F(MovementTest, AMoverWithATargetNeverPassesIt) {
  start();
  BaseActor& actor = standing(mob, {0, 0});
  actor.mover.leaveAvoidance();
  actor.mover.SetMoveType(MoveType::TargetPos, {1.02f, 0, 0});
  moveFor(actor, {1, 0, 0});
  pass(0.3);
  EXPECT_EQ(actor.position(), Vec3(1.02f, 0, 0));

  // The same rule holds for a bare mover without an actor. Each step is 4 * 0.25 = 1 long: the
  // first ends at 1, the second is cut from 2 to 1.5, and the third stays there.
  engine::Transform& transform = game->engine.scene.create("arrow").transform;
  MoveComponent mover{.MoveDirect = {0, 0, 1}, .MoveSpeed = 4};
  mover.SetMoveType(MoveType::TargetPos, {0, 0, 1.5f});
  for (const float z : {1.0f, 1.5f, 1.5f}) {
    mover.Moving(transform, 0.25f);
    EXPECT_EQ(transform.position, Vec3(0, 0, z));
  }
}

TEST_F(MovementTest, ALowerPriorityMoveRequestIsIgnored) {
  start();
  ActorMoveInfoModule& moves = hero().ActorMoveInfoModule;
  struct Case {
    MoveInfoSource running, wanted, left;
  };
  // Dash outranks Walk, an equal source replaces the running move, and None gives way. A new Uid
  // tells an accepted request from an ignored one, which matters for Action after Action, where
  // the source looks the same.
  for (const Case& c :
       {Case{Dash, Walk, Dash}, {Walk, Dash, Dash}, {Action, Action, Action}, {None, Walk, Walk}}) {
    moves.Clear();
    moves.SetCurMoveInfo({.MoveDirect = {1, 0, 0}, .Source = c.running});
    const int before = moves.CurrentMoveInfo().Uid;
    moves.SetCurMoveInfo({.MoveDirect = {0, 5, 2}, .Source = c.wanted});
    EXPECT_EQ(moves.CurrentMoveInfo().Source, c.left);
    EXPECT_EQ(moves.CurrentMoveInfo().Uid != before, c.left == c.wanted);
  }
  // The last case must be an accepted one, since this reads its direction: {0, 5, 2} loses its
  // height and is scaled to length 1.
  EXPECT_EQ(moves.CurrentMoveInfo().MoveDirect, Vec3(0, 0, 1));
}

TEST_F(MovementTest, AKnockbackMovesAnActorUnlessItResists) {
  const auto knockback = [](const char* strength) {
    return ResSkillEffect{.type = ResEffectType::BackoffSingle, .args = {"200", "99", strength, "2", "0"}};
  };
  // Two frame rates, because the distance of a knockback must not depend on the step.
  for (const double step : {1.0 / 60, 1.0 / 25}) {
    start(step);
    BaseActor& monster = standing(mob, {3, 4});
    // A strength of 50 does not get past the mob's backoffResist of 50, so it stays at its
    // distance of 5 from the origin.
    monster.forcedMove.Backoff({}, {0, 0, 0}, knockback("50"), SkillEffect);
    pass(1);
    EXPECT_NEAR(glm::length(monster.position()), 5, 0.001);
    // A strength of 100 pushes it 0.2 further along the line from the origin through (3, 4), so x
    // becomes 5.2 * 0.6 = 3.12.
    monster.forcedMove.Backoff({}, {0, 0, 0}, knockback("100"), SkillEffect);
    pass(1);
    EXPECT_NEAR(glm::length(monster.position()), 5.2, 0.001);
    EXPECT_NEAR(monster.position().x, 5.2 * 0.6, 0.001);
  }
}

TEST_F(MovementTest, ARunningRecoilIsNotRestarted) {
  start();
  hero();
  pass(0.6);
  // The full recoil covers 0.5 * 4 = 2 units. The opposite one comes halfway, at x = 1; if it took
  // over, the hero would end at -1.
  const ResSkillEffect recoil{.type = ResEffectType::BackPush, .args = {"0.5", "4"}};
  hero().forcedMove.BackPush({1, 0, 0}, recoil, SkillEffect);
  pass(0.25);
  hero().forcedMove.BackPush({-1, 0, 0}, recoil, SkillEffect);
  pass(1);
  EXPECT_NEAR(hero().position().x, 2, 0.001);
}

// Covers both ways of moving: the walker heads for a TargetPos, and the driven one follows a move
// request with a lifetime.
TEST_F(MovementTest, AFrozenActorStopsAndResumesLater) {
  start();
  BaseActor& walker = standing(mob, {0, 0});
  walker.data.TargetPos = {9, 0, 0};
  BaseActor& driven = standing(mob, {0, 5});
  moveFor(driven, {1, 0, 0});
  pass(0.5);

  const float walked = walker.position().x, moved = driven.position().x;
  EXPECT_GT(walked, 1);
  walker.data.ActorTimeScale = driven.data.ActorTimeScale = 0;
  pass(2);
  EXPECT_EQ(walker.position().x, walked);
  EXPECT_EQ(driven.position().x, moved);
  walker.data.ActorTimeScale = driven.data.ActorTimeScale = 1;
  pass(0.4);
  EXPECT_GT(walker.position().x, walked + 1);
  // The request has used 0.5 + 0.4 of its one second. If the two frozen seconds counted, it would
  // have expired and the source would no longer be Action.
  EXPECT_EQ(driven.ActorMoveInfoModule.CurrentMoveInfo().Source, Action);
}

TEST_F(MovementTest, ABlockedStepSlidesAlongTheWall) {
  struct Case {
    bool isPlayer;
    DisplaceType type;
    float slides;  // distance in one second, at a speed of 5
  };
  // The actor starts 0.01 below the wall's edge at z = 2 and pushes into it at a slant. The hero
  // keeps only the sideways part of his speed, 5 * 0.6 = 3, a monster slides at the full 5, and
  // Obstacle stops the move altogether.
  for (const Case& c : {Case{true, DisplaceType::DigestVector, 3},
                        {false, DisplaceType::DigestVector, 5},
                        {true, DisplaceType::Obstacle, 0}}) {
    start();
    makeRoom({40, 40}, {{.center = {0, 3}, .size = {40, 2}}});
    BaseActor& actor = c.isPlayer ? hero() : enemy(mob, {0, 1.99f});
    actor.RePos({0, 0, 1.99f});
    pass(0.6);
    actor.mover.leaveAvoidance();
    moveFor(actor, {0.6f, 0, 0.8f}, c.type);
    pass(1);
    EXPECT_NEAR(actor.position().x, c.slides, 0.01);
    EXPECT_NEAR(actor.position().z, 1.99, 0.001);
  }
}

TEST_F(MovementTest, AnActorInsideAWallCanLeaveItOnTheNearSide) {
  start();
  // The wall spans z = 2 to 6, so from 2.8 the near side is below. The move upwards gains nothing,
  // and the one downwards covers its full 5 units, to -2.2.
  makeRoom({40, 40}, {{.center = {0, 4}, .size = {40, 4}}});
  hero().RePos({0.2f, 0, 2.8f});
  moveFor(hero(), {0, 0, 1});
  pass(1.1);
  EXPECT_NEAR(hero().position().z, 2.8, 0.001);
  moveFor(hero(), {0, 0, -1});
  pass(1);
  EXPECT_NEAR(hero().position().z, -2.2, 0.001);
}

// A fountain may rise where the hero stands.
TEST_F(MovementTest, AnActorInsideASmallObstacleCanLeaveItOnAnySide) {
  for (const engine::Vec3 direction : {engine::right, -engine::right, engine::forward, -engine::forward}) {
    start();
    makeRoom({40, 40}, {{.center = {0, 0}, .size = {2, 1.5f}}});
    hero().RePos({0.2f, 0, 0.1f});
    pass(0.6);
    moveFor(hero(), direction);
    pass(1);
    EXPECT_GT(glm::dot(hero().position(), direction), 3);
  }
}

// The grid ends at x = 24, and its margin begins at 20.
TEST_F(MovementTest, TheHeroSlidesAlongTheEndOfTheGrid) {
  // Unhindered he would reach x = 27. Only that part of the step is lost: z still gains 5 * 0.6 =
  // 3.
  start();
  hero().RePos({23, 0, 0});
  pass(0.6);
  moveFor(hero(), {0.8f, 0, 0.6f});
  pass(1);
  EXPECT_LT(hero().position().x, 24);
  EXPECT_NEAR(hero().position().z, 3, 0.01);
}

TEST_F(MovementTest, ActorsOffTheGridGetBackOntoIt) {
  start();
  const engine::LogRecorder quiet;  // A path that starts off the grid logs a warning.
  // Going further out is refused, and going back in covers the full 5 units, from 26 to 21. The
  // monster has about 13 units to walk at speed 3, which fits into the six seconds.
  hero().RePos({26, 0, 0});
  BaseActor& monster = standing(mob, {-26, 30});
  moveFor(hero(), {1, 0, 0});
  pass(1.1);
  EXPECT_EQ(hero().position().x, 26);
  moveFor(hero(), {-1, 0, 0});
  monster.data.TargetPos = {-19, 0, 19};
  pass(6);
  EXPECT_NEAR(hero().position().x, 21, 0.01);
  EXPECT_LT(glm::distance(monster.position(), monster.data.TargetPos), 0.75);
}

// --- dash ---

TEST_F(MovementTest, TheSecondAttackOfAComboDashesAtTheEnemy) {
  start();
  hero();
  BaseActor& monster = standing(mob, {4, 0});
  const auto attack = [&] { hero().ActorInputModule.SendActionCmdEvent(CommandID::NormalAttack, {}); };
  attack();
  pass(0.55);
  // The permission has to be set before the attack is sent, because the attack reads it as it
  // begins.
  hero().forcedMove.SetIsCanDash(true);
  attack();
  frames(2);
  EXPECT_EQ(hero().ActionManager.currentAction()->action().id, 1003);
  // The dash covers 2 units in 0.3 s, so the hero stops at x = 2, short of the monster, and does
  // not push it.
  EXPECT_NEAR(hero().ActorMoveInfoModule.CurrentMoveInfo().MoveSpeed, 2 / 0.3, 0.001);
  pass(0.5);
  EXPECT_NEAR(hero().position().x, 2, 0.001);
  EXPECT_NEAR(monster.position().x, 4, 0.001);
}

TEST_F(MovementTest, ADashNeedsTheRightDistanceAndFreeGround) {
  start();
  makeRoom({40, 40}, {{.center = {0, 4.5f}, .size = {4, 1}}});
  BaseActor& monster = standing(mob, {4, 0});
  // The action is awakened directly, without input, so that each case tests only the decision to
  // dash.
  ActorAction& attack = *hero().ActionManager.GetAction(1003);
  struct Case {
    engine::Vec2 place;  // of the monster; the gap is 1 less
    bool dashes;
  };
  // Gaps of exactly 1 and 4 still allow a dash, while 0.99 and 4.01 do not.
  for (const Case& c :
       {Case{{2, 0}, true}, {{5, 0}, true}, {{1.99f, 0}, false}, {{5.01f, 0}, false}, {{0, 6.5f}, false}}) {
    monster.RePos({c.place.x, 0, c.place.y});
    // Otherwise the dash of the case before would still be the current move, and a refused one
    // would look accepted.
    hero().ActorMoveInfoModule.Clear();
    hero().forcedMove.SetIsCanDash(true);
    attack.AwakeAction({.IsContinueCmd = true});
    EXPECT_EQ(hero().ActorMoveInfoModule.CurrentMoveInfo().Source == Dash, c.dashes) << c.place.x;
    // The permission is used up even when the dash is refused, so it is set again for each case.
    EXPECT_FALSE(hero().forcedMove.state().IsCanDash);
    attack.Reset();
  }
}

TEST_F(MovementTest, AComboAttackAimsAgainAfterTheWindUpEvenIfTheDashWasRefused) {
  for (const float x : {3.4f, 1.2f}) {  // far enough for a dash, and too close
    start();
    hero();
    standing(mob, {x, 0});
    const auto attack = [&] { hero().ActorInputModule.SendActionCmdEvent(CommandID::NormalAttack, {}); };
    attack();
    pass(0.55);
    hero().forcedMove.SetIsCanDash(true);
    attack();
    frames(2);
    ASSERT_EQ(hero().ActionManager.currentAction()->action().id, 1003);
    pass(0.32);  // The dash is over, but the wind-up is not.
    // This puts the hero on the other side of the monster. He must go on facing right until the
    // wind-up of 400 ms ends, and only then turn round to it.
    hero().RePos({x + 1.2f, 0, 0});
    ASSERT_EQ(hero().facing.GetActorFace(), 1);
    pass(0.15);
    EXPECT_EQ(hero().facing.GetActorFace(), -1) << x;
  }
}

// --- the wall charge ---

TEST_F(MovementTest, ABossChargeWithoutATargetReboundsFromWalls) {
  struct Case {
    Vec3 charge;
    std::initializer_list<Wall> walls;
    Vec3 rebound;
  };
  constexpr Wall atRight{.center = {4, 0}, .size = {2, 40}}, above{.center = {0, 4}, .size = {40, 2}};
  // The walls begin at x = 3 and z = 3. Each wall that is hit reverses its own axis of the charge,
  // so a corner reverses both.
  for (const Case& c : {Case{{0.6f, 0, 0.8f}, {atRight}, {-0.6f, 0, 0.8f}},
                        {{0.6f, 0, 0.8f}, {above}, {0.6f, 0, -0.8f}},
                        {{1, 0, 1}, {atRight, above}, {-1, 0, -1}},
                        {{1, 0, 0}, {atRight}, {-1, 0, 0}}}) {
    start();
    makeRoom({40, 40}, c.walls);
    BaseActor& bossActor = enemy(520, {1.1f, 1.1f});
    bossActor.fsm.ChangeState(EntityStateID::Running);
    pass(0.6);
    ActorMoveInfoModule& moves = bossActor.ActorMoveInfoModule;
    moveFor(bossActor, c.charge);
    bossActor.wallBump.StartBumpWall({.type = ResEffectType::BumpWall, .args = {"1"}});
    moves.SetCurrentMoveInfoDirect(c.charge);
    pass(0.9);
    // The charge lasts one second and only 0.9 have passed, so it was the wall that stopped it.
    // The slowest case needs 1.9 / 3, about 0.63 s, to get there.
    EXPECT_EQ(moves.CurrentMoveInfo().MoveSpeed, 0);

    EXPECT_TRUE(bossActor.wallBump.IsCanBumpRebound());
    bossActor.wallBump.ExcuteReboundBumpWall();
    EXPECT_TRUE(bossActor.wallBump.IsNeedEndBump());
    // The expected rebound is normalized because the diagonal case is written with a length other
    // than 1.
    const Vec3 off = moves.CurrentMoveInfo().MoveDirect - glm::normalize(c.rebound);
    EXPECT_LT(glm::length(off), 0.001) << c.rebound.x << " " << c.rebound.z;
  }
}

}  // namespace
}  // namespace game
