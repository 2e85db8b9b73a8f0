#include "engine/canvas/reparent.h"

#include <gtest/gtest.h>

#include "engine/canvas/canvas_stage.h"

namespace engine {
namespace {

TEST(ReparentTest, AStretchedElementKeepsItsRectangleUnderAnotherParent) {
  CanvasStage stage;
  Element& from = stage.add("From", {300, 200});
  from.setPosition({300, 400});
  Element& to = stage.add("To", {500, 500});
  to.setPivot({0, 1});
  Element& tip = stage.add("Tip", {-20, 60}, &from.object());
  tip.setAnchors({0, 1}, {1, 1});

  reparentInPlace(stage.canvas, tip, to.object());
  stage.canvas.layout();
  EXPECT_EQ(tip.object().parent(), &to.object());
  EXPECT_NEAR(rectOf(tip).x, 160, 0.01);
  EXPECT_NEAR(rectOf(tip).y, 470, 0.01);
  EXPECT_NEAR(rectOf(tip).width, 280, 0.01);
}

}  // namespace
}  // namespace engine
