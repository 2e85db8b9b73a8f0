#include "presentation/rigs/rig_animation_controller.h"

#include <glm/glm.hpp>

#include "engine/core/log.h"
#include "engine/data/field_type.h"
#include "engine/engine.h"
#include "engine/scene/component_type.h"
#include "engine/scene/template.h"
#include "engine/world/render_queue.h"
#include "framework/timer.h"
#include "presentation/rigs/rig.h"
#include "presentation/rigs/rig_game.h"
#include "presentation/types.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;

class RigAnimationControllerTest : public RigGame {
 protected:
  RigAnimationControllerTest() { start(); }
};

// Walk, attack, walk, as in every fight: neither animation may leak into the other.
TEST_F(RigAnimationControllerTest, AnAttackAndTheWalkReplaceEachOther) {
  RigAnimationController& hero = add("plain");
  hero.playAnimation("move");
  hero.setWeightByName("move", 1);
  pass(0.05);
  expectArm(hero, 0, 1);

  hero.playAnimation("normalAttack01", 0.1f);
  hero.setWeightByName("move", 0);  // the node has already ended
  pass(0.1);
  expectArm(hero, 2, 0);
  EXPECT_EQ(hero.GetPlayingAniName(), "normalAttack01");
  pass(1);
  expectArm(hero, 5, 0);  // holds the last pose
  EXPECT_EQ(hero.GetPlayingAniName(), "");

  hero.playAnimation("move");
  hero.setWeightByName("move", 0.25f);
  pass(0.05);
  expectArm(hero, 0.75f * 1.05f, 0.25f);
}

TEST_F(RigAnimationControllerTest, HitStopsCanPauseTheSameAnimationRepeatedly) {
  RigAnimationController& hero = add("plain");
  for (const std::string name : {"normalAttack01", "move"}) {
    hero.playAnimation(name);
    pass(0.1);
    for (int i = 0; i < 3; ++i) {
      const Vec2 before = arm(hero);
      hero.StopAnimation(name);
      hero.StopAnimation(name);
      pass(0.3);
      hero.setSpeedByName(name, 1);  // setting the speed doesn't resume it
      pass(0.3);
      EXPECT_EQ(arm(hero), before);
      hero.ResumeAnimation(name);
      pass(0.1);
      EXPECT_GT(arm(hero).x, before.x);
    }
    hero.StopAnimation(name);  // never resumed: the next play must not be paused
  }
  hero.playAnimation("normalAttack01");
  pass(0.1);
  expectArm(hero, 1, 0);
}

TEST_F(RigAnimationControllerTest, ASingleNodeCanStartAtATimeAFrameOrAPartOfItsLength) {
  RigAnimationController& hero = add("plain");
  const std::function<void(std::string_view)> starts[] = {
      [&](std::string_view node) { hero.gotoPlayByTime(node, 0.1f); },
      [&](std::string_view node) { hero.gotoPlayByFrame(node, 6); },
      [&](std::string_view node) { hero.gotoPlayByProgress(node, 0.2f); }};
  for (const auto& start : starts) {
    hero.playAnimation("move");
    start("normalAttack01");
    start("nothing");
    pass(0.1);
    expectArm(hero, 2, 0);
    hero.StopAnimation("normalAttack01");
    pass(0.1);
    expectArm(hero, 2, 0);
  }
}

TEST_F(RigAnimationControllerTest, TheRunningAnimationCanBePausedWithoutItsName) {
  RigAnimationController& hero = add("plain");
  hero.playAnimation("normalAttack01");
  pass(0.1);
  hero.StopAnimations();
  hero.StopAnimations();  // Nothing is running any more.
  pass(0.2);
  expectArm(hero, 1, 0);
  hero.ResumeAnimations();
  pass(0.1);
  expectArm(hero, 2, 0);
}

