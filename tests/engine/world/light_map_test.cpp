/*
 * Checks that colours laid into one overlay tint like the separate colours would, and that a lamp
 * changes the light only within its reach. Both tests read packed colours back through `unpack`.
 */
#include "engine/world/light_map.h"

#include <gtest/gtest.h>

#include "engine/core/random.h"
#include "engine/draw/draw_list.h"
#include "engine/world/view.h"

namespace engine {
namespace {

// Red is in the lowest byte and alpha in the highest, so 0xff000000 gives {0, 0, 0, 1}.
Color unpack(std::uint32_t color) {
  const auto part = [color](int byte) { return static_cast<float>(color >> 8 * byte & 255) / 255; };
  return {part(0), part(1), part(2), part(3)};
}

// Blending the combined colour once must equal blending the colours one after another.
TEST(ColorOverlay, EqualsBlendingItsColorsInOrder) {
  Random random{4};
  const auto fraction = [&] { return random.range(0.0f, 1.0f); };
  for (int round = 0; round < 50; ++round) {
    const float texel = fraction();
    float expected = texel;
    ColorOverlay overlay;
    for (int i = 0; i < 4; ++i) {
      const Color color{fraction(), 0, 0, fraction()};
      expected += (color.r - expected) * color.a;
      overlay.lay(color);
      // Goes through the packed form halfway, so laying further colours on an unpacked overlay is
      // checked too. The rounding this adds is why the tolerance is almost four steps of 1/255.
      if (i == 1) overlay = ColorOverlay(overlay.packed());
    }
    const Color one = unpack(overlay.packed());
    EXPECT_NEAR(texel + (one.r - texel) * one.a, expected, 0.015f);
  }
}

TEST(LightMap, LampsRemoveTheDarkness) {
  View view;
  view.position = {0, 0, -20};
  LightMap light;
  light.begin({.night = {0, 0, 1, 0.5f}}, view);
  light.add({.position = {0, 0, 0}, .color = {1, 0, 0, 0.25f}, .reach = 2});
  // The second point is just beyond the reach of 2, so it keeps the colour of the night.
  const Color lit = unpack(light.at({0, 0, 0})), dark = unpack(light.at({2.1f, 0, 0}));
  EXPECT_NEAR(lit.a, 0.25f, 0.01f);
  EXPECT_NEAR(lit.r, 1, 0.01f);
  EXPECT_NEAR(dark.a, 0.5f, 0.01f);
  EXPECT_NEAR(dark.b, 1, 0.01f);
}

}  // namespace
}  // namespace engine
