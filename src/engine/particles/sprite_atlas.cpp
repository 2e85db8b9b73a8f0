/*
 * Collects sprite names and packs their bitmaps into one texture on demand. add() only records a
 * name, whose index is the cell number. texture() loads the sprites, arranges them and fills the
 * cells, while the pixels are copied later, when the bitmap's compose function runs. A new cell
 * can therefore be read only once texture() has packed it.
 */
#include "engine/particles/sprite_atlas.h"

#include <algorithm>
#include <numeric>

#include "engine/assets/assets.h"
#include "engine/core/log.h"

namespace engine {
namespace {

constexpr int atlasWidth = 1020;        // not a power of two: see WarmUpTextures
constexpr std::uint8_t leastAlpha = 3;  // what is fainter can't be seen
constexpr int gap = 8;                  // transparent pixels between sprites, so that mipmaps don't bleed

struct Position {
  int x = 0, y = 0;  // of the upper left corner
};

// Packs the sprites in rows, tallest first. Returns the total height.
int arrange(const std::vector<std::shared_ptr<const Bitmap>>& sprites, std::vector<Position>& positions) {
  std::vector<std::size_t> order(sprites.size());
  std::iota(order.begin(), order.end(), std::size_t{0});
  // Equal heights keep the order in which they were added, so the same names and sizes give the
  // same layout.
  std::ranges::stable_sort(order, std::greater(), [&](std::size_t i) { return sprites[i]->height; });
  positions.resize(sprites.size());
  Position next{gap, gap};
  int row = 0;
  for (const std::size_t i : order) {
    // `row` is the tallest height in the current row. With equally tall sprites 500, 400 and 300
    // wide, the first two go to x = 8 and 516. The third would end at 924 + 300 + 8, beyond 1020,
    // so it starts a new row.
    if (next.x + sprites[i]->width + gap > atlasWidth) next = {gap, next.y + row + gap}, row = 0;
    positions[i] = next;
    next.x += sprites[i]->width + gap;
    row = std::max(row, sprites[i]->height);
  }
  return next.y + row + gap;
}

void copyInto(std::vector<std::uint8_t>& atlas, const Bitmap& sprite, Position to) {
  const std::ptrdiff_t row = std::ptrdiff_t{4} * sprite.width;
  auto from = sprite.decoded().begin();
  for (int y = 0; y < sprite.height; ++y, from += row)
    std::copy(from, from + row, atlas.begin() + std::ptrdiff_t{4} * ((to.y + y) * atlasWidth + to.x));
}

std::shared_ptr<const Bitmap> white() {
  auto sprite = std::make_shared<Bitmap>();
  sprite->width = sprite->height = 16;
  sprite->pixels.assign(16 * 16 * 4, 255);
  return sprite;
}

}  // namespace

int SpriteAtlas::add(std::string_view sprite) {
  const auto known = std::ranges::find(names_, sprite);
  if (known != names_.end()) return static_cast<int>(known - names_.begin());
  names_.emplace_back(sprite);
  return static_cast<int>(names_.size()) - 1;
}

void SpriteAtlas::clear() {
  // The empty name must stay at index 0, where add() finds it.
  names_.assign(1, "");
  cells_.clear();
}

const Bitmap* SpriteAtlas::texture() {
  // add() lengthens only the names, so differing counts mean that the atlas is out of date.
  if (cells_.size() == names_.size()) return &texture_;
  if (!assets_.isOpen(spriteBundle)) return nullptr;

  std::vector<std::shared_ptr<const Bitmap>> sprites;
  for (const std::string& name : names_) {
    const std::string path = spritePath(name);
    std::shared_ptr<const Bitmap> found = name.empty() ? white() : assets_.load<Bitmap>(spriteBundle, path);
    // The limit of 1020 - 16 = 1004 leaves a gap on both sides. A wider sprite counts as missing.
    if (found && found->width > atlasWidth - 2 * gap) found = nullptr;
    if (!found) logWarning("there is no sprite {} for effects", path);
    // A missing sprite still takes a cell, or the later indices would shift.
    sprites.push_back(found ? std::move(found) : white());
  }

  std::vector<Position> positions;
  Bitmap atlas;
  atlas.width = atlasWidth;
  atlas.height = arrange(sprites, positions);
  cells_.clear();
  for (std::size_t i = 0; i < sprites.size(); ++i) {
    const Bitmap& one = *sprites[i];
    // Inset by half a pixel, so that filtering doesn't blend the gap into the white cell or into opaque edges.
    const Vec2 size(atlas.width, atlas.height);
    // Positions count from the top but v from the bottom. In an atlas 100 high, a sprite 16 high
    // at y = 8 starts at 100 - 8 - 16 + 0.5 = 76.5 and spans 15 pixels.
    const Vec2 corner = Vec2(positions[i].x + 0.5f, atlas.height - positions[i].y - one.height + 0.5f) / size;
    const Vec2 part = Vec2(one.width - 1, one.height - 1) / size;
    const Outline outline = outlineOf(one, {0, 0, 1, 1}, leastAlpha, Outline::maxCorners);
    cells_.push_back({.uv = {corner.x, corner.y, part.x, part.y},
                      .aspect = static_cast<float>(one.width) / static_cast<float>(one.height),
                      .outline = outline,
                      .hole = holeIn(one, outline, leastAlpha)});
  }
  // The lambda takes over the sprites and positions, so it must be made after the loop that reads
  // them.
  atlas.compose = [sprites = std::move(sprites), positions = std::move(positions), height = atlas.height] {
    std::vector<std::uint8_t> pixels(std::size_t{4} * atlasWidth * static_cast<std::size_t>(height));
    for (std::size_t i = 0; i < sprites.size(); ++i) {
      copyInto(pixels, *sprites[i], positions[i]);
      sprites[i]->letGoOfPixels();
    }
    return pixels;
  };
  texture_ = std::move(atlas);
  return &texture_;
}

}  // namespace engine
