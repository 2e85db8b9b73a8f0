// A flat picture in the world as triangles: a floor, a wall, a plant. It lies in the x-y plane of its object. It
// is cut into cells, for the light is known at their corners only. Its memory is kept: keep the mesh, and build it
// anew for each surface of each picture.
#pragma once

#include <span>
#include <vector>

#include "engine/draw/draw_list.h"
#include "engine/world/light_map.h"

namespace engine {

struct SurfaceShape {
  static const Fields& fields();
  Vec2 size{1, 1};      // in world units
  Vec2 tile{0, 0};      // the picture's own size, repeated from the lower left corner; 0: stretched over all
  Vec2 pivot{0.5f, 0};  // where the object is in it, as shares of the size
  bool isMirrored = false;
  Color color{};
  bool repeats() const { return tile.x > 0 || tile.y > 0; }
};

class SurfaceMesh {
 public:
  // False when nothing of it can be seen.
  bool begin(const SurfaceShape& shape, const Mat4& object, const View& view);
  // `picture`: the part of the picture that it shows. Without a light it shines by itself.
  void build(Rect picture, const LightMap* light);
  // The picture stands behind the surface as if it were far away: as wide as the screen, its lower edge in the
  // middle of it.
  void showSky(const View& view, Vec2 pictureSize);

  std::span<const Vertex> vertices() const { return vertices_; }
  std::span<const std::uint32_t> indices() const { return indices_; }

 private:
  void addTile(Vec2 from, Vec2 to, Rect picture, const LightMap* light);

  SurfaceShape shape_;
  Mat4 object_{1};
  std::vector<Vertex> vertices_;
  std::vector<std::uint32_t> indices_;
};

}  // namespace engine
