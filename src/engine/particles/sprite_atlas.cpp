#include "engine/particles/sprite_atlas.h"

#include <numeric>

#include "engine/core/log.h"

namespace engine {
namespace {

constexpr int sheetWidth = 1020;  // no power of two: see Renderer::Renderer
constexpr int gap = 8;            // clear pixels between two, for the smaller copies that are drawn far away

struct Place {
  int x = 0, y = 0;  // of the upper left corner
};

// In rows, the highest pictures first. Answers the height of all.
int arrange(const std::vector<std::shared_ptr<const Bitmap>>& pictures, std::vector<Place>& places) {
  std::vector<std::size_t> order(pictures.size());
  std::iota(order.begin(), order.end(), std::size_t{0});
  std::ranges::stable_sort(order, std::greater(), [&](std::size_t i) { return pictures[i]->height; });
  places.resize(pictures.size());
  Place next{gap, gap};
  int row = 0;
  for (const std::size_t i : order) {
    if (next.x + pictures[i]->width + gap > sheetWidth) next = {gap, next.y + row + gap}, row = 0;
    places[i] = next;
    next.x += pictures[i]->width + gap;
    row = std::max(row, pictures[i]->height);
  }
  return next.y + row + gap;
}

void copyInto(Bitmap& sheet, const Bitmap& picture, Place to) {
  const std::ptrdiff_t row = std::ptrdiff_t{4} * picture.width;
  auto from = picture.pixels.begin();
  for (int y = 0; y < picture.height; ++y, from += row)
    std::copy(from, from + row, sheet.pixels.begin() + std::ptrdiff_t{4} * ((to.y + y) * sheet.width + to.x));
}

std::shared_ptr<const Bitmap> white() {
  auto picture = std::make_shared<Bitmap>();
  picture->width = picture->height = 16;
  picture->pixels.assign(16 * 16 * 4, 255);
  return picture;
}

}  // namespace

int SpriteAtlas::add(std::string_view picture) {
  const auto known = std::ranges::find(names_, picture);
  if (known != names_.end()) return static_cast<int>(known - names_.begin());
  names_.emplace_back(picture);
  return static_cast<int>(names_.size()) - 1;
}

const Bitmap* SpriteAtlas::picture() {
  if (cells_.size() == names_.size()) return &picture_;
  if (!assets_.isOpen("ui")) return nullptr;

  std::vector<std::shared_ptr<const Bitmap>> pictures;
  for (const std::string& name : names_) {
    const std::string path = fmt::format("Assets/GameRes/UI/{}.png", name);
    std::shared_ptr<const Bitmap> found = name.empty() ? white() : assets_.load<Bitmap>("ui", path);
    if (found && found->width > sheetWidth - 2 * gap) found = nullptr;
    if (!found) logWarning("there is no picture {} for effects", path);
    pictures.push_back(found ? std::move(found) : white());
  }

  std::vector<Place> places;
  Bitmap sheet;
  sheet.width = sheetWidth;
  sheet.height = arrange(pictures, places);
  sheet.pixels.resize(std::size_t{4} * sheetWidth * static_cast<std::size_t>(sheet.height));
  cells_.clear();
  for (std::size_t i = 0; i < pictures.size(); ++i) {
    const Bitmap& one = *pictures[i];
    copyInto(sheet, one, places[i]);
    // Half a pixel inside, so that the white cell and pictures without a clear edge stay what they are.
    const Vec2 size(sheet.width, sheet.height);
    const Vec2 corner = Vec2(places[i].x + 0.5f, sheet.height - places[i].y - one.height + 0.5f) / size;
    const Vec2 part = Vec2(one.width - 1, one.height - 1) / size;
    cells_.push_back({.uv = {corner.x, corner.y, part.x, part.y},
                      .aspect = static_cast<float>(one.width) / static_cast<float>(one.height)});
  }
  picture_ = std::move(sheet);
  return &picture_;
}

}  // namespace engine
