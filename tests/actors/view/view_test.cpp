// An actor's body, and the effects and markers around it.
#include <gmock/gmock.h>

#include "engine/rig/two_bones.h"
#include "framework/event_system.h"
#include "framework/timer.h"
#include "presentation/camera/camera_manager.h"
#include "presentation/effects/effect_manager.h"
#include "presentation/rigs/rig_animation_controller.h"
#include "support/fight.h"

namespace game {
namespace {

using engine::Vec3;
using testing::IsEmpty;

class ViewTest : public testing::Test, protected Fight {
 protected:
  // The mob serves most tests. The newcomer adds what the hit stop test needs: it can be
  // interrupted and has an effect at birth. All rows and effect files are written before start(),
  // and the last wait lets the hero finish scaling in.
  ViewTest() {
    content.write("ResActor", R"([
      {"id": 1, "name": "hero", "actorType": "Hero"},
      {"id": 7, "name": "mob", "actorType": "Mob", "hp": 100, "template": "rig", "size": [2, 2, 2], "height": 2,
       "isShowDanger": true, "movespeed": 2, "moveAniConfigID": 1, "presetActionPool": [7001]},
      {"id": 8, "name": "newcomer", "actorType": "Mob", "hp": 100, "template": "rig", "moveAniConfigID": 1,
       "presetActionPool": [7001], "interruptable": true, "bornVFX": ["arrival"]}])");
    content.write("ResAnimationConfig", R"([
      {"id": 1, "aniNodeName": "move", "aniNodeType": 1, "baseEffectSOName": ["dust"]},
      {"id": 2, "aniNodeName": "normalAttack01", "hitEffectSOName": ["spark"], "explosionPointFXSOName": ["spark"]}])");
    // The attack takes effect at 500 ms and ends at 900 ms. Its second flying object names row 99,
    // which does not exist.
    content.write("ResAction", R"([
      {"id": 7001, "actionKind": "KindAttack", "aniConfigID": 2, "useStartTickMS": 500, "backStartTickMS": 700,
       "allTime": 900, "checkWariningFlyObj": true, "useEffectsID": [5, 6], "hitEffectsID": [7]}])");
    content.write("ResSkillEffect", R"([{"id": 5, "type": "ProjectFlyingObject", "args": ["3", "0", "2"]},
                                        {"id": 6, "type": "ProjectFlyingObject", "args": ["99"]},
                                        {"id": 7, "type": "Hurt"}])");
    content.write("ResFlyingObject", R"([{"id": 3}])");
    content.writeFile("builtin/SO/EffectSOs/Fx_character_skill_indicator.json", R"({"lifeTimeS": 9})");
    for (const std::string name : {"dust", "spark", "Fx_flyObj_warning_rect_VFX"})
      content.writeFile("builtin/SO/EffectSOs/" + name + ".json", R"({"lifeTimeS": 0.3})");
    // Longer than the scaling in, so that it still plays when an action starts.
    content.writeFile("builtin/SO/EffectSOs/arrival.json", R"({"lifeTimeS": 1})");
    // The two children are the phases of the danger sign, and the second one starts inactive.
    content.writeFile("builtin/SO/EffectSOs/Fx_enemy_danger.json",
                      R"({"lifeTimeS": 9, "children": [{"name": "loop"}, {"name": "end", "active": false}]})");
    content.writeFile("common/Assets/GameRes/Rigs/rig.json", engine::twoBones);
    start();
    hero();
    pass(0.7);
  }
  BaseActor& awakeEnemy(engine::Vec2 pos) {
    BaseActor& monster = enemy(7, pos);
    pass(0.7);  // It has scaled in.
    return monster;
  }
  EffectNode* effect(int id) { return game->effects.GetEffectNode(id); }
};

TEST_F(ViewTest, BonePositionsFollowTheBodysFacing) {
  CameraDef camera{.euler = {40, 90, 0}};
  game->camera.SetMainCamera(camera);
  BaseActor& monster = awakeEnemy({3, 0});
  constexpr float armX = 2.7f;  // It rests at 1, and 0.7 s of "idle" have moved it by 1.7.
  for (const float side : {1.0f, -1.0f}) {
    monster.facing.turnTowards(game->camera.RightProjectVec3() * side);
    // Applies the turn without letting time pass, so the idle animation stays where armX assumes
    // it.
    monster.lateUpdate();
    const Vec3 arm = monster.ActorController.GetWorldPosByRigBoneName("arm");
    // The same point by a second route, through the body's transform. Both must agree, whichever
    // side the body faces.
    const Vec3 seen = monster.ActorController.objects().BodyGO->transform.toWorld({armX, 2, 0});
    EXPECT_LT(glm::distance(arm, seen), 1e-3f) << side << ": " << arm.x << ' ' << arm.y << ' ' << arm.z;
    // With the camera turned by 90 degrees its right is -z. The size of 2 scales the arm to 5.4,
    // so z is -5.4 on the right and 5.4 on the left.
    EXPECT_NEAR(arm.z, -2 * armX * side, 1e-3f);
  }
}

