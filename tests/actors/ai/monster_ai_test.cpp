// The monster AI: when a monster attacks, and where it walks in between.
#include <fmt/format.h>
#include <gmock/gmock.h>

#include "engine/core/log.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_config.h"
#include "support/fight.h"

namespace game {
namespace {

using engine::Vec3;

// The hero stands at the origin. The mob uses AI group 70, whose rows each test writes.
class MonsterAITest : public testing::Test, protected Fight {
 protected:
  static constexpr int mob = 7, strike = 7002, first = 7003, second = 7004, slow = 7005;

  // Strike and the chain need the hero within 2 units, slow needs it within 30 degrees of the
  // horizontal on screen. Rows 7003 and 7004 form a chain: the first names the second as its
  // follow-up and both name 7004 as the end.
  MonsterAITest() {
    content.write("ResActor", R"([
      {"id": 1, "name": "hero", "actorType": "Hero"},
      {"id": 7, "name": "mob", "actorType": "Mob", "hp": 1000, "movespeed": 3, "stiffable": true,
       "interruptable": true, "AIGroupID": 70, "presetActionPool": [7002, 7003, 7004, 7005]}])");
    content.write("ResAction", R"([
      {"id": 7002, "useStartTickMS": 200, "backStartTickMS": 300, "allTime": 400},
      {"id": 7003, "useStartTickMS": 200, "backStartTickMS": 300, "allTime": 400, "backExcuteActionID": 7004,
       "linkChainActionsEndID": 7004, "backInputRule": [0], "beforeInputTime": 100},
      {"id": 7004, "useStartTickMS": 200, "backStartTickMS": 300, "allTime": 400, "linkChainActionsEndID": 7004},
      {"id": 7005, "useStartTickMS": 200, "backStartTickMS": 300, "allTime": 400, "cooldown": 3000}])");
    content.write("ResAIAction", R"([
      {"id": 1, "actionID": 7002, "conditionDistanceParams": [0, 2]},
      {"id": 2, "actionID": 7003, "conditionDistanceParams": [0, 2]},
      {"id": 3, "actionID": 7005, "conditionAngleParams": [0, 30]}])");
    writeMoves(R"({"id": 1, "moveTargetCamp": "Oppo", "randomPointInterval": 0.3})");
  }

  void writeMoves(std::string_view rows) { content.write("ResAIMove", fmt::format("[{}]", rows)); }
  // Gives the same move rules to the normal and the special state, and a single action gets weight
  // 1, so the random choice has one outcome. An empty action leaves both action lists empty, for
  // tests about walking only.
  void writeGroup(std::string_view action, std::string_view moves = "[1]") {
    content.write("ResAIGroup", fmt::format(R"([{{"id": 70, "AIActionExcuteInterval": 1.5, "AIActionIDList": [{0}],
      "AIActionWeightList": [{1}], "NormalAIMoveIDList": {2}, "SpecialAIMoveIDList": {2}}}])",
                                            action, action.empty() ? "" : "1", moves));
  }
  // Starts a new game each time, so tests may call it in a loop after changing the tables. The
  // monster has only just spawned when this returns.
  BaseActor& begin(engine::Vec2 pos) {
    start();
    hero();
    pass(1);
    monster = &enemy(mob, pos);
    return *monster;
  }

  float distance() { return glm::length(monster->position() - hero().position()); }
  bool isActing() { return monster->ActionManager.IsInActing(); }
  // Still gives the last action after it has ended, which tests use to see where a chain stopped.
  int action() { return monster->ActionManager.currentAction()->action().id; }
  bool isIn(AIState state) { return monster->ActorAIModule.IsInState(state); }
  // Returns the seconds it took. After most seconds it gives up, and the value then fails the
  // caller's range check instead of blocking the test.
  double waitUntilItActs(bool acts, double most = 10) {
    const double begun = now();
    while (isActing() != acts && now() - begun < most) frame();
    return now() - begun;
  }

  BaseActor* monster = nullptr;
};

