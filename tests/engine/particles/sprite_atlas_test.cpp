#include "engine/particles/sprite_atlas.h"

#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "engine/draw/own_content.h"

namespace engine {
namespace {

struct PictureSheetTest : testing::Test {
  void write(const std::string& name, int width, int height, std::uint8_t red) {
    Bitmap picture;
    picture.width = width;
    picture.height = height;
    for (int i = 0; i < width * height; ++i) picture.pixels.insert(picture.pixels.end(), {red, 0, 0, 255});
    const auto file = content.folder() / "ui/Assets/GameRes/UI" / (name + ".png");
    std::filesystem::create_directories(file.parent_path());
    ASSERT_TRUE(writePng(file, picture));
  }
  // The red of the sheet in the corners of a cell.
  std::vector<int> corners(int cell) {
    const Bitmap& picture = *sheet->picture();
    const Rect uv = sheet->cell(cell).uv;
    std::vector<int> found;
    for (const Vec2 share :
         {Vec2(uv.x, uv.y), Vec2(uv.right(), uv.y), Vec2(uv.x, uv.top()), Vec2(uv.right(), uv.top())}) {
      const int x = static_cast<int>(share.x * static_cast<float>(picture.width));
      const int y = picture.height - 1 - static_cast<int>(share.y * static_cast<float>(picture.height));
      found.push_back(picture.pixels[static_cast<std::size_t>((y * picture.width + x) * 4)]);
    }
    return found;
  }

  OwnContent content;
  Assets assets{content.folder()};
  std::optional<SpriteAtlas> sheet{assets};
};

TEST_F(PictureSheetTest, EveryPictureKeepsItsPlace) {
  std::vector<int> cells;
  for (int i = 0; i < 30; ++i)
    write("small" + std::to_string(i), 90 + 7 * i, 40 + 3 * i, static_cast<std::uint8_t>(i * 8));
  assets.open("ui");
  for (int i = 0; i < 30; ++i) cells.push_back(sheet->add("small" + std::to_string(i)));
  EXPECT_EQ(sheet->add("small4"), cells[4]);
  EXPECT_EQ(sheet->add(""), 0);
  for (int i = 0; i < 30; ++i) EXPECT_EQ(corners(cells[static_cast<std::size_t>(i)]), std::vector(4, i * 8));
  EXPECT_EQ(corners(0), std::vector(4, 255));
  EXPECT_FLOAT_EQ(sheet->cell(cells[0]).aspect, 90.0f / 40);
}

TEST_F(PictureSheetTest, AMissingPictureIsSaidOnceAndWhite) {
  EXPECT_EQ(sheet->picture(), nullptr);  // it may still come
  std::filesystem::create_directories(content.folder() / "ui");
  assets.open("ui");
  const LogRecorder log;
  const int cell = sheet->add("lost");
  EXPECT_EQ(corners(cell), std::vector(4, 255));
  corners(cell);
  EXPECT_EQ(log.count(LogLevel::Warning), 1);
}

}  // namespace
}  // namespace engine
