/*
 * Checks surface meshes and how the render queue orders, covers and hazes its pieces. For a
 * surface, `begin` tells whether it is in view and `build` then makes the triangles. The tests
 * look up texture coordinates by position, so they do not depend on how a mesh is divided. The
 * queue tests add hand-made pieces instead.
 */
#include "engine/world/surface_mesh.h"

#include <gtest/gtest.h>

#include "engine/world/light_map.h"
#include "engine/world/render_queue.h"

namespace engine {
namespace {

class Surfaces : public testing::Test {
 protected:
  Surfaces() { view.position = {0, 0, -20}; }

  // Returns the texture coordinates at a position, from the triangle that covers it.
  Vec2 uvAt(Vec2 at) const {
    const auto cross = [](Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; };
    for (std::size_t i = 0; i < mesh.indices().size(); i += 3) {
      const Vertex& a = mesh.vertices()[mesh.indices()[i]];
      const Vertex& b = mesh.vertices()[mesh.indices()[i + 1]];
      const Vertex& c = mesh.vertices()[mesh.indices()[i + 2]];
      const Vec2 toB(b.position - a.position), toC(c.position - a.position), to = at - Vec2(a.position);
      // `cross` gives twice the signed area of a triangle. Dividing by the whole area leaves the
      // shares of b and c, which are positive inside whichever way the triangle is wound.
      const float all = cross(toB, toC), u = cross(to, toC) / all, v = cross(toB, to) / all;
      if (u >= 0 && v >= 0 && u + v <= 1) return a.uv + (b.uv - a.uv) * u + (c.uv - a.uv) * v;
    }
    // No triangle covers the position. The textures used here have no negative coordinates, so
    // this cannot be mistaken for a hit.
    return {-1, -1};
  }

  View view;
  SurfaceMesh mesh;
};

TEST_F(Surfaces, TileTheTextureAndCutItAtTheirEdge) {
  const SurfaceShape wall{.size = {5, 2}, .tile = {2, 4}, .pivot = {0, 0}};
  LightMap light;
  light.begin({}, view);
  // The light map must not change the texture coordinates. The casts give both elements one type,
  // which the braced list needs.
  for (const LightMap* inLight : {static_cast<const LightMap*>(nullptr), static_cast<const LightMap*>(&light)}) {
    ASSERT_TRUE(mesh.begin(wall, Mat4(1), view));
    mesh.build({0.5f, 0, 0.5f, 1}, inLight);
    // The texture part starts at 0.5 and is 0.5 wide. At x = 2.5, tiles of width 2 give 1.25, so
    // 0.25 into the second tile, and 0.5 + 0.25 * 0.5 = 0.625, the same as at x = 0.5. The last
    // position is beyond the width of 5.
    for (const auto& [at, uv] : {std::pair{Vec2(0.5f, 1), Vec2(0.625f, 0.25f)},
                                 {Vec2(2.5f, 1), Vec2(0.625f, 0.25f)},
                                 {Vec2(4.9f, 1.9f), Vec2(0.725f, 0.475f)},
                                 {Vec2(5.1f, 1), Vec2(-1, -1)}}) {
      EXPECT_NEAR(uvAt(at).x, uv.x, 1e-3f) << at.x;
      EXPECT_NEAR(uvAt(at).y, uv.y, 1e-3f) << at.x;
    }
  }
}

TEST_F(Surfaces, AreMirrored) {
  ASSERT_TRUE(mesh.begin({.size = {2, 2}, .pivot = {0, 0}, .isMirrored = true}, Mat4(1), view));
  mesh.build({0, 0, 1, 1}, nullptr);
  // 0.5 is a quarter of the width of 2, which mirrored becomes three quarters.
  EXPECT_NEAR(uvAt({0.5f, 1}).x, 0.75f, 1e-3f);
}

TEST_F(Surfaces, AreCulledOutsideTheView) {
  EXPECT_TRUE(mesh.begin({.size = {200, 1}}, Mat4(1), view));  // both ends are outside, but not its middle
  Mat4 aside(1), behind(1);
  aside[3].x = 30;
  // The camera stands at z = -20, so this puts the surface behind it.
  behind[3].z = -30;
  EXPECT_FALSE(mesh.begin({}, aside, view));
  EXPECT_FALSE(mesh.begin({}, behind, view));
}

TEST(RenderQueue, OnlyNearerUprightPiecesCoverAPiece) {
  const Vertex square[] = {{{-1, -1, 10}}, {{1, -1, 10}}, {{1, 1, 10}}, {{-1, 1, 10}}};
  const Vertex leftQuarter[] = {{{-3, -2, 10}}, {{-0.5f, -2, 10}}, {{-0.5f, 2, 10}}, {{-3, 2, 10}}};
  const Vertex lowerHalf[] = {{{-2, 0, 10}}, {{2, 0, 10}}, {{2, -2, 10}}, {{-2, -2, 10}}};  // wound the other way
  constexpr std::uint32_t triangles[] = {0, 1, 2, 0, 2, 3};
  // The square has an area of 4. The left piece covers 1 of it and the lower one 2, with 0.5 in
  // common, so together they cover 2.5 / 4 = 0.625; overlap counts once. When the lower piece does
  // not count, 1 / 4 remains. All corners lie at depth 10, so only the position given to `add`
  // makes a piece nearer or farther.
  const struct {
    WorldLayer layer;
    Blend blend;
    float distance, cover;
  } cases[] = {{WorldLayer::Upright, Blend::Normal, 9, 0.625f},
               {WorldLayer::Upright, Blend::Normal, 11, 0.25f},
               {WorldLayer::Upright, Blend::Add, 9, 0.25f},
               {WorldLayer::Floor, Blend::Normal, 9, 0.25f}};
  for (const auto& [layer, blend, distance, cover] : cases) {
    RenderQueue queue;
    queue.begin({});
    const auto piece = queue.add(WorldLayer::Upright, {0, 0, 10}, {}, square, triangles);
    EXPECT_EQ(queue.coverOf(piece), 0);
    queue.add(WorldLayer::Upright, {0, 0, 9}, {}, leftQuarter, triangles);
    queue.add(layer, {0, 0, distance}, {.blend = blend}, lowerHalf, triangles);
    EXPECT_NEAR(queue.coverOf(piece), cover, 0.001f);
  }
}

TEST(RenderQueue, HazeCoversDistantUprightPieces) {
  RenderQueue queue;
  // Haze grows from none at 10 to full at 20: a piece at 5 gets 0, one at 15 half, so 128, and one
  // at 30 gets 255. The floor piece at 30 stays at 0.
  queue.begin({}, {.haze = {0, 0, 1, 1}, .hazeFrom = 10, .hazeTo = 20});
  const Vertex corners[3];
  constexpr std::uint32_t triangle[] = {0, 1, 2};
  for (const float distance : {5.0f, 15.0f, 30.0f})
    queue.add(WorldLayer::Upright, {0, 0, distance}, {}, corners, triangle);
  queue.add(WorldLayer::Floor, {0, 0, 30}, {}, corners, triangle);
  DrawList list;
  queue.finish(list);  // the floor, then from far to near
  std::vector<std::uint32_t> alphas;
  // Each piece has three vertices, so this takes the first of each; the top byte of `over` is its
  // alpha.
  for (std::size_t i = 0; i < list.vertices().size(); i += 3) alphas.push_back(list.vertices()[i].over >> 24);
  EXPECT_EQ(alphas, (std::vector<std::uint32_t>{0, 255, 128, 0}));
}

}  // namespace
}  // namespace engine