// --- attacking ---

TEST_F(MonsterAITest, AMonsterApproachesAttacksAtOnceAndRestsBetweenAttacks) {
  writeGroup("1");
  begin({8, 0});
  pass(1);  // It scales in.
  // Holds the distance from before each frame, since the decision is made within it: the monster
  // acts in the very first frame that begins within 2 units, without a rest.
  for (float before = distance(); !isActing(); before = distance()) {
    ASSERT_TRUE(isIn(AIState::Special));
    frame();
    ASSERT_EQ(isActing(), before <= 2) << before;
  }
  EXPECT_TRUE(isIn(AIState::Using));
  EXPECT_EQ(monster->ActionManager.currentAction()->phase(), ActionStateID::Pre);

  for (int attack = 0; attack < 3; ++attack) {
    waitUntilItActs(false);
    EXPECT_TRUE(isIn(AIState::Wait));
    // The 1.5 s are the group's interval, counted from the end of the attack and not its start.
    EXPECT_NEAR(waitUntilItActs(true), 1.5, 0.05);
  }
}

TEST_F(MonsterAITest, ItsDecisionsAreLoggedForDevelopers) {
  writeGroup("1");
  begin({1.5f, 0});
  const engine::LogRecorder log(engine::LogLevel::Debug);
  waitUntilItActs(true);
  for (const char* line :
       {"敌方AI进入 [Normal]; time = [", "]; 释放间隔周期 = [1.5]", "AI行为ID列表=[1;]; AI行为权重列表=[1;]",
        "随机得到的AI行为ID = [1]; 随机得到的权重值 = ["})
    EXPECT_TRUE(log.contains(line)) << line;
}

TEST_F(MonsterAITest, AChainCountsAsOneActionEvenWhenInterrupted) {
  writeGroup("2");
  begin({1.5f, 0});
  waitUntilItActs(true);
  EXPECT_EQ(action(), first);
  while (action() == first) frame();
  EXPECT_TRUE(isIn(AIState::Using));
  waitUntilItActs(false);
  EXPECT_EQ(action(), second);
  EXPECT_NEAR(waitUntilItActs(true), 1.5, 0.05);

  monster->reactions.Interrupt();  // during the first link
  waitUntilItActs(false);
  EXPECT_EQ(action(), first);
  EXPECT_NEAR(waitUntilItActs(true), 1.5, 0.1);
  EXPECT_EQ(action(), first);
}

// The monster can only attack a hero beside it on screen, and the action's cooldown is longer than the AI's rest.
TEST_F(MonsterAITest, TheStateFollowsWhichActionsAreAvailable) {
  writeGroup("3", "[]");
  begin({0, 5});
  pass(1);
  EXPECT_TRUE(isIn(AIState::Special));
  // From the monster at (0, 5) the hero is now 5 to the side and 2 down, about 22 degrees, within
  // the 30 allowed; before it was 90.
  hero().RePos({5, 0, 3});
  frames(2);
  EXPECT_TRUE(isIn(AIState::Using));
  EXPECT_EQ(action(), slow);
  waitUntilItActs(false);
  EXPECT_TRUE(isIn(AIState::Wait));
  pass(1.4);
  EXPECT_TRUE(isIn(AIState::Wait));
  pass(0.2);
  EXPECT_TRUE(isIn(AIState::Special));
  // With the 1.4 and 0.2 s above this makes 3 s, the action's cooldown, measured from its end.
  EXPECT_NEAR(waitUntilItActs(true), 1.4, 0.1);

  // An action that the AI didn't choose changes the state as well.
  waitUntilItActs(false);
  monster->ActorInputModule.SendActionCmdEvent(CommandID::NormalAttack, {.actionID = strike});
  const engine::LogRecorder log;  // The action is not in the AI group.
  waitUntilItActs(true);
  EXPECT_TRUE(isIn(AIState::Using));
  EXPECT_TRUE(log.contains("AI表_70"));
  waitUntilItActs(false);
  EXPECT_TRUE(isIn(AIState::Wait));
}

