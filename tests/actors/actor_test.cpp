/*
 * Checks how actors are spawned, scaled, hurt, removed and reused, and how the actor manager finds
 * them. The fixture writes one hero, one monster and one boss with chapter and level multipliers;
 * a test then starts the game, creates actors by id and steps time or posts events. Uids are
 * handed out in rising order while the actor objects themselves come back from a pool, so tests
 * hold a uid to ask whether an actor still exists and a pointer to see that it was reused. The
 * last test compares a reused actor with a new one.
 */
#include "actors/base_actor.h"

#include <gmock/gmock.h>

#include "actors/player_external.h"
#include "engine/core/log.h"
#include "framework/event_system.h"
#include "framework/input/input_manager.h"
#include "framework/timer.h"
#include "presentation/camera/camera_manager.h"
#include "profile/player.h"
#include "support/fight.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class ActorTest : public testing::Test, protected Fight {
 protected:
  static constexpr int mob = 7;
  static constexpr int boss = 8;

  ActorTest() {
    content.write("ResActor", R"([
      {"id": 1, "name": "hero", "actorType": "Hero", "cmdMapperID": 1},
      {"id": 7, "name": "mob", "actorType": "Mob", "hp": 1000, "atk": 10, "def": 5, "movespeed": 3, "goldDrop": 2,
       "itemDrop": [1], "deathAniConfigID": 3, "lifetime": -1, "stiffable": true},
      {"id": 8, "name": "boss", "actorType": "Boss", "hp": 5000, "reviveAniConfigID": 2}])");
    content.write("ResAnimationConfig", R"([{"id": 2, "aniNodeName": "revive", "aniAllTimeMS": 500},
                                            {"id": 3, "aniNodeName": "death", "aniAllTimeMS": 400},
                                            {"id": 4, "aniNodeName": "slow death", "aniAllTimeMS": 3000}])");
    content.write("ResChapterMonsterAdj",
                  R"([{"id": 0}, {"id": 5, "hp": 1.5, "atk": 2, "def": 3, "drop": [4, 1, 1, 1]}])");
    content.write("ResLevelMonsterAdj", R"([{"id": 2, "configID": 4, "hp": 2, "drop": [2, 3, 1, 1]}])");
  }
  // Passes the chapter 5, level 2 and config 4 of the rows above, so both sets of multipliers
  // apply to every monster made here.
  int create(int id, engine::Vec2 pos = {0, 0}) {
    return actors().CreateEnemyActor({.enemyID = id, .pos = pos, .chapterID = 5, .levelID = 2, .levelCfgId = 4});
  }
};

TEST_F(ActorTest, AMonsterCanChangeSides) {
  start();
  BaseActor& monster = enemy(mob, {3, 0});
  actors().SetActorCamp(monster, EntityCamp::Player);
  EXPECT_EQ(monster.data.Camp, EntityCamp::Player);
  // The hero is created by the first call to hero(), further down, so the monster is alone in the
  // camp here.
  EXPECT_THAT(actors().GetCampActors(EntityCamp::Player), ElementsAre(&monster));
  EXPECT_THAT(actors().GetCampActors(EntityCamp::Enemy), IsEmpty());

  BaseActor* const all[] = {&enemy(mob, {30, 0}), &monster, &hero()};
  std::vector<BaseActor*> found;
  actors().FindActorsInRange({.half = {5, 5}}, all, found);
  EXPECT_THAT(found, ElementsAre(&monster, &hero()));
}

TEST_F(ActorTest, ThePlayerIsWarnedForTheLongestTime) {
  PlayerExternal warnings;
  warnings.SetWarningTime(100001, 3);
  warnings.SetWarningTime(100002, 2);
  EXPECT_EQ(warnings.MaxWaringTimeSecond, 3);
  // Lowering the longest entry must bring up the next one, so the maximum can't just be a value
  // that grows.
  warnings.SetWarningTime(100001, 1);
  EXPECT_EQ(warnings.MaxWaringTimeSecond, 2);
  warnings.Clear();
  warnings.SetWarningTime(100003, -1);
  EXPECT_EQ(warnings.MaxWaringTimeSecond, 0);
}

TEST_F(ActorTest, EffectsOnABossCanLieFlat) {
  start();
  game->camera.SetMainCamera({.euler = {45, 0, 0}});
  BaseActor& one = enemy(boss);
  pass(0.1);
  one.InitVFXRootForBoss();
  EXPECT_NEAR(one.VFXRoot->transform.worldEuler().x, 0, 0.01f);
}

