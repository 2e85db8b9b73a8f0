#include "engine/draw/mipmaps.h"

#include <gtest/gtest.h>

#include "engine/draw/camera.h"

namespace engine {
namespace {

// A picture of 64 pixels in squares of these sizes, all in one batch.
std::optional<int> copyForSizes(std::initializer_list<float> sizes) {
  Bitmap picture;
  picture.width = picture.height = 64;
  DrawList list;
  list.clear({});
  list.setCamera(canvasProjection(200, 100));
  for (const float size : sizes) list.addRect({.picture = &picture}, {-9, -9, size, size}, {0, 0, 1, 1}, {});
  return copyFor(list, list.batches()[0], {200, 100});
}

TEST(Mipmaps, ABatchUsesTheOneThatAllOfItNeeds) {
  EXPECT_EQ(copyForSizes({64}), 0);
  EXPECT_EQ(copyForSizes({500}), 0);
  EXPECT_EQ(copyForSizes({32}), 1);
  EXPECT_EQ(copyForSizes({16, 15, 17}), 2);
  EXPECT_EQ(copyForSizes({16, 0}), 2);  // what has no size doesn't count
  EXPECT_EQ(copyForSizes({64, 8}), std::nullopt);
  EXPECT_EQ(copyForSizes({0}), std::nullopt);
}

}  // namespace
}  // namespace engine