TEST_F(MonsterAITest, AfterAStunAMonsterAttacksOnlyOnce) {
  writeGroup("1");
  begin({1.5f, 0});
  monster->reactions.Stiff(3000);
  for (int i = 0; i < 180; ++i) {
    frame();
    // The AI must not add a command in each frame of the stun, or the leftovers would start
    // attacks without a rest afterwards.
    ASSERT_LE(monster->ActorInputModule.state().cmdUnits.size(), 1);
  }
  waitUntilItActs(true);
  waitUntilItActs(false);
  EXPECT_NEAR(waitUntilItActs(true), 1.5, 0.05);
}

TEST_F(MonsterAITest, WithoutAnAIGroupAMonsterStandsStill) {
  writeGroup("1");
  content.write("ResAIGroup", "[]");
  const engine::LogRecorder log{engine::LogLevel::Error};
  begin({4, 0});
  pass(3);
  EXPECT_NEAR(distance(), 4, 0.001);
  EXPECT_TRUE(log.contains("这个AI组ID [70] 不存在"));
  EXPECT_EQ(log.lines().size(), 2);  // logged once, not every frame
}

TEST_F(MonsterAITest, MonstersStandStillWhenEnemyAIIsOff) {
  writeGroup("1");
  start();
  // The steps of begin are written out here, because the switch has to be set between the start of
  // the game and the spawn.
  game->config.IsOpenEnemyAI = false;
  hero();
  monster = &enemy(mob, {4, 0});
  pass(3);
  EXPECT_NEAR(distance(), 4, 0.001);
}

// --- walking ---

// The monster has no move speed, so it stays in place while its rules pick goals.
class MonsterAIMoveTest : public MonsterAITest {
 protected:
  MonsterAIMoveTest() {
    content.write("ResActor", R"([{"id": 1, "name": "hero", "actorType": "Hero"},
                                  {"id": 7, "name": "mob", "hp": 1000, "AIGroupID": 70}])");
  }
  Vec3 target() { return monster->data.TargetPos; }
};

TEST_F(MonsterAIMoveTest, GoalsLieInTheRulesSector) {
  // A sector is a direction and a width. The hero lies at -30 degrees, so [0, 60] gives -30 +/- 30
  // and [180, 40] gives 150 +/- 20. Seen from the hero, the monster is at 150, hence 120 to 180.
  // The second sector is centred on the horizontal: with 60 it is -30 to 30, which cuts the first
  // one of -75 to 15 down to -30 to 15.
  struct Case {
    const char* what;
    const char* rule;
    float least, most;  // degrees clockwise from screen right, as seen from the centre
    bool isAroundSelf = true;
  };
  // Seen from the monster, the hero stands 30 degrees above screen right.
  for (const Case& test :
       {Case{"towards the hero", R"("mainDecisionArgs": [0, 60])", -60, 0},
        Case{"away from the hero", R"("mainDecisionArgs": [180, 40])", 130, 170},
        Case{"around the hero, on the near side", R"("mainDecisionArgs": [0, 60], "moveTargetCamp": "Oppo")", 120,
             180, false},
        Case{"where two sectors overlap",
             R"("mainDecisionArgs": [0, 90], "secondDecision": "LinkLineSubX", "secondDecisionArgs": [60])", -30,
             15},
        Case{"one within the other",
             R"("mainDecisionArgs": [0, 30], "secondDecision": "LinkLineSubX", "secondDecisionArgs": [160])", -45,
             -15},
        Case{"a full circle",
             R"("mainDecisionArgs": [0, 360], "secondDecision": "LinkLineSubX", "secondDecisionArgs": [60])", -30,
             30}}) {
    SCOPED_TRACE(test.what);
    writeMoves(
        fmt::format(R"({{"id": 1, "mainDecision": "LinkLine", "randomPointRadius": [5, 7], {}}})", test.rule));
    writeGroup("");
    begin({-5 * std::cos(glm::radians(30.0f)), -5 * std::sin(glm::radians(30.0f))});
    const Vec3 center = test.isAroundSelf ? monster->position() : hero().position();
    frames(3);
    float least = 180, most = -180;
    for (int i = 0; i < 600; ++i) {
      frame();
      const Vec3 offset = target() - center;
      const float angle = engine::signedAngleAboutUp(engine::right, offset);
      least = std::min(least, angle);
      most = std::max(most, angle);
      ASSERT_GE(glm::length(offset), 5 - 0.4f);  // Goals snap to cells.
      ASSERT_LE(glm::length(offset), 7 + 0.4f);
    }
    // The goals must stay in the sector and also come within 8 degrees of both its ends, so a rule
    // that is too narrow fails too.
    EXPECT_GE(least, test.least - 0.1f);
    EXPECT_LT(least, test.least + 8);
    EXPECT_LE(most, test.most + 0.1f);
    EXPECT_GT(most, test.most - 8);
  }
}

