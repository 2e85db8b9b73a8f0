#include "ui/widgets/base_button.h"

#include <gmock/gmock.h>

#include "engine/canvas/image.h"
#include "engine/canvas/scroll_view.h"
#include "engine/engine.h"
#include "support/widget_stage.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_hot_spot.h"

namespace game {
namespace {

using engine::InputScript;

// A button that is touchable everywhere and has a slot for each state.
const std::string plate = R"({
  "name": "Button",
  "components": [{"type": "Element", "size": [200, 200]}, {"type": "Image", "touchable": true},
                 {"type": "BaseHotSpot", "button": ""}, {"type": "BaseButton"}],
  "children": [
    {"name": "Normal", "components": [{"type": "ButtonStateSlot", "stateType": "Normal"}]},
    {"name": "Pressed", "active": false, "components": [{"type": "ButtonStateSlot", "stateType": "Pressed"}]},
    {"name": "Disabled", "active": false, "components": [{"type": "ButtonStateSlot", "stateType": "Disabled"}]}
  ]})";

struct BaseButtonTest : testing::Test {
  WidgetStage stage;
  engine::Object& object{stage.add(plate)};
  BaseButton& button{*object.get<BaseButton>()};
  std::string fired;

  BaseButtonTest() {
    stage.run(WidgetStage::framesUntilButtonsListen);
    button.OnButtonDownEvent.addForever([this] { fired += "down "; });
    button.OnButtonUpEvent.addForever([this] { fired += "up "; });
  }
  bool isShown(std::string_view slot) const { return object.child(slot)->active(); }
};

TEST_F(BaseButtonTest, APressCountsWhenReleasedOnAHotSpot) {
  constexpr engine::Vec2 inside{0.5f, 0.5f}, outside{0.5f, 3};
  const struct {
    const char* what;
    std::function<void(BaseButton&)> prepare;
    engine::Vec2 liftsAt;
    const char* fired;
    ButtonStateType after;
  } cases[] = {
      {"on it", [](BaseButton&) {}, inside, "down up ", ButtonStateType::Normal},
      {"beside it", [](BaseButton&) {}, outside, "down ", ButtonStateType::Normal},
      {"anywhere", [](BaseButton& b) { b.ignoreHotSpot = true; }, outside, "down up ", ButtonStateType::Normal},
      {"disabled", [](BaseButton& b) { b.setNowState(ButtonStateType::Disabled); }, inside, "",
       ButtonStateType::Disabled},
      {"disabled but accepting input",
       [](BaseButton& b) { b.disabledStateReturn = false, b.setNowState(ButtonStateType::Disabled); }, inside,
       "down up ", ButtonStateType::Disabled},
      {"without automatic state changes",
       [](BaseButton& b) { b.EnableSlotChange = false, b.setNowState(ButtonStateType::Pressed); }, inside,
       "down up ", ButtonStateType::Pressed},
  };
  for (const auto& wanted : cases) {
    SCOPED_TRACE(wanted.what);
    fired.clear();
    button.ignoreHotSpot = false;
    button.EnableSlotChange = button.disabledStateReturn = true;
    button.setNowState(ButtonStateType::Normal);
    wanted.prepare(button);
    stage.play(InputScript()
                   .press(stage.pointOn(object))
                   .wait()
                   .move(stage.pointOn(object, wanted.liftsAt))
                   .wait()
                   .release());
    EXPECT_EQ(fired, wanted.fired);
    EXPECT_EQ(button.nowState(), wanted.after);
  }
}

// --- the first moment

// A finger that taps a button again and again, from the frame in which its panel appears.
struct HastyTapsTest : testing::Test {
  WidgetStage stage;
  engine::Object& panel{stage.add(R"({
    "components": [{"type": "Element", "size": [400, 200]}, {"type": "Image", "touchable": true}, {"type": "BaseUI"},
                   {"type": "BaseButton"}],
    "children": [)" + plate + "]}")};
  BaseUI& ui{*panel.get<BaseUI>()};
  engine::Object& object{*panel.child("Button")};
  int presses = 0, releases = 0;

