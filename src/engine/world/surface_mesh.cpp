/*
 * Builds a quad in stages: begin() places it and tests it against the view, build() cuts it into
 * texture repeats, and addTile() cuts a repeat into cells with vertices at their corners. begin()
 * must precede build(), which appends to the arrays and uses the stored shape and transform.
 * showSky() comes after build(), because it replaces the texture coordinates of finished vertices.
 */
#include "engine/world/surface_mesh.h"

#include <algorithm>
#include <cmath>

#include "engine/data/fields.h"
#include "engine/world/light_map.h"
#include "engine/world/view.h"

namespace engine {
namespace {

constexpr float cell = 1.1f;  // the largest distance between two lit vertices

}  // namespace

const Fields& SurfaceShape::fields() {
  using S = SurfaceShape;
  static const Fields list = Fields::of<S>({
      {"size", &S::size, "in world units", {.min = 0}},
      {"tile", &S::tile, "size of one texture repeat, from the lower left; 0 stretches it", {.min = 0}},
      {"pivot", &S::pivot, "the object's position in the quad; [0.5, 0] is the bottom centre"},
      {"isMirrored", &S::isMirrored, "flip the texture horizontally"},
      {"color", &S::color, "multiplied with the texture"},
  });
  return list;
}

// The old triangles are cleared even if the result is false, so a skipped surface leaves none
// behind.
bool SurfaceMesh::begin(const SurfaceShape& shape, const Mat4& object, const View& view) {
  shape_ = shape;
  object_ = object;
  vertices_.clear();
  indices_.clear();
  // With size 4 by 2 and pivot (0.5, 0), the quad reaches from (-2, 0) to (2, 2).
  const Vec2 low = -shape.size * shape.pivot, high = low + shape.size;
  const auto position = [&](float x, float y) { return Vec3(object * Vec4(x, y, 0, 1)); };
  const Vec3 corners[] = {position(low.x, low.y), position(high.x, low.y), position(high.x, high.y),
                          position(low.x, high.y)};
  leastZ_ = std::min({corners[0].z, corners[1].z, corners[2].z, corners[3].z});
  return view.maySee(corners);
}

void SurfaceMesh::build(Rect uv, const LightMap* light) {
  const Vec2 low = -shape_.size * shape_.pivot, high = low + shape_.size;
  const Vec2 tile{shape_.tile.x > 0 ? shape_.tile.x : shape_.size.x,
                  shape_.tile.y > 0 ? shape_.tile.y : shape_.size.y};
  // Adding up tile sizes collects rounding errors, which could otherwise start a sliver of a tile
  // at the far edge.
  constexpr float tiny = 1e-3f;
  for (float y = low.y; y < high.y - tiny; y += tile.y)
    for (float x = low.x; x < high.x - tiny; x += tile.x) {
      // A last tile that doesn't fit is cut, together with its part of the texture: size 5 with
      // tile 2 gives 2, 2 and 1, the last with a fraction of 0.5.
      const Vec2 end = glm::min(Vec2(x, y) + tile, high), fraction = (end - Vec2(x, y)) / tile;
      Rect part{uv.x, uv.y, uv.width * fraction.x, uv.height * fraction.y};
      // Starting at the other end with a negative width makes u run backwards.
      if (shape_.isMirrored) part.x += part.width, part.width *= -1;
      addTile({x, y}, end, part, light);
    }
}

void SurfaceMesh::addTile(Vec2 from, Vec2 to, Rect uv, const LightMap* light) {
  const Vec2 size = to - from;
  const auto cells = [&](float length) {
    // Rounding up keeps cells within the limit: a length of 3 gives 2.7, so 3 cells of length 1.
    // Unlit tiles have nothing that varies between corners, so one cell is enough.
    return light ? std::max(1, static_cast<int>(std::ceil(length / cell))) : 1;
  };
  const int across = cells(size.x), along = cells(size.y);
  const std::uint32_t color = packColor(shape_.color);
  const auto first = static_cast<std::uint32_t>(vertices_.size());
  for (int j = 0; j <= along; ++j)
    for (int i = 0; i <= across; ++i) {
      const Vec2 fraction(static_cast<float>(i) / static_cast<float>(across),
                          static_cast<float>(j) / static_cast<float>(along));
      const Vec3 position(object_ * Vec4(from + size * fraction, 0, 1));
      vertices_.push_back({.position = position,
                           .uv = {uv.x + uv.width * fraction.x, uv.y + uv.height * fraction.y},
                           .color = color,
                           .over = light ? light->at(position) : 0});
    }
  // A row has one vertex more than it has cells. With 2 cells across, the first cell uses vertices
  // 0, 1, 4 and 0, 4, 3, counted from `first`, where this tile's vertices start.
  const auto row = static_cast<std::uint32_t>(across) + 1;
  for (std::uint32_t j = 0; j < static_cast<std::uint32_t>(along); ++j)
    for (std::uint32_t i = 0; i + 1 < row; ++i) {
      const std::uint32_t at = first + j * row + i;
      indices_.insert(indices_.end(), {at, at + 1, at + row + 1, at, at + row + 1, at + row});
    }
}

void SurfaceMesh::showSky(const View& view, Vec2 textureSize) {
  // On a screen 1080 pixels wide, a 2:1 texture is 540 high, so v is 0 at the centre and 1 at 540
  // pixels above it.
  const float height = view.screen.x * textureSize.y / textureSize.x;
  for (Vertex& vertex : vertices_) {
    const Vec3 pixel = view.toPixel(vertex.position);
    vertex.uv = {pixel.x / view.screen.x, (pixel.y - view.screen.y / 2) / height};
  }
}

}  // namespace engine
