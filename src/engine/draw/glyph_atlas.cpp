#include "engine/draw/glyph_atlas.h"
#include "engine/draw/font_face.h"

namespace engine {

void GlyphAtlas::clear() {
  shelves_.clear();
  bitmap_.width = bitmap_.height = side;
  bitmap_.pixels.assign(std::size_t{side} * side * 4, 255);
  for (std::size_t i = 3; i < bitmap_.pixels.size(); i += 4) bitmap_.pixels[i] = 0;
  bitmap_.rowVersions.assign(side, ++bitmap_.version);
}

GlyphAtlas::Shelf* GlyphAtlas::findShelf(int width, int height) {
  constexpr int step = 4;  // glyphs of similar height share a shelf
  const int rounded = (height + step - 1) / step * step;
  for (Shelf& shelf : shelves_)
    if (shelf.height == rounded && shelf.used + width <= side) return &shelf;
  const int top = shelves_.empty() ? 0 : shelves_.back().top + shelves_.back().height;
  if (top + rounded > side || width > side) return nullptr;
  return &shelves_.emplace_back(Shelf{top, rounded, 0});
}

std::optional<Glyph> GlyphAtlas::add(const Shape& shape) {
  if (shape.width == 0 || shape.height == 0) return Glyph{};
  if (bitmap_.pixels.empty()) clear();
  const int width = shape.width + 2, height = shape.height + 2;
  Shelf* shelf = findShelf(width, height);
  if (!shelf) return std::nullopt;
  const int left = shelf->used, top = shelf->top;
  shelf->used += width;

  ++bitmap_.version;
  for (int y = 0; y < shape.height; ++y) {
    const int row = top + 1 + y;
    std::uint8_t* to = &bitmap_.pixels[(std::size_t{side} * row + left + 1) * 4];
    for (int x = 0; x < shape.width; ++x)
      to[x * 4 + 3] = shape.pixels[static_cast<std::size_t>(y * shape.width + x)];
    bitmap_.rowVersions[static_cast<std::size_t>(row)] = bitmap_.version;
  }

  const auto rect = [](int x, int y, int w, int h) {
    return Rect{static_cast<float>(x), static_cast<float>(y), static_cast<float>(w), static_cast<float>(h)};
  };
  const Rect uv = rect(left, side - top - height, width, height);
  return Glyph{rect(shape.left - 1, shape.top - shape.height - 1, width, height),
               {uv.x / side, uv.y / side, uv.width / side, uv.height / side}};
}

}  // namespace engine
