#include "engine/particles/sprite_atlas.h"

#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "engine/draw/own_content.h"

namespace engine {
namespace {

struct SpriteAtlasTest : testing::Test {
  void write(const std::string& name, int width, int height, std::uint8_t red) {
    Bitmap bitmap;
    bitmap.width = width;
    bitmap.height = height;
    for (int i = 0; i < width * height; ++i) bitmap.pixels.insert(bitmap.pixels.end(), {red, 0, 0, 255});
    const auto file = content.folder() / "ui/Assets/GameRes/UI" / (name + ".png");
    std::filesystem::create_directories(file.parent_path());
    ASSERT_TRUE(writePng(file, bitmap));
  }
  // Returns the red channel of the atlas at the corners of a cell.
  std::vector<int> corners(int cell) {
    const Bitmap& bitmap = *atlas->texture();
    const Rect uv = atlas->cell(cell).uv;
    std::vector<int> found;
    for (const Vec2 fraction :
         {Vec2(uv.x, uv.y), Vec2(uv.right(), uv.y), Vec2(uv.x, uv.top()), Vec2(uv.right(), uv.top())}) {
      const int x = static_cast<int>(fraction.x * static_cast<float>(bitmap.width));
      const int y = bitmap.height - 1 - static_cast<int>(fraction.y * static_cast<float>(bitmap.height));
      found.push_back(bitmap.decoded()[static_cast<std::size_t>((y * bitmap.width + x) * 4)]);
    }
    return found;
  }

  OwnContent content;
  Assets assets{content.folder()};
  std::optional<SpriteAtlas> atlas{assets};
};

TEST_F(SpriteAtlasTest, EverySpriteKeepsItsCell) {
  std::vector<int> cells;
  for (int i = 0; i < 30; ++i)
    write("small" + std::to_string(i), 90 + 7 * i, 40 + 3 * i, static_cast<std::uint8_t>(i * 8));
  assets.open("ui");
  for (int i = 0; i < 30; ++i) cells.push_back(atlas->add("small" + std::to_string(i)));
  EXPECT_EQ(atlas->add("small4"), cells[4]);
  EXPECT_EQ(atlas->add(""), 0);
  for (int i = 0; i < 30; ++i) EXPECT_EQ(corners(cells[static_cast<std::size_t>(i)]), std::vector(4, i * 8));
  EXPECT_EQ(corners(0), std::vector(4, 255));
  EXPECT_FLOAT_EQ(atlas->cell(cells[0]).aspect, 90.0f / 40);
}

TEST_F(SpriteAtlasTest, ThePixelsOfAPackedSpriteAreNotKeptTwice) {
  write("leaf", 30, 20, 80);
  assets.open("ui");
  const auto leaf = assets.load<Bitmap>("ui", "Assets/GameRes/UI/leaf.png");
  ASSERT_FALSE(leaf->pixels.empty());
  atlas->add("leaf");
  atlas->texture()->decoded();
  EXPECT_TRUE(leaf->pixels.empty());
}

TEST_F(SpriteAtlasTest, ClearingItMakesRoomForOtherSprites) {
  write("old", 900, 700, 80);
  write("new", 900, 700, 160);
  assets.open("ui");
  atlas->add("old");
  const int height = atlas->texture()->height;
  atlas->clear();
  EXPECT_EQ(corners(atlas->add("new")), std::vector(4, 160));
  EXPECT_EQ(atlas->texture()->height, height);
}

TEST_F(SpriteAtlasTest, AMissingSpriteIsLoggedOnceAndDrawnWhite) {
  EXPECT_EQ(atlas->texture(), nullptr);  // the bundle is still closed
  std::filesystem::create_directories(content.folder() / "ui");
  assets.open("ui");
  const LogRecorder log;
  const int cell = atlas->add("lost");
  EXPECT_EQ(corners(cell), std::vector(4, 255));
  corners(cell);
  EXPECT_EQ(log.count(LogLevel::Warning), 1);
}

}  // namespace
}  // namespace engine
