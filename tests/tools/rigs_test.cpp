#include <filesystem>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/canvas/screen_point.h"
#include "engine/scene/object.h"
#include "presentation/camera/camera_manager.h"
#include "presentation/effects/effect_manager.h"
#include "presentation/rigs/rig_animation_controller.h"
#include "tools/panels/panel_tests.h"
#include "tools/panels/scroll_rect_select.h"
#include "tools/panels/select_animation.h"
#include "tools/rigs/camera_movement.h"
#include "tools/rigs/multi_armatures.h"
#include "tools/rigs/rig_tests.h"
#include "tools/rigs/test_flash.h"
#include "tools/rigs/test_for_effect.h"
#include "tools/tool_stage.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

struct BossArmaturesTest : ToolStage {
  BossArmaturesTest() {
    open("boss-armatures");
    for (engine::Object* root : engine->scene.roots()) root->collect(lists);
    boss = &find<TestMultiArmaturesForBoss>();
  }
  static bool showsSlot(const RigAnimationController& rig, std::string_view name) {
    const engine::ArmatureData& data = rig.armature().data();
    return rig.armature().isBoneVisible(data.slots[static_cast<std::size_t>(data.slot(name))].bone);
  }
  void pick(std::size_t list, std::string_view name) {
    for (const auto& button : lists[list]->selectBtns())
      if (button->aniName == name) button->OnClickDown();
  }
  std::vector<SelectAnimationScrollview*> lists;
  TestMultiArmaturesForBoss* boss = nullptr;
};

TEST_F(BossArmaturesTest, TheMainAnimationSaysHowThePartsLook) {
  ASSERT_EQ(lists.size(), 5u);
  for (const std::string_view animation : {"idle_3_sbs", "hide_3_00b", "walk_3_bsb"}) {
    pick(0, animation);
    boss->PlayAnimation();
    frames(3);
    const std::string_view looks = animation.substr(animation.size() - 3);
    for (std::size_t i = 0; i < looks.size(); ++i) {
      const RigAnimationController& part = *boss->armatures[i + 1].get();
      EXPECT_EQ(showsSlot(part, "small"), looks[i] == 's') << animation << i;
      EXPECT_EQ(showsSlot(part, "big"), looks[i] == 'b') << animation << i;
      EXPECT_TRUE(showsSlot(part, "joint")) << animation << i;
    }
  }
  EXPECT_EQ(boss->bossStatus(), (std::vector<std::string>{"big", "small", "big"}));
}

TEST_F(BossArmaturesTest, TheMainAnimationWaitsForAPartThatChangesItsShape) {
  pick(1, "A_grow_2001");
  pick(0, "walk_3_bsb");
  boss->PlayAnimation();
  const auto playing = [&](std::size_t index) { return boss->armatures[index]->GetPlayingAniName(); };
  frames(10);
  EXPECT_EQ(playing(0), "idle_3_sbs");
  EXPECT_EQ(playing(1), "A_grow_2001");
  frames(60);
  EXPECT_EQ(playing(0), "walk_3_bsb");
  EXPECT_EQ(playing(1), "b_idle_2001");
}

TEST_F(BossArmaturesTest, OnlyThePartsCanBeLeftWithoutAnAnimation) {
  pick(0, "idle_3_sbs");
  EXPECT_EQ(boss->aniName(0), "idle_3_sbs");
  EXPECT_TRUE(log.contains("不可取消选择"));
  EXPECT_EQ(boss->aniName(4), "idle_4001");
  pick(4, "idle_4001");
  EXPECT_EQ(boss->aniName(4), "");
  pick(4, "Deathwhisper_4001");
  pick(4, "idle_4001");
  EXPECT_EQ(boss->aniName(4), "idle_4001");
}

struct PresentationToolsTest : ToolStage {};

TEST_F(PresentationToolsTest, AnArmatureFollowsTheSlotThatCarriesIt) {
  open("multi-armatures");
  const auto& carried = *find<TestMultiArmatures>().ArmatureLeft.get();
  const engine::Vec3 before = carried.object().transform.worldPosition();
  EXPECT_NE(carried.object().transform.position, engine::Vec3(0));
  press(engine::Key::D);
  frames(20);
  EXPECT_EQ(carried.GetPlayingAniName(), "roll");
  EXPECT_NE(carried.object().transform.worldPosition(), before);
}

TEST_F(PresentationToolsTest, AnEffectStartsWithItsAnimation) {
  open("effect-test");
  auto& test = find<TestForEffect>();
  const EffectManager& effects = *GameManager::Instance().EffectManager;
  press(engine::Key::Space);
  EXPECT_EQ(test.armatureComp->GetPlayingAniName(), "normalAttack01");
  EXPECT_TRUE(const_cast<EffectManager&>(effects).GetEffectNode(test.curEffect));
  press(engine::Key::Digit2);
  EXPECT_EQ(test.curEffect, -1);
  frames(10);
  EXPECT_EQ(find<TestFlash>().flash().points().size(), 7u);
}

TEST_F(PresentationToolsTest, TheEffectFollowsItsEditedFile) {
  open("effect-test", {{"folder", folder.path().string()}});
  auto& test = find<TestForEffect>();
  press(engine::Key::Digit1);
  const auto place = [&] {
    return GameManager::Instance().EffectManager->GetEffectNode(test.curEffect)->effectObj()->transform.position;
  };
  const std::filesystem::path file = folder.path() / "SO/EffectSOs/Fx_heal.json";
  std::filesystem::create_directories(file.parent_path());
  engine::replaceFile(file, R"({"pos": [1, 2, 3]})");
  press(engine::Key::R);
  EXPECT_EQ(place(), engine::Vec3(1, 2, 3));
  engine::replaceFile(file, R"({"pos": "high"})");
  press(engine::Key::R);
  EXPECT_EQ(place(), engine::Vec3(1, 2, 3));
  press(engine::Key::Digit1);
  EXPECT_EQ(place(), engine::Vec3(1, 2, 3));
}

