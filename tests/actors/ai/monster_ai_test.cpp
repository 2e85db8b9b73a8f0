// The mind of a monster: when it strikes, and where it walks meanwhile.
#include <fmt/format.h>
#include <gmock/gmock.h>

#include "actors/fight.h"
#include "engine/core/log.h"

namespace game {
namespace {

using engine::Vec3;

constexpr int mob = 7, strike = 7002, first = 7003, second = 7004, slow = 7005;

// The hero stands in the middle. The mob's mind is group 70: a test writes its rows.
class MonsterMindTest : public testing::Test, protected Fight {
 protected:
  MonsterMindTest() {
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
  void writeGroup(std::string_view action, std::string_view moves = "[1]") {
    content.write("ResAIGroup", fmt::format(R"([{{"id": 70, "AIActionExcuteInterval": 1.5, "AIActionIDList": [{0}],
      "AIActionWeightList": [{1}], "NormalAIMoveIDList": {2}, "SpecialAIMoveIDList": {2}}}])",
                                            action, action.empty() ? "" : "1", moves));
  }
  BaseActor& begin(engine::Vec2 place) {
    start();
    hero();
    pass(1);
    monster = &enemy(mob, place);
    return *monster;
  }

  float distance() { return glm::length(monster->position() - hero().position()); }
  bool isActing() { return monster->ActionManager.IsInActing(); }
  int action() { return monster->ActionManager.currentAction()->action().id; }
  bool isIn(AIState state) { return monster->ActorAIModule.IsInState(state); }
  double waitUntilItActs(bool acts, double most = 10) {
    const double begun = now();
    while (isActing() != acts && now() - begun < most) frame();
    return now() - begun;
  }

  BaseActor* monster = nullptr;
};

// --- when it strikes ---

TEST_F(MonsterMindTest, ItComesStrikesAtOnceAndRestsBeforeTheNextBlow) {
  writeGroup("1");
  begin({8, 0});
  pass(1);  // it pops in
  for (float before = distance(); !isActing(); before = distance()) {
    ASSERT_TRUE(isIn(AIState::Special));
    frame();
    ASSERT_EQ(isActing(), before <= 2) << before;
  }
  EXPECT_TRUE(isIn(AIState::Using));
  EXPECT_EQ(monster->ActionManager.currentAction()->phase(), ActionStateID::Pre);

  for (int blow = 0; blow < 3; ++blow) {
    waitUntilItActs(false);
    EXPECT_TRUE(isIn(AIState::Wait));
    EXPECT_NEAR(waitUntilItActs(true), 1.5, 0.05);
  }
}

TEST_F(MonsterMindTest, AChainIsOneActionAndOneThatBreaksIsOver) {
  writeGroup("2");
  begin({1.5f, 0});
  waitUntilItActs(true);
  EXPECT_EQ(action(), first);
  while (action() == first) frame();
  EXPECT_TRUE(isIn(AIState::Using));
  waitUntilItActs(false);
  EXPECT_EQ(action(), second);
  EXPECT_NEAR(waitUntilItActs(true), 1.5, 0.05);

  monster->reactions.Interrupt();  // in its first link
  waitUntilItActs(false);
  EXPECT_EQ(action(), first);
  EXPECT_NEAR(waitUntilItActs(true), 1.5, 0.1);
  EXPECT_EQ(action(), first);
}

// Only beside it on the screen it can do anything, and after that it must cool down for longer than it rests.
TEST_F(MonsterMindTest, ItsStateFollowsWhatItCouldDo) {
  writeGroup("3", "[]");
  begin({0, 5});
  pass(1);
  EXPECT_TRUE(isIn(AIState::Special));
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
  EXPECT_NEAR(waitUntilItActs(true), 1.4, 0.1);

  // What it was told to do by somebody else counts as well.
  waitUntilItActs(false);
  monster->ActorInputModule.SendActionCmdEvent(CommandID::NormalAttack, {.actionID = strike});
  const engine::LogRecorder log;  // its mind doesn't know this action
  waitUntilItActs(true);
  EXPECT_TRUE(isIn(AIState::Using));
  EXPECT_TRUE(log.heard("AI表_70"));
  waitUntilItActs(false);
  EXPECT_TRUE(isIn(AIState::Wait));
}

TEST_F(MonsterMindTest, HeldBackItStrikesOnceWhenItIsFree) {
  writeGroup("1");
  begin({1.5f, 0});
  monster->reactions.Stiff(3000);
  for (int i = 0; i < 180; ++i) {
    frame();
    ASSERT_LE(monster->ActorInputModule.state().cmdUnits.size(), 1);
  }
  waitUntilItActs(true);
  waitUntilItActs(false);
  EXPECT_NEAR(waitUntilItActs(true), 1.5, 0.05);
}

