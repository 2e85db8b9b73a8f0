#include "engine/canvas/pointers.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <functional>

#include "engine/canvas/canvas_stage.h"
#include "engine/canvas/screen_point.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Records the calls that it receives, such as "button down".
class Listener final : public PointerTarget {
 public:
  explicit Listener(std::vector<std::string>& calls) : calls_(calls) {}

  bool takesPress = true;
  std::function<void(std::string_view)> react;
  Pointer last;

  bool pointerDown(const Pointer& pointer) override { return note("down", pointer), takesPress; }
  void pointerUp(const Pointer& pointer) override { note("up", pointer); }
  void beginDrag(const Pointer& pointer) override { note("begin", pointer); }
  void drag(const Pointer& pointer) override { note("drag", pointer); }
  void endDrag(const Pointer& pointer) override { note("end", pointer); }
  void pointerLost() override { note("lost", last); }

 private:
  void note(std::string_view what, const Pointer& pointer) {
    last = pointer;
    calls_.push_back(object().name() + " " + std::string(what));
    if (react) react(what);
  }
  std::vector<std::string>& calls_;
};

class PointersTest : public testing::Test {
 protected:
  CanvasStage stage;
  std::vector<std::string> calls;

  Listener& listener(std::string name, Vec2 size, Object* parent = nullptr) {
    auto& image = stage.addImage(std::move(name), size, parent);
    image.touchable = true;
    return image.object().add<Listener>(calls);
  }

  // frame() runs one frame with these events. `x` is the offset from the layer's centre.
  using Kind = InputEvent::Kind;
  struct Step {
    Kind kind;
    float x = 0;
    int finger = 0;
  };
  std::vector<std::string> frame(std::initializer_list<Step> steps) {
    calls.clear();
    for (const Step& step : steps)
      stage.input.post({.kind = step.kind, .finger = step.finger, .position = stage.layer.toPixel({step.x, 0})});
    stage.input.beginFrame();
    stage.pointers.dispatch(stage.input);
    stage.scene.free();
    return calls;
  }
};

TEST_F(PointersTest, ThePressedTargetGetsTheReleaseBeforeTheEndOfTheDrag) {
  auto& button = listener("button", {100, 100});
  EXPECT_THAT(frame({{Kind::PointerDown}, {Kind::PointerMove, 9}}), ElementsAre("button down"));
  EXPECT_THAT(frame({{Kind::PointerMove, 11}}), ElementsAre("button begin", "button drag"));
  EXPECT_EQ(button.last.moved, Vec2(11, 0));
  EXPECT_THAT(frame({{Kind::PointerMove, 300}}), ElementsAre("button drag"));
  EXPECT_EQ(button.last.moved, Vec2(289, 0));
  EXPECT_THAT(frame({{Kind::PointerUp, 300}}), ElementsAre("button up", "button end"));
  EXPECT_THAT(frame({{Kind::PointerMove, 0}, {Kind::PointerUp}}), IsEmpty());
  EXPECT_THAT(frame({{Kind::PointerDown}, {Kind::PointerUp}}), ElementsAre("button down", "button up"));
}

TEST_F(PointersTest, APressBubblesUpFromTheFrontHitOnly) {
  auto& panel = listener("panel", {400, 400});
  auto& icon = listener("icon", {50, 50}, &panel.object());
  EXPECT_THAT(frame({{Kind::PointerDown}, {Kind::PointerUp}}), ElementsAre("icon down", "icon up"));
  icon.takesPress = false;
  EXPECT_THAT(frame({{Kind::PointerDown}, {Kind::PointerUp}}), ElementsAre("icon down", "panel down", "panel up"));

  auto& curtain = stage.addImage("curtain", {1000, 1000});
  EXPECT_THAT(frame({{Kind::PointerDown, 100}, {Kind::PointerUp}}), ElementsAre("panel down", "panel up"));
  curtain.touchable = true;
  EXPECT_THAT(frame({{Kind::PointerDown, 100}, {Kind::PointerUp}}), IsEmpty());
}

TEST_F(PointersTest, EachFingerHasItsOwnPress) {
  listener("left", {100, 100}).object().get<Element>()->setPosition({-200, 0});
  listener("right", {100, 100}).object().get<Element>()->setPosition({200, 0});
  EXPECT_THAT(frame({{Kind::PointerDown, -200, 0}, {Kind::PointerDown, 200, 1}}),
              ElementsAre("left down", "right down"));
  EXPECT_THAT(frame({{Kind::PointerMove, 0, 1}, {Kind::PointerUp, 0, 0}, {Kind::PointerUp, 0, 1}}),
              ElementsAre("right begin", "right drag", "left up", "right up", "right end"));
}

TEST_F(PointersTest, ATargetHiddenWhilePressedGetsPointerLost) {
  auto& button = listener("button", {100, 100});
  frame({{Kind::PointerDown}, {Kind::PointerMove, 50}});
  button.object().setActive(false);
  EXPECT_THAT(frame({}), ElementsAre("button lost"));
  button.object().setActive(true);
  EXPECT_THAT(frame({{Kind::PointerMove, 70}, {Kind::PointerUp}}), IsEmpty());

  // A target that hides itself in pointerUp() gets pointerLost() instead of endDrag().
  button.react = [&](std::string_view what) { button.object().setActive(what != "up"); };
  EXPECT_THAT(frame({{Kind::PointerDown}, {Kind::PointerMove, 50}, {Kind::PointerUp}}),
              ElementsAre("button down", "button begin", "button drag", "button up", "button lost"));
}

TEST_F(PointersTest, TargetsMayDestroyThemselvesAndOthersInAnyCallback) {
  for (const std::string_view callback : {"down", "begin", "drag", "up", "end"}) {
    auto& panel = listener("panel", {400, 400});
    auto& button = listener("button", {100, 100}, &panel.object());
    button.react = [&](std::string_view what) {
      if (what == callback) panel.object().destroy();
    };
    const auto received = frame({{Kind::PointerDown}, {Kind::PointerMove, 50}, {Kind::PointerUp}});
    EXPECT_EQ(received.back(), "button " + std::string(callback));
    EXPECT_THAT(frame({{Kind::PointerDown}, {Kind::PointerUp}}), IsEmpty());
  }
}

TEST_F(PointersTest, HitsAreListedFrontFirstOverAllLayers) {
  auto& front = stage.canvas.addLayer("Front", 5);
  auto& back = stage.canvas.addLayer("Back", -5);
  listener("middle", {100, 100});
  listener("child", {100, 100}, &listener("later", {100, 100}).object());
  listener("front", {100, 100}, &front.object());
  listener("back", {100, 100}, &back.object());
  listener("beside", {100, 100}).object().get<Element>()->setPosition({200, 0});
  listener("gone", {100, 100}).object().setActive(false);

  std::vector<CanvasHit> hits;
  const auto names = [&] {
    stage.canvas.hits(stage.layer.toPixel({0, 0}), hits);
    std::vector<std::string> result;
    for (const CanvasHit& hit : hits) result.push_back(hit.object->name());
    return result;
  };
  EXPECT_THAT(names(), ElementsAre("front", "child", "later", "middle", "back"));
  front.object().setActive(false);
  back.object().destroy();
  EXPECT_THAT(names(), ElementsAre("child", "later", "middle"));
}

}  // namespace
}  // namespace engine
