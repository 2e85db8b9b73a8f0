#include "ui/ui_effects.h"

#include <gtest/gtest.h>

#include "engine/canvas/text/label.h"
#include "ui/effects_stage.h"
#include "ui/panels/base_ui.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_slot.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;

class UIEffectsTest : public testing::Test, protected EffectsStage {
 protected:
  static std::string textOf(const BaseUI& tip) { return tip.object().get<BaseSlot>()->texts[0]->text(); }
  BaseUI* tip() { return ui.effects.GetSFX(UISFXType::UITip); }
};

TEST_F(UIEffectsTest, AreReusedInTurn) {
  BaseUI* const all[] = {tip(), tip(), tip()};
  for (int round = 0; round < 2; ++round)
    for (BaseUI* one : all) EXPECT_EQ(tip(), one);
}

TEST_F(UIEffectsTest, ADestroyedOneIsReplacedByANewOne) {
  BaseUI* const first = tip();
  BaseUI* const second = tip();
  tip();
  first->object().destroy();
  BaseUI* const fourth = tip();
  EXPECT_FALSE(fourth->object().isDestroyed());
  EXPECT_EQ(tip(), second);
}

TEST_F(UIEffectsTest, AMissingTemplateIsLoggedOnce) {
  for (int i = 0; i < 2; ++i) EXPECT_EQ(ui.effects.GetSFX(UISFXType::RuneIcon), nullptr);
  ui.effects.PushSFX(nullptr);
  ui.effects.PushSFX(nullptr, Vec2(1, 2));
  ui.effects.PushSFX(nullptr, Vec3(1, 2, 3));
  ASSERT_EQ(log.lines().size(), 1u);
  EXPECT_TRUE(log.contains("获取失败，UIsfx加载失败"));
}

TEST_F(UIEffectsTest, OneForALayerThatDoesNotExistGoesToTheNearest) {
  ui.effects.PushSFX(UISFXType::UITip, -1, Vec3(0, 0, 0));
  ui.effects.PushSFX(UISFXType::UITip, 9, Vec2(1, 2));
  for (const int index : {0, 4}) EXPECT_EQ(ui.GetLayout(index)->object().children().size(), 1u) << index;
  EXPECT_TRUE(log.contains("[-1] 层 失败,已设置为最底层"));
  EXPECT_TRUE(log.contains("[9] 层 失败,已设置为最高层"));
}

TEST_F(UIEffectsTest, AHintAppearsAndClosesItself) {
  ui.effects.ShowUITip("first");
  BaseUI* const first = ui.GetLayout(4)->object().children().back()->get<BaseUI>();
  pass(1);
  EXPECT_TRUE(first->object().activeInHierarchy());
  EXPECT_EQ(textOf(*first), "first");
  pass(1.5f);
  EXPECT_FALSE(first->object().active());
}

// The fourth hint reuses the first one's instance, which restarts instead of ending early.
TEST_F(UIEffectsTest, AReusedHintStaysForItsFullDuration) {
  BaseUI* first = nullptr;
  for (const char* text : {"1", "2", "3", "4"}) {
    ui.effects.ShowUITip(text);
    if (!first) first = ui.GetLayout(4)->object().children().back()->get<BaseUI>();
    pass(0.5f);
  }
  EXPECT_EQ(textOf(*first), "4");
  pass(1.2f);
  EXPECT_TRUE(first->object().active());
  EXPECT_EQ(ui.GetLayout(4)->object().children().back(), &first->object()) << "it covers the older ones";
}

TEST_F(UIEffectsTest, KeepTheirWorldPositionWhileTheCameraMoves) {
  BaseUI* const effect = tip();
  const auto& element = *effect->object().get<engine::Element>();
  ui.effects.PushSFX(effect, Vec3(0, 0, 0));
  run(1);
  EXPECT_LT(glm::length(element.position()), 0.01f) << "in the middle";
  camera.SetMainCamera({.position = {1, 0, -10}});
  run(1);
  EXPECT_LT(element.position().x, -100);
  effect->object().transform.setWorldPosition({1, 0, 0});
  run(1);
  EXPECT_LT(glm::length(element.position()), 0.01f);
}