TEST_F(RigAnimationControllerTest, ALayersWeightScalesAllThatItPlays) {
  RigAnimationController& hero = add("weaponed");
  const auto weight = [&](int animation) {
    return hero.armature().find(hero.armature().newestOf(animation))->weight;
  };
  hero.playAnimation("move");
  hero.setWeightByName("move", 0.5f);
  hero.setLayerWeightByIndex(0, 0.5f);
  EXPECT_EQ(weight(0), 0.5f);
  EXPECT_EQ(weight(1), 0.25f);
  hero.playAnimation("attack");
  EXPECT_EQ(weight(2), 0.5f);
  hero.setLayerWeightByIndex(0, 3);
  EXPECT_EQ(weight(2), 1);
}

TEST_F(RigAnimationControllerTest, ABosssAnimationFadesIn) {
  content.writeFile("builtin/SO/RigSO/plain.json", R"({"layers": [{
      "transition_map": [{"cur_anim": "idle", "next_anim": "attack", "time": 0.2}],
      "single_nodes": [{"name": "idle", "anim_name": "idle"}, {"name": "attack", "anim_name": "normalAttack01"}]}]})");
  RigAnimationController& boss = add("plain");
  boss.playAnimation("idle");
  pass(0.5);
  boss.playAnimation("attack", 0.4f, true);
  pass(0.1);
  expectArm(boss, 0.5f * 1.6f + 0.5f * 1, 0);  // halfway from the one to the start of the other
}

TEST_F(RigAnimationControllerTest, ARigCanBeReplaced) {
  RigAnimationController& hero = add("plain");
  hero.InitFromExternalData(ArmatureManager::Instance().rig("weaponed"));
  hero.playAnimation("attack");
  pass(0.1);
  expectArm(hero, 1, 0);
}

TEST_F(RigAnimationControllerTest, BlendsAsItsRigFileDefines) {
  RigAnimationController& hero = add("weaponed");
  const struct {
    float value, weights[3];
  } mixes[] = {{1.5f, {1, 1, 0.5f}}, {-1, {1, 0, 0}}, {0, {1, 0, 0}}, {3, {1, 1, 1}}};
  hero.playAnimation("move");
  for (const auto& mix : mixes) {
    hero.setWeightByName("move", mix.value);
    for (int i = 0; i < 3; ++i)
      EXPECT_EQ(hero.armature().find(hero.armature().newestOf(i))->weight, mix.weights[i])
          << mix.value << ' ' << i;
  }
  hero.playAnimation("attack");
  pass(0.5);
  hero.playAnimation("move");
  pass(0.25);
  expectArm(hero, 0.5f * 5 + 0.5f * 1.25f, 0);  // halfway through the long transition

  hero.replaceSlotDisplayByName("lost_hand");
  hero.replaceSlotDisplayByName("unknown");
  pass(step);
  EXPECT_EQ(hero.armature().shownDisplay(1), hero.armature().data().display("broken"));
}

TEST_F(RigAnimationControllerTest, ATintFadesAndLeavesTheColour) {
  RigAnimationController& hero = add("plain");
  const engine::Color red{1, 0, 0, 1}, white{1, 1, 1, 1};
  hero.SetArmatureColor(red);
  hero.ChangeColor(white, 0.25f);
  const auto expect = [&](float amount) {
    EXPECT_NEAR(hero.armature().tintAmount, amount, 1e-4f);
    EXPECT_EQ(hero.armature().base, red);
  };
  game->timer.TimeStop("cards");
  pass(1);
  expect(1);
  game->timer.TimeFlows("cards");
  pass(0.125);
  expect(0.5f);
  pass(0.2);
  expect(0);
  hero.ChangeColor(white, -1);
  pass(1);
  expect(1);
  hero.ResetColor();
  expect(0);
}