TEST_F(ActorTest, AMonsterSpawnsDiesAndIsReusedFromThePool) {
  start();
  // Has to come before the first spawn, because the hero takes the first uid and the monsters
  // count on from there.
  EXPECT_EQ(hero().data.Uid, 100000);
  const int first = create(mob);
  EXPECT_EQ(first, 100001);
  BaseActor* monster = actors().GetActorByUid(first);
  // Row value times chapter times level: HP 1000 * 1.5 * 2, attack 10 * 2, gold 2 * 4 * 2 and
  // emblems 1 * 1 * 3.
  EXPECT_EQ(monster->data.MaxHP(), 3000);
  EXPECT_EQ(monster->data.CurHp, 3000);
  EXPECT_EQ(monster->data.Attack(), 20);
  EXPECT_EQ(monster->data.valueOf(EntityAttributeMap::GoldDrop), 16);
  EXPECT_EQ(monster->data.EvolutionEmblemDrop(), 3);
  EXPECT_EQ(monster->GetCurState(), EntityStateID::Prepare);
  frame();
  EXPECT_TRUE(monster->IsAlive());

  monster->reactions.OnHurt(3000, SkillEffect::NoneExt, false);
  EXPECT_TRUE(monster->IsRunning());
  frame();
  EXPECT_TRUE(monster->IsInDeathState());
  // The body outlasts its 400 ms animation and goes between 0.9 and 1.1 s.
  pass(0.9);
  EXPECT_TRUE(actors().GetActorByUid(first));
  pass(0.2);
  EXPECT_FALSE(actors().GetActorByUid(first));
  EXPECT_THAT(actors().GetCampActors(EntityCamp::Enemy), IsEmpty());

  const int second = create(mob);
  EXPECT_EQ(second, 100002);
  EXPECT_EQ(actors().GetActorByUid(second), monster);
  EXPECT_EQ(monster->data.CurHp, 3000);
}

TEST_F(ActorTest, HPKeepTheirRatioWhenTheMaximumChanges) {
  start();
  ActorData& data = hero().data;
  // Uses the same key each time, so a new call replaces the earlier percentage instead of adding
  // to it.
  const auto set = [&](float percent) {
    data.SetAttrModified(1, EntityAttributeMap::MaxHP, AttributeModifiedType::Ratio, 0, percent);
  };
  data.CurHp = 50;
  set(30);
  EXPECT_EQ(data.MaxHP(), 130);
  EXPECT_EQ(data.CurHp, 65);
  data.CurHp = 1;
  // 1 of 130 would scale to about 0.77 of 100, which is held at 1.
  data.RemoveAttrModified(1, EntityAttributeMap::MaxHP, AttributeModifiedType::Ratio, 0);
  EXPECT_EQ(data.CurHp, 1);  // A lower maximum never kills.
  set(-100);
  set(0);
  // Cutting the maximum by 100 percent and restoring it ends at full HP, not at the 1 the hero had
  // before.
  EXPECT_EQ(data.CurHp, 100);
}

TEST_F(ActorTest, AnUpgradeRefillsHPUnlessTheHeroIsDead) {
  start();
  EXPECT_EQ(hero().data.MaxHP(), 100);
  EXPECT_EQ(hero().data.CurHp, 100);
  EXPECT_EQ(hero().data.MoveSpeed(), 5);
  hero().data.CurHp = 30;
  game->events.PostEvent(EventType::HERO_UPGRADE);
  EXPECT_EQ(hero().data.CurHp, 100);
  hero().data.CurHp = 0;
  game->events.PostEvent(EventType::WEAPON_UPGRADE);
  EXPECT_EQ(hero().data.CurHp, 0);
}

TEST_F(ActorTest, ATalentWorksAtOnceAndKeepsTheShareOfHP) {
  content.write("ResWeaponTalent", R"([{"id": 11, "weaponid": 1, "level": 1, "attrKey": 3, "attrValue": 50}])");
  start();
  hero().data.CurHp = 30;
  ASSERT_TRUE(game->player.Talent.ActiveTalent(11, 1));
  EXPECT_EQ(hero().data.MaxHP(), 150);
  EXPECT_EQ(hero().data.CurHp, 45);
}

