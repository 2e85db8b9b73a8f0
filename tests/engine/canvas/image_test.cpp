/*
 * Draws images on a CanvasStage and checks the resulting DrawList: vertex positions, texture
 * coordinates, colours and batch state. An added element sits at the centre of its parent, so
 * expected rectangles are mostly symmetric around the origin, with y pointing up. boundsOf() and
 * vertexAt() reduce a list to the value under test. One test asks the canvas for hits instead, and
 * others watch the log or the layout counter.
 */
#include "engine/canvas/image.h"

#include <fmt/format.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/canvas/canvas_stage.h"
#include "engine/canvas/scroll_view.h"
#include "engine/core/log.h"

namespace engine {
namespace {

// Returns the vertex in the draw list that is nearest to a canvas position.
Vertex vertexAt(const DrawList& list, Vec2 position) {
  const auto away = [&](const Vertex& vertex) {
    return glm::distance(Vec2(vertex.position.x, vertex.position.y), position);
  };
  // The list must not be empty, since the iterator is dereferenced. Among equally near vertices
  // the first wins.
  return *std::ranges::min_element(list.vertices(), {}, away);
}

// An empty list gives a zero Rect, which is what the case with a fill of -1 expects.
Rect boundsOf(const DrawList& list) {
  Vec2 low(1e9f), high(-1e9f);
  for (const Vertex& vertex : list.vertices()) {
    low = glm::min(low, Vec2(vertex.position.x, vertex.position.y));
    high = glm::max(high, Vec2(vertex.position.x, vertex.position.y));
  }
  return list.vertices().empty() ? Rect() : Rect{low.x, low.y, high.x - low.x, high.y - low.y};
}

TEST(ImageTest, TheBorderKeepsItsSizeAndTheMarginStandsOut) {
  CanvasStage stage;
  // In canvas units the sprite is 40 wide: a body of 30 with corners of 10, and a margin of 5 on each side.
  stage.content.addSprite("plate", 80, 80, R"({"scale": 2, "margin": 10, "border": [30, 30, 30, 30]})");
  stage.addImage("Plate", {200, 100}).setSprite("plate");
  const DrawList list = stage.drawn();
  // The 200 x 100 element grows by the margin of 5 units on all sides.
  EXPECT_EQ(boundsOf(list), (Rect{-105, -55, 210, 110}));
  // The left border is 30 pixels, or 15 units, and 5 of them lie in the margin. The body therefore
  // starts 10 inside the element, at -100 + 10 = -90, and 30 pixels into the 80 pixel sprite.
  const Vertex inner = vertexAt(list, {-90, -40});
  EXPECT_EQ(inner.position, Vec3(-90, -40, 0));
  EXPECT_EQ(inner.uv, Vec2(30.0f / 80));
}

TEST(ImageTest, AFilledImageShowsOnlyTheFilledFraction) {
  // Fractions outside 0 to 1 are clamped: 7 shows everything and -1 nothing. A radial fill starts
  // at the top and runs clockwise, or the other way with fromEnd, so a quarter covers the upper
  // right or the upper left.
  const struct {
    std::string_view kind;
    bool fromEnd;
    float fill;
    Rect shown;
  } cases[] = {
      {"Horizontal", false, 0.25f, {-50, -20, 25, 40}}, {"Horizontal", true, 0.25f, {25, -20, 25, 40}},
      {"Vertical", false, 0.5f, {-50, -20, 100, 20}},   {"Vertical", true, 0.5f, {-50, 0, 100, 20}},
      {"Horizontal", false, 7, {-50, -20, 100, 40}},    {"Horizontal", false, -1, {}},
      {"Radial", false, 0.25f, {0, 0, 50, 20}},         {"Radial", true, 0.25f, {-50, 0, 50, 20}},
      {"Radial", false, 0.5f, {0, -20, 50, 40}},
  };
  CanvasStage stage;
  auto& bar = stage.addImage("Bar", {100, 40});
  for (const auto& wanted : cases) {
    SCOPED_TRACE(testing::Message() << wanted.kind << " " << wanted.fill);
    // All cases share one image, so both fields are written every time and nothing carries over.
    // Doubled braces are literal ones for fmt.
    setFields(bar, fmt::format(R"({{"fillKind": "{}", "fillFromEnd": {}}})", wanted.kind, wanted.fromEnd));
    bar.setFill(wanted.fill);
    const Rect shown = boundsOf(stage.drawn());
    EXPECT_NEAR(shown.x, wanted.shown.x, 0.01f);
    EXPECT_NEAR(shown.y, wanted.shown.y, 0.01f);
    EXPECT_NEAR(shown.width, wanted.shown.width, 0.01f);
    EXPECT_NEAR(shown.height, wanted.shown.height, 0.01f);
  }
}

TEST(ImageTest, AFilledBarKeepsItsEnds) {
  CanvasStage stage;
  stage.content.addSprite("bar", 40, 20, R"({"scale": 1, "border": [10, 0, 10, 0]})");
  auto& bar = stage.addImage("Bar", {100, 20});
  bar.setSprite("bar");
  setFields(bar, R"({"fillKind": "Horizontal"})");
  bar.setFill(0.5f);
  const DrawList list = stage.drawn();
  EXPECT_EQ(boundsOf(list), (Rect{-50, -10, 50, 20}));
  // The filled part spans -50 to 0 and keeps both ends of 10. The right end starts at pixel 30 of
  // 40, hence 0.75.
  EXPECT_EQ(vertexAt(list, {-10, 0}).uv.x, 0.75f) << "the right end begins 10 before";
}

TEST(ImageTest, ItsStrengthChangesWhatIsDrawnWithoutALayout) {
  CanvasStage stage;
  auto& light = stage.addImage("Light", {10, 10});
  // The first drawing settles the layout, so the counter read next moves only if the change causes
  // another one.
  stage.drawn();
  const int layouts = stage.layer.layouts();
  light.strength = 0.5f;
  // The top byte is the alpha: 255 * 0.5 = 127.5, cut to 127.
  EXPECT_EQ(vertexAt(stage.drawn(), {0, 0}).color >> 24, 127u);
  EXPECT_EQ(stage.layer.layouts(), layouts);
}

TEST(ImageTest, AMissingSpriteIsLoggedOnceAndDrawsNothing) {
  CanvasStage stage;
  LogRecorder log;
  // Three separate images ask for the same sprite, yet one warning is expected.
  for (int i = 0; i < 3; ++i) stage.addImage("Lost", {10, 10}).setSprite("no/such");
  EXPECT_TRUE(stage.drawn().vertices().empty());
  EXPECT_EQ(log.count(LogLevel::Warning), 1);
  EXPECT_TRUE(log.contains("no/such"));
}

TEST(ImageTest, ATouchFallsThroughWhereTheSpriteIsTransparent) {
  CanvasStage stage;
  stage.content.addSprite("half", 20, 20);
  auto& image = stage.addImage("Half", {200, 100});
  image.setSprite("half");
  setFields(image, R"({"keepProportions": true})");  // 100 x 100 in the middle
  image.touchable = true;
  image.touchAlpha = 0.1f;

  std::vector<CanvasHit> hits;
  const auto isHit = [&](Vec2 position) {
    stage.canvas.hits(stage.layer.toPixel(position), hits);
    return !hits.empty();
  };
  EXPECT_TRUE(isHit({-40, 0}));
  EXPECT_FALSE(isHit({40, 0}));   // transparent
  EXPECT_FALSE(isHit({-60, 0}));  // outside the sprite
  // At 0 transparent pixels count as well, but a point beyond the element's edge at -100 still
  // misses.
  image.touchAlpha = 0;
  EXPECT_TRUE(isHit({40, 0}));
  EXPECT_FALSE(isHit({-101, 0}));
}

TEST(ImageTest, AlphaGreyAndNestedClippingReachTheDrawList) {
  CanvasStage stage;
  auto& outer = stage.add("Outer", {200, 200});
  outer.setAlpha(0.5f);
  outer.object().add<ScrollView>();
  auto& inner = stage.add("Inner", {100, 400}, &outer.object());
  inner.setAlpha(0.5f);
  inner.object().add<ScrollView>();
  stage.addImage("Image", {500, 500}, &inner.object()).setGrey(0.7f);

  stage.canvas.setScreen(540, 960);
  const DrawList list = stage.drawn();
  ASSERT_EQ(list.batches().size(), 1u);
  EXPECT_EQ(list.batches()[0].state.grey, 0.7f);
  // The two views overlap in 100 x 200 units. This screen has half a pixel per unit, which makes
  // 50 x 100 pixels around its centre (270, 480).
  EXPECT_EQ(list.batches()[0].state.clip, (Rect{245, 430, 50, 100}));
  // Nested alphas multiply: 0.5 * 0.5 * 255 = 63.75, cut to 63.
  EXPECT_EQ(list.vertices()[0].color >> 24, 255u / 4);
}

}  // namespace
}  // namespace engine
