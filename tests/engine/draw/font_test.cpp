#include "engine/draw/font.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "engine/core/log.h"
#include "engine/draw/offscreen.h"
#include "engine/draw/own_content.h"

namespace engine {
namespace {

// Uses the game's own fonts.
class FontTest : public testing::Test {
 protected:
  // Returns the glyph's alpha values, row by row.
  std::vector<std::uint8_t> drawn(const Glyph& glyph) const {
    const Bitmap& atlas = fonts.atlas();
    const auto side = static_cast<float>(atlas.width);
    const int left = static_cast<int>(glyph.uv.x * side), top = static_cast<int>(side - glyph.uv.top() * side);
    std::vector<std::uint8_t> alpha;
    for (int y = 0; y < static_cast<int>(glyph.bounds.height); ++y)
      for (int x = 0; x < static_cast<int>(glyph.bounds.width); ++x)
        alpha.push_back(atlas.pixels[std::size_t((top + y) * atlas.width + left + x) * 4 + 3]);
    return alpha;
  }
  Assets assets{CONTENT_FOLDER};
  Fonts fonts{assets};
};

TEST_F(FontTest, MeasuresInFractionsOfTheSizeWithKerning) {
  const Font& font = fonts.find("");
  EXPECT_GT(font.advance('m'), font.advance('i'));
  EXPECT_LT(font.advance('A', 'V'), font.advance('A'));
  EXPECT_GT(font.ascent(), 0.5f);
  EXPECT_GT(font.descent(), 0.1f);
  EXPECT_GE(font.lineHeight(), font.ascent() + font.descent() - 0.01f);
  EXPECT_EQ(font.advance(U'\n'), 0);
}

TEST_F(FontTest, MissingGlyphsFallBackToOtherFacesThenABox) {
  const Font& font = fonts.find("");
  const LogRecorder log;
  EXPECT_EQ(font.advance(U'火'), 1);
  EXPECT_GT(font.advance(U'\U0010FFFF'), 0);
  const Glyph chinese = fonts.glyph(font, U'火', 40), box = fonts.glyph(font, U'\U0010FFFF', 40);
  EXPECT_GT(chinese.bounds.width, 30);
  EXPECT_GT(box.bounds.width, 10);
  EXPECT_NE(drawn(chinese), drawn(box));
  EXPECT_EQ(drawn(fonts.glyph(font, U'\U0010FFFE', 40)), drawn(box));
  EXPECT_TRUE(log.lines().empty());
}

TEST_F(FontTest, QuotesAndEllipsesAreAsWideAsChineseCharactersButApostrophesAreNot) {
  for (const char32_t mark : {U'\u201C', U'\u201D', U'\u2026'}) EXPECT_EQ(fonts.find("").advance(mark), 1);
  EXPECT_LT(fonts.find("").advance(U'\u2019'), 0.5f);
}

TEST_F(FontTest, GlyphsSitOnTheBaselineWithTransparentPadding) {
  const Glyph& glyph = fonts.glyph(fonts.find(""), 'H', 40.3f);
  EXPECT_EQ(glyph.bounds.y, -1);  // the padding
  EXPECT_NEAR(glyph.bounds.height - 2, 40 * 0.73f, 1);
  const std::vector<std::uint8_t> alpha = drawn(glyph);
  const auto width = static_cast<std::size_t>(glyph.bounds.width);
  EXPECT_EQ(std::ranges::count(alpha.begin(), alpha.begin() + static_cast<std::ptrdiff_t>(width), 0),
            glyph.bounds.width);
  EXPECT_EQ(alpha[2 * width], 0);
  // Horizontal edges are sharp: the lowest row of an H has the same coverage as the one above.
  const auto row = [&](std::size_t fromBelow) {
    const auto end = alpha.end() - static_cast<std::ptrdiff_t>(width * fromBelow);
    return std::vector(end - static_cast<std::ptrdiff_t>(width), end);
  };
  EXPECT_EQ(row(1), row(2));
  EXPECT_EQ(fonts.glyph(fonts.find(""), ' ', 40).bounds.width, 0);
}

TEST_F(FontTest, AFullAtlasIsClearedAndKeepsWorking) {
  const Font& font = fonts.find("");
  const std::vector<std::uint8_t> before = drawn(fonts.glyph(font, 'R', 50));
  const std::uint32_t generation = fonts.generation();
  for (char32_t character = U'一'; fonts.generation() == generation; ++character)
    fonts.glyph(font, character, 250);
  EXPECT_EQ(drawn(fonts.glyph(font, 'R', 50)), before);
  EXPECT_EQ(fonts.generation(), generation + 1);
}

TEST_F(FontTest, HugeGlyphsAreStretched) {
  const Font& font = fonts.find("");
  EXPECT_NEAR(fonts.glyph(font, 'H', 5000).bounds.height, 5000 * 0.73f, 100);
  EXPECT_EQ(fonts.generation(), 1u);
}

TEST_F(FontTest, TheRendererShowsGlyphsAddedLater) {
  Offscreen screen;
  const auto inkOf = [&](char32_t character) {
    const Glyph& glyph = fonts.glyph(fonts.find(""), character, 30);
    screen.begin({0, 0, 0, 1});
    screen.list.addRect({.texture = &fonts.atlas()}, {-18, -20, glyph.bounds.width, glyph.bounds.height}, glyph.uv,
                        {});
    const Bitmap bitmap = screen.draw();
    const std::vector<std::uint8_t> alpha = drawn(glyph);
    const auto width = static_cast<int>(glyph.bounds.width), height = static_cast<int>(glyph.bounds.height);
    int differing = 0;
    for (int y = 0; y < height; ++y)
      for (int x = 0; x < width; ++x) {
        const int light = static_cast<int>(pixelAt(bitmap, x, 12 + height - 1 - y) & 255);
        differing += std::abs(light - alpha[static_cast<std::size_t>(y * width + x)]) > 2;
      }
    return differing;
  };
  for (const char32_t character : U"Fg火")
    EXPECT_EQ(character ? inkOf(character) : 0, 0) << static_cast<int>(character);
}

TEST(OwnFonts, ACollectionHasSeveralFacesAndAFaceItsBold) {
  const std::filesystem::path collection = "/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc";
  if (!std::filesystem::exists(collection)) GTEST_SKIP() << "fonts-noto-cjk is not installed";
  const OwnContent content;
  std::filesystem::copy(collection, content.file("Fonts/a.ttc"));
  content.write("Fonts/fonts.json", R"({
"Even": {"file": "Fonts/a.ttc", "index": 7, "bold": "Usual"},
"Usual": {"file": "Fonts/a.ttc", "index": 2},
"Bolder": {"file": "Fonts/a.ttc", "index": 2, "bolder": 0.05, "others": ["Nobody"]}})");
  Assets assets(content.folder());
  Fonts fonts(assets);
  const LogRecorder log;
  const Font& even = fonts.find("Even");
  const Font& usual = fonts.find("Usual");
  EXPECT_EQ(even.advance('i'), even.advance('m'));
  EXPECT_LT(usual.advance('i'), usual.advance('m'));
  EXPECT_EQ(&even.bold(), &usual);
  EXPECT_EQ(&usual.bold(), &usual);
  EXPECT_NEAR(fonts.glyph(fonts.find("Bolder"), 'l', 100).bounds.width,
              fonts.glyph(usual, 'l', 100).bounds.width + 5, 1);
  EXPECT_TRUE(log.contains("builtin/Fonts/fonts.json:4: there is no face 'Nobody'"));
  EXPECT_EQ(&fonts.find("Nobody"), &even);
  EXPECT_EQ(&fonts.find("Nobody"), &even);
  EXPECT_EQ(log.lines().size(), 2u);
}

TEST(OwnFonts, AMissingFontDrawsBoxesAndLogsOneError) {
  for (const std::string_view list :
       {"", "[1, 2]", R"({"Body": {"file": "Fonts/none.ttf"}})", R"({"Body": {"file": "Fonts/fonts.json"}})"}) {
    const OwnContent content;
    if (!list.empty()) content.write("Fonts/fonts.json", list);
    Assets assets(content.folder());
    Fonts fonts(assets);
    const LogRecorder log;
    const Font& font = fonts.find("");
    EXPECT_GT(font.lineHeight(), 1);
    EXPECT_GT(font.advance('a', 'b'), 0);
    EXPECT_GT(fonts.glyph(font, 'a', 20).bounds.width, 5);
    EXPECT_EQ(log.count(LogLevel::Error), 1) << list;
    EXPECT_TRUE(log.contains("builtin/Fonts/")) << list;
  }
}

}  // namespace
}  // namespace engine
