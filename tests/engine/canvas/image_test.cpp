#include "engine/canvas/image.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/canvas/canvas_stage.h"
#include "engine/core/log.h"

namespace engine {
namespace {

// The vertex of the drawn list that lies nearest to a place on the canvas.
Vertex vertexAt(const DrawList& list, Vec2 place) {
  const auto away = [&](const Vertex& vertex) {
    return glm::distance(Vec2(vertex.position.x, vertex.position.y), place);
  };
  return *std::ranges::min_element(list.vertices(), {}, away);
}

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
  // In units: 40 wide, 5 of margin around 30, corners of 10.
  stage.content.addPicture("plate", 80, 80, R"({"scale": 2, "margin": 10, "border": [30, 30, 30, 30]})");
  stage.addImage("Plate", {200, 100}).setSprite("plate");
  const DrawList list = stage.drawn();
  EXPECT_EQ(boundsOf(list), (Rect{-105, -55, 210, 110}));
  const Vertex inner = vertexAt(list, {-90, -40});
  EXPECT_EQ(inner.position, Vec3(-90, -40, 0));
  EXPECT_EQ(inner.uv, Vec2(30.0f / 80));
}

TEST(ImageTest, AFilledImageShowsItsShareOnly) {
  const struct {
    Fill kind;
    bool fromEnd;
    float fill;
    Rect shown;
  } cases[] = {
      {Fill::Horizontal, false, 0.25f, {-50, -20, 25, 40}}, {Fill::Horizontal, true, 0.25f, {25, -20, 25, 40}},
      {Fill::Vertical, false, 0.5f, {-50, -20, 100, 20}},   {Fill::Vertical, true, 0.5f, {-50, 0, 100, 20}},
      {Fill::Horizontal, false, 7, {-50, -20, 100, 40}},    {Fill::Horizontal, false, -1, {}},
      {Fill::Radial, false, 0.25f, {0, 0, 50, 20}},         {Fill::Radial, true, 0.25f, {-50, 0, 50, 20}},
      {Fill::Radial, false, 0.5f, {0, -20, 50, 40}},
  };
  CanvasStage stage;
  auto& bar = stage.addImage("Bar", {100, 40});
  for (const auto& wanted : cases) {
    SCOPED_TRACE(testing::Message() << static_cast<int>(wanted.kind) << " " << wanted.fill);
    bar.setFillKind(wanted.kind, wanted.fromEnd);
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
  stage.content.addPicture("bar", 40, 20, R"({"scale": 1, "border": [10, 0, 10, 0]})");
  auto& bar = stage.addImage("Bar", {100, 20});
  bar.setSprite("bar");
  bar.setFillKind(Fill::Horizontal);
  bar.setFill(0.5f);
  const DrawList list = stage.drawn();
  EXPECT_EQ(boundsOf(list), (Rect{-50, -10, 50, 20}));
  EXPECT_EQ(vertexAt(list, {-10, 0}).uv.x, 0.75f) << "the right end begins 10 before";
}

TEST(ImageTest, ItsStrengthChangesWhatIsDrawnWithoutALayout) {
  CanvasStage stage;
  auto& light = stage.addImage("Light", {10, 10});
  stage.drawn();
  const int layouts = stage.layer.layouts();
  light.strength = 0.5f;
  EXPECT_EQ(vertexAt(stage.drawn(), {0, 0}).color >> 24, 127u);
  EXPECT_EQ(stage.layer.layouts(), layouts);
}

TEST(ImageTest, AMissingPictureIsSaidOnceAndDrawsNothing) {
  CanvasStage stage;
  LogRecorder log;
  for (int i = 0; i < 3; ++i) stage.addImage("Lost", {10, 10}).setSprite("no/such");
  EXPECT_TRUE(stage.drawn().vertices().empty());
  EXPECT_EQ(log.count(LogLevel::Warning), 1);
  EXPECT_TRUE(log.heard("no/such"));
}

TEST(ImageTest, ATouchFallsThroughWhereThePictureIsClear) {
  CanvasStage stage;
  stage.content.addPicture("half", 20, 20);
  auto& image = stage.addImage("Half", {200, 100});
  image.setSprite("half");
  image.setKeepProportions(true);  // 100 x 100 in the middle
  image.touchable = true;
  image.touchAlpha = 0.1f;

  std::vector<CanvasHit> hits;
  const auto isHit = [&](Vec2 place) {
    stage.canvas.hits(stage.layer.toPixel(place), hits);
    return !hits.empty();
  };
  EXPECT_TRUE(isHit({-40, 0}));
  EXPECT_FALSE(isHit({40, 0}));   // clear
  EXPECT_FALSE(isHit({-60, 0}));  // beside the picture
  image.touchAlpha = 0;
  EXPECT_TRUE(isHit({40, 0}));
  EXPECT_FALSE(isHit({-101, 0}));
}

TEST(ImageTest, AlphaGreyAndTheCutOfAllListsAboveReachTheDrawing) {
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
  EXPECT_EQ(list.batches()[0].state.clip, (Rect{245, 430, 50, 100}));
  EXPECT_EQ(list.vertices()[0].color >> 24, 255u / 4);
}

}  // namespace
}  // namespace engine
