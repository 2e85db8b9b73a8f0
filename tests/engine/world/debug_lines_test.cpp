#include "engine/world/debug_lines.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

DrawList drawn(const View& view, Vec3 from, Vec3 to) {
  RenderQueue picture;
  picture.begin(view);
  addDebugLine(picture, from, to, {});
  DrawList list;
  list.clear({});
  picture.finish(list);
  return list;
}

TEST(DebugLines, AreAsWideFarAwayAsNearBy) {
  const View view;
  const DrawList list = drawn(view, {-1, 0, 5}, {4, 3, 90});
  ASSERT_EQ(list.vertices().size(), 4u);
  const auto pixel = [&](std::size_t corner) { return Vec2(view.toPixel(list.vertices()[corner].position)); };
  EXPECT_NEAR(glm::distance(pixel(0), pixel(3)), 2, 0.01f);
  EXPECT_NEAR(glm::distance(pixel(1), pixel(2)), 2, 0.01f);
}

TEST(DebugLines, WhatHasNoPlaceOnTheScreenIsLeftOut) {
  EXPECT_TRUE(drawn({}, {0, 0, 5}, {0, 0, 9}).vertices().empty());  // seen from its end
  EXPECT_TRUE(drawn({}, {1, 0, -5}, {0, 0, 9}).vertices().empty());
}

}  // namespace
}  // namespace engine