TEST_F(ActorTest, ALifetimeRunsOutInGameTimeAndResetsOnReuse) {
  content.write("ResActor", R"([{"id": 7, "name": "mob", "hp": 9, "lifetime": 1, "deathAniConfigID": 4}])");
  start(0.25);
  BaseActor& mortal = *actors().GetActorByUid(create(mob));
  game->timer.TimeStop("test");
  pass(2);
  game->timer.TimeFlows("test");
  // The 2 s of stopped time don't count, so three frames of 0.25 s leave one before the lifetime
  // of 1 s is over.
  pass(0.75);
  EXPECT_TRUE(mortal.IsAlive());
  // These 2 s lie within the 3 s death animation; the 1.25 s after them reach beyond its end.
  for (int frame = 0; frame < 8; ++frame) {
    pass(0.25);
    EXPECT_TRUE(mortal.IsTimeout()) << frame;
  }
  pass(1.25);
  ASSERT_THAT(actors().Actors(), IsEmpty());
  EXPECT_EQ(actors().GetActorByUid(create(mob)), &mortal);
  // An age left over from the first life would time the monster out in this frame.
  pass(0.25);
  EXPECT_TRUE(mortal.IsAlive());
}

TEST_F(ActorTest, ABossWaitsForTheCameraAndWakes) {
  start();
  hero().forcedMove.SetPark(true);
  BaseActor& bossActor = *actors().GetActorByUid(create(boss));
  // A boss that is still waiting isn't found even by an area around it.
  EXPECT_FALSE(ActorManager::isIn({.half = {9, 9}}, bossActor));
  pass(1.2);
  game->events.PostEvent(EventType::BOSS_CAMERA_IN_END);
  // The wake-up takes the 500 ms of the revive animation, counted from the event and not from the
  // spawn: 0.45 s is too short, 0.55 s is enough. The hero is released at the same time.
  pass(0.45);
  EXPECT_TRUE(bossActor.IsInPrepareState());
  EXPECT_TRUE(hero().forcedMove.GetIsParking());
  pass(0.1);
  EXPECT_TRUE(bossActor.IsAlive());
  EXPECT_FALSE(hero().forcedMove.GetIsParking());
}

TEST_F(ActorTest, AreasAreSquaresWithoutTheirEdges) {
  start();
  // About 6.9 from the centre, so a circle of radius 5 would miss it; the next one lies exactly on
  // the edge.
  const int corner = create(mob, {4.9f, 4.9f});
  create(mob, {5, 0});
  const int dead = create(mob, {1, 0});
  actors().GetActorByUid(dead)->data.CurHp = 0;
  const int near = create(mob, {-2, 0});
  create(mob, {2, 0});

  std::vector<BaseActor*> found;
  ActorArea area{.half = ActorArea::sizeOf(0, {5, 1}), .camp = EntityCamp::Enemy};
  actors().FindActorsInRange(area, found);
  ASSERT_EQ(found.size(), 3);
  EXPECT_EQ(found[0]->data.Uid, corner);
  EXPECT_EQ(actors().FindMinDistanceActor(area)->data.Uid, near);  // The first actor wins a tie.

  // Shape 1 uses both numbers, so the area reaches 5 sideways but only 1 in depth and loses the
  // corner monster.
  area.half = ActorArea::sizeOf(1, {5, 1});
  actors().FindActorsInRange(area, found);
  EXPECT_EQ(found.size(), 2);
  area.isNeedRunning = true;
  actors().FindActorsInRange(area, found);
  EXPECT_THAT(found, IsEmpty());
  area.camp = GetOppoCamp(EntityCamp::Ally);
  actors().FindActorsInRange(area, found);
  EXPECT_THAT(found, IsEmpty());
}

TEST_F(ActorTest, TheNextLevelKeepsTheHeroAndReusesNoUid) {
  start();
  const int player = hero().data.Uid;
  const int before = create(mob);
  pass(0.1);
  actors().ClearExceptPlayer();
  EXPECT_EQ(actors().Actors().size(), 1);
  EXPECT_EQ(hero().data.Uid, player);
  EXPECT_GT(create(mob), before);  // A stored old uid finds no actor.

  // Unlike ClearExceptPlayer this also removes the hero, so every pointer and listener tied to it
  // has to go.
  actors().Reset();
  EXPECT_EQ(actors().PlayerActor(), nullptr);
  EXPECT_EQ(game->input.PlayerActor, nullptr);
  EXPECT_FALSE(actors().GetActorByUid(player));
  game->events.PostEvent(EventType::HERO_UPGRADE);  // No listener is left.
}

