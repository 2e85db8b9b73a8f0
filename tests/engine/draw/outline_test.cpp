#include "engine/draw/outline.h"

#include <gtest/gtest.h>

#include <functional>

#include "engine/draw/bitmap.h"

namespace engine {
namespace {

using Shape = std::function<bool(float x, float y)>;  // from the lower left corner, 0 to 1

Bitmap drawn(int width, int height, const Shape& isSeen) {
  Bitmap bitmap;
  bitmap.width = width;
  bitmap.height = height;
  for (int i = 0; i < width * height; ++i) {
    const float x = (static_cast<float>(i % width) + 0.5f) / static_cast<float>(width);
    const float y = 1 - (static_cast<float>(i / width) + 0.5f) / static_cast<float>(height);
    bitmap.pixels.insert(bitmap.pixels.end(), {255, 255, 255, std::uint8_t(isSeen(x, y) ? 255 : 9)});
  }
  return bitmap;
}

float cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }

TEST(Outline, EnclosesVisiblePixelsTightlyAndStaysInItsRegion) {
  const struct {
    const char* name;
    Shape isSeen;
    float most;  // a fraction of the sprite's area
  } cases[] = {
      {"everything", [](float, float) { return true; }, 1},
      {"a band across", [](float x, float y) { return std::abs(x - y) < 0.2f; }, 0.5f},
      {"a corner", [](float x, float y) { return x + y < 0.5f; }, 0.2f},
      {"a disc", [](float x, float y) { return std::hypot(x - 0.5f, y - 0.5f) < 0.5f; }, 0.94f},
      {"two specks", [](float x, float y) { return (x < 0.1f && y > 0.9f) || (x > 0.9f && y < 0.1f); }, 0.35f},
  };
  for (const auto& [name, isSeen, most] : cases) {
    // The sprite is the right half of an atlas page; its neighbour must be ignored.
    const Bitmap page = drawn(400, 200, [&](float x, float y) { return x < 0.5f || isSeen(x * 2 - 1, y); });
    const Outline outline = outlineOf(page, {0.5f, 0, 0.5f, 1}, 10);
    const auto corners = outline.corners();
    float area = 0;
    for (std::size_t i = 0; i < corners.size(); ++i) {
      const Vec2 from = corners[i], to = corners[(i + 1) % corners.size()];
      area += cross(from, to) / 2;
      EXPECT_TRUE(from == glm::clamp(from, Vec2(0), Vec2(1))) << name;
      int lost = 0;
      for (float x = 0.005f; x < 1; x += 0.01f)
        for (float y = 0.005f; y < 1; y += 0.01f)
          lost += isSeen(x, y) && cross(to - from, Vec2(x, y) - from) < -1e-4f;
      EXPECT_EQ(lost, 0) << name;
    }
    EXPECT_LE(area, most) << name;
  }
}

TEST(Outline, ItsHoleHoldsNoVisiblePixel) {
  const struct {
    const char* name;
    Shape isSeen;
    float least, most;  // of the hole
  } cases[] = {
      {"a thin ring", [](float x, float y) { return std::abs(std::hypot(x - 0.5f, y - 0.5f) - 0.46f) < 0.03f; },
       0.7f, 0.87f},
      {"a disc", [](float x, float y) { return std::hypot(x - 0.5f, y - 0.5f) < 0.5f; }, 0, 0},
      {"a frame with a speck",
       [](float x, float y) {
         return std::max(std::abs(x - 0.5f), std::abs(y - 0.5f)) > 0.45f ||
                std::hypot(x - 0.5f, y - 0.75f) < 0.02f;
       },
       0.35f, 0.5f},
  };
  for (const auto& [name, isSeen, least, most] : cases) {
    const Bitmap sprite = drawn(200, 200, isSeen);
    const Outline outline = outlineOf(sprite, {0, 0, 1, 1}, 10, Outline::maxCorners);
    const float hole = holeIn(sprite, outline, 10);
    EXPECT_GE(hole, least) << name;
    EXPECT_LE(hole, most) << name;
  }
}

TEST(Outline, ATransparentSpriteHasNoCorners) {
  EXPECT_EQ(outlineOf(drawn(20, 20, [](float, float) { return false; }), {0, 0, 1, 1}, 10).count, 0u);
  EXPECT_EQ(outlineOf(Bitmap(), {0, 0, 1, 1}, 10).count, 0u);
}

}  // namespace
}  // namespace engine
