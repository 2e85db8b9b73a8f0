#include "engine/draw/draw_calls.h"

#include <gtest/gtest.h>

#include <string>

#include "engine/draw/camera.h"

namespace engine {
namespace {

struct DrawCallsTest : testing::Test {
  struct Square {
    DrawState state;
    float x;
    float alpha = 1;
  };
  static constexpr DrawState normal{}, glowing{.blend = Blend::Add}, clearing{.stencil = Stencil::Clear};

  // Draws squares 10 wide on a screen from -50 to 50. Returns their numbers in drawing order, with a bar after
  // each call.
  static std::string planned(const std::vector<Square>& squares) {
    DrawList list;
    list.clear({});
    list.setCamera(canvasProjection(100, 100));
    for (const Square& square : squares)
      list.addRect(square.state, {square.x, 0, 10, 10}, {}, {1, 1, 1, square.alpha});
    DrawCalls calls(true);
    calls.plan(list, {100, 100});
    std::string order;
    for (const DrawCalls::Call& call : calls.calls()) {
      for (std::uint32_t i = 0; i < call.indexCount; i += 6)
        order += std::to_string(calls.indices()[call.firstIndex + i] / 4);
      order += '|';
    }
    return order;
  }
};

TEST_F(DrawCallsTest, ABatchJoinsAnEarlierOneUnlessItOverlapsWhatLiesBetween) {
  EXPECT_EQ(planned({{normal, 0}, {glowing, 5}, {normal, 20}, {glowing, 25}}), "02|13|");
  EXPECT_EQ(planned({{normal, 0}, {glowing, 20}, {normal, 5}}), "02|1|");
  EXPECT_EQ(planned({{normal, 0}, {glowing, 20}, {normal, 25}}), "0|1|2|");
  // The last square overlaps only the third, which has to wait for the second.
  EXPECT_EQ(planned({{normal, -40}, {glowing, 0}, {normal, 8}, {glowing, 16}}), "0|1|2|3|");
}

TEST_F(DrawCallsTest, WhatCannotChangeTheImageIsLeftOut) {
  EXPECT_EQ(planned({{normal, -65}, {normal, -55}, {normal, 45}, {normal, 55}}), "12|");
  EXPECT_EQ(planned({{normal, 0}, {glowing, 0, 0}, {normal, 0}}), "02|");
  EXPECT_EQ(planned({{clearing, 0, 0}}), "0|");
}

}  // namespace
}  // namespace engine