TEST_F(ViewTest, AShakeEndsWhereItBegan) {
  BaseActor& monster = awakeEnemy({3, 0});
  // A reference, so each read in the loop sees the current offset.
  const Vec3& offset = monster.ActorController.objects().RotateGO->transform.position;
  monster.ActorController.PlayShake(0.2f, 0);
  Vec3 reach{0, 0, 0};
  for (int i = 0; i < 10; ++i) {
    frame();
    // Keeps the largest deflection on each axis, as a single frame may catch the shake near zero.
    reach = glm::max(reach, glm::abs(offset));
  }
  EXPECT_GT(reach.x, 0.05f);
  EXPECT_GT(reach.y, 0.05f);
  EXPECT_LT(std::max(reach.x, reach.y), 0.6f);
  pass(0.1);
  // The offset must be exactly zero, or repeated shakes would move the body away bit by bit.
  EXPECT_EQ(offset, Vec3(0));
}

TEST_F(ViewTest, WalkAnimationRatiosMultiplyUntilTheReset) {
  BaseActor& monster = awakeEnemy({3, 0});
  ActorController& controller = monster.ActorController;
  const engine::Armature& armature = controller.objects().BodyGO->get<RigAnimationController>()->armature();
  // Looks up the newest animation on each call, since PlayAnimation may replace it.
  const auto speed = [&] { return armature.find(armature.newestOf(0))->speed; };
  controller.PlayAnimation(monster.data.moveAniConfig, 1, 0.5f);
  controller.ChangeMoveAniTimesacaleRatio(2);
  controller.ChangeMoveAniTimesacaleRatio(2);
  // 0.5 * 2 * 2 = 2: the ratio also acts on the animation that is already playing.
  EXPECT_EQ(speed(), 2);
  controller.PlayAnimation(monster.data.moveAniConfig, 1, 1);
  // The ratio of 4 outlasts a new start of the animation, whose own speed is 1.
  EXPECT_EQ(speed(), 4);
  controller.ResetMoveAniTimesacaleRatio();
  EXPECT_EQ(speed(), 1);
}

TEST_F(ViewTest, FootstepDustPlaysOncePerWalkWhileGameTimeRuns) {
  CameraDef camera{.euler = {40, 10, 0}};
  game->camera.SetMainCamera(camera);
  BaseActor& monster = awakeEnemy({3, -4});
  // 12 units at speed 2 take 6 s, so the monster walks throughout the test.
  monster.data.TargetPos = {3, 0, 8};
  const auto dust = [&] { return monster.feedback.state().moveVfxID; };
  // Waits for the first step but gives up after ten frames, so a missing effect fails the test
  // instead of hanging it.
  for (int i = 0; i < 10 && dust() == -1; ++i) frame();
  const int first = dust();
  ASSERT_TRUE(effect(first));
  const engine::Transform& transform = effect(first)->effectObj()->transform;
  EXPECT_EQ(transform.forward(), engine::forward);  // It starts with its own rotation.
  pass(0.2);
  const float heading = engine::signedAngleAboutUp(engine::right, monster.data.MoveDirection);
  EXPECT_NEAR(engine::signedAngleAboutUp(engine::forward, transform.forward()), -heading - 20, 2);
  pass(0.3);
  EXPECT_FALSE(effect(first));  // It lasts 0.3 seconds.
  // The id is kept after the effect has ended. It marks the dust of this walk as played and
  // prevents a second one.
  EXPECT_EQ(dust(), first);
  game->timer.TimeStop("test");
  pass(0.1);
  // Stopping game time clears the id, so the walk starts with new dust when time flows again.
  EXPECT_EQ(dust(), -1);
  game->timer.TimeFlows("test");
  pass(0.1);
  EXPECT_TRUE(effect(dust()));
}

TEST_F(ViewTest, AMonsterTelegraphsItsAttack) {
  BaseActor& monster = awakeEnemy({3, 0});
  monster.ActorInputModule.SendActionCmdEvent(CommandID::NormalAttack, {.actionID = 7001});
  pass(0.1);
  // A reference, so the checks below follow the markers as the action goes on.
  const ActorMarkers::State& state = monster.markers.state();
  EffectNode* danger = effect(state.DangerVfxID);
  ASSERT_TRUE(danger);
  const auto shows = [&](const char* part) { return danger->effectObj()->child(part)->active(); };
  EXPECT_TRUE(shows("loop"));
  EXPECT_GT(danger->effectObj()->transform.position.y, 1.9f);
  // The sign takes its scale from the actor's size, and the height above from the row's height of
  // 2.
  EXPECT_EQ(danger->effectObj()->transform.scale, Vec3(2));

  ASSERT_EQ(state.warnings.size(), 1);  // Flying object 99 has no row.
  const engine::Transform& warning = effect(state.warnings[0].id)->effectObj()->transform;
  EXPECT_LT(glm::distance(warning.position, {1, 0, 0}), 0.01f);  // two units towards the hero
  // The hero is now straight along +z from the monster, and the warning must turn after him.
  hero().RePos({3, 0, 5});
  frame();
  frame();
  EXPECT_LT(glm::distance(warning.forward(), engine::forward), 0.01f);

  // A little over 0.4 s into the action the sign changes to its end phase, before the attack takes
  // effect at 0.5 s.
  pass(0.3);
  EXPECT_FALSE(shows("loop"));
  EXPECT_TRUE(shows("end"));
  // Past 0.5 s the attack has been launched and its warning goes.
  pass(0.15);
  EXPECT_THAT(state.warnings, IsEmpty());
  // The action's 900 ms are over, and the danger sign is released.
  pass(0.5);
  EXPECT_EQ(state.DangerVfxID, -1);
}

