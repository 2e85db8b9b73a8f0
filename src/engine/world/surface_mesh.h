// Builds the triangles of a textured quad in the world, such as a floor, a wall or a plant. The quad lies in its
// object's x-y plane. It is subdivided into cells, because lighting is per vertex. Keep one mesh and rebuild it
// for each surface in each frame, so that its memory is reused.
#pragma once

#include <span>
#include <vector>

#include "engine/data/fields_fwd.h"
#include "engine/draw/draw_list.h"

namespace engine {

class LightMap;
struct View;

struct SurfaceShape {
  static const Fields& fields();
  Vec2 size{1, 1};      // in world units
  Vec2 tile{0, 0};      // size of one texture repeat, from the lower left corner; 0 stretches it
  Vec2 pivot{0.5f, 0};  // the object's position in the quad, as fractions of the size
  bool isMirrored = false;
  Color color{};
  bool repeats() const { return tile.x > 0 || tile.y > 0; }
};

class SurfaceMesh {
 public:
  // Returns false if the surface is outside the view.
  bool begin(const SurfaceShape& shape, const Mat4& object, const View& view);
  float leastZ() const { return leastZ_; }  // of its corners, in the world
  // `uv` is the part of the texture to show. If `light` is null, the surface is unlit.
  void build(Rect uv, const LightMap* light);
  // Maps the texture in screen space, so that it looks far away: it is as wide as the screen, and its lower edge
  // is at the screen's centre.
  void showSky(const View& view, Vec2 textureSize);

  std::span<const Vertex> vertices() const { return vertices_; }
  std::span<const std::uint32_t> indices() const { return indices_; }

 private:
  void addTile(Vec2 from, Vec2 to, Rect uv, const LightMap* light);

  SurfaceShape shape_;
  Mat4 object_{1};
  float leastZ_ = 0;
  std::vector<Vertex> vertices_;
  std::vector<std::uint32_t> indices_;
};

}  // namespace engine