TEST_F(PresentationToolsTest, ARigsLayersAndDisplaysCanBeTried) {
  open("rig-test",
       {{"config_index", "layers"}, {"layerNodes", R"(["idle", "fly"])"}, {"layerWeights", "[0, 0.5]"}});
  press(engine::Key::Digit1);
  EXPECT_EQ(find<TestForConfig>().dbAnimCtrl->GetPlayingAniName(), "idle");
  EXPECT_EQ(errors("has no node fly"), 1);

  open("rig-test", {{"config_index", "none"}, {"node", "normalAttack01"}});
  press(engine::Key::Digit1);
  EXPECT_EQ(find<TestForConfig>().dbAnimCtrl->GetPlayingAniName(), "normalAttack01");

  open("slot-test");
  const engine::Armature& armature = find<TestForReplaceSlotDisplay>().dbCtrl->armature();
  const auto nose = static_cast<std::size_t>(armature.data().slot("nose"));
  const auto shown = [&] {
    return armature.data().displays[static_cast<std::size_t>(armature.shownDisplay(nose))].name;
  };
  press(engine::Key::J);
  EXPECT_EQ(shown(), "nose_off");
  const BaseActor& hero = *GameManager::Instance().ActorManager->PlayerActor();
  const engine::Vec3 before = hero.position();
  press(engine::Key::K);
  EXPECT_EQ(shown(), "nose");
  frames(20);
  EXPECT_EQ(hero.position(), before) << "the key also made the hero roll";
}

TEST_F(PresentationToolsTest, TheMouseTurnsTheCameraRoundTheFigure) {
  open("rig-test");
  const auto& camera = find<CameraMovement>();
  const float yaw = camera.x, distance = camera.distance;
  using Kind = engine::InputEvent::Kind;
  constexpr int mouse = engine::InputEvent::mouse;
  play(engine::InputScript().move({100, 100}, mouse).wait(2).move({200, 100}, mouse).wait(2));
  EXPECT_EQ(camera.x, yaw);
  play(engine::InputScript().add({.kind = Kind::RightDown}).wait().move({300, 100}, mouse).wait(2));
  EXPECT_FLOAT_EQ(camera.x, yaw + 100 / 20.0f * 200 * 0.02f);
  play(engine::InputScript().add({.kind = Kind::Wheel, .position = {0, 2}}).wait(2));
  EXPECT_FLOAT_EQ(camera.distance, distance - 2);
  EXPECT_EQ(CameraMovement::ClampAngle(-370, -50, 50), -10);

  press(engine::Key::J);
  EXPECT_GE(find<TestForLineToUse>().id(), 0);
  press(engine::Key::K);
  EXPECT_EQ(find<TestForLineToUse>().id(), -1);
}

TEST_F(PresentationToolsTest, TheRowSnapsToTheChosenButton) {
  open("scroll-test");
  auto& row = find<ScrollRectSelect>();
  ASSERT_EQ(row.maxNum(), 7);
  frames(60);
  const auto pixelOf = [&](int index) { return engine::screenPoint(engine->canvas, row.Get(index)->object()); };
  const engine::Vec2 middle = pixelOf(0);
  play(engine::InputScript().press(pixelOf(2)).wait(2).release().wait(60));
  EXPECT_EQ(row.Select(), 2);
  EXPECT_NEAR(pixelOf(2).x, middle.x, 1);
  EXPECT_EQ(row.Get(2)->nowState(), ButtonStateType::Disabled);
  EXPECT_EQ(row.Get(0)->nowState(), ButtonStateType::Normal);
  const auto scaleOf = [&](int index) { return row.Get(index)->object().get<engine::Element>()->scale().x; };
  EXPECT_NEAR(scaleOf(2), 1.1f, 0.05f);
  EXPECT_NEAR(scaleOf(3), 0.85f, 0.05f) << "half way through the clip, whatever its length";

  const engine::Vec2 from = pixelOf(2), step = pixelOf(3) - from;
  play(engine::InputScript()
           .press(from)
           .wait(2)
           .move(from - step * 0.5f)
           .wait()
           .move(from - step * 1.1f)
           .wait(2)
           .release()
           .wait(60));
  EXPECT_EQ(row.Select(), 3);
  EXPECT_NEAR(pixelOf(3).x, middle.x, 1);
  row.Horizontal = false;
  play(engine::InputScript().press(middle).wait(2).move(middle - step).wait(2));
  EXPECT_NEAR(pixelOf(3).x, middle.x, 1) << "a drag moved it";
  play(engine::InputScript().release().wait(2).press(pixelOf(4)).wait(2).release().wait(60));
  EXPECT_NEAR(pixelOf(4).x, middle.x, 1);
  row.Remove(0);
  row.Select(99);
  EXPECT_EQ(row.Select(), 5);
  row.Clear();
  row.Select(3);
  EXPECT_EQ(row.Select(), -1);
}

TEST_F(PresentationToolsTest, ThePanelsOfATestAreOpenedOnce) {
  open("panel-test");
  EXPECT_TRUE(UIManager::Instance().UIisOpen(PanelType::MainTopGroup));
  EXPECT_EQ(allErrors(), "");
}

}  // namespace
}  // namespace game
