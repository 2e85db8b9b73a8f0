#include "engine/rig/armature_mesh.h"

#include <gtest/gtest.h>

#include "engine/data/field_type.h"
#include "engine/draw/offscreen.h"
#include "engine/rig/armature.h"

namespace engine {
namespace {

// A white square of 8 pixels within a soft black shadow of 4 pixels on each side.
std::shared_ptr<const Bitmap> squareWithShadow() {
  auto bitmap = std::make_shared<Bitmap>();
  bitmap->width = bitmap->height = 16;
  for (int i = 0; i < 256; ++i) {
    const bool isSquare = i % 16 / 4 % 3 != 0 && i / 64 % 3 != 0;
    const std::uint8_t light = isSquare ? 255 : 0;
    bitmap->pixels.insert(bitmap->pixels.end(), {light, light, light, std::uint8_t(isSquare ? 255 : 100)});
  }
  return bitmap;
}

// The moon lights the left edge and the lamp the upper edge; neither lights the shadow.
TEST(ArmatureMesh, LightsOnlyTheEdgesOfTheArmature) {
  Findings findings("square.json");
  const auto file = Document::parse(R"({"slots": [{"name": "a", "bone": "root", "display": "a"}],
      "displays": [{"name": "a", "rect": [0, 0, 16, 16], "pivot": [8, 8]}]})",
                                    "square.json");
  Armature armature(ArmatureData::build(file->root(), squareWithShadow(), findings));
  armature.tint = {0, 0, 1, 1};
  armature.tintAmount = 0.5f;

  ArmatureMesh mesh;
  const Color red{1, 0, 0, 1}, green{0, 1, 0, 1};
  mesh.build(armature, {.x = {100, 0, 0}, .y = {0, 100, 0}, .right = {1, 0, 0}, .up = {0, 1, 0}},
             {.moon = {red, {-2, 0}}, .lamp = {green, {0, 2}}});
  Offscreen screen;
  screen.begin({1, 1, 1, 1});
  screen.list.add({.texture = armature.data().page.get()}, mesh.vertices(), mesh.indices());
  const Bitmap bitmap = screen.draw();

  const int x = Offscreen::width / 2, y = Offscreen::height / 2;
  const auto parts = [&](int dx, int dy) { return pixelAt(bitmap, x + dx, y + dy); };
  EXPECT_NEAR(parts(0, 0) >> 8 & 0xFF, 232, 2);  // white, with a half faded blue tint, which covers 9%
  EXPECT_EQ(parts(0, 0) & 0xFF, 0xFFu);
  const auto isMostly = [&](int dx, int dy, int shift) {  // under the shadow
    const std::uint32_t pixel = parts(dx, dy), part = pixel >> shift & 0xFF;
    return part > 140 && (pixel & ~(0xFFu << shift) & 0xFFFF00) == 0;
  };
  EXPECT_TRUE(isMostly(-6, 0, 16)) << std::hex << parts(-6, 0);
  EXPECT_TRUE(isMostly(0, 5, 8)) << std::hex << parts(0, 5);
  for (const auto& [dx, dy] : {std::pair(7, 0), std::pair(0, -8), std::pair(-8, -8)})
    EXPECT_EQ(parts(dx, dy) >> 16, parts(dx, dy) >> 8 & 0xFF) << dx << ' ' << dy << std::hex << parts(dx, dy);
}

// Two pieces lie on each other, and the armature is drawn twice in one place, as figures in a crowd are.
TEST(ArmatureMesh, AGhostCoversEachPixelOnceAndTheContourLiesAroundIt) {
  Findings findings("squares.json");
  const auto file = Document::parse(R"({
      "slots": [{"name": "a", "bone": "root", "display": "a"}, {"name": "b", "bone": "root", "display": "a"}],
      "displays": [{"name": "a", "rect": [0, 0, 16, 16], "pivot": [8, 8]}]})",
                                    "squares.json");
  const Armature armature(ArmatureData::build(file->root(), squareWithShadow(), findings));
  const RigPlane plane{.x = {100, 0, 0}, .y = {0, 100, 0}, .right = {1, 0, 0}, .up = {0, 1, 0}};
  const Bitmap* page = armature.data().page.get();
  ArmatureMesh mesh;
  Offscreen screen;
  screen.begin({0, 0, 1, 1});
  for (const float opacity : {0.0f, 0.5f}) {
    screen.list.addRect({.stencil = Stencil::Clear}, {-18, -32, 36, 64}, {}, {0, 0, 0, 0});
    mesh.buildGhost(armature, plane, opacity);
    screen.list.add({.texture = page, .stencil = Stencil::Mark}, mesh.vertices(), mesh.indices());
    mesh.buildContour(armature, plane, {1, 0, 0, 1}, 4);
    screen.list.add({.texture = page, .stencil = Stencil::Unmarked}, mesh.vertices(), mesh.indices());
  }
  screen.list.endWorld();
  const Bitmap bitmap = screen.draw();

  const auto at = [&](int dx, int dy) {
    return pixelAt(bitmap, Offscreen::width / 2 + dx, Offscreen::height / 2 + dy);
  };
  EXPECT_NEAR(at(0, 0) >> 16, 128, 1);
  EXPECT_NEAR(at(0, 0) >> 8 & 0xFF, 128, 1);
  for (const auto& [dx, dy] : {std::pair(4, 0), {-5, 0}, {0, 4}, {2, -5}})
    EXPECT_EQ(at(dx, dy), 0xFF0000u) << dx << ' ' << dy;
  EXPECT_EQ(at(10, 0), 0x0000FFu);
}

}  // namespace
}  // namespace engine
