/*
 * Checks where elements end up after Canvas::layout() and how much work that takes. Tests build a
 * small tree on a CanvasStage, run the layout and compare rectangles in canvas units, whose origin
 * is the middle of the canvas. The first tests cover screen sizes, anchors and the Arrange
 * component. The later ones use the layer's counters and the allocation count to show that
 * unchanged parts are left alone and that repeated frames reuse their memory.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/canvas/arrange.h"
#include "engine/canvas/canvas_stage.h"
#include "engine/core/allocations.h"

namespace engine {

// GoogleTest finds this by argument-dependent lookup, which does not look into the unnamed
// namespace below, so it has to stay outside.
void PrintTo(const Rect& rect, std::ostream* out) {
  *out << rect.x << ' ' << rect.y << ' ' << rect.width << ' ' << rect.height;
}

namespace {

// Accepts any component whose object has an Element, because rectOf() looks that up. The tolerance
// of 0.01 absorbs rounding from the transforms.
MATCHER_P4(HasRect, x, y, width, height, "") {
  const Rect rect = rectOf(arg);
  *result_listener << testing::PrintToString(rect);
  const auto isNear = [](float a, float b) { return std::abs(a - b) < 0.01f; };
  return isNear(rect.x, x) && isNear(rect.y, y) && isNear(rect.width, width) && isNear(rect.height, height);
}

TEST(LayoutTest, TheCanvasFollowsTheScreenAndIsNeverSmallerThanItsReference) {
  CanvasStage stage;
  // The smaller of width / 1080 and height / 1920 sets the scale. For 720 x 1440 these are 0.667
  // and 0.75, so a unit is 2/3 pixel and the canvas is 1080 x 2160.
  const struct {
    int width, height;
    float unitPixels;
    Vec2 size;
  } cases[] = {
      {1080, 1920, 1, {1080, 1920}},       {540, 960, 0.5f, {1080, 1920}},
      {1080, 2520, 1, {1080, 2520}},  // tall: the middle grows
      {1920, 1920, 1, {1920, 1920}},  // wide: the sides grow
      {720, 1440, 2.0f / 3, {1080, 2160}},
  };
  auto& all = stage.add("All", {0, 0});
  // With anchors at opposite corners the size is added to the parent's, so a size of 0 covers the
  // whole canvas.
  all.setAnchors({0, 0}, {1, 1});
  for (const auto& screen : cases) {
    SCOPED_TRACE(testing::Message() << screen.width << "x" << screen.height);
    stage.canvas.setScreen(screen.width, screen.height);
    stage.canvas.layout();
    EXPECT_FLOAT_EQ(stage.layer.unitPixels(), screen.unitPixels);
    EXPECT_THAT(all, HasRect(-screen.size.x / 2, -screen.size.y / 2, screen.size.x, screen.size.y));
    EXPECT_EQ(stage.layer.toPixel(stage.layer.toCanvas({12, 34})), Vec2(12, 34));
  }
}

TEST(LayoutTest, AnchorsPivotAndScalePlaceAnElementInItsParent) {
  CanvasStage stage;
  auto& parent = stage.add("Parent", {400, 200});
  parent.setPosition({100, 0});
  parent.setScale({2, 2});

  auto& corner = stage.add("Corner", {50, 20}, &parent.object());
  corner.setAnchors({1, 1}, {1, 1});
  corner.setPivot({1, 1});
  corner.setPosition({-10, -10});
  auto& strip = stage.add("Strip", {-20, 30}, &parent.object());
  strip.setAnchors({0, 0}, {1, 0});
  strip.setPivot({0.5f, 0});

  stage.canvas.layout();
  // The parent's upper right corner is (200, 100) in its own units. Moved by -10 and less the size
  // of 50 x 20, the lower left is (140, 70), which the parent doubles and shifts by 100.
  EXPECT_THAT(corner, HasRect(100 + 2 * 140, 2 * 70, 100, 40));
  // The width is the parent's 400 minus 20, so the strip runs from -190 to 190 along the lower
  // edge before scaling.
  EXPECT_THAT(strip, HasRect(100 - 2 * 190, -200, 760, 60));
}

// A tooltip: a column of fixed width with a wrapping label, which determines the height of all its ancestors.
TEST(LayoutTest, NestedFittingIsRightAfterOneLayout) {
  CanvasStage stage;
  auto& window = stage.add("Window", {0, 0});
  auto& outer = window.object().add<Arrange>();
  outer.fitWidth = outer.fitHeight = true;
  // The order is left, bottom, right, top, as the expected positions below show.
  outer.padding = {10, 20, 30, 40};
  auto& column = stage.add("Column", {300, 0}, &window.object());
  auto& inner = column.object().add<Arrange>();
  inner.fitHeight = inner.stretch = true;
  inner.spacing = {0, 5};
  auto& text = stage.addLabel("a text that is longer than its column is wide", {0, 0}, &column.object());
  text.object().add<FitContent>();
  auto& foot = stage.add("Foot", {10, 50}, &column.object());

  stage.canvas.layout();
  // Measures the label at the column's width, so the expected heights follow from the font and are
  // not fixed here.
  const float height = text.naturalSize(stage.canvas.tools(), 300).y;
  EXPECT_GT(height, 2 * 36);
  // 340 is the column's 300 plus padding of 10 and 30. 115 is the foot's 50, the spacing of 5 and
  // padding of 20 and 40.
  EXPECT_THAT(window, HasRect(-170, -(height + 115) / 2, 340, height + 115));
  EXPECT_THAT(text, HasRect(-160, rectOf(foot).top() + 5, 300, height));
  EXPECT_THAT(foot, HasRect(-160, rectOf(window).y + 20, 300, 50));
  EXPECT_EQ(stage.layer.layouts(), 1);
}

TEST(LayoutTest, RowsColumnsAndGridsKeepTheOrderOfTheSiblings) {
  const struct {
    Direction direction;
    Vec2 align;
    Vec2 corners[3];  // lower left corners, relative to that of the 320 x 300 parent
  } cases[] = {
      {Direction::Row, {0, 0}, {{10, 10}, {120, 10}, {230, 10}}},
      {Direction::Column, {0, 1}, {{10, 210}, {10, 120}, {10, 30}}},
      {Direction::Column, {1, 0}, {{230, 190}, {230, 100}, {230, 10}}},
      {Direction::Grid, {0, 1}, {{10, 210}, {120, 210}, {10, 120}}},
  };
  for (const auto& wanted : cases) {
    CanvasStage stage;
    // Three cells of 80 with two gaps of 30 and padding of 10 on both sides need exactly 320. One
    // unit less forces the grid to wrap its third child.
    auto& parent = stage.add("Parent", {wanted.direction == Direction::Grid ? 319.0f : 320.0f, 300});
    auto& arrange = parent.object().add<Arrange>();
    arrange.direction = wanted.direction;
    arrange.align = wanted.align;
    arrange.padding = {10, 10, 10, 10};
    arrange.spacing = {30, 10};
    arrange.cell = {80, 80};
    // Comes first among the siblings and is larger than the parent, so any space reserved for an
    // inactive child would move the others.
    stage.add("Hidden", {500, 500}, &parent.object()).object().setActive(false);
    // A braced list is evaluated from left to right, which guarantees the sibling order A, B, C.
    Element* children[] = {&stage.add("A", {80, 80}, &parent.object()),
                           &stage.add("B", {80, 80}, &parent.object()),
                           &stage.add("C", {80, 80}, &parent.object())};
    stage.canvas.layout();
    const Rect from = rectOf(parent);
    for (int i = 0; i < 3; ++i) {
      SCOPED_TRACE(testing::Message() << "direction " << static_cast<int>(wanted.direction) << ", child " << i);
      EXPECT_THAT(*children[i], HasRect(from.x + wanted.corners[i].x, from.y + wanted.corners[i].y, 80, 80));
    }
  }
}

TEST(LayoutTest, OnlyWhatChangedIsBuiltAgain) {
  CanvasStage stage;
  auto& image = stage.addImage("Image", {100, 100});
  auto& text = stage.addLabel("text", {100, 50}, &image.object());
  auto& element = *image.object().get<Element>();
  // Gets the first build out of the way, so the steps below count only their own work.
  stage.canvas.layout();

  // The steps run in order on one stage, each starting from the state the previous one left. "The
  // same again" therefore has to come before the size and colour change.
  const struct {
    const char* what;
    std::function<void()> change;
    int builds, layouts;
  } cases[] = {
      {"nothing", [] {}, 0, 0},
      {"the same again",
       [&] {
         element.setSize({100, 100}), image.setColor(image.color()), text.setText("text");
       },
       0, 0},
      {"a position, with a second layout to snap the text",
       [&] {
         element.setPosition({7.3f, 5});
       },
       0, 2},
      {"a colour",
       [&] {
         image.setColor({1, 0, 0, 1});
       },
       1, 1},
      {"a size",
       [&] {
         element.setSize({120, 100});
       },
       1, 1},
      {"a scale, which rebuilds only the text",
       [&] {
         element.setScale({2, 2});
       },
       1, 2},
      {"a hidden object", [&] { text.object().setActive(false); }, 0, 1},
  };
  for (const auto& step : cases) {
    const int builds = stage.layer.builds(), layouts = stage.layer.layouts();
    step.change();
    // Repeated calls show that the work settles: a layout that kept triggering another would
    // exceed the expected count.
    for (int i = 0; i < 4; ++i) stage.canvas.layout();
    EXPECT_EQ(stage.layer.builds() - builds, step.builds) << step.what;
    EXPECT_EQ(stage.layer.layouts() - layouts, step.layouts) << step.what;
  }
}

TEST(LayoutTest, AnElementMayOutliveItsLayer) {
  CanvasStage stage;
  auto& element = stage.add("Wanderer", {10, 10});
  stage.canvas.layout();
  // The element has to leave the layer before the layer's object is destroyed, so that setSize()
  // below runs on an element without a layer.
  element.object().setParent(nullptr);
  stage.layer.object().destroy();
  stage.scene.free();
  element.setSize({20, 20});  // there is no layer to notify
  stage.canvas.layout();

  auto& other = stage.canvas.addLayer("Other", 1);
  element.object().setParent(&other.object());
  stage.canvas.layout();
  // The size set while the element had no layer takes effect under the new one.
  EXPECT_THAT(element, HasRect(-10, -10, 20, 20));
}

TEST(LayoutTest, LayingOutAndDrawingAllocateNothing) {
  CanvasStage stage;
  std::vector<Element*> elements;
  for (int i = 0; i < 50; ++i) {
    elements.push_back(stage.addImage("Image", {100, 100}).object().get<Element>());
    stage.addLabel("some <b>words</b> that wrap", {100, 50}, &elements.back()->object());
  }
  auto& curtain = stage.add("Curtain", {10, 10}).object();
  // Kept outside the lambda so that its storage can serve all frames.
  DrawList list;
  const auto frame = [&](float size, bool isOpen) {
    for (Element* element : elements) element->setSize({size, size});
    curtain.setActive(isOpen);
    stage.canvas.layout();
    list.clear({});
    stage.canvas.draw(list);
  };
  // Warms up with both sizes and both curtain states, so buffers have grown as far as the measured
  // frames need. The sizes alternate because setting an equal size again would cause no layout.
  for (int i = 0; i < 3; ++i) frame(100, true), frame(90, false);
  const long before = allocations();
  frame(100, true);
  frame(90, false);
  EXPECT_EQ(allocations() - before, 0);
}

}  // namespace
}  // namespace engine