TEST_F(UIEffectsTest, InTheWorldShrinkWithTheirDistance) {
  BaseUI* const effect = ui.effects.GetSFX(UISFXType::MobBar);
  const auto scaleAt = [&](auto place) {
    ui.effects.PushSFX(effect, place);
    run(1);
    return effect->object().get<engine::Element>()->toCanvas().scale();
  };
  const float atTen = scaleAt(Vec3(0, 0, 0));
  EXPECT_NEAR(scaleAt(Vec3(0, 0, 20)), atTen / 3, 1e-3f);
  EXPECT_EQ(scaleAt(Vec3(0, 0, -20)), 0) << "behind the camera";
  EXPECT_EQ(scaleAt(Vec2(0, 0)), 1) << "back on the screen";
}

TEST_F(UIEffectsTest, KeepTheirScreenPosition) {
  BaseUI* const effect = tip();
  ui.effects.PushSFX(effect, Vec3(3, 3, 3));
  ui.effects.PushSFX(effect, engine.canvas.screen() / 2.0f);
  run(2);
  EXPECT_LT(glm::length(effect->object().get<engine::Element>()->position()), 0.01f);
}

TEST_F(UIEffectsTest, AResetClosesThemAndTheOverlays) {
  ui.effects.ShowUITip("gone");
  BaseUI* const shown = ui.GetLayout(4)->object().children().back()->get<BaseUI>();
  ui.screenEffects.PushScreenFX(ScreenFX::Dying);
  ui.Reset();
  EXPECT_FALSE(shown->object().active());
  EXPECT_FALSE(ui.UIisEnabled(21));
}

// --- overlays

class ScreenEffectsTest : public UIEffectsTest {
 protected:
  bool isShown(int uiid) { return ui.UIisEnabled(uiid); }
  static constexpr int dying = 21, sprint = 22;
  ScreenEffects& overlays = ui.screenEffects;
};

TEST_F(ScreenEffectsTest, AreShownOnceAndAgain) {
  for (int round = 0; round < 2; ++round) {
    for (int i = 0; i < 2; ++i) overlays.PushScreenFX(ScreenFX::Dying);
    pass(0.5f);
    EXPECT_EQ(ui.GetUI(dying)->object().get<engine::Element>()->alpha(), 1);
    for (int i = 0; i < 2; ++i) overlays.CloseScreenFX(ScreenFX::Dying);
    EXPECT_FALSE(isShown(dying));
    pass(1);
    EXPECT_FALSE(ui.GetUI(dying)->object().active());
  }
}

TEST_F(ScreenEffectsTest, OneThatClosesItselfCanBeShownAgain) {
  for (int round = 0; round < 2; ++round) {
    overlays.PushScreenFX(ScreenFX::Sprint);
    EXPECT_TRUE(isShown(sprint));
    pass(1);
    EXPECT_FALSE(isShown(sprint));
  }
}

TEST_F(ScreenEffectsTest, TheHigherPriorityWinsAtTheLimit) {
  overlays.MaxSceneUINum = 1;
  overlays.PushScreenFX(ScreenFX::Sprint);
  overlays.PushScreenFX(ScreenFX::Dying);
  EXPECT_TRUE(isShown(dying));
  EXPECT_FALSE(isShown(sprint));
  overlays.PushScreenFX(ScreenFX::Sprint);
  EXPECT_TRUE(isShown(dying));
  EXPECT_FALSE(isShown(sprint));
}

TEST_F(ScreenEffectsTest, NoneIsNoOverlay) {
  overlays.PushScreenFX(ScreenFX::None);
  EXPECT_TRUE(log.lines().empty());
}

}  // namespace
}  // namespace game
