/*
 * Advances each kind of tween in fixed frames of 0.1 s and compares the target with values worked
 * out by hand. A tween is started by passing a struct to the manager, which then updates it every
 * frame and keeps one entry per kind and target. Starting it again for the same target therefore
 * changes the running tween and does not add a second. The last tests cover the shared update
 * loop: reuse of entries, destroyed targets, and events that start tweens while the loop runs.
 */
#include <gtest/gtest.h>

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/core/allocations.h"
#include "engine/engine.h"
#include "engine/scene/event.h"
#include "framework/timer.h"
#include "support/panel_stage.h"
#include "ui/tweens/scene_ui_manager.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

// Runs frames of 0.1 s, with a layer for the tweened objects.
class Tweens : public testing::Test {
 protected:
  void step(int frames = 1) {
    for (int i = 0; i < frames; ++i) stage.engine.frame();
  }

  // Each call makes a new object in layer 2. It gets an Element first and then the component under
  // test.
  template <class T>
  T& add() {
    engine::Object& object = stage.engine.scene.create("Moved", &stage.ui.GetLayout(2)->object());
    object.add<engine::Element>();
    return object.add<T>();
  }

  // Must stay above `tweens`, which is a reference into it, because members are initialized in the
  // order of their declaration.
  PanelStage stage{{}, 0.1f};
  SceneUIManager& tweens = stage.tweens;
  const engine::Curve line = engine::Curve::linear();
};

// --- counting numbers

TEST_F(Tweens, ARestartedNumberCountsOnFromItsCurrentValue) {
  auto& label = add<engine::Label>();
  tweens.UpdateText({.text = &label, .targetNum = 100, .costTime = 1});
  step(4);
  EXPECT_EQ(label.text(), "40");
  // The restart ignores `startNum`: counting from 10 would give 19 after one step.
  tweens.UpdateText({.text = &label, .startNum = 10, .targetNum = 100, .costTime = 1, .prefixStr = "+"});
  step();
  EXPECT_EQ(label.text(), "+55") << "50 and a tenth of the way";
  // Continues from 55 towards 105, so a tenth of the way adds 5. The prefix of the previous start
  // is gone, since each start brings its own.
  tweens.UpdateText({.text = &label, .startNum = 10, .targetNum = 105, .costTime = 1, .suffixStr = " HP"});
  step();
  EXPECT_EQ(label.text(), "60 HP");
  step(10);
  EXPECT_EQ(label.text(), "105 HP");
}

TEST_F(Tweens, AHiddenNumberJumpsToItsTarget) {
  auto& label = add<engine::Label>();
  label.object().setActive(false);
  tweens.UpdateText({.text = &label, .targetNum = 100, .costTime = 1, .prefixStr = "+"});
  step();
  // One step is enough, although the count was to take 1 s. The final number is written without
  // the prefix.
  EXPECT_EQ(label.text(), "100");
}

TEST_F(Tweens, ANumberHidesItsObjectAfterTheWait) {
  auto& label = add<engine::Label>();
  engine::Object& bubble = add<engine::Image>().object();
  bubble.setActive(false);
  // The object is shown at the start and hidden after costTime plus waitTime, 0.55 s: it is still
  // active after four steps (0.4 s) and hidden after six (0.6 s). With `useTargetNum` the label
  // reads 7 from the first step.
  tweens.UpdateText(
      {.text = &label, .targetNum = 7, .costTime = 0.2f, .waitTime = 0.35f, .g = &bubble, .useTargetNum = true});
  step();
  EXPECT_TRUE(bubble.active());
  EXPECT_EQ(label.text(), "7");
  step(3);
  EXPECT_TRUE(bubble.active());
  step(2);
  EXPECT_FALSE(bubble.active());
}

// --- typewriter text

TEST_F(Tweens, TypewriterTextAppearsCharacterByCharacter) {
  auto& label = add<engine::Label>();
  // Reads the label's "visible" count through its field table. A value of -1 means that the whole
  // text is shown.
  const auto shown = [&] {
    int visible = 0;
    engine::Label::fields().find("visible")->type->copy(
        &visible, engine::Label::fields().find("visible")->of(&label), nullptr);
    return visible;
  };
  EXPECT_FALSE(tweens.GetDialog(label));
  // Here `costTime` is the time per character: 0.2 s shows one character and 0.3 s shows two.
  tweens.UpdateTypeString({.target = &label, .sourceStr = "灯<b>亮</b>了。", .costTime = 0.15f});
  step(2);
  EXPECT_EQ(shown(), 1);
  step();
  EXPECT_EQ(shown(), 2) << "tags don't count as characters";
  ASSERT_TRUE(tweens.GetDialog(label));
  tweens.GetDialog(label)->finish();
  EXPECT_EQ(shown(), -1) << "all of it";
  step();
  EXPECT_TRUE(tweens.GetDialog(label)->Over);

  // An empty text has no character to wait for and must still be reported as over.
  tweens.UpdateTypeString({.target = &label, .sourceStr = "", .costTime = 0.15f});
  step();
  EXPECT_TRUE(tweens.GetDialog(label)->Over);
}

