#include "engine/draw/bitmap.h"

#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "engine/draw/own_content.h"

namespace engine {
namespace {

// Red and half-transparent green above, blue and transparent below.
Bitmap fourPixels() {
  Bitmap bitmap;
  bitmap.width = bitmap.height = 2;
  bitmap.pixels = {255, 0, 0, 255, 0, 255, 0, 128, 0, 0, 255, 255, 9, 8, 7, 0};
  return bitmap;
}

class BitmapTest : public testing::Test {
 protected:
  std::shared_ptr<const Bitmap> load(std::string_view path) const {
    return Assets(content.folder()).load<Bitmap>(Assets::builtin, path);
  }
  std::string png() const {
    EXPECT_TRUE(writePng(content.file("a.png"), fourPixels()));
    return *Assets(content.folder()).read(Assets::builtin, "a.png");
  }
  OwnContent content;
};

TEST_F(BitmapTest, RoundTripsThroughPngAndReadsItsMetadata) {
  content.write("a.json", R"({"border": [1, 0, 1, 2], "scale": 2})");
  png();
  const auto bitmap = load("a.png");
  ASSERT_TRUE(bitmap);
  EXPECT_EQ(bitmap->pixels, fourPixels().pixels);
  EXPECT_EQ(bitmap->border, Vec4(1, 0, 1, 2));
  EXPECT_EQ(bitmap->naturalSize(), Vec2(1, 1));
  bitmap->letGoOfPixels();  // as the renderer does
  EXPECT_EQ(bitmap->alphaAt({1, 1}), 128);
  EXPECT_EQ(bitmap->decoded(), fourPixels().pixels);
}

TEST_F(BitmapTest, AnImageThatStaysCompressedHasItsSizeAndCanBeHit) {
  png();
  Assets assets(content.folder());
  assets.decodesImages = false;
  const auto bitmap = assets.load<Bitmap>(Assets::builtin, "a.png");
  ASSERT_TRUE(bitmap);
  EXPECT_TRUE(bitmap->pixels.empty());
  EXPECT_EQ(bitmap->naturalSize(), Vec2(2, 2));
  EXPECT_EQ(bitmap->alphaAt({1, 1}), 128);
}

TEST_F(BitmapTest, AlphaIsFoundFromTheLowerLeftCorner) {
  const Bitmap bitmap = fourPixels();
  EXPECT_EQ(bitmap.alphaAt({0.2f, 0.2f}), 255);
  EXPECT_EQ(bitmap.alphaAt({0.7f, 0.2f}), 0);
  EXPECT_EQ(bitmap.alphaAt({1, 1}), 128);
  EXPECT_EQ(bitmap.alphaAt({7, -7}), 0);  // the nearest corner
  EXPECT_EQ(Bitmap().alphaAt({0, 0}), 0);
}

TEST_F(BitmapTest, BadMetadataIsLoggedByLineAndIgnored) {
  png();
  content.write("a.json", "{\n\"border\": [2, 0, 2, 0],\n\"scale\": 0}");
  const LogRecorder log;
  const auto bitmap = load("a.png");
  ASSERT_TRUE(bitmap);
  EXPECT_EQ(bitmap->border, Vec4(0));
  EXPECT_EQ(bitmap->scale, 1);
  EXPECT_TRUE(log.contains("builtin/a.json:2"));
  EXPECT_TRUE(log.contains("builtin/a.json:3"));
}

TEST_F(BitmapTest, ADamagedFileIsLoggedAndGivesNull) {
  const std::string whole = png();
  std::string huge = whole, wide = whole;
  huge.replace(16, 8, std::string("\x00\x00\x20\x00\x00\x00\x20\x00", 8));  // 8192 x 8192
  wide.replace(16, 4, "\x7F\xFF\xFF\xFF");
  for (const std::string& bytes : {std::string(), std::string("not a PNG"), huge, wide, whole.substr(0, 50)}) {
    content.write("bad.png", bytes);
    const LogRecorder log;
    EXPECT_FALSE(load("bad.png"));
    EXPECT_TRUE(log.contains("builtin/bad.png"));
  }
}

TEST_F(BitmapTest, NoDamageToOneByteCrashes) {
  const std::string whole = png();
  const LogRecorder log;
  Assets assets(content.folder());
  for (std::size_t i = 0; i < whole.size(); ++i)
    for (const int damage : {0x01, 0x80, 0xFF}) {
      std::string bytes = whole;
      bytes[i] = static_cast<char>(bytes[i] ^ damage);
      const auto bitmap = AssetKind<Bitmap>::load(bytes, {assets, "builtin", "b.png"});
      if (!bitmap) continue;
      EXPECT_EQ(bitmap->pixels.size(), std::size_t(4 * bitmap->width * bitmap->height));
    }
}

TEST_F(BitmapTest, AFailedWriteReturnsFalse) {
  EXPECT_FALSE(writePng(content.folder() / "no" / "folder.png", fourPixels()));
  EXPECT_FALSE(writePng(content.file("empty.png"), Bitmap()));
}

}  // namespace
}  // namespace engine