TEST_F(MonsterMindTest, WithoutAMindItStands) {
  writeGroup("1");
  content.write("ResAIGroup", "[]");
  const engine::LogRecorder log{engine::LogLevel::Error};
  begin({4, 0});
  pass(3);
  EXPECT_NEAR(distance(), 4, 0.001);
  EXPECT_TRUE(log.heard("这个AI组ID [70] 不存在"));
  EXPECT_EQ(log.lines().size(), 2);  // said once, not in each frame
}

TEST_F(MonsterMindTest, NobodyThinksWhenMindsAreSwitchedOff) {
  writeGroup("1");
  start();
  game->config.IsOpenEnemyAI = false;
  hero();
  monster = &enemy(mob, {4, 0});
  pass(3);
  EXPECT_NEAR(distance(), 4, 0.001);
}

// --- where it walks ---

// A rule that is asked anew in each frame, for a monster that doesn't move.
class MonsterWaysTest : public MonsterMindTest {
 protected:
  MonsterWaysTest() {
    content.write("ResActor", R"([{"id": 1, "name": "hero", "actorType": "Hero"},
                                  {"id": 7, "name": "mob", "hp": 1000, "AIGroupID": 70}])");
  }
  Vec3 target() { return monster->data.TargetPos; }
};

TEST_F(MonsterWaysTest, PlacesLieWhereTheRuleSays) {
  struct Case {
    const char* what;
    const char* rule;
    float least, most;  // degrees from the screen's right towards its lower edge, as seen from the centre
    bool isAroundSelf = true;
  };
  // The hero stands 30 degrees above the screen's right, as the monster sees him.
  for (const Case& test :
       {Case{"towards him", R"("mainDecisionArgs": [0, 60])", -60, 0},
        Case{"away from him", R"("mainDecisionArgs": [180, 40])", 130, 170},
        Case{"around him, on its side", R"("mainDecisionArgs": [0, 60], "moveTargetCamp": "Oppo")", 120, 180,
             false},
        Case{"where two sectors overlap",
             R"("mainDecisionArgs": [0, 90], "secondDecision": "LinkLineSubX", "secondDecisionArgs": [60])", -30,
             15},
        Case{"one within the other",
             R"("mainDecisionArgs": [0, 30], "secondDecision": "LinkLineSubX", "secondDecisionArgs": [160])", -45,
             -15},
        Case{"one that goes all round",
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
      ASSERT_GE(glm::length(offset), 5 - 0.4f);  // whole cells
      ASSERT_LE(glm::length(offset), 7 + 0.4f);
    }
    EXPECT_GE(least, test.least - 0.1f);
    EXPECT_LT(least, test.least + 8);
    EXPECT_LE(most, test.most + 0.1f);
    EXPECT_GT(most, test.most - 8);
  }
}

TEST_F(MonsterWaysTest, TheLastRuleThatHoldsDecidesAndStandsForItsTime) {
  writeMoves(R"({"id": 1, "conditionDistanceParams": [0, 6], "moveTargetCamp": "Oppo", "randomPointInterval": 9},
                {"id": 2, "conditionDistanceParams": [0, 3], "randomPointInterval": 1})");
  writeGroup("", "[1, 2, 99]");
  begin({2, 0});
  frames(3);
  hero().RePos({-3, 0, 0});
  pass(0.5);
  EXPECT_EQ(target(), Vec3(2, 0, 0));
  pass(0.6);
  EXPECT_EQ(target(), hero().position());
}

TEST_F(MonsterWaysTest, WithoutAnyRuleItStaysWhereItIs) {
  writeGroup("", "[]");
  begin({2, 0});
  monster->data.TargetPos = {9, 0, 0};
  frames(3);
  EXPECT_EQ(target(), Vec3(2, 0, 0));
}

TEST_F(MonsterWaysTest, InAGapItKeepsItsWayButNotThatOfAFormerLife) {
  writeMoves(R"({"id": 1, "conditionDistanceParams": [0, 3], "moveTargetCamp": "Oppo"})");
  writeGroup("");
  begin({2, 0});
  frames(3);
  hero().RePos({-3, 0, 0});
  frames(3);
  EXPECT_EQ(target(), Vec3(0, 0, 0));

  monster->DestroySelf();
  frame();
  ASSERT_EQ(&enemy(mob, {8, 0}), monster);
  frames(3);
  EXPECT_EQ(target(), Vec3(8, 0, 0));
}

// A cell in a wall may be drawn, too.
TEST_F(MonsterWaysTest, ItNeverWantsToStandInAWall) {
  writeMoves(
      R"({"id": 1, "mainDecision": "LinkLine", "mainDecisionArgs": [0, 360], "randomPointRadius": [1, 4]})");
  writeGroup("");
  begin({0, 5});
  makeRoom({40, 40}, {{.center = {0, 8}, .size = {20, 4}}});
  for (int i = 0; i < 200; ++i) {
    frame();
    ASSERT_TRUE(game->navMap.IsCanWalk(game->navMap.FindNode(target())));
  }
}

}  // namespace
}  // namespace game
