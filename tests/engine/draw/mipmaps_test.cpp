#include "engine/draw/mipmaps.h"

#include <gtest/gtest.h>

#include "engine/draw/bitmap.h"
#include "engine/draw/camera.h"

namespace engine {
namespace {

// Returns the mip level for one batch that draws a 64-pixel texture on squares of these sizes.
std::optional<int> levelForSizes(std::initializer_list<float> sizes) {
  Bitmap bitmap;
  bitmap.width = bitmap.height = 64;
  DrawList list;
  list.clear({});
  list.setCamera(canvasProjection(200, 100));
  for (const float size : sizes) list.addRect({.texture = &bitmap}, {-9, -9, size, size}, {0, 0, 1, 1}, {});
  return mipLevelFor(list, list.batches()[0], {200, 100});
}

TEST(Mipmaps, ABatchUsesTheLevelThatAllItsTrianglesNeed) {
  EXPECT_EQ(levelForSizes({64}), 0);
  EXPECT_EQ(levelForSizes({500}), 0);
  EXPECT_EQ(levelForSizes({32}), 1);
  EXPECT_EQ(levelForSizes({16, 15, 17}), 2);
  EXPECT_EQ(levelForSizes({16, 0}), 2);  // an empty rectangle is ignored
  EXPECT_EQ(levelForSizes({64, 8}), std::nullopt);
  EXPECT_EQ(levelForSizes({0}), std::nullopt);
}

}  // namespace
}  // namespace engine
