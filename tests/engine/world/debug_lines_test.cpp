/*
 * Draws a single debug line through a fresh RenderQueue into a DrawList and checks the vertices
 * that come out, projected to pixels.
 */
#include "engine/world/debug_lines.h"

#include <gtest/gtest.h>

#include "engine/world/render_queue.h"

namespace engine {
namespace {

DrawList drawn(const View& view, Vec3 from, Vec3 to) {
  RenderQueue queue;
  queue.begin(view);
  addDebugLine(queue, from, to, {});
  DrawList list;
  list.clear({});
  queue.finish(list);
  return list;
}

TEST(DebugLines, HaveTheSameWidthAtAnyDistance) {
  const View view;
  const DrawList list = drawn(view, {-1, 0, 5}, {4, 3, 90});
  ASSERT_EQ(list.vertices().size(), 4u);
  const auto pixel = [&](std::size_t corner) { return Vec2(view.toPixel(list.vertices()[corner].position)); };
  // Corners 0 and 3 belong to the end at depth 5, corners 1 and 2 to the one at depth 90; both
  // ends are two pixels wide.
  EXPECT_NEAR(glm::distance(pixel(0), pixel(3)), 2, 0.01f);
  EXPECT_NEAR(glm::distance(pixel(1), pixel(2)), 2, 0.01f);
}

TEST(DebugLines, AreSkippedEndOnOrBehindTheCamera) {
  EXPECT_TRUE(drawn({}, {0, 0, 5}, {0, 0, 9}).vertices().empty());  // seen end-on
  // Only one end is behind the camera, yet the whole line is dropped.
  EXPECT_TRUE(drawn({}, {1, 0, -5}, {0, 0, 9}).vertices().empty());
}

}  // namespace
}  // namespace engine
