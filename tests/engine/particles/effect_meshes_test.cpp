// Tests the meshes that are built for particles, trails, lines and floor areas.
#include <gtest/gtest.h>

#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>
#include <utility>
#include <vector>

#include "engine/particles/floor_area.h"
#include "engine/particles/line.h"
#include "engine/particles/mesh.h"
#include "engine/particles/particle_def.h"
#include "engine/particles/particle_mesh.h"
#include "engine/particles/particle_system.h"
#include "engine/particles/trail.h"

namespace engine {
namespace {

// The four uv numbers are the left and lower edge, then the width and height. This cell covers the
// whole texture and is twice as wide as it is high.
constexpr SpriteAtlas::Cell whole{.uv = {0, 0, 1, 1}, .aspect = 2};
constexpr Vec3 viewDirection{0, 0, 1};

// Starts inside out, so that the first vertex sets both corners. Without any vertex the size is a
// huge negative number, so callers that may get an empty mesh have to check that first.
struct Bounds {
  Vec3 least{1e9f}, most{-1e9f};
  // The bounds of all vertices whose alpha is at least `leastAlpha`.
  explicit Bounds(const Mesh& mesh, unsigned leastAlpha = 0) {
    for (const Vertex& vertex : mesh.vertices) {
      // The alpha is in the top 8 bits. The shift is evaluated before the comparison.
      if (vertex.color >> 24 < leastAlpha) continue;
      least = glm::min(least, vertex.position), most = glm::max(most, vertex.position);
    }
  }
  Vec3 size() const { return most - least; }
};

void expectNear(Vec3 a, Vec3 b, float tolerance = 1e-3f) {
  for (int axis = 0; axis < 3; ++axis) EXPECT_NEAR(a[axis], b[axis], tolerance);
}

Vec3 drawnSize(const ParticleDef& def, const Mat4& emitter, Quat cameraRotation = identityRotation) {
  ParticleSystem system(def);
  system.restart(1);
  // The step is just long enough to release the burst. Even at speed 5 a particle moves only
  // 0.00005 in it, far below the tolerance.
  system.advance(1e-5f, emitter);
  Mesh mesh;
  addParticles(mesh, system, cameraRotation, whole);
  return Bounds(mesh).size();
}

// The sprite is twice as wide as it is high, and the camera looks down at 45 degrees.
TEST(Particles, AreOrientedByTheirFacing) {
  const Quat cameraRotation = rotationFromEuler({45, 0, 0});
  // The scale is applied first and the rotation after it. The emitter leans and is stretched, so
  // any influence it has on the particles would show in their size.
  const Mat4 leaning = glm::scale(glm::mat4_cast(rotationFromEuler({35, 0, 0})), Vec3(3, 1, 5));
  const float slope = std::sqrt(0.5f);
  ParticleDef def;
  def.burst = 1;
  // The sprite faces the camera, so its height of 1 is tilted by 45 degrees and covers 0.71 in
  // both y and z.
  expectNear(drawnSize(def, leaning, cameraRotation), {2, slope, slope});
  def.facing = Facing::Upright;
  expectNear(drawnSize(def, leaning, cameraRotation), {2, 1, 0});
  def.facing = Facing::Floor;
  expectNear(drawnSize(def, leaning, cameraRotation), {2, 0, 1});
  def.follows = true;  // now it takes its object's width and depth, but stays flat
  // The width is 2 * 3 = 6 and the depth 1 * 5 = 5. The emitter's lean of 35 degrees is left out,
  // so the height stays 0.
  expectNear(drawnSize(def, leaning, cameraRotation), {6, 0, 5});
}

TEST(Particles, AlignWithTheirVelocity) {
  ParticleDef def;
  def.burst = 1;
  def.facing = Facing::Flight;
  def.direction = {0, 1, 0};
  def.speed = {5, 5};
  def.stretch = 0.1f;
  // The long side of 2 turns to the direction of flight, which is up, and grows by speed times
  // stretch: 2 + 0.5 = 2.5.
  expectNear(drawnSize(def, Mat4(1)), {1, 2 + 5 * 0.1f, 0}, 0.01f);
}

TEST(Particles, LeaveOutTheTransparentMiddleOfARing) {
  ParticleDef def;
  def.burst = 1;
  ParticleSystem system(def);
  system.restart(1);
  system.advance(1e-5f, Mat4(1));
  SpriteAtlas::Cell ring{.uv = {0.5f, 0.25f, 0.25f, 0.5f}};
  // A hole of 0.6 leaves out a square with that side, so 1 - 0.6 * 0.6 = 0.64 of the area remains.
  for (const auto& [hole, area] : {std::pair{0.0f, 1.0f}, {0.6f, 1 - 0.36f}}) {
    ring.hole = hole;
    Mesh mesh;
    addParticles(mesh, system, identityRotation, ring);
    float drawn = 0;
    for (std::size_t i = 0; i < mesh.indices.size(); i += 3) {
      const auto at = [&](std::size_t corner) { return mesh.vertices[mesh.indices[i + corner]].position; };
      // Half the length of the cross product is the area of a triangle. Overlapping triangles
      // would be counted twice and make the sum too large.
      drawn += glm::length(glm::cross(at(1) - at(0), at(2) - at(0))) / 2;
    }
    EXPECT_NEAR(drawn, area, 1e-3f);
    for (const Vertex& vertex : mesh.vertices) {
      // The particle is 1 by 1, so a vertex's distance from the corner is also its fraction of the
      // cell. This needs the lower left corner to be the first vertex.
      const Vec2 place =
          Vec2(vertex.position) - Vec2(mesh.vertices.front().position);  // from the lower left corner
      EXPECT_NEAR(vertex.uv.x, 0.5f + place.x * 0.25f, 1e-4f);
      EXPECT_NEAR(vertex.uv.y, 0.25f + place.y * 0.5f, 1e-4f);
    }
  }
}

TEST(Trail, FadesOnlyWhileTimeAdvances) {
  TrailDef def;
  def.time = 0.5f;
  Trail trail(def);
  const auto length = [&] {
    Mesh mesh;
    addTrail(mesh, trail, viewDirection, whole);
    // A trail that has faded has no vertices, and Bounds can't measure that.
    return mesh.vertices.empty() ? 0 : Bounds(mesh).size().x;
  };
  float x = 0;
  for (int i = 0; i < 30; ++i) trail.advance(0.05f, glm::translate(Mat4(1), Vec3(x += 0.2f, 0, 0)));
  const float moving = length();
  // The trail moves 0.2 in each step of 0.05 seconds and keeps 0.5 seconds, which is 10 steps or a
  // length of 2. The tolerance allows for about one step more or less.
  EXPECT_NEAR(moving, 0.5f / 0.05f * 0.2f, 0.21f);
  for (int i = 0; i < 30; ++i) trail.advance(0, glm::translate(Mat4(1), Vec3(x, 0, 0)));
  // No time passes, so not even 30 calls may shorten it.
  EXPECT_EQ(length(), moving);
  // 1.5 seconds at rest are three times as long as the trail lasts, so nothing remains.
  for (int i = 0; i < 30; ++i) trail.advance(0.05f, glm::translate(Mat4(1), Vec3(x, 0, 0)));
  EXPECT_EQ(length(), 0);
}

TEST(Line, ReachesFromEndToEndWithoutGaps) {
  for (const float length : {0.0f, 0.3f, 1.0f})
    for (const float jag : {0.0f, 0.1f}) {
      LineDef def;
      def.length = length;
      def.uvSpeed = 7;
      def.jag = jag;
      for (const float time : {0.0f, 0.123f, 5.0f}) {
        Mesh mesh;
        addLine(mesh, def, {-1, 2, 0}, {3, 2, 0}, 1, time, viewDirection, whole);
        const Bounds bounds(mesh);
        EXPECT_NEAR(bounds.least.x, -1, 0.01f);
        EXPECT_NEAR(bounds.most.x, 3, 0.01f);
        // Each segment has four vertices. Its first one has to lie on the second one of the
        // segment before, also when the line is jagged.
        for (std::size_t i = 4; i < mesh.vertices.size(); i += 4)  // each segment starts where the last one ended
          expectNear(mesh.vertices[i].position, mesh.vertices[i - 3].position);
        // With a speed of 7 and a time of 5 the texture has moved by 35 widths. The coordinates
        // have to wrap round, or they would leave the sprite's cell.
        for (const Vertex& vertex : mesh.vertices) EXPECT_TRUE(vertex.uv.x >= 0 && vertex.uv.x <= 1);
      }
    }
}

TEST(Line, WithoutLengthShowsNothing) {
  Mesh mesh;
  addLine(mesh, {}, {-100, 100, -100}, {-100, 100, -100}, 1, 1, viewDirection, whole);
  EXPECT_TRUE(mesh.vertices.empty());
}

TEST(FloorArea, KnowsWhichPointsAreOnIt) {
  struct Case {
    FloorAreaDef def;
    Vec3 inside, outside;
  };
  // It lies at x = 10, is 2 wide and 4 long, and points along x.
  const Mat4 object =
      glm::scale(glm::rotate(glm::translate(Mat4(1), {10, 0, 0}), glm::radians(90.0f), {0, 1, 0}), {2, 1, 4});
  for (const auto& [def, inside, outside] :
       {Case{{.shape = AreaShape::Circle}, {6.5f, 3, 0}, {10, 0, 2.5f}},
        Case{{.shape = AreaShape::Arc}, {13.5f, 0, 0}, {9, 0, 0}},
        Case{{.shape = AreaShape::Rect}, {8.5f, 0, 0.9f}, {10, 0, 1.1f}},
        Case{{.shape = AreaShape::Rect, .isCentered = false}, {13.5f, 0, 0}, {9.5f, 0, 0}}}) {
    EXPECT_TRUE(def.has(inside, object));
    EXPECT_FALSE(def.has(outside, object));
  }
}

// At scale 1 the radius is 1 and a rectangle is 1 by 1, including the rim.
TEST(FloorArea, IsAsLargeAsItsScale) {
  struct Case {
    FloorAreaDef def;
    Vec3 least, most;
  };
  // An arc of 90 degrees reaches 45 degrees to each side of the z axis, so it is 0.71 wide on each
  // side.
  const float half = std::sin(glm::radians(45.0f));
  for (const auto& [def, least, most] :
       {Case{{.shape = AreaShape::Circle}, {-1, 0, -1}, {1, 0, 1}},
        Case{{.shape = AreaShape::Arc, .angle = 90}, {-half, 0, 0}, {half, 0, 1}},
        Case{{.shape = AreaShape::Arc, .angle = 360}, {-1, 0, -1}, {1, 0, 1}},
        Case{{.shape = AreaShape::Rect}, {-0.5f, 0, -0.5f}, {0.5f, 0, 0.5f}},
        Case{{.shape = AreaShape::Rect, .isCentered = false}, {-0.5f, 0, 0}, {0.5f, 0, 1}}})
    for (const Vec3 scale : {Vec3(1), Vec3(4, 1, 4), Vec3(2, 1, 9)})
      for (const float age : {0.3f, 3.0f}) {
        Mesh mesh;
        addFloorArea(mesh, def, age, glm::scale(Mat4(1), scale));
        const Bounds bounds(mesh, 100);  // without the outer glow
        expectNear(bounds.least, least * scale, 0.01f);
        expectNear(bounds.most, most * scale, 0.01f);
      }
}

// For one man in twelve red is hardly lighter than a green floor. He finds a warning by the light line round it.
TEST(FloorArea, HasALightLineAllRoundThatIsSeenWithoutRed) {
  const auto isLight = [](std::uint32_t color) {
    const auto channel = [&](unsigned shift) { return static_cast<float>(color >> shift & 0xff) / 255; };
    // The brightness that the eye sees, weakened by transparency. Green counts most and red
    // little: opaque yellow reaches 0.93 and passes, opaque pure green only 0.72.
    return channel(24) * (0.21f * channel(0) + 0.72f * channel(8) + 0.07f * channel(16)) > 0.88f;
  };
  for (const auto& [shape, corners] :
       {std::pair{AreaShape::Circle, std::vector<Vec3>{{0, 0, 1}, {1, 0, 0}, {0, 0, -1}, {-1, 0, 0}}},
        {AreaShape::Arc, {{0, 0, 0}, {-0.5f, 0, 0.866f}, {0, 0, 1}, {0.5f, 0, 0.866f}}},
        {AreaShape::Rect, {{-0.5f, 0, -0.5f}, {-0.5f, 0, 0.5f}, {0.5f, 0, 0.5f}, {0.5f, 0, -0.5f}}}}) {
    Mesh mesh;
    addFloorArea(mesh, {.shape = shape}, 0.4f, glm::scale(Mat4(1), Vec3(4)));
    // Each corner needs a light vertex of its own within 0.01. At scale 4 the arc's right end, for
    // example, is expected at (2, 0, 3.464).
    for (const Vec3 corner : corners)
      EXPECT_TRUE(std::ranges::any_of(mesh.vertices,
                                      [&](const Vertex& vertex) {
                                        return isLight(vertex.color) &&
                                               glm::distance(vertex.position, 4.0f * corner) < 0.01f;
                                      }))
          << "shape " << static_cast<int>(shape) << " at " << corner.x << ", " << corner.z;
  }
}

}  // namespace
}  // namespace engine
