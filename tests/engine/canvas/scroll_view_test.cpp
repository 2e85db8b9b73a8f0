#include "engine/canvas/scroll_view.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/canvas/arrange.h"
#include "engine/canvas/canvas_stage.h"
#include "engine/canvas/screen_point.h"

namespace engine {
namespace {

// A window of 200 x 300 onto a list of rows, each 100 high.
class ScrollViewTest : public testing::Test {
 protected:
  CanvasStage stage;
  ScrollView& view = makeView();
  Object& list = makeList();

  ScrollView& makeView() {
    auto& image = stage.addImage("Window", {200, 300});
    image.touchable = true;
    return image.object().add<ScrollView>();
  }
  Object& makeList() {
    auto& element = stage.add("List", {200, 0}, &view.object());
    element.object().add<Arrange>().fitHeight = true;
    for (int i = 0; i < 10; ++i) addRow();
    return element.object();
  }
  Image& addRow() {
    auto& row = stage.addImage("Row", {200, 100}, view.object().children()[0]);
    row.touchable = true;
    return row;
  }
  Object& row(int index) { return *list.children()[index]; }

  void frame(std::optional<InputEvent::Kind> kind = {}, Vec2 position = {0, 0}) {
    if (kind) stage.input.post({.kind = *kind, .position = stage.layer.toPixel(position)});
    stage.input.beginFrame();
    stage.pointers.dispatch(stage.input);
    stage.scene.frame(1.0f / 60);
    stage.canvas.layout();
  }
};

TEST_F(ScrollViewTest, AHugeOffsetShowsTheEndOfWhatWasJustAdded) {
  stage.canvas.layout();
  EXPECT_EQ(rectOf(row(0).get<Image>()[0]).top(), 150);
  auto& last = addRow();
  view.setOffset({0, 100000000});
  stage.canvas.layout();
  EXPECT_EQ(view.offset(), Vec2(0, 800));
  EXPECT_EQ(rectOf(last).y, -150);
  for (int i = 0; i < 9; ++i) row(10 - i).setActive(false);  // now all of it fits
  stage.canvas.layout();
  EXPECT_EQ(view.offset(), Vec2(0, 0));
}

TEST_F(ScrollViewTest, CentersARowAsNearAsTheListAllows) {
  const struct {
    int row;
    float offset;
  } cases[] = {{0, 0}, {4, 300}, {9, 700}};
  for (const auto& wanted : cases) {
    view.centerOn(row(wanted.row));
    stage.canvas.layout();
    EXPECT_EQ(view.offset().y, wanted.offset) << wanted.row;
  }
}

TEST_F(ScrollViewTest, TouchesHitOnlyWhatTheWindowShows) {
  std::vector<CanvasHit> hits;
  stage.canvas.hits(screenPoint(stage.canvas, row(2)), hits);
  ASSERT_EQ(hits.size(), 2u);
  EXPECT_EQ(hits[0].object, &row(2));
  stage.canvas.hits(screenPoint(stage.canvas, row(3)), hits);
  EXPECT_TRUE(hits.empty());
}

TEST_F(ScrollViewTest, FollowsThePointerCoastsAndStopsInsideItsRange) {
  using Kind = InputEvent::Kind;
  frame(Kind::PointerDown, {0, -100});
  frame(Kind::PointerMove, {0, -80});  // the drag begins here
  for (int i = 1; i <= 5; ++i) frame(Kind::PointerMove, {0, -80.0f + 20.0f * static_cast<float>(i)});
  EXPECT_NEAR(view.offset().y, 100, 0.01f);
  frame(Kind::PointerUp, {0, 20});
  for (int i = 0; i < 300; ++i) frame();
  EXPECT_GT(view.offset().y, 150);
  EXPECT_LT(view.offset().y, 700);
  const int layouts = stage.layer.layouts();
  frame();
  EXPECT_EQ(stage.layer.layouts(), layouts) << "still moving after five seconds";

  // Beyond the start, the content follows only part of the drag and springs back.
  view.setOffset({0, 0});
  frame(Kind::PointerDown, {0, 100});
  frame(Kind::PointerMove, {0, 80});
  frame(Kind::PointerMove, {0, -20});
  EXPECT_NEAR(view.offset().y, -40, 0.01f);
  frame(Kind::PointerUp, {0, -20});
  for (int i = 0; i < 120; ++i) frame();
  EXPECT_EQ(view.offset().y, 0);
}

TEST_F(ScrollViewTest, TheWheelScrollsItWhileTheMouseIsOverIt) {
  const struct {
    Vec2 mouse;
    float notches, offset;
  } steps[] = {{{0, 0}, -2, 240}, {{0, 0}, 1, 120}, {{300, 0}, -1, 120}, {{0, 0}, -50, 700}, {{0, 0}, 50, 0}};
  for (const auto& step : steps) {
    stage.input.post({.kind = InputEvent::Kind::PointerMove,
                      .finger = InputEvent::mouse,
                      .position = stage.layer.toPixel(step.mouse)});
    stage.input.post({.kind = InputEvent::Kind::Wheel, .position = {0, step.notches}});
    frame();
    EXPECT_EQ(view.offset(), Vec2(0, step.offset)) << "step " << &step - steps;
  }
}

}  // namespace
}  // namespace engine