  HastyTapsTest() {
    for (const engine::Object* one : {&panel, &object}) {
      one->get<BaseButton>()->ignoreHotSpot = true;
      one->get<BaseButton>()->OnButtonDownEvent.addForever([this] { ++presses; });
      one->get<BaseButton>()->OnButtonUpEvent.addForever([this] { ++releases; });
    }
    stage.run(70);
    ui.OnEnter();
  }
  // Returns the number of the first tap that counts.
  int tapUntilHeard(int framesBetween = 12) {
    const int before = releases;
    for (int taps = 1; taps < 20; ++taps) {
      stage.play(InputScript().press(stage.pointOn(object)).wait(6).release().wait(framesBetween - 6));
      if (releases > before) return taps;
    }
    return 0;
  }
};

TEST_F(HastyTapsTest, ANewPanelIgnoresThemOnlyForAMoment) {
  EXPECT_EQ(tapUntilHeard(), 5);
  EXPECT_TRUE(presses == 1 && releases == 1) << "nor does the button around it get the others";
  EXPECT_EQ(tapUntilHeard(), 1);
}

TEST_F(HastyTapsTest, ASlowFingerOnTheSameSpotHasNotLookedEither) {
  for (const auto& [framesBetween, heard] : {std::pair{15, 4}, {20, 4}, {27, 3}, {40, 3}}) {
    ui.EnableDisPlay = false;
    ui.OnEnter();
    EXPECT_EQ(tapUntilHeard(framesBetween), heard) << framesBetween;
  }
}

TEST_F(HastyTapsTest, AFingerThatComesFromElsewhereIsHeardAfterAPause) {
  stage.play(InputScript().press({5, 5}).release().wait(WidgetStage::framesUntilButtonsListen));
  EXPECT_EQ(tapUntilHeard(), 1);
  EXPECT_EQ(tapUntilHeard(), 1) << "and then each time";
}

TEST_F(HastyTapsTest, AButtonThatAppearsInAnOldPanelAndAReopenedPanelBeginAnew) {
  EXPECT_EQ(tapUntilHeard(), 5);
  object.setActive(false);
  object.setActive(true);
  EXPECT_EQ(tapUntilHeard(), 5);
  ui.EnableDisPlay = false;  // Its exit clip still plays.
  ui.OnEnter();
  EXPECT_EQ(tapUntilHeard(), 5);
}

TEST_F(HastyTapsTest, OnlyTheFingerThatCameTooEarlyIsIgnored) {
  const engine::Vec2 place = stage.pointOn(object);
  stage.play(InputScript().press(place, 0).wait(62).press(place, 1).wait(2).release(0).wait(2).release(1).wait());
  EXPECT_TRUE(presses == 1 && releases == 1);
}

TEST_F(HastyTapsTest, TheControlsOfAFightListenAtOnce) {
  panel.setParent(&stage.ui.GetLayout(static_cast<int>(LayoutEnum::PlayerControllerUI))->object());
  EXPECT_EQ(tapUntilHeard(), 1);
}

// The panel's buttons are controls of a fight, and a window over them closes when it is tapped.
TEST_F(HastyTapsTest, ADoubleTapThatClosesAWindowPressesNothingBelowItButASingleTapIsHeard) {
  panel.setParent(&stage.ui.GetLayout(static_cast<int>(LayoutEnum::PlayerControllerUI))->object());
  engine::Object& window = stage.add(R"({"components": [
      {"type": "Element", "size": [400, 200]}, {"type": "Image", "touchable": true}, {"type": "BaseUI", "layout": 3},
      {"type": "BaseButton", "ignoreHotSpot": true, "OnButtonUpEvent": [{"call": ":BaseUI.Close"}]}]})");
  const engine::Vec2 place = stage.pointOn(object), beside = stage.pointOn(object, {0.95f, 0.5f});
  const struct {
    const char* what;
    engine::Vec2 second;
    int framesBetween;
    bool isStick;
    int presses;
  } cases[] = {{"a double tap", place, 3, false, 0},
               {"a slow one", place, 16, false, 0},
               {"two taps", place, 20, false, 1},
               {"a tap elsewhere", beside, 3, false, 1},
               {"a hand back on the stick", place, 3, true, 1}};
  for (const auto& one : cases) {
    SCOPED_TRACE(one.what);
    presses = 0;
    object.get<BaseButton>()->Drag = one.isStick;
    window.get<BaseUI>()->OnEnter();
    stage.run(60);
    stage.play(InputScript().press(place).wait(2).release().wait(one.framesBetween));
    ASSERT_FALSE(window.active());
    stage.play(InputScript().press(one.second).wait(2).release().wait());
    EXPECT_EQ(presses, one.presses);
  }
}

