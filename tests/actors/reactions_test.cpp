/*
 * Checks how an actor's reactions turn damage, heals, stuns, hit stop and hiding into changed data
 * and HUD calls. Each test spawns actors through the Fight fixture, calls the reactions directly
 * and then compares both the actor's data and the lines that the recording HUD collected. Reading
 * those lines also empties them, so a test first discards what spawning wrote. Steps that depend
 * on time advance the game by frames or seconds between the calls.
 */
#include "actors/actor_reactions.h"

#include <gmock/gmock.h>

#include "actors/recording_hud.h"
#include "framework/timer.h"
#include "support/fight.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class ReactionsTest : public testing::Test, protected Fight {
 protected:
  static constexpr int mob = 7, boss = 8, rock = 9;

  // The rows are written before start(), and the HUD is set before the hero spawns so that it also
  // sees the hero's calls. The rock leaves out stiffable and interruptable, which makes it the
  // counterpart of the mob.
  ReactionsTest() {
    content.write("ResActor", R"([
      {"id": 1, "name": "hero", "actorType": "Hero", "stiffable": true},
      {"id": 7, "name": "mob", "actorType": "Mob", "hp": 100, "movespeed": 3, "stiffable": true,
       "interruptable": true, "moveAniConfigID": 1},
      {"id": 8, "name": "boss", "actorType": "Boss", "hp": 100},
      {"id": 9, "name": "rock", "actorType": "Mob", "hp": 100}])");
    content.write("ResAnimationConfig", R"([{"id": 1, "aniNodeName": "move", "aniNodeType": 1}])");
    start();
    actors().setHUD(&hud);
    hero();
  }
  void hurt(BaseActor& actor, int value) { actor.reactions.OnHurt(value, SkillEffect::NoneExt, false); }

  RecordingHUD hud;
};

TEST_F(ReactionsTest, HitFeedbackDependsOnTheTargetAndTheKindOfHit) {
  BaseActor &monster = enemy(mob), &bossActor = enemy(boss);
  hud.take();
  SkillEffectExpansionStruct fire = SkillEffect::GetSkillExt({}, -1);
  fire.ElementType = ResElementType::Fire;
  fire.Transformed = true;
  monster.reactions.OnHurt(130, fire, true, HurtBoxType::Weak);
  // Health is not clamped at zero: 100 - 130 gives -30, and the bar receives that value.
  EXPECT_THAT(hud.take(), ElementsAre("mob -30/100 -130", "number 130 of 3 mirrored transformed", "mark 1"));
  monster.reactions.OnHurt(1, fire, true);  // It is dead, though not yet in the Death state.
  EXPECT_THAT(hud.take(), IsEmpty());

  bossActor.reactions.OnHurt(30, SkillEffect::GetSkillExt({}, 1), false, HurtBoxType::Weak);
  // SetSceneBar for an object named "boss" and SetBossBar write the same text, hence the pair. The
  // boss gets no mark, although the hit is Weak.
  EXPECT_THAT(hud.take(), ElementsAre("boss 70/100 -30", "boss 70/100 -30", "number 30 of 0"));
  hero().reactions.OnHurt(30, fire, true);
  EXPECT_THAT(hud.take(), ElementsAre("hero 70/100 -30", "number 30 of 22 mirrored"));

  hero().data.CurHp = 0;
  hurt(bossActor, 10);
  // With the hero at zero health the hit of 10 is ignored, so the boss keeps the 70 from before.
  EXPECT_EQ(bossActor.data.CurHp, 70);
}

TEST_F(ReactionsTest, TheLowHealthWarningEndsWithAHealAboveTheThreshold) {
  hud.take();
  hurt(hero(), 79);
  EXPECT_THAT(hud.take(), ElementsAre("hero 21/100 -79", "number 79 of 21"));
  // The warning includes the threshold itself: 21 of 100 stays silent, 20 of 100 opens it.
  hurt(hero(), 1);  // exactly a fifth
  EXPECT_THAT(hud.take(), ElementsAre("hero 20/100 -1", "number 1 of 21", "dying"));
  hero().reactions.OnHeal(1, SkillEffect::NoneExt);
  EXPECT_THAT(hud.take(), ElementsAre("out of danger", "number 1 of 20", "hero 21/100 -0"));

  // The heal is capped at the maximum, as the 100/100 below shows.
  hero().reactions.OnHeal(500, SkillEffect::NoneExt);
  hud.take();
  hero().reactions.OnHeal(5, SkillEffect::NoneExt);
  // At full health a heal still refreshes the bar but shows no number, unless the effect sets
  // force.
  EXPECT_THAT(hud.take(), ElementsAre("hero 100/100 -0"));
  SkillEffectExpansionStruct shown;
  shown.force = true;
  hero().reactions.OnHeal(5, shown);
  EXPECT_THAT(hud.take(), ElementsAre("out of danger", "number 5 of 20", "hero 100/100 -0"));
}