TEST_F(ActorTest, OnlyAMissingActorRowPreventsTheSpawn) {
  start();
  const engine::LogRecorder log;
  EXPECT_EQ(create(99), -1);
  EXPECT_NE(actors().CreateEnemyActor({.enemyID = mob, .chapterID = 98}), -1);  // spawns unscaled
  EXPECT_TRUE(log.contains("Invalid ID [99]"));
  EXPECT_TRUE(log.contains("Invalid ID [98]"));
}

// Compares all mutable state of two actors. Add every new part here.
void expectSame(const BaseActor& a, const BaseActor& b) {
  // The cast compares just the ActorState part; the data holds more, such as the uid, which
  // differs between any two actors.
  EXPECT_EQ(static_cast<const ActorState&>(a.data), static_cast<const ActorState&>(b.data));
  EXPECT_EQ(a.data.attributes, b.data.attributes);
  EXPECT_EQ(a.data.DisplayFilter, b.data.DisplayFilter);
  EXPECT_EQ(a.ActorInputModule.state(), b.ActorInputModule.state());
  EXPECT_EQ(a.ActionManager, b.ActionManager);
  EXPECT_EQ(a.ActorAIModule.state(), b.ActorAIModule.state());
  EXPECT_EQ(a.ActorAIModule.AIMoveHub.state(), b.ActorAIModule.AIMoveHub.state());
  EXPECT_EQ(a.ActorAIModule.AIActionHub.state(), b.ActorAIModule.AIActionHub.state());
  EXPECT_EQ(a.ActorMoveInfoModule.state(), b.ActorMoveInfoModule.state());
  EXPECT_EQ(a.mover.state(), b.mover.state());
  EXPECT_EQ(a.NavPath, b.NavPath);
  EXPECT_EQ(a.facing.state(), b.facing.state());
  EXPECT_EQ(a.rotator.state(), b.rotator.state());
  EXPECT_EQ(a.forcedMove.state(), b.forcedMove.state());
  EXPECT_EQ(a.wallBump.state(), b.wallBump.state());
  EXPECT_EQ(a.reactions.state(), b.reactions.state());
  EXPECT_EQ(a.entrance.state(), b.entrance.state());
  EXPECT_EQ(a.ActorController.state(), b.ActorController.state());
  EXPECT_EQ(a.feedback.state(), b.feedback.state());
  EXPECT_EQ(a.markers.state(), b.markers.state());
  EXPECT_EQ(a.PlayerAI == nullptr, b.PlayerAI == nullptr);
  EXPECT_EQ(a.GetCurState(), b.GetCurState());
  EXPECT_THAT(a.EffectsList(), IsEmpty());
  EXPECT_THAT(b.EffectsList(), IsEmpty());
  EXPECT_EQ(a.EntityGO->transform.scale, b.EntityGO->transform.scale);
}

TEST_F(ActorTest, AReusedActorEqualsAFreshOne) {
  start();
  hero();
  BaseActor& monster = *actors().GetActorByUid(create(mob, {3, 0}));
  pass(1);
  monster.reactions.Stiff(5000);
  monster.reactions.TargetStuck(5);
  monster.forcedMove.SetBrake(true, 5);
  monster.data.SetAttrModified(1, EntityAttributeMap::Attack, AttributeModifiedType::Flat, 0, 5);
  monster.data.NeedInterruptAction = true;
  monster.entrance.startTutorialStep(ActorEntrance::TutorialStep::Roll);
  monster.targeting.SetTargetPos({1, 0, 1}, FindSimilarNodeType::Cross);
  monster.ActorInputModule.SendActionCmdEvent(CommandID::NormalAttack, {.actionID = 5});
  monster.facing.turnTowards({0, 0, 1});
  pass(0.1);
  monster.DestroySelf();
  frame();

  // The order matters: the first spawn takes the one actor in the pool, so the second has to build
  // a new one.
  BaseActor& reused = *actors().GetActorByUid(create(mob));
  ASSERT_EQ(&reused, &monster);
  BaseActor& fresh = *actors().GetActorByUid(create(mob));
  // Differs from spawn to spawn, so it is aligned; a difference in any part compared below fails.
  reused.data.ParentActorID = fresh.data.ParentActorID;
  expectSame(reused, fresh);
}

}  // namespace
}  // namespace game
