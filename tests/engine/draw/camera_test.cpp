#include "engine/draw/camera.h"

#include <gtest/gtest.h>

#include "engine/draw/viewport.h"

namespace engine {
namespace {

// Returns normalised device coordinates: x and y from -1 (left, bottom) to 1, and depth growing with distance.
Vec3 project(const Mat4& camera, Vec3 point) {
  const Vec4 clip = camera * Vec4(point, 1);
  return Vec3(clip) / clip.w;
}

TEST(Camera, XIsRightYIsUpZIsAway) {
  const Mat4 cameras[] = {canvasProjection(1080, 1920), perspective(60, 9.0f / 16, 0.5f, 100)};
  for (const Mat4& camera : cameras) {
    const Vec3 middle = project(camera, {0, 0, 5});
    EXPECT_NEAR(middle.x, 0, 1e-6f);
    EXPECT_NEAR(middle.y, 0, 1e-6f);
    EXPECT_GT(project(camera, {1, 0, 5}).x, middle.x);
    EXPECT_GT(project(camera, {0, 1, 5}).y, middle.y);
    EXPECT_GT(project(camera, {0, 0, 6}).z, middle.z);
  }
}

TEST(Camera, TheCanvasFillsTheScreenAndAFlippingCardIsNotClipped) {
  const Mat4 camera = canvasProjection(1080, 1920);
  const Vec3 corner = project(camera, {540, -960, 0});
  EXPECT_FLOAT_EQ(corner.x, 1);
  EXPECT_FLOAT_EQ(corner.y, -1);
  for (const float edge : {-960.0f, 960.0f}) EXPECT_LT(std::abs(project(camera, {0, 0, edge}).z), 1);
}

TEST(Camera, APerspectiveShowsItsFieldOfViewBetweenItsPlanes) {
  const Mat4 camera = perspective(90, 0.5f, 1, 50);
  EXPECT_NEAR(project(camera, {5, 10, 10}).x, 1, 1e-5f);
  EXPECT_NEAR(project(camera, {5, 10, 10}).y, 1, 1e-5f);
  EXPECT_NEAR(project(camera, {0, 0, 1}).z, -1, 1e-5f);
  EXPECT_NEAR(project(camera, {0, 0, 50}).z, 1, 1e-5f);
}

TEST(Viewport, FillsTheWindowWithinItsAspectRatioLimits) {
  const struct {
    int width, height;
    PixelRect viewport;
  } cases[] = {
      {540, 960, {0, 0, 540, 960}},       // 9:16
      {540, 1260, {0, 0, 540, 1260}},     // 9:21
      {1080, 2100, {0, 0, 1080, 2100}},   // between them
      {1920, 1080, {656, 0, 608, 1080}},  // a desktop
      {540, 2000, {0, 370, 540, 1260}},  {1, 1, {0, 0, 1, 1}},
  };
  for (const auto& [width, height, viewport] : cases)
    EXPECT_EQ(viewportOf(width, height), viewport) << width << " x " << height;
}

}  // namespace
}  // namespace engine