// --- what a click runs

TEST_F(BaseButtonTest, AnObjectInFrontDoesNotBlockTheRelease) {
  button.OnButtonDownEvent.addForever([this] {
    stage.add("{'components': [{'type': 'Element', 'size': [900, 900]}, {'type': 'Image', 'touchable': true}]}");
  });
  stage.tap(object);
  EXPECT_EQ(fired, "down up ");
}

TEST_F(BaseButtonTest, AReleaseByCodeChecksTheCurrentPointers) {
  button.PointerDown();
  button.PointerUp();
  EXPECT_EQ(fired, "down ") << "no pointer is released";
  stage.afterInput([this] {
    if (stage.engine.input.mouseReleased()) button.PointerUp();
  });
  stage.tap(object);
  EXPECT_EQ(fired, "down down up up ") << "once by the pointer and once by code";
}

TEST_F(BaseButtonTest, HiddenWhilePressedItComesBackNormal) {
  stage.play(InputScript().press(stage.pointOn(object)).wait(2));
  EXPECT_TRUE(isShown("Pressed") && !isShown("Normal"));
  object.setActive(false);
  stage.play(InputScript().release());
  object.setActive(true);
  EXPECT_EQ(button.nowState(), ButtonStateType::Normal);
  EXPECT_TRUE(isShown("Normal") && !isShown("Pressed"));
  EXPECT_EQ(fired, "down ");
}

TEST_F(BaseButtonTest, MayBeDestroyedOrReplacedInItsOwnCallback) {
  int ended = 0;
  button.OnButtonUpEvent.addForever([&] {
    object.destroy();
    stage.add(plate).get<BaseButton>()->OnButtonUpEvent.addForever([&] { ++ended; });
  });
  button.OnButtonUpEvent.addForever([this] { fired += "after "; });
  stage.tap(object);
  EXPECT_EQ(fired, "down up after ") << "the remaining listeners still run";
  stage.run(60);
  stage.tap(*stage.layer.children().back());
  EXPECT_EQ(ended, 1);
}

TEST_F(BaseButtonTest, ExitActionsHideItWhenTheyAreDone) {
  engine::Object& other = stage.add(R"({
    "name": "Leaving",
    "components": [
      {"type": "BaseButton", "buttonExitEventlist": [{"action": "PlayAnimation", "args": {"SceneObjectArgs1": "", "StringArgs1": "Exit"}}]},
      {"type": "ClipPlayer", "clips": [{"name": "Exit", "length": 0.05, "events": [{"at": 0.05, "call": "HideButton"}]}]}
    ]})");
  auto& leaving = *other.get<BaseButton>();
  leaving.HideButton();
  EXPECT_TRUE(other.active());
  leaving.buttonExitEventlist.clear();  // so that the clip's HideButton call hides it
  stage.run(5);
  EXPECT_FALSE(other.active());
  leaving.DisplayButton();
  EXPECT_TRUE(other.active());
}

TEST_F(BaseButtonTest, AnExitActionThatHidesTheButtonDoesNotRecurse) {
  engine::Object& other = stage.add(R"({"components": [
      {"type": "BaseButton", "buttonExitEventlist": [{"action": "HideObject", "args": {"SceneObjectArgs1": ""}}]}]})");
  other.get<BaseButton>()->HideButton();
  EXPECT_FALSE(other.active());
}

