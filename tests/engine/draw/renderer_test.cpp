#include "engine/draw/renderer.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <optional>
#include <thread>

#include "engine/draw/driver.h"
#include "engine/draw/offscreen.h"
#include "engine/draw/own_content.h"
#include "engine/draw/textures.h"

namespace engine {
namespace {

constexpr Rect all{-18, -32, 36, 64};
constexpr Rect fullUv{0, 0, 1, 1};

Bitmap filled(int width, int height, std::array<std::uint8_t, 4> pixel) {
  Bitmap bitmap;
  bitmap.width = width;
  bitmap.height = height;
  for (int i = 0; i < width * height; ++i) bitmap.pixels.insert(bitmap.pixels.end(), pixel.begin(), pixel.end());
  return bitmap;
}

class RendererTest : public testing::Test {
 protected:
  void TearDown() override { EXPECT_EQ(glGetError(), GLenum{GL_NO_ERROR}); }
  std::uint32_t middleOf(const DrawState& state, Color color = {}, Color background = {0, 0, 0, 1}) {
    screen.begin(background);
    screen.list.addRect(state, all, fullUv, color);
    return pixelAt(screen.draw(), 18, 32);
  }
  Offscreen screen;
};

TEST_F(RendererTest, BlendsAndGreys) {
  const Bitmap halfRed = filled(1, 1, {255, 0, 0, 128});
  const struct {
    const char* name;
    DrawState state;
    Color color;
    std::uint32_t expected;
  } cases[] = {
      {"over", {}, {1, 1, 1, 0.5f}, 0x909FAF},
      {"texture times colour", {.texture = &halfRed}, {0.5f, 1, 1, 1}, 0x50202F},
      {"added", {.blend = Blend::Add}, {1, 0.25f, 0, 0.5f}, 0xA06060},
      {"multiplied", {.blend = Blend::Multiply}, {0.5f, 1, 0, 1}, 0x104000},
      {"multiplied by half", {.blend = Blend::Multiply}, {0, 1, 1, 0.5f}, 0x104060},
      {"grey", {.grey = 1}, {1, 0, 0, 1}, 0x4C4C4C},
  };
  for (const auto& [name, state, color, expected] : cases) {
    const std::uint32_t got = middleOf(state, color, {0x20 / 255.0f, 0x40 / 255.0f, 0x60 / 255.0f, 1});
    for (const int shift : {0, 8, 16})
      EXPECT_NEAR(int(got >> shift & 255), int(expected >> shift & 255), 1) << name << std::hex << " got " << got;
  }
}

TEST_F(RendererTest, TexturesAreUprightAndClippingStartsAtTheBottom) {
  Bitmap bitmap = filled(2, 2, {0, 0, 0, 255});
  bitmap.pixels[0] = 255;  // red in the upper left
  screen.begin({0, 0, 1, 1});
  screen.list.addRect({.texture = &bitmap, .clip = {0, 10, 36, 54}}, all, fullUv, {});
  const Bitmap drawn = screen.draw();
  EXPECT_EQ(pixelAt(drawn, 1, 62), 0xFF0000u);
  EXPECT_EQ(pixelAt(drawn, 34, 62), 0u);
  EXPECT_EQ(pixelAt(drawn, 1, 10), 0u);
  EXPECT_EQ(pixelAt(drawn, 1, 9), 0x0000FFu);
}

TEST_F(RendererTest, TransparentPixelsDoNotBleedIntoAMinifiedTexture) {
  Bitmap bitmap = filled(64, 64, {0, 255, 0, 0});  // fully transparent green
  for (int y = 16; y < 48; ++y)
    for (int x = 16; x < 48; ++x) std::fill_n(&bitmap.pixels[std::size_t(y * 64 + x) * 4], 4, 255);
  screen.begin({0, 0, 0, 1});
  screen.list.addRect({.texture = &bitmap}, {-5.3f, -5.3f, 10.6f, 10.6f}, fullUv, {});
  const Bitmap drawn = screen.draw();
  EXPECT_EQ(pixelAt(drawn, 18, 32), 0xFFFFFFu);
  for (int x = 0; x < 36; ++x) {
    const std::uint32_t pixel = pixelAt(drawn, x, 32);
    EXPECT_EQ(pixel >> 8 & 255, pixel & 255) << x;
  }
}

TEST_F(RendererTest, UploadsAChangedBitmapAndANewOneAtTheSameAddress) {
  std::optional<Bitmap> bitmap = filled(1, 1, {255, 0, 0, 255});
  const DrawState state{.texture = &*bitmap};
  EXPECT_EQ(middleOf(state), 0xFF0000u);
  bitmap->pixels = {0, 255, 0, 255};
  EXPECT_EQ(middleOf(state), 0xFF0000u);  // the version has not changed yet
  ++bitmap->version;
  EXPECT_EQ(middleOf(state), 0x00FF00u);

  bitmap = filled(1, 1, {0, 0, 255, 255});
  bitmap->version = 2;
  ASSERT_EQ(&*bitmap, state.texture);
  EXPECT_EQ(middleOf(state), 0x0000FFu);
}

TEST_F(RendererTest, UploadsOnlyTheChangedRowsOfABitmap) {
  Bitmap bitmap = filled(1, 4, {255, 0, 0, 255});
  bitmap.rowVersions.assign(4, 1);
  EXPECT_EQ(middleOf({.texture = &bitmap}), 0xFF0000u);
  std::ranges::fill(bitmap.pixels, std::uint8_t{255});
  bitmap.rowVersions = {1, 2, 1, 2};
  bitmap.version = 2;
  screen.begin({});
  screen.list.addRect({.texture = &bitmap}, all, fullUv, {});
  const Bitmap drawn = screen.draw();
  for (int row = 0; row < 4; ++row) {
    const bool isWhite = (pixelAt(drawn, 18, 63 - (row * 16 + 8)) & 0xFF) > 128;
    EXPECT_EQ(isWhite, bitmap.rowVersions[static_cast<std::size_t>(row)] == 2) << row;
  }
}

TEST_F(RendererTest, TexturesAreFreedWithTheirBitmaps) {
  Textures textures;
  auto one = std::make_unique<Bitmap>(filled(1, 1, {1, 2, 3, 4}));
  const Bitmap other = *one;
  EXPECT_NE(textures.find(one.get()), textures.find(&other));
  one.reset();
  textures.beginFrame();
  EXPECT_EQ(textures.count(), 1u);
}

TEST_F(RendererTest, TexturesThatAreNoLongerDrawnMakeRoom) {
  Textures textures(5);  // one pixel, with its mipmaps
  const Bitmap one = filled(1, 1, {1, 2, 3, 4}), other = one;
  textures.find(&other);
  for (int frame = 0; frame < 1000; ++frame) {
    textures.find(&one);
    textures.beginFrame();
  }
  EXPECT_EQ(textures.count(), 1u);
  textures.find(&other);  // It is uploaded again.
  EXPECT_EQ(textures.count(), 2u);
}

TEST_F(RendererTest, PreparingATextureFreesOnlyWhatIsNoLongerDrawn) {
  Textures textures(10);  // two pixels, with their mipmaps
  const Bitmap one = filled(1, 1, {1, 2, 3, 4}), two = one, next = one;
  textures.find(&one);
  textures.find(&two);
  textures.prepare(&next, false);
  EXPECT_EQ(textures.count(), 2u) << "there is no room for it";
  for (int frame = 0; frame < 100; ++frame) textures.beginFrame(), textures.find(&two);
  textures.prepare(&next, false);
  textures.find(&two);
  textures.find(&next);
  EXPECT_EQ(textures.count(), 2u) << "the other one is gone";
}

TEST_F(RendererTest, TexturesOfTheWorldStayLongest) {
  Textures textures(10);  // two pixels, with their mipmaps
  const Bitmap monster = filled(1, 1, {1, 2, 3, 4}), boss = monster, panel = monster;
  textures.prepare(&monster, true);
  textures.prepare(&panel, false);
  textures.prepare(&boss, true);
  EXPECT_EQ(textures.count(), 3u) << "the boss is uploaded even without room";
  for (int frame = 0; frame < 100; ++frame) textures.beginFrame();
  EXPECT_EQ(textures.count(), 2u) << "the panel, which was used after the monster, has made room";
  textures.find(&monster);
  textures.find(&boss);
  EXPECT_EQ(textures.count(), 2u);
}

TEST_F(RendererTest, ALargeImageOfAPanelIsDecodedAsideWhetherItIsDrawnInTimeOrTooEarly) {
  const OwnContent content;
  ASSERT_TRUE(writePng(content.file("a.png"), filled(400, 400, {200, 100, 0, 128})));
  Assets assets(content.folder());
  assets.decodesImages = false;
  const auto image = assets.load<Bitmap>(Assets::builtin, "a.png");
  ASSERT_TRUE(image);
  for (const bool isInTime : {true, false}) {
    Textures textures;
    textures.prepare(image.get(), false);
    EXPECT_EQ(textures.count(), 0u);
    textures.beginFrame();
    for (int wait = 0; isInTime && textures.count() == 0 && wait < 10'000; ++wait) {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      textures.beginFrame();
    }
    EXPECT_EQ(textures.count(), isInTime ? 1u : 0u);
    std::vector<std::array<std::uint8_t, 4>> pixels(400 * 400);
    glBindTexture(GL_TEXTURE_2D, textures.find(image.get()));
    glGetTexImage(GL_TEXTURE_2D, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    EXPECT_EQ(pixels.back(), (std::array<std::uint8_t, 4>{100, 50, 0, 128}));
    EXPECT_TRUE(image->pixels.empty());
  }
}

TEST_F(RendererTest, OutsideTheViewportIsBlack) {
  screen.begin({1, 1, 1, 1});
  screen.list.addRect({.clip = {0, 0, 2, 2}}, all, {}, {1, 0, 0, 1});
  screen.renderer.draw(screen.list, {10, 20, 9, 16});
  EXPECT_EQ(pixelAt(screen.renderer.read(9, 16), 1, 1), 0xFF0000u);  // clipping is relative to the viewport
  screen.renderer.draw(screen.list, {0, 0, 9, 16});
  const Bitmap window = screen.renderer.read(36, 64);
  EXPECT_EQ(pixelAt(window, 8, 15), 0xFFFFFFu);
  EXPECT_EQ(pixelAt(window, 9, 15), 0u);
  EXPECT_EQ(pixelAt(window, 8, 16), 0u);
}

TEST_F(RendererTest, OnlyTheWorldOfACrowdedFrameLosesSharpness) {
  if (!isSoftwareRenderer()) GTEST_SKIP() << "a graphics card draws everything at full size";
  constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1};
  const auto drawLines = [&](int layers) {
    screen.begin(black);
    for (int i = 0; i < layers; ++i) screen.list.addRect({}, all, {}, white);
    screen.list.addRect({}, {-18, 0, 18, 32}, {}, {1, 0, 0, 1});  // the upper left quarter
    screen.list.addRect({}, {5, -32, 1, 64}, {}, black);
    screen.list.endWorld();
    screen.list.setCamera(canvasProjection(Offscreen::width, Offscreen::height));
    screen.list.addRect({}, {10, -32, 1, 64}, {}, black);
    return screen.draw();
  };
  const Bitmap calm = drawLines(1), crowded = drawLines(4000);
  for (const Bitmap* drawn : {&calm, &crowded}) {
    EXPECT_EQ(pixelAt(*drawn, 2, 60), 0xFF0000u);
    EXPECT_EQ(pixelAt(*drawn, 2, 4), 0xFFFFFFu);
    EXPECT_EQ(pixelAt(*drawn, 27, 4), 0xFFFFFFu);
    EXPECT_EQ(pixelAt(*drawn, 28, 4), 0u);
    EXPECT_EQ(pixelAt(*drawn, 29, 4), 0xFFFFFFu);
  }
  EXPECT_EQ(pixelAt(calm, 22, 4), 0xFFFFFFu);
  EXPECT_EQ(pixelAt(calm, 23, 4), 0u);
  const auto near = {pixelAt(crowded, 22, 4), pixelAt(crowded, 23, 4), pixelAt(crowded, 24, 4)};
  EXPECT_TRUE(std::ranges::any_of(near, [](std::uint32_t pixel) { return pixel != 0 && pixel != 0xFFFFFFu; }));
}

}  // namespace
}  // namespace engine