TEST_F(RigAnimationControllerTest, ReturnsTheWorldPositionsOfItsBones) {
  const RigAnimationController& hero = add("plain");  // its arm rests at (1, 2)
  const struct {
    std::string_view bone;
    float yaw, tilt;
    Vec3 position;
  } cases[] = {{"arm", 0, 0, {12, 5, 5}},
               {"arm", 180, 0, {8, 5, 5}},
               {"arm", 0, 90, {12, 1, 9}},
               {"", 30, 30, {10, 1, 5}},
               {"unknown", 0, 0, {0, 0, 0}}};
  for (const auto& one : cases) {
    const Vec3 position = hero.GetWorldPosByRigBoneName(one.bone, {10, 1, 5}, one.yaw, one.tilt, 2);
    EXPECT_LT(glm::distance(position, one.position), 1e-4f)
        << one.bone << ' ' << position.x << ' ' << position.y << ' ' << position.z;
  }
  EXPECT_EQ(hero.GetWorldPosByRigSlot(1, {10, 1, 5}, 0, 0), Vec3(11, 3, 5));
  EXPECT_EQ(hero.GetWorldPosByRigSlot(-1, {10, 1, 5}, 0, 0), Vec3(0));
}

TEST_F(RigAnimationControllerTest, ATemplateNamesItsRig) {
  engine::ComponentTypes types;
  addPresentationTypes(types);
  const auto document = engine::Document::parse(
      R"({"name": "Acorn", "components": [{"type": "Armature", "rig": "plain"}]})", "Acorn.json");
  engine::Findings findings("Acorn.json");
  engine::Object& object = engine::Template::build(*document, types, {}, findings)->copy(game->engine.scene);
  EXPECT_TRUE(findings.empty());
  EXPECT_EQ(object.get<RigAnimationController>()->armature().data().bones.size(), 2u);
}

TEST_F(RigAnimationControllerTest, TheContentCheckReportsEveryWrongName) {
  content.writeFile("builtin/SO/RigSO/plain.json", R"({"layers": [{"masks": ["leg"],
      "single_nodes": [{"name": "a", "anim_name": "fly"}],
      "blend_nodes": [{"name": "b", "members": [{"anim_name": "idle", "target": 1}, {"anim_name": "walk"}]}]}]})");
  std::string all;
  for (const engine::Findings& findings : checkRigs(game->engine.assets))
    for (const auto& entry : findings.entries()) all += entry.where + ": " + entry.what + "\n";
  for (const std::string_view part : {"\"leg\"", "\"fly\"", "b: each target"})
    EXPECT_NE(all.find(part), std::string::npos) << part << " in\n" << all;
  EXPECT_EQ(std::ranges::count(all, '\n'), 3) << all;
}

TEST_F(RigAnimationControllerTest, AMissingRigBecomesAPlaceholder) {
  engine::LogRecorder log;
  for (int i = 0; i < 3; ++i) {
    RigAnimationController& ghost = add("ghost");
    ghost.playAnimation("move");
    pass(step);
    EXPECT_EQ(ghost.armature().data().slots.size(), 1u);
  }
  EXPECT_EQ(log.count(engine::LogLevel::Warning), 1);
  game.reset();  // the game is destroyed before the engine's scene
}

// A rig draws its body, its edge light and a ground shadow, and nothing once it is hidden or destroyed.
TEST_F(RigAnimationControllerTest, IsDrawnAtItsObjectsPosition) {
  RigAnimationController &near = add("plain"), &far = add("plain");
  far.object().transform.position = {20, 0, 10};  // aside, so that neither needs a contour
  near.SetArmatureColor({1, 0, 0, 1});
  pass(step);
  const auto draw = [&] {
    engine::RenderQueue queue;
    queue.begin({.position = {0, 0, -10}});
    ArmatureManager::Instance().draw(queue);
    engine::DrawList list;
    list.clear({});
    queue.finish(list);
    return list;
  };
  const engine::DrawList list = draw();
  const std::size_t pieces = 2 * 4 * 3;
  const engine::Vertex& last = list.vertices().back();  // the upper left corner of the near rig's hand
  EXPECT_EQ(last.position, Vec3(1, 3, 0));
  EXPECT_EQ(last.color, engine::packColor({1, 0, 0, 1}));
  EXPECT_EQ(list.vertices()[list.vertices().size() - 1 - pieces].position, Vec3(21, 3, 10));

  far.object().setActive(false);
  EXPECT_LT(draw().vertices().size(), list.vertices().size());
  near.object().destroy();
  EXPECT_TRUE(draw().vertices().empty());
}

}  // namespace
}  // namespace game