// --- movement

TEST_F(Tweens, ARestartedMoveContinuesFromItsCurrentPosition) {
  auto& element = *add<engine::Image>().object().get<engine::Element>();
  const auto moveTo = [&](engine::Vec2 target, float wait = 0) {
    tweens.UpdateMovingVec2({.g = &element,
                             .XCurve = &line,
                             .YCurve = &line,
                             .startVec = {-100, 0},
                             .targetVec = target,
                             .costTime = 1,
                             .waitTime = wait});
  };
  moveTo({100, 0});
  step(5);
  EXPECT_NEAR(element.position().x, 0, 0.01f);
  // The running move goes on from (0, 0) and not from `startVec`, so halfway to (0, 100) y is 50.
  // Starting at x = -100 would leave x at -50.
  moveTo({0, 100});
  step(5);
  EXPECT_NEAR(element.position().y, 50, 0.01f);
  EXPECT_NEAR(element.position().x, 0, 0.01f);
  // Clearing drops the entry and with it the current position as a starting point. The next move
  // begins at `startVec`: -100 plus a tenth of 200 is -80.
  tweens.ClearUpdateMovingVec2(element.object());
  step(5);
  EXPECT_NEAR(element.position().y, 50, 0.01f) << "it stays where it is";
  moveTo({100, 0}, 0.25f);
  step();
  EXPECT_NEAR(element.position().x, -80, 0.01f) << "from the start again";
  // The move takes 1 s and then waits 0.25 s. After 11 steps (1.1 s) the object is still active,
  // and after 13 (1.3 s) it is hidden.
  step(10);
  EXPECT_TRUE(element.object().active());
  step(2);
  EXPECT_FALSE(element.object().active());
}

// Counts how often a tween's over event fires. It is a component because `overEvent` names both
// the event and the component that owns it.
class Listener final : public engine::Component {
 public:
  engine::Event over;
  int calls = 0;
  void created() override {
    over.addForever([this] { ++calls; });
  }
};

// The path is in screen space. This camera scales everything by one half.
TEST_F(Tweens, ObjectsMoveInScreenSpaceAndFollowTheirOwner) {
  tweens.projection = {.toScreen = [](engine::Vec3 p) { return p / 2.0f; },
                       .toWorld = [](engine::Vec3 p) { return p * 2.0f; }};
  engine::Object& thing = stage.engine.scene.create("Coin");
  engine::Object& master = stage.engine.scene.create("Master");
  auto& listener = thing.add<Listener>();
  const MovingVec3Struct flight{.g = &thing,
                                .startVec3 = {0, 0, 4},
                                .targetVec3 = {10, 10, 8},
                                .costTime = 1,
                                .XCurve = &line,
                                .overEvent = {&listener, &listener.over},
                                .master = &master};
  tweens.UpdateMovingVec3(flight);
  // The master moves after the start, so the tween has to follow its movement since then: depth 4
  // plus 1 gives 5. The target depth of 8 plays no part.
  master.transform.position = {0, 0, 1};
  step(5);
  EXPECT_NEAR(thing.transform.position.x, 5, 0.01f);
  EXPECT_EQ(thing.transform.position.y, 0) << "there is no curve for this axis";
  EXPECT_EQ(thing.transform.position.z, 5) << "the start depth plus the master's movement";
  // Twenty frames would be enough to finish the flight, so no call here means that it stands still
  // with game time. It then needs just the remaining half.
  stage.timer.TimeStop("test");
  step(20);
  EXPECT_EQ(listener.calls, 0);
  stage.timer.TimeFlows("test");
  step(6);
  EXPECT_EQ(listener.calls, 1);

  // A curve with a single key at 0 has no length to move along. The object must keep its place,
  // but the over event still fires so that whoever waits for it can go on.
  const engine::Curve pointless = engine::Curve({{0, 0}});
  MovingVec3Struct nowhere = flight;
  nowhere.XCurve = &pointless;
  thing.transform.position = {1, 2, 3};
  tweens.UpdateMovingVec3(nowhere);
  step(12);
  EXPECT_EQ(thing.transform.position, engine::Vec3(1, 2, 3));
  EXPECT_EQ(listener.calls, 2);
}

