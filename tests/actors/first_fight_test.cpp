// Tests the authored content of the first fight: each attack must hit a target in front of it, and each monster
// must approach, attack, and leave the player time to react.
#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "framework/game_config.h"
#include "support/fight.h"

namespace game {
namespace {

constexpr int canling = 101, snip = 102, gnat = 104, potbelly = 107, potbellyElite = 207, barrow = 208;

class FirstFightTest : public testing::Test, protected Fight {
 protected:
  FirstFightTest() {
    takeAuthoredContent();
    content.write("ResLevelAttribute", R"([{"actorId": 2, "level": 1, "atk": 10, "hp": 1000, "movespeed": 5,
                                            "attackspeed": 1}])");
    start();
    game->config.IsOpenEnemyAI = false;
    hero();
    pass(3);  // The hero spawns.
  }
  // Runs one attack up to its recovery phase and returns its number of hits.
  int hitsOf(BaseActor& actor, CommandID command, int action) {
    actor.ActorInputModule.SendActionCmdEvent(command, {.actionID = action});
    const ActorAction& begun = *actor.ActionManager.GetAction(action);
    for (int waited = 0; !begun.IsInActing() && waited < 60; ++waited) frame();
    EXPECT_TRUE(begun.IsInActing()) << action;
    while (begun.phase() < ActionStateID::Back) frame();
    return begun.state().hitCounter;
  }
};

TEST_F(FirstFightTest, EveryAttackHitsATargetInFrontOfIt) {
  const engine::LogRecorder log;
  struct Case {
    int enemy, action;
    float distance;
  };
  for (const auto& [id, action, distance] : {Case{snip, 102002, 1.7f},
                                             {snip, 102004, 2.5f},
                                             {potbelly, 107002, 1.8f},
                                             {potbelly, 107003, 2.4f},
                                             {potbellyElite, 107002, 1.8f},
                                             {potbellyElite, 207003, 2.6f},
                                             {barrow, 208002, 1.8f},
                                             {barrow, 208004, 4}})
    for (const float side : {-1.0f, 1.0f}) {
      BaseActor& monster = enemy(id, {0, 0});
      hero().RePos({side * distance, 0, 0});
      pass(6);  // The monster has spawned, and all cooldowns are over.
      monster.facing.SetRotateStructDataByTargetActor();
      EXPECT_EQ(hitsOf(monster, CommandID::NormalAttack, action), 1) << action << " to the side " << side;
      monster.DestroySelf();
      pass(1);  // The knockback ends.
    }
}

TEST_F(FirstFightTest, EachMonsterApproachesAndPausesBetweenAttacks) {
  const engine::LogRecorder log;
  game->config.IsOpenEnemyAI = true;
  for (const int id : {canling, snip, gnat, potbelly, potbellyElite, barrow}) {
    SCOPED_TRACE(id);
    hero().RePos({0, 0, 0});  // The previous monster has knocked it away.
    BaseActor& monster = enemy(id, {4, 5});
    std::vector<double> begun;
    bool isActing = false;
    for (const double start = now(); now() - start < 30; frame())
      if (std::exchange(isActing, monster.ActionManager.IsInActing()) < monster.ActionManager.IsInActing())
        begun.push_back(now() - start);
    ASSERT_GE(begun.size(), 5);
    EXPECT_LT(begun.front(), 7);
    for (std::size_t i = 1; i < begun.size(); ++i) {
      EXPECT_GT(begun[i] - begun[i - 1], 2);
      EXPECT_LT(begun[i] - begun[i - 1], 7);
    }
    monster.DestroySelf();
    frame();
  }
}

TEST_F(FirstFightTest, OnlyOverheadAttacksHitHoveringMonsters) {
  const engine::LogRecorder log;
  game->skillEffects.of.clear();  // The hits neither kill the monster nor knock it out of range.
  for (const int id : {canling, gnat}) {
    hero().RePos({0, 0, 0});
    BaseActor& monster = enemy(id, {1.5f, 0});
    monster.data.CurHp = 1000;
    pass(6);
    const int low = id == canling ? 1 : 0;
    EXPECT_EQ(hitsOf(hero(), CommandID::NormalAttack, 1002), 1);
    EXPECT_EQ(hitsOf(hero(), CommandID::NormalAttack, 1003), low);
    EXPECT_EQ(hitsOf(hero(), CommandID::NormalAttack, 1004), 1);
    EXPECT_EQ(hitsOf(hero(), CommandID::SpecialAttack, 1005), low);
    monster.DestroySelf();
    pass(1);
  }
}

}  // namespace
}  // namespace game
