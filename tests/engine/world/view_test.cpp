/*
 * Checks the projection of a view in both directions, from world to pixel and back, and that its
 * width does not depend on the height of the screen.
 */
#include "engine/world/view.h"

#include <gtest/gtest.h>

#include <glm/glm.hpp>

namespace engine {
namespace {

// toPixel() must agree with the matrix that is used for drawing.
TEST(View, PixelsAreWhereTheMatrixDrawsThem) {
  View view;
  view.position = {3, 12, -9};
  view.rotation = rotationFromEuler({45, 20, 0});
  view.screen = {540, 1200};
  for (const Vec3 world : {Vec3{0, 0, 0}, Vec3{5, 1, 6}, Vec3{-4, 2, 9}}) {
    const Vec4 clip = view.matrix() * Vec4(world, 1);
    const Vec3 pixel = view.toPixel(world);
    // Clip coordinates divided by w run from -1 to 1, which is mapped to 0 up to the screen size.
    EXPECT_NEAR(pixel.x, (clip.x / clip.w + 1) / 2 * view.screen.x, 0.05f);
    EXPECT_NEAR(pixel.y, (clip.y / clip.w + 1) / 2 * view.screen.y, 0.05f);
    const Vec3 back = view.toWorld({pixel.x, pixel.y}, pixel.z);
    EXPECT_LT(glm::length(back - world), 1e-3f);
  }
  // The z of a pixel is its depth, negative behind the camera.
  EXPECT_LT(view.toPixel(view.position - view.forward()).z, 0);
}

TEST(View, ATallerScreenShowsTheSameWidth) {
  View view;
  for (const Vec2 screen : {Vec2{1080, 1920}, Vec2{540, 1260}}) {
    view.screen = screen;
    view.setWidth(23);
    // Half of the 23 degrees at distance 10 reaches about 2.03 to the side, which must land on the
    // right edge.
    const float edge = std::tan(glm::radians(23.0f) / 2) * 10;  // at a distance of 10
    EXPECT_NEAR(view.toPixel({edge, 0, 10}).x, screen.x, 0.05f);
  }
}

}  // namespace
}  // namespace engine