TEST_F(ReactionsTest, AnUpgradeInARunShowsThatTheHeroIsWellAgain) {
  hurt(hero(), 90);
  hud.take();
  game->events.PostEvent(EventType::HERO_UPGRADE);
  // The event restores full health from 10 and closes the warning before PostEvent returns, as no
  // frame runs in between.
  EXPECT_THAT(hud.take(), ElementsAre("hero 100/100 -0", "out of danger"));
}

TEST_F(ReactionsTest, AStunIsNeverShortened) {
  BaseActor &monster = enemy(mob), &other = enemy(rock);
  pass(0.1);
  const double begun = now();
  monster.reactions.Stiff(500);
  other.reactions.Stiff(500);
  EXPECT_EQ(other.data.StiffEndTick, 0);
  pass(0.2);
  monster.reactions.Stiff(100);
  // Stiff takes milliseconds, while StiffEndTick is in seconds. The second stun would end at about
  // begun + 0.3, so the later end at begun + 0.5 is kept.
  EXPECT_DOUBLE_EQ(monster.data.StiffEndTick, begun + 0.5);

  // For the two actors with stiffable set, false queues no hurt command. The rock gets one with
  // false, and the hero needs true.
  monster.reactions.EnterOnHurtCMD(false);
  EXPECT_THAT(monster.ActorInputModule.state().cmdUnits, IsEmpty());
  other.reactions.EnterOnHurtCMD(false);
  EXPECT_EQ(other.ActorInputModule.state().cmdUnits.size(), 1);
  hero().reactions.EnterOnHurtCMD(false);
  EXPECT_THAT(hero().ActorInputModule.state().cmdUnits, IsEmpty());
  hero().reactions.EnterOnHurtCMD(true);
  EXPECT_EQ(hero().ActorInputModule.state().cmdUnits.size(), 1);

  other.reactions.Interrupt();
  EXPECT_FALSE(other.data.NeedInterruptAction);
  monster.ActorInputModule.SendActionCmdEvent(CommandID::NormalAttack, {.actionID = 3});
  // No frame has run since the attack was sent, so it is still queued here. Interrupt() must drop
  // it as well as raise the flag.
  monster.reactions.Interrupt();
  EXPECT_TRUE(monster.data.NeedInterruptAction);
  EXPECT_THAT(monster.ActorInputModule.state().cmdUnits, IsEmpty());
}

TEST_F(ReactionsTest, HitStopFreezesAttackerAndTarget) {
  BaseActor& monster = enemy(mob);
  pass(0.1);
  ActorReactions& attacker = hero().reactions;
  EXPECT_TRUE(attacker.SourceStuck(0));
  EXPECT_FALSE(attacker.isStuck());
  // Three stops in a row are accepted and the fourth is refused. Their lengths do not add up to
  // 0.3 s: the hero moves again after 0.15 s.
  for (const bool isAccepted : {true, true, true, false}) EXPECT_EQ(attacker.SourceStuck(0.1f), isAccepted);
  monster.reactions.TargetStuck(0.2f);
  pass(0.05);
  EXPECT_FALSE(attacker.SourceStuck(0.2f));
  EXPECT_EQ(hero().data.ActorTimeScale, 0);
  EXPECT_EQ(monster.data.ActorTimeScale, 0);
  EXPECT_EQ(monster.data.RealMoveSpeed, 0);
  pass(0.1);
  EXPECT_EQ(hero().data.ActorTimeScale, 1);
  EXPECT_TRUE(monster.reactions.isStuck());
  // Once the attacker's freeze has run out, new stops are accepted again.
  EXPECT_TRUE(attacker.SourceStuck(0.2f));
  pass(0.1);
  EXPECT_FALSE(monster.reactions.isStuck());
  EXPECT_EQ(monster.data.ActorTimeScale, 1);
}

TEST_F(ReactionsTest, InvisibilityAndInvulnerabilityExpireInGameTime) {
  BaseActor& monster = enemy(mob);
  pass(0.1);
  hud.take();
  const engine::ObjectRef& body = monster.ActorController.objects().BodyGO;
  monster.reactions.SetHideBody({.args = {"0.2"}});
  monster.reactions.SetStoic({.args = {"300"}});
  // Hiding takes effect in the next frame, not in the call.
  EXPECT_TRUE(body->active());
  frame();
  EXPECT_FALSE(body->active());
  EXPECT_THAT(hud.take(), ElementsAre("mob hidden"));
  game->timer.TimeStop("test");
  // A whole second passes while game time is stopped, and neither the 0.2 s of hiding nor the 300
  // ms of StoicTimeMS runs out.
  pass(1);
  game->timer.TimeFlows("test");
  EXPECT_FALSE(body->active());
  pass(0.22);
  EXPECT_TRUE(body->active());
  EXPECT_EQ(hud.take().back(), "mob shown");
  EXPECT_GT(monster.data.StoicTimeMS, 0);
  pass(0.1);
  EXPECT_EQ(monster.data.StoicTimeMS, 0);
}

}  // namespace
}  // namespace game