TEST_F(ViewTest, HitEffectsSlowDownDuringHitStop) {
  BaseActor& monster = awakeEnemy({3, 0});
  ActorAction& attack = *monster.ActionManager.GetAction(7001);
  const auto sparks = [&] { return monster.EffectsList().size(); };
  const std::size_t before = sparks();
  // The stop comes first, so the effects start on a frozen actor.
  monster.reactions.TargetStuck(0.05f);
  monster.feedback.PlayHurtEffect(attack, {1, 2}, -1);
  // The action names one spark for the point of the hit and one for the body.
  ASSERT_EQ(sparks(), before + 2);
  const int atBox = monster.EffectsList()[before], onBody = monster.EffectsList()[before + 1];
  // The direction of -1 mirrors the effect by a negative x scale.
  EXPECT_EQ(effect(atBox)->effectObj()->transform.scale, Vec3(-2, 2, 1));
  // The 2D point {1, 2} lies on the ground, so its second value becomes z.
  EXPECT_EQ(effect(atBox)->effectObj()->transform.position, Vec3(1, 0, 2));
  EXPECT_EQ(effect(onBody)->effectObj()->parent(), monster.VFXRoot.get());
  // Even a pure pause of 0.05 s would have let both effects end after 0.35 s.
  pass(0.4);  // They last 0.3 seconds at normal speed.
  EXPECT_TRUE(effect(atBox));
  EXPECT_TRUE(effect(onBody));
}

TEST_F(ViewTest, NothingStaysFrozenWhenAnActionEndsDuringHitStop) {
  // Interrupting and killing leave the action in different ways, and both must release the frozen
  // effects.
  for (const bool isKilled : {false, true}) {
    SCOPED_TRACE(isKilled);
    BaseActor& monster = enemy(8, {3, 0});
    pass(0.7);
    ASSERT_EQ(monster.EffectsList().size(), 1);
    const int arrival = monster.EffectsList().front();
    monster.ActorInputModule.SendActionCmdEvent(CommandID::NormalAttack, {.actionID = 7001});
    frames(2);
    // The arrival effect has to be alive here, or its absence at the end would prove nothing.
    ASSERT_TRUE(monster.ActionManager.IsInActing() && effect(arrival));
    monster.reactions.TargetStuck(0.1f);
    isKilled ? monster.reactions.KillSelf() : monster.reactions.Interrupt();
    // With the 0.7 s before, this exceeds the effect's 1 s plus the stop of 0.1 s. An effect left
    // frozen would still exist.
    pass(0.6);
    EXPECT_FALSE(effect(arrival));
    if (isKilled) continue;
    const auto& armature = monster.ActorController.objects().BodyGO->get<RigAnimationController>()->armature();
    // The rig must run at normal speed again, not keep the stop's.
    EXPECT_EQ(armature.find(armature.newestOf(0))->speed, 1);
  }
}

TEST_F(ViewTest, TheHurtTintStartsAtFullStrength) {
  BaseActor& monster = awakeEnemy({3, 0});
  monster.reactions.OnHurt(1, SkillEffect::NoneExt, false);
  const auto& armature = monster.ActorController.objects().BodyGO->get<RigAnimationController>()->armature();
  // Checked without a frame in between, before any fading can begin.
  EXPECT_EQ(armature.tint.a * armature.tintAmount, 1);
}

TEST_F(ViewTest, TheArrowPointsWhereThePlayerAims) {
  const ActorMarkers::State& state = hero().markers.state();
  hero().markers.StartShowDragSkillVfx();
  // An offset from the hero, not a place in the world: the arrow keeps pointing along +z after he
  // has moved.
  hero().markers.SetShowDragPos({0, 0, 3});
  hero().RePos({2, 0, 0});
  frame();
  const engine::Transform& arrow = effect(state.showDragSkillVfxID)->effectObj()->transform;
  EXPECT_EQ(arrow.position, Vec3(2, 0, 0));
  // The arrow's tip lies along its own right axis.
  EXPECT_LT(glm::distance(arrow.right(), engine::forward), 0.01f);
  // Changing the stage removes the arrow at once, even if the player is still aiming.
  game->events.PostEvent(EventType::STAGE_CHANGE);
  EXPECT_EQ(state.showDragSkillVfxID, -1);
}

}  // namespace
}  // namespace game