TEST_F(MonsterAIMoveTest, TheLastMatchingRuleWinsAndLastsForItsInterval) {
  writeMoves(R"({"id": 1, "conditionDistanceParams": [0, 6], "moveTargetCamp": "Oppo", "randomPointInterval": 9},
                {"id": 2, "conditionDistanceParams": [0, 3], "randomPointInterval": 1})");
  writeGroup("", "[1, 2, 99]");
  begin({2, 0});
  frames(3);
  hero().RePos({-3, 0, 0});
  pass(0.5);
  // Both rules matched at first and the second one won, with a goal at the monster itself. The
  // hero is now 5 units away, so only the first still matches, but it has to wait until the
  // second's 1 s is over.
  EXPECT_EQ(target(), Vec3(2, 0, 0));
  pass(0.6);
  EXPECT_EQ(target(), hero().position());
}

TEST_F(MonsterAIMoveTest, WithoutRulesAMonsterStaysInPlace) {
  writeGroup("", "[]");
  begin({2, 0});
  monster->data.TargetPos = {9, 0, 0};
  frames(3);
  EXPECT_EQ(target(), Vec3(2, 0, 0));
}

TEST_F(MonsterAIMoveTest, WithoutAMatchingRuleTheGoalIsKeptButNotAcrossReuse) {
  writeMoves(R"({"id": 1, "conditionDistanceParams": [0, 3], "moveTargetCamp": "Oppo"})");
  writeGroup("");
  begin({2, 0});
  frames(3);
  hero().RePos({-3, 0, 0});
  frames(3);
  // The hero is 5 units away and the rule ends at 3, so the goal stays where the hero stood.
  EXPECT_EQ(target(), Vec3(0, 0, 0));

  monster->DestroySelf();
  frame();
  ASSERT_EQ(&enemy(mob, {8, 0}), monster);
  frames(3);
  // Neither the old goal nor the old place survives; a monster without a match starts with its own
  // position.
  EXPECT_EQ(target(), Vec3(8, 0, 0));
}

// The random cell may be inside a wall.
TEST_F(MonsterAIMoveTest, AGoalIsNeverInsideAWall) {
  writeMoves(
      R"({"id": 1, "mainDecision": "LinkLine", "mainDecisionArgs": [0, 360], "randomPointRadius": [1, 4]})");
  writeGroup("");
  begin({0, 5});
  makeRoom({40, 40}, {{.center = {0, 8}, .size = {20, 4}}});
  // The wall's centre is only 3 units away and goals lie 1 to 4 away in any direction, so many
  // random picks would hit it.
  for (int i = 0; i < 200; ++i) {
    frame();
    ASSERT_TRUE(game->navMap.IsCanWalk(game->navMap.FindNode(target())));
  }
}

}  // namespace
}  // namespace game
