/*
 * Runs a hero and a monster through scripted commands and checks which action comes out, when it
 * starts and what cools down. The fixture writes small tables, starts a game with fixed 10 ms
 * frames and points actor at the hero. A test sends a command, which is queued, lets frames pass
 * so that it can be accepted, and then reads the running id, phase, combo index or queue. Chain
 * tests first switch actor to a monster, so the helpers then act on that one.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include "framework/timer.h"
#include "support/fight.h"

namespace game {
namespace {

using testing::ElementsAre;

constexpr int roll = 1001, attack1 = 1002, attack2 = 1003, attack3 = 1004, special = 1005, hurt = 1006;
constexpr int first = 7001, second = 7002, last = 7003, other = 7004, slow = 7005;

// Frames take 10 ms. The hero's attacks enter Use after 200 ms and Back after 500 ms, and end after 800 ms.
class CommandsTest : public testing::Test, protected Fight {
 protected:
  CommandsTest() {
    content.write("ResActor", R"([
      {"id": 1, "name": "hero", "actorType": "Hero", "cmdMapperID": 4, "hurtActionID": 1006,
       "presetActionPool": [1001, 1002, 1003, 1004, 1005, 1006]},
      {"id": 7, "name": "mob", "actorType": "Mob", "hp": 100, "interruptable": true,
       "presetActionPool": [7001, 7002, 7003, 7004, 7005]}])");
    content.write("ResCMDMapper", R"([{"id": 4, "atk1ActionID": 1002, "atk2ActionID": 1003, "atk3ActionID": 1004,
                                       "rollActionID": 1001, "speAtkActionID": 1005}])");
    content.write("ResNormalAttackCMDComboConfig", R"([
      {"id": 103, "addComboCmdIDs": [103], "maxComboTimeMS": 500},
      {"id": 101, "addComboCmdIDs": [103], "maxComboTimeMS": 500},
      {"id": 102, "fixedComboCmdIDs": [103], "maxComboTimeMS": 500}])");
    writeActions();
    start(0.01);
    actor = &hero();
    pass(1);
  }

  void writeActions() {
    std::string rows;
    const auto write = [&](int id, const std::string& row) {
      rows += (rows.empty() ? "" : ",") + fmt::format(R"({{"id": {}, {}}})", id, row);
    };
    const std::string attackRow = R"("actionKind": "KindAttack", "useStartTickMS": 200, "backStartTickMS": 500,
                                "allTime": 800, "backInputRule": [103], "beforeInputTime": 300, "displaceSpeed": 5)";
    for (const int id : {attack1, attack2, attack3}) write(id, attackRow);
    write(special, attackRow + R"(, "cooldown": 3000)");
    write(roll, R"("actionKind": "KindRoll", "useStartTickMS": 0, "backStartTickMS": 300, "allTime": 400,
                   "backInputRule": [103], "beforeInputTime": 300)");
    write(hurt, R"("actionKind": "KindHurt", "allTime": 100)");

    const std::string link = R"("useStartTickMS": 50, "backStartTickMS": 100, "cooldown": 5000, )";
    const std::string toLast = link + R"("linkChainActionsEndID": 7003, "backInputRule": [0], )";
    write(first, toLast + R"("beforeInputTime": 100, "backExcuteActionID": 7002, "allTime": 400)");
    write(second, toLast + R"("beforeInputTime": 100, "backExcuteActionID": 7003, "allTime": 400)");
    // Has no backInputRule, unlike first and second, so its follow-up isn't taken during recovery
    // from 100 ms on and has to wait for the end at 900 ms.
    write(slow, link + R"("linkChainActionsEndID": 7003, "backExcuteActionID": 7002, "allTime": 900)");
    for (const int id : {last, other}) write(id, link + R"("allTime": 200)");
    content.write("ResAction", "[" + rows + "]");
  }

  void send(CommandID command) { actor->ActorInputModule.SendActionCmdEvent(command, {}); }
  void attack() { send(CommandID::NormalAttack); }
  void passMS(int ms) { frames(ms / 10); }
  // Dereferences without a check, so an action must have been started before; an ended one can
  // still be read, which is how Death is seen.
  const ActorAction& action() { return *actor->ActionManager.currentAction(); }
  int running() { return actor->ActionManager.IsInActing() ? action().action().id : 0; }
  // Returns the time in whole frames and gives up at 5000 ms, so a phase that never comes fails
  // the caller's check instead of hanging the test.
  float untilPhaseMS(ActionStateID phase) {
    int ms = 0;
    for (; action().phase() != phase && ms < 5000; ms += 10) frame();
    return static_cast<float>(ms);
  }
  bool isReady(int id) { return actor->ActionManager.cdManager().IsActionReady(id); }

  // Makes a monster start the action while the hero stays idle.
  void monsterDoes(int id) {
    // Only the first call spawns the monster; later calls in the same test reuse it with its
    // cooldowns and modifiers.
    if (actor->data.IsPlayer) {
      actor = &enemy(7, {5, 0});
      pass(1);
    }
    actor->ActorInputModule.SendActionCmdEvent(CommandID::NormalAttack, {.actionID = id});
    frame();
  }

  BaseActor* actor = nullptr;
};

TEST_F(CommandsTest, AttackSpeedDrivesTheClockOfAnAction) {
  struct Case {
    float speed, toUse, toBack, toEnd;
  };
  // The phase lengths are 200, 500 - 200 and 800 - 500 ms, each divided by the speed: at speed 2
  // they become 100, 150 and 150.
  for (const Case& expected : {Case{1, 200, 300, 300}, Case{2, 100, 150, 150}}) {
    actor->data.attributes[EntityAttributeMap::Attackspeed].ChangeBaseValue(expected.speed);
    attack();
    frame();
    EXPECT_EQ(action().phase(), ActionStateID::Pre);
    EXPECT_NEAR(untilPhaseMS(ActionStateID::Use) + 10, expected.toUse, 10);
    EXPECT_NEAR(untilPhaseMS(ActionStateID::Back), expected.toBack, 10);
    EXPECT_NEAR(untilPhaseMS(ActionStateID::Death), expected.toEnd, 10);
    pass(1);
  }
}

TEST_F(CommandsTest, AttacksThatFollowEachOtherMakeACombo) {
  std::vector<int> done;
  for (int i = 0; i < 5; ++i) {
    attack();
    passMS(550);  // The attack is in recovery, which accepts the next one.
    done.push_back(running());
  }
  EXPECT_THAT(done, ElementsAre(attack1, attack2, attack3, attack1, attack2));

  // The fifth attack has run for 550 of its 800 ms, so it ends after 250 ms and the hero then
  // idles for about 350 ms, within the 500 ms limit.
  passMS(600);
  attack();  // The combo continues shortly after the end, but not later.
  passMS(20);
  EXPECT_EQ(running(), attack3);
  // About 780 ms of the attack are left, which makes some 620 ms of idling, beyond the limit, so
  // the combo starts over.
  passMS(1400);
  attack();
  passMS(20);
  EXPECT_EQ(running(), attack1);
}

TEST_F(CommandsTest, RollsAndSpecialAttacksChangeTheComboIndex) {
  send(CommandID::Roll);
  passMS(320);
  EXPECT_EQ(running(), roll);
  // At 320 ms the roll is in recovery, which starts at 300 ms and accepts an attack; that attack
  // is the third of the combo, not the first.
  attack();
  passMS(20);
  EXPECT_EQ(running(), attack3);
  passMS(1500);

  attack();
  passMS(550);
  attack();
  passMS(900);
  EXPECT_EQ(running(), 0);
  EXPECT_EQ(actor->ActorInputModule.comboIndex(), 1);
  send(CommandID::SpecialAttack);
  passMS(20);
  EXPECT_EQ(running(), special);
  EXPECT_EQ(actor->ActorInputModule.comboIndex(), 0);
}

TEST_F(CommandsTest, AnAttackOutOfARollUsesItsOwnMovement) {
  send(CommandID::Roll);
  passMS(320);
  attack();
  passMS(20);
  const engine::Vec3 before = actor->position();
  passMS(600);
  // A speed of 5 over the 300 ms from Use to Back gives 1.5; moving during the entire 600 ms would
  // give 3.
  EXPECT_NEAR(glm::distance(actor->position(), before), 1.5, 0.1);
}

TEST_F(CommandsTest, ACommandOnCooldownIsDroppedAndKeepsTheCombo) {
  attack();
  passMS(550);
  attack();
  passMS(900);
  actor->ActionManager.SetInCD(special);
  send(CommandID::SpecialAttack);
  passMS(20);
  EXPECT_EQ(running(), 0);
  EXPECT_TRUE(actor->ActorInputModule.state().cmdUnits.empty());
  EXPECT_EQ(actor->ActorInputModule.comboIndex(), 1);
}

TEST_F(CommandsTest, TheCooldownStartsWithTheUsePhase) {
  send(CommandID::SpecialAttack);
  passMS(150);
  actor->ActionManager.ClearCurAction();
  EXPECT_TRUE(isReady(special));
  send(CommandID::SpecialAttack);
  passMS(220);
  actor->ActionManager.ClearCurAction();
  EXPECT_FALSE(isReady(special));
}

TEST_F(CommandsTest, AManualRollClearsTheCommandQueue) {
  attack();
  passMS(50);
  attack();
  attack();
  EXPECT_EQ(actor->ActorInputModule.state().cmdUnits.size(), 2);
  actor->ActorInputModule.SendActionCmdEvent(CommandID::Roll, {.isAuto = true});
  EXPECT_EQ(actor->ActorInputModule.state().cmdUnits.size(), 3);
  send(CommandID::Roll);
  ASSERT_EQ(actor->ActorInputModule.state().cmdUnits.size(), 1);
  EXPECT_EQ(actor->ActorInputModule.state().cmdUnits[0].StructData.PresetCmdID, CommandID::Roll);
}

TEST_F(CommandsTest, ACommandAcceptedInTheLastFrameOfALevelDoesNotStartInTheNext) {
  attack();
  passMS(550);
  attack();
  frame();
  // The command has been accepted but its action starts on a later frame; clearing the level in
  // between has to drop it although the hero stays.
  ASSERT_TRUE(actor->ActionManager.isCommandWaiting());
  actors().ClearExceptPlayer();
  passMS(20);
  EXPECT_EQ(running(), 0);
}

TEST_F(CommandsTest, CommandsExpireInGameTime) {
  attack();
  passMS(150);
  attack();
  passMS(480);  // too old for the recovery phase, which accepts up to 300 ms
  // Recovery begins at 500 ms, when the second command is 350 ms old. It is refused, yet stays
  // queued for now.
  EXPECT_EQ(running(), attack1);
  EXPECT_EQ(actor->ActorInputModule.state().cmdUnits.size(), 1);
  game->timer.TimeStop("panel");
  // The command was 480 ms old when time stopped; this second adds nothing to its age, but the 50
  // ms after it push it out of the queue.
  passMS(1000);
  EXPECT_EQ(actor->ActorInputModule.state().cmdUnits.size(), 1);
  game->timer.TimeFlows("panel");
  passMS(50);
  EXPECT_TRUE(actor->ActorInputModule.state().cmdUnits.empty());
}

// As while a boss enters.
TEST_F(CommandsTest, AParkedHeroCarriesOutOnlyWhatWasOrderedAtTheVeryEnd) {
  for (const CommandID command : {CommandID::Roll, CommandID::SpecialAttack, CommandID::NormalAttack}) {
    actor->forcedMove.SetPark(true);
    send(command);
    passMS(1000);
    actor->forcedMove.SetPark(false);
    passMS(50);
    EXPECT_EQ(running(), 0);
  }
  actor->forcedMove.SetPark(true);
  passMS(100);
  // Only 30 ms old when the parking ends, so unlike the commands above it hasn't expired and
  // starts in the next frame.
  send(CommandID::Roll);
  passMS(30);
  EXPECT_EQ(running(), 0);
  actor->forcedMove.SetPark(false);
  frame();
  EXPECT_EQ(running(), roll);
}

TEST_F(CommandsTest, AForbiddenCommandIsIgnored) {
  actor->data.SetAttrModified(1, EntityAttributeMap::RollingForbid, AttributeModifiedType::Flat, 0, 1);
  send(CommandID::Roll);
  EXPECT_TRUE(actor->ActorInputModule.state().cmdUnits.empty());
  attack();
  EXPECT_EQ(actor->ActorInputModule.state().cmdUnits.size(), 1);
}

TEST_F(CommandsTest, TheHurtCommandStartsTheHurtActionNotAnAttack) {
  actor->reactions.EnterOnHurtCMD(true);
  passMS(20);
  EXPECT_EQ(running(), hurt);
}

TEST_F(CommandsTest, AStunPausesTheAction) {
  attack();
  passMS(100);
  actor->data.OnStiff = true;
  const float before = action().timeMS();
  // Updates the action manager alone, so that nothing else in a frame can touch the stun flag
  // first.
  actor->ActionManager.Update();
  EXPECT_EQ(action().timeMS(), before);
}

TEST_F(CommandsTest, AChainCoolsDownAsOneFromItsFirstAction) {
  monsterDoes(first);
  std::vector<int> done{running()};
  // Records only changes. The 600 ms cover the chain, which takes about 100 + 100 + 200 ms, and a
  // 0 between the links would show a gap.
  for (int i = 0; i < 60; ++i) {
    frame();
    if (running() != done.back()) done.push_back(running());
  }
  EXPECT_THAT(done, ElementsAre(first, second, last, 0));
  EXPECT_FALSE(isReady(first));
  EXPECT_TRUE(isReady(second));
  EXPECT_TRUE(isReady(last));
}

// However the chain breaks, the monster keeps fighting, and its next action has its own cooldown.
TEST_F(CommandsTest, ABrokenChainEndsAndCoolsDown) {
  monsterDoes(first);
  // Comes one frame after the command, before Use at 50 ms, and still the chain has to cool down.
  actor->reactions.Interrupt();
  passMS(20);
  EXPECT_EQ(running(), 0);
  EXPECT_FALSE(isReady(first));

  monsterDoes(slow);  // The follow-up has expired when this action ends.
  passMS(1000);
  EXPECT_EQ(running(), 0);
  EXPECT_FALSE(isReady(slow));
  EXPECT_TRUE(isReady(second));

  monsterDoes(second);  // The follow-up is refused.
  actor->data.SetAttrModified(1, EntityAttributeMap::NormalAttackForbid, AttributeModifiedType::Flat, 0, 1);
  passMS(500);
  EXPECT_FALSE(isReady(second));
  EXPECT_TRUE(isReady(last));
  actor->data.RemoveAttrModified(1, EntityAttributeMap::NormalAttackForbid, AttributeModifiedType::Flat, 0);

  monsterDoes(other);
  passMS(300);
  EXPECT_FALSE(isReady(other));
}

}  // namespace
}  // namespace game