// --- appearance

TEST_F(Tweens, ScaleAlphaAndFillFollowTheirCurvesAndKeepTheirLastValue) {
  auto& image = add<engine::Image>();
  const auto& element = *image.object().get<engine::Element>();
  auto& listener = image.object().add<Listener>();
  const engine::Curve longLine = engine::Curve::linear(0, 1, 5);
  tweens.UpdateScale({.targetObject = &image.object(),
                      .targetScale = {3, 9, 1},
                      .XCurve = &longLine,
                      .CostTime = 1,
                      .ignoreTimeScale = true});
  tweens.UpdateAlpha(image, line, 1);
  tweens.ImageFill({.targetImage = &image,
                    .startFill = 1,
                    .targetFill = 0,
                    .targetTime = 0.2f,
                    .fillCurve = &line,
                    .overEvent = {&listener, &listener.over}});
  step();
  // A tenth of the way from 1 to 3 is 1.2. The y axis has no curve, so its target of 9 is ignored.
  EXPECT_NEAR(element.scale().x, 1.2f, 0.001f) << "a curve is read by the tween's progress, however long it is";
  EXPECT_EQ(element.scale().y, 1);
  EXPECT_NEAR(image.color().a, 0.1f, 0.001f);
  EXPECT_NEAR(image.fill(), 0.5f, 0.001f);
  step();
  EXPECT_NEAR(image.fill(), 0, 0.001f);
  EXPECT_EQ(listener.calls, 0) << "the event fires one frame after the bar is empty";
  step();
  EXPECT_EQ(listener.calls, 1);
  // Twelve steps have run, past the 1 s of both tweens. The last values written are those at
  // progress 0.9, so the scale ends at 1 + 2 * 0.9 = 2.8 and not at 3.
  step(9);
  EXPECT_NEAR(element.scale().x, 2.8f, 0.001f);
  EXPECT_NEAR(image.color().a, 0.9f, 0.001f);
}

// --- the update loop

TEST_F(Tweens, RestartsDontAllocateAndDestroyedTargetsAreDropped) {
  auto& label = add<engine::Label>();
  auto& image = add<engine::Image>();
  const auto startAll = [&] {
    tweens.UpdateText({.text = &label, .targetNum = 9999, .costTime = 0.3f, .prefixStr = "+"});
    tweens.UpdateScale({.targetObject = &image.object(), .XCurve = &line, .CostTime = 0.3f});
    tweens.UpdateAlpha(image, line, 0.3f);
    tweens.ImageFill({.targetImage = &image, .targetTime = 0.3f, .fillCurve = &line});
  };
  // The first round creates the entries, and 0.5 s lets all four tweens end. The measured rounds
  // can then reuse what is already there.
  startAll();
  step(5);
  const long before = engine::allocations();
  for (int i = 0; i < 20; ++i) {
    startAll();
    // Calls the manager directly, so allocations by the rest of a frame are not counted.
    tweens.Update();
  }
  EXPECT_EQ(engine::allocations(), before);
  EXPECT_EQ(tweens.size(), 4u);
  // Scale, alpha and fill all belong to the image and go with it, which leaves the text tween.
  image.object().destroy();
  step();
  EXPECT_EQ(tweens.size(), 1u);
}

TEST_F(Tweens, AnOverEventMayStartTweensOfTheSameKind) {
  auto& first = add<engine::Image>();
  auto& second = add<engine::Image>();
  auto& listener = first.object().add<Listener>();
  listener.over.addForever([&] {
    // Fifty new entries are added while the loop is inside this very event, enough to make a
    // growing container move its elements. The loop must not hold on to references across the
    // call, and the fill of `second` must still run to its end.
    for (int i = 0; i < 50; ++i) tweens.ImageFill({.targetImage = &add<engine::Image>(), .fillCurve = &line});
    tweens.ImageFill({.targetImage = &second, .targetFill = 0.5f, .targetTime = 0.1f, .fillCurve = &line});
  });
  tweens.ImageFill(
      {.targetImage = &first, .targetTime = 0.1f, .fillCurve = &line, .overEvent = {&listener, &listener.over}});
  // Leaves room for the first fill, the extra frame before its event, and the 0.1 s of the second
  // fill.
  step(4);
  EXPECT_NEAR(second.fill(), 0.5f, 0.001f);
}

}  // namespace
}  // namespace game