TEST_F(BaseButtonTest, HotSpotsAreHiddenOnceAndComeBack) {
  engine::Object& spot = stage.add(R"({"components": [{"type": "Element"}, {"type": "Image", "touchable": true},
                                                        {"type": "BaseHotSpot"}]})");
  button.hotspots = {spot.get<BaseHotSpot>()};
  button.HideHotSpot();
  button.HideHotSpot();
  EXPECT_FALSE(spot.active());
  button.ShowHotSpot();
  EXPECT_TRUE(spot.active());
  spot.setActive(false);
  button.ShowHotSpot();
  EXPECT_FALSE(spot.active()) << "it was not hidden by the button";
}

TEST_F(BaseButtonTest, ConfiguredActionsWorkOnTheirTargets) {
  engine::Object& panel = stage.add(R"({
    "name": "Panel",
    "components": [{"type": "BaseButton", "buttonUpEventlist": [
      {"action": "HideObject", "args": {"SceneObjectArgs1": "Shown"}},
      {"action": "DisplaySceneObject", "args": {"SceneObjectArgs1": "Hidden"}},
      {"action": "ChangeState", "args": {"BaseButtonArgs1": "Other", "ButtonStateType1": "Disabled"}},
      {"action": "Destory", "args": {"SceneObjectArgs1": "Doomed"}},
      {"action": "PushUI1Int"}, {"action": "PlayAnimation"}, {"action": "PlaySound"}]}],
    "children": [{"name": "Shown"}, {"name": "Hidden", "active": false}, {"name": "Doomed"},
                 {"include": "Widgets/SecondButton", "name": "Other"}]})");
  panel.get<BaseButton>()->OnButtonUpEvent();
  EXPECT_FALSE(panel.child("Shown")->active());
  EXPECT_TRUE(panel.child("Hidden")->active());
  EXPECT_EQ(panel.child("Other")->get<BaseButton>()->nowState(), ButtonStateType::Disabled);
  EXPECT_FALSE(panel.child("Doomed"));
  EXPECT_TRUE(stage.log.lines().empty()) << "an action without a target does nothing";
}

// --- in a list

TEST(ButtonInAList, ADragMovesTheListAndPressesNothing) {
  WidgetStage stage;
  const std::string row =
      R"({"components": [{"type": "Element", "size": [400, 200]}, {"type": "Image", "touchable": true},
                                              {"type": "BaseHotSpot", "button": "Rows/NAME"}, {"type": "BaseButton"}], "name": "NAME"})";
  const auto named = [&](const std::string& name) {
    std::string text = row;
    for (std::size_t at; (at = text.find("NAME")) != std::string::npos;) text.replace(at, 4, name);
    return text;
  };
  engine::Object& object = stage.add(R"({
    "components": [{"type": "Element", "size": [400, 500]}, {"type": "Image", "touchable": true}, {"type": "BaseScrollRect"}],
    "children": [{"name": "Rows",
      "components": [{"type": "Element"}, {"type": "Arrange", "direction": "Column", "fitHeight": true}],
      "children": [)" + named("A") + "," +
                                     named("B") + "," + named("C") + "," + named("D") + "]}]}");
  auto& list = *object.get<engine::ScrollView>();
  engine::Object& second = *object.child("Rows/B");
  int pressed = 0;
  second.get<BaseButton>()->OnButtonUpEvent.addForever([&] { ++pressed; });

  stage.run(60);
  const engine::Vec2 position = stage.pointOn(second);
  stage.play(InputScript()
                 .press(position)
                 .wait()
                 .move(position + engine::Vec2(0, 20))
                 .wait()
                 .move(position + engine::Vec2(0, 80))
                 .wait()
                 .release());
  EXPECT_GT(list.offset().y, 20);
  EXPECT_EQ(pressed, 0);
  EXPECT_EQ(second.get<BaseButton>()->nowState(), ButtonStateType::Normal);
  list.setOffset({0, 0});
  stage.tap(second);
  EXPECT_EQ(pressed, 1);

  object.get<engine::Element>()->setSize({400, 900});  // the whole list fits, so it can't scroll
  const engine::Vec2 again = stage.pointOn(second);
  stage.play(InputScript().press(again).wait().move(again + engine::Vec2(0, 30)).wait().release());
  EXPECT_EQ(pressed, 2);
}

}  // namespace
}  // namespace game
