#include "engine/draw/draw_list.h"

#include <gtest/gtest.h>

#include "engine/draw/bitmap.h"

namespace engine {
namespace {

const Rect rect{0, 0, 10, 10};

TEST(DrawList, DrawsWithTheSameStateAreBatched) {
  const Bitmap bitmap;
  const DrawState plain, textured{.texture = &bitmap}, clipped{.texture = &bitmap, .clip = {0, 0, 5, 5}};
  DrawList list;
  list.clear({});
  list.setCamera(Mat4(2));
  for (const DrawState& state : {plain, plain, textured, clipped}) list.addRect(state, rect, {}, {});
  list.setCamera(Mat4(2));  // the same camera again
  list.addRect(clipped, rect, {}, {});
  list.setCamera(Mat4(3));
  list.addRect(clipped, rect, {}, {});

  ASSERT_EQ(list.batches().size(), 4u);
  std::uint32_t next = 0;
  for (const DrawList::Batch& batch : list.batches()) {
    EXPECT_EQ(batch.firstIndex, next);
    next += batch.indexCount;
  }
  EXPECT_EQ(next, list.indices().size());
  EXPECT_EQ(list.batches()[0].indexCount, 12u);
  EXPECT_EQ(list.indices()[6], 4u);  // the second rectangle has its own vertices
  EXPECT_EQ(list.cameras()[static_cast<std::size_t>(list.batches()[2].camera)], Mat4(2));
  EXPECT_EQ(list.cameras()[static_cast<std::size_t>(list.batches()[3].camera)], Mat4(3));
}

TEST(DrawList, KeepsItsMemoryFromFrameToFrame) {
  DrawList list;
  const auto frame = [&] {
    list.clear({});
    for (int i = 0; i < 100; ++i) {
      list.setCamera(Mat4(static_cast<float>(i)));
      list.addRect({.grey = static_cast<float>(i)}, rect, {}, {});
    }
    return std::tuple(list.vertices().data(), list.indices().data(), list.batches().data(), list.cameras().data());
  };
  const auto first = frame();
  EXPECT_EQ(frame(), first);
}

TEST(DrawList, ColorsArePackedRedFirstAndClamped) {
  EXPECT_EQ(packColor({1, 0, 0, 0}), 0x000000FFu);
  EXPECT_EQ(packColor({0, 0.5f, 2, 1}), 0xFFFF8000u);
  EXPECT_EQ(packColor({-1, 0, 0, 1}), 0xFF000000u);
}

}  // namespace
}  // namespace engine
