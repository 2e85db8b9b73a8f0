/*
 * Checks the effects that take control of actors, such as stiffness, hit stop, shakes and
 * knockback, along with those that direct the stage and those that notify cores. A test writes the
 * rows it needs, calls begin, and fires effects by id, mostly through run, which makes the hero
 * the source. Results are read from the state of the actors, the timer, the event system or the
 * log. Stage effects are fired with neither source nor target, since they act on the scene as a
 * whole.
 */
#include "engine/scene/event.h"
#include "entities/buffs/buff_factory.h"
#include "entities/colliders/colliders_manager.h"
#include "framework/event_system.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/buff_type.h"
#include "framework/timer.h"
#include "hud/scene_hud.h"
#include "presentation/camera/camera_manager.h"
#include "skills/skills_fight.h"

namespace game {
namespace {

using engine::Vec3;
using testing::ElementsAre;

class ControlEffectsTest : public SkillsFight {
 protected:
  void run(int effect, BaseActor& target, const SkillEffectExpansionStruct& ext = {}) {
    SkillEffect::Event(&hero(), &target, effect, ext);
  }
};

// Each effect that can be resisted is tried on an ordinary monster and on a rock, which must stay
// unaffected. The remaining ones are tried on the monster only.
TEST_F(ControlEffectsTest, ControlEffectsApplyOnlyToSusceptibleActors) {
  begin(R"({"id": 1, "type": "Stiff", "args": ["250.9"]}, {"id": 2, "type": "Interrupt"},
           {"id": 3, "type": "Stoic", "args": ["300"]}, {"id": 4, "type": "HideBody", "args": ["0.5"]},
           {"id": 5, "type": "OpenDash"}, {"id": 6, "type": "BumpWall", "args": ["2"]},
           {"id": 7, "type": "Park"})");
  BaseActor &monster = enemy(mob), &stone = enemy(rock);
  run(1, monster);
  run(1, stone);
  // The row holds milliseconds and the fraction is dropped: 250.9 becomes 250, which is 0.25
  // seconds.
  EXPECT_DOUBLE_EQ(monster.data.StiffEndTick, now() + 0.25);
  EXPECT_EQ(stone.data.StiffEndTick, 0);
  run(2, monster);
  run(2, stone);
  EXPECT_TRUE(monster.data.NeedInterruptAction);
  EXPECT_FALSE(stone.data.NeedInterruptAction);
  run(3, monster);
  EXPECT_EQ(monster.data.StoicTimeMS, 300);
  run(4, monster);
  EXPECT_TRUE(monster.reactions.state().IsHideBody);
  run(5, monster);
  EXPECT_TRUE(monster.forcedMove.state().IsCanDash);
  run(6, monster);
  EXPECT_EQ(monster.wallBump.state().BumpCount, 2);
  run(6, monster);  // The second time, the actor rebounds.
  EXPECT_EQ(monster.wallBump.state().BumpedCount, 1);
  run(7, monster);
  // Unlike the effects before it, this one changes the source, not the target.
  EXPECT_TRUE(hero().forcedMove.GetIsParking());
  // The log is compared by length, so a message of any wording would fail the test.
  const std::size_t lines = log.lines().size();
  SkillEffect::Event(&hero(), nullptr, 1);  // A null target is not an error.
  EXPECT_EQ(log.lines().size(), lines);
}

TEST_F(ControlEffectsTest, AnEffectChangesAMonstersAIGroup) {
  content.write("ResAIGroup", R"([{"id": 70}])");
  begin(R"({"id": 1, "type": "ChangeAIGroupID", "args": ["70.0"]})");
  BaseActor& monster = enemy(mob);
  pass(0.1);
  EXPECT_FALSE(monster.ActorAIModule.state().CurResAIGroup);
  // The id is written as 70.0 in the row and still finds group 70.
  run(1, monster);
  EXPECT_EQ(monster.ActorAIModule.state().CurResAIGroup, game->tables.GetResAIGroup(70));
}

// The arguments are the attacker's time, the target's time and a flag. With the flag at 0 a rock
// cancels the stop for both sides; with 1 both freeze even so.
TEST_F(ControlEffectsTest, HitStopFreezesBothActorsOrNeither) {
  begin(R"({"id": 1, "type": "Stuck", "args": ["0.05", "0.1", "0"]},
           {"id": 2, "type": "Stuck", "args": ["0.05", "0.1", "1"]})");
  BaseActor &monster = enemy(mob), &stone = enemy(rock);
  run(1, stone);
  EXPECT_FALSE(hero().reactions.isStuck() || stone.reactions.isStuck());
  run(2, stone);
  EXPECT_TRUE(hero().reactions.isStuck() && stone.reactions.isStuck());
  run(1, monster);
  EXPECT_TRUE(monster.reactions.isStuck());
  // 0.08 seconds lies between the attacker's 0.05 and the target's 0.1, so only the hero is free
  // again.
  pass(0.08);
  EXPECT_FALSE(hero().reactions.isStuck());
  EXPECT_TRUE(monster.reactions.isStuck());
}

TEST_F(ControlEffectsTest, AShakeMayIncludeTheAttacker) {
  begin(R"({"id": 1, "type": "NoiseShake", "args": ["0.2", "0.05", "0"]},
           {"id": 2, "type": "NoiseShake", "args": ["0.2", "0.05", "1"]},
           {"id": 3, "type": "NoiseShake", "args": ["0.2", "0.05", "1.0"]})");
  BaseActor& monster = enemy(mob);
  const auto shaking = [&] {
    return std::pair(hero().ActorController.state().shakeTime > 0, monster.ActorController.state().shakeTime > 0);
  };
  // Runs first because a shake isn't reset between the steps: only while nobody shakes can it be
  // seen that a malformed flag cancels the whole effect, for the target too.
  run(3, monster);
  EXPECT_EQ(shaking(), std::pair(false, false));
  EXPECT_TRUE(log.contains("shakesSource needs an integer, has 1.0"));
  run(1, monster);
  EXPECT_EQ(shaking(), std::pair(false, true));
  run(2, monster);
  EXPECT_EQ(shaking(), std::pair(true, true));
}

TEST_F(ControlEffectsTest, KnockbackPushesAwayFromTheSource) {
  begin(R"({"id": 1, "type": "BackoffSingle", "args": ["200", "0", "100", "2", "0"]},
           {"id": 2, "type": "BackoffSingle", "args": ["200", "0", "100", "2", "1"]})");
  const auto directionOf = [&](int effect, BaseEntity* source, const SkillEffectExpansionStruct& ext) {
    // A new monster for each call, so that no earlier push is left in the move info that is read.
    BaseActor& monster = enemy(mob, {0, 5});
    SkillEffect::Event(source, &monster, effect, ext);
    return monster.ActorMoveInfoModule.CurrentMoveInfo().MoveDirect;
  };
  hero().RePos({5, 0, 5});
  const SkillEffectExpansionStruct ext{.SkillSourcePos = {0, 0, 9}, .SkillSrcColliderCenter = {5, 0, 0}};
  // From the hero at (5, 0, 5) to the monster at (0, 0, 5) the way leads along -x. SkillSourcePos
  // isn't used while there is a source.
  EXPECT_EQ(directionOf(1, &hero(), ext), Vec3(-1, 0, 0));
  EXPECT_EQ(directionOf(1, nullptr, ext), Vec3(0, 0, -1));
  // The last argument of effect 2 makes SkillSourcePos count even though the hero is there: from
  // (0, 0, 9) to (0, 0, 5) is -z. SkillSrcColliderCenter at (5, 0, 0) would have given a diagonal.
  EXPECT_EQ(directionOf(2, &hero(), ext), Vec3(0, 0, -1));  // away from the hit box
}

TEST_F(ControlEffectsTest, AnAttackerRecoilsFromARock) {
  begin(R"({"id": 1, "type": "BackPush", "args": ["0.5", "4"]})");
  hero().RePos({3, 0, 0});
  const BaseColliderUnit unit;
  // Returns whether the hero is being moved after hitting a new victim on its own hurt box.
  const auto pushes = [&](int id) {
    BaseActor& victim = enemy(id);
    victim.ActorColliderHub.CreateHurtCollider(unit);
    run(1, victim, SkillEffect::GetSkillExt(victim.ActorColliderHub.HurtColliders().back(), 1));
    return hero().ActorMoveInfoModule.CurrentMoveInfo().isRunning();
  };
  run(1, enemy(rock));  // No hurt box was hit.
  // The order matters. A push would still be running afterwards, so the cases without one come
  // first, and this check also covers the rock without a hurt box.
  EXPECT_FALSE(pushes(mob));
  EXPECT_TRUE(pushes(rock));
  EXPECT_EQ(hero().ActorMoveInfoModule.CurrentMoveInfo().MoveDirect, Vec3(1, 0, 0));
}

// --- the stage ---

TEST_F(ControlEffectsTest, TheBossEntranceRunsWhileTimeIsStopped) {
  content.write("ResBossCamera",
                R"([{"BossID": 9, "DelayLookTime": 0.2, "BossBGMName": "march", "PlayBossBGMTime": 1}])");
  content.write("ResAudio", R"([{"id": 1, "name": "march", "type": "BGM", "clipPath": "march"}])");
  content.writeFile("builtin/SO/CameraSO/CameraLookSO.json",
                    R"({"list": [{"id": 0, "name": "boss"}, {"id": 3, "name": "elsewhere"}]})");
  begin(R"({"id": 1, "type": "BossCamera"}, {"id": 2, "type": "BossCameraPlayer"})");
  actors().setHUD(&game->hud);
  game->camera.SetVirtualCamera(engine::VirtualCameraDef{});
  // Without a boss among the actors the effect only reports the problem.
  SkillEffect::Event(nullptr, nullptr, 1);
  EXPECT_TRUE(log.contains("no available boss actor"));

  const BaseActor& sleeper = enemy(boss);
  int arrived = 0;
  const auto listener =
      game->events.AddListener(EventType::BOSS_CAMERA_IN_END, [&](EventArguments) { ++arrived; });
  // Time is stopped before the effect is fired, so its timers can only run out if they ignore the
  // stop.
  game->timer.TimeStop("entrance");
  SkillEffect::Event(nullptr, nullptr, 1);
  EXPECT_EQ(game->timer.calls.size(), 5);
  // Three of the five timers are due within 0.15 seconds. The camera move waits for the
  // DelayLookTime of 0.2 and the music for 1 second.
  pass(0.15);
  EXPECT_EQ(game->timer.calls.size(), 2);  // the camera move and the music
  pass(1);
  EXPECT_EQ(game->timer.calls.size(), 0);
  game->timer.TimeFlows("entrance");  // the camera runs on game time
  // The timers are done, but the boss sleeps on, because the camera couldn't travel while time
  // stood still.
  EXPECT_FALSE(sleeper.IsRunning());
  pass(2);
  EXPECT_EQ(arrived, 1);
  EXPECT_TRUE(sleeper.IsRunning()) << "the boss wakes when the camera reaches it";
  // Nothing is checked after this call; it only has to run through.
  SkillEffect::Event(nullptr, nullptr, 2);
}

TEST_F(ControlEffectsTest, MusicFollowsTheChapter) {
  content.write("ResChapterMonsterAdj", R"([{"id": 0, "bgm": "of chapter 0"}])");
  begin(R"({"id": 1, "type": "PlaySound", "args": ["default"]}, {"id": 2, "type": "PlaySound", "args": ["gong"]},
           {"id": 3, "type": "PlaySound"})");
  // "default" is replaced by the music of the chapter, while "gong" is requested as it stands. The
  // row without arguments only has to be tolerated.
  for (const int id : {1, 2, 3}) SkillEffect::Event(nullptr, nullptr, id);
  EXPECT_TRUE(
      log.contains("of chapter 0"));  // The sound doesn't exist, so the log shows which name was requested.
  EXPECT_TRUE(log.contains("gong"));
}

// --- cores ---

TEST_F(ControlEffectsTest, CoresAreNotifiedOfTheirOwnersActions) {
  // The position in this list plus 1 is the id of the effect, so the order must match the
  // notifications expected below.
  constexpr const char* types[] = {"WeaponRoll",       "WeaponSpecial",    "WeaponNormal1",    "WeaponNormal2",
                                   "WeaponNormal3",    "WeaponRollEnd",    "WeaponSpecialEnd", "WeaponNormal1End",
                                   "WeaponNormal2End", "WeaponNormal3End", "WeaponRollHit",    "WeaponSpecialHit",
                                   "WeaponNormal1Hit", "WeaponNormal2Hit", "WeaponNormal3Hit", "FlyingObjectHit"};
  std::string rows;
  for (std::size_t i = 0; i < std::size(types); ++i)
    rows += fmt::format(R"({}{{"id": {}, "type": "{}"}})", i ? "," : "", i + 1, types[i]);
  begin(rows + R"(, {"id": 99, "type": "FlyingObjectDeath"})", R"({"id": 1, "type": "FireCore"})");
  std::vector<std::string> notifications;
  // The factory entry must be replaced before the buff is given, as that is when the core is made.
  game->buffs.of[ResBuffType::FireCore] = {
      .make = [&] { return std::make_shared<ListeningCore>(CoreBuffType::Fire, notifications); }};
  give(hero(), 1);

  BaseActor& monster = enemy(mob);
  // Odd ids pass a hit number of 1 and even ids pass 0. The final digit of a hit notification is 1
  // when the number was 0: id 11 gives "roll hits 0" and id 14 gives "attack hits 21", that is
  // attack 2 with a 1.
  for (int id = 1; id <= 16; ++id) SkillEffect::Event(&hero(), &monster, id, {.SingleActionHitNum = id % 2});
  EXPECT_THAT(notifications,
              ElementsAre("roll", "special", "attack 1", "attack 2", "attack 3", "roll ends", "special ends",
                          "attack ends 1", "attack ends 2", "attack ends 3", "roll hits 0", "special hits 1",
                          "attack hits 10", "attack hits 21", "attack hits 30", "shot hits 1"));
  notifications.clear();

  // A flying object with the hero as its sender, through which the death of a shot finds its way
  // to the hero's core.
  struct Shot final : BaseEntity {
    explicit Shot(BaseActor& itsSender) : BaseEntity(data), sender(itsSender) {}
    BaseEntity* GetSourceActor() override { return &sender; }
    EntityData data{EntityType::FlyingObject};
    BaseActor& sender;
  } shot(hero());
  SkillEffect::Event(&shot, nullptr, 99);
  // Must stay silent: the hero is no shot. The next call must too, since a shot doesn't roll.
  SkillEffect::Event(&hero(), nullptr, 99);
  SkillEffect::Event(&shot, &monster, 1);
  EXPECT_THAT(notifications, ElementsAre("shot dies"));
}

}  // namespace
}  // namespace game
