/*
 * Turns each live particle into a textured polygon and appends it to the mesh. axesOf chooses the
 * plane once per system; each particle then turns these axes by its rotation or its flight, sizes
 * them and picks its frame, and addSprite emits the triangles. Particles are added in the system's
 * order, which thus becomes their drawing order. Those that follow their object are stored in its
 * space and are transformed here.
 */
#include "engine/particles/particle_mesh.h"

#include <cmath>
#include <utility>

#include "engine/particles/mesh.h"
#include "engine/particles/particle_def.h"
#include "engine/particles/particle_system.h"

namespace engine {
namespace {

// The directions of the sprite's width and height. They have unit length unless the particle is scaled.
struct Axes {
  Vec3 x, y;
};

Axes axesOf(const ParticleSystem& system, Quat cameraRotation) {
  const ParticleDef& def = system.def();
  const Mat4& emitter = system.emitter();
  // The object's scale is applied in one place only: here for particles that follow, and in
  // ParticleSystem::add, through their size, for the others.
  const float scale = def.follows ? glm::length(Vec3(emitter[1])) : 1;
  switch (def.facing) {
    case Facing::Eye:
    case Facing::Flight:
      return {cameraRotation * right * scale, cameraRotation * up * scale};
    case Facing::Upright:
      // The camera's right side is flattened onto the ground, so the sprite turns towards the
      // camera but doesn't lean with it.
      return {normalized(Vec3((cameraRotation * right).x, 0, (cameraRotation * right).z)) * scale, up * scale};
    case Facing::Floor:
      // A ground particle that follows its object takes the object's width and depth.
      return def.follows ? Axes{projectToGround(Vec3(emitter[0])), projectToGround(Vec3(emitter[2]))}
                         : Axes{right, forward};
  }
  return {right, up};
}

// Turns the width towards the height: at 90 degrees, x becomes the old y and y becomes the old -x.
Axes rotated(const Axes& axes, float degrees) {
  const float angle = glm::radians(degrees);
  const float c = std::cos(angle), s = std::sin(angle);
  return {axes.x * c + axes.y * s, axes.y * c - axes.x * s};
}

// Aligns the sprite's width with the velocity as projected onto the screen.
Axes alongFlight(const Axes& axes, Vec3 velocity, float stretch, float size) {
  const Vec2 seen(glm::dot(velocity, axes.x), glm::dot(velocity, axes.y));
  // A particle flying straight at the camera has no direction on the screen, so it keeps the
  // unturned axes.
  const float length = glm::length(seen);
  if (length <= 0 || size <= 0) return axes;
  const Vec3 ahead = (axes.x * seen.x + axes.y * seen.y) / length;
  const Vec3 across = (axes.y * seen.x - axes.x * seen.y) / length;
  const float speed = length / glm::dot(axes.x, axes.x);  // in units of the axes, which may be scaled
  // Dividing by the size makes the stretch an added length: a width of 0.5, a speed of 4 and a
  // stretch of 0.1 give a factor of 1.8 and so a width of 0.9.
  return {ahead * (1 + speed * stretch / size), across};
}

int frameOf(const Particle& particle, const ParticleDef& def, float fraction) {
  if (def.cycles <= 0) return particle.frame;
  // With 4 frames and 2 cycles, a fraction of 0.6 gives 4.8, cut to 4, which wraps to frame 0 of
  // the second cycle.
  return static_cast<int>(fraction * def.cycles * static_cast<float>(def.frames)) % def.frames;
}

// The corner is where the sprite's own coordinates are 0, 0; x and y span its full width and
// height.
struct SpritePlane {
  Vec3 corner, x, y;
};

// Adds the visible part of a sprite. A transparent pixel costs as much as any other, and most of a large ring is
// transparent.
void addSprite(Mesh& mesh, const SpritePlane& plane, Rect uv, std::uint32_t color,
               const SpriteAtlas::Cell& shape) {
  const auto add = [&](Vec2 at) {
    return mesh.add(plane.corner + plane.x * at.x + plane.y * at.y,
                    {uv.x + uv.width * at.x, uv.y + uv.height * at.y}, color);
  };
  const auto corners = shape.outline.corners();
  constexpr float leastHole = 0.35f;  // a smaller one isn't worth its triangles
  if (shape.hole < leastHole) {
    const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
    for (const Vec2 corner : corners) add(corner);
    // A fan around the first corner: four corners give the triangles 0, 1, 2 and 0, 2, 3. It
    // relies on the corners having been added one after another.
    for (std::uint32_t next = 2; next < corners.size(); ++next)
      mesh.addTriangle(first, first + next - 1, first + next);
    return;
  }
  const Vec2 middle = middleOf(shape.outline);
  const auto addPair = [&](Vec2 corner) {
    const std::uint32_t outer = add(corner);
    // The inner corner lies on the way from the middle to the outer one; a hole of 0.6 puts it at
    // 60 percent.
    return std::pair(outer, add(glm::mix(middle, corner, shape.hole)));
  };
  const auto first = addPair(corners.front());
  auto last = first;
  // The extra last pass reuses the first pair to close the ring without adding vertices.
  for (std::size_t i = 1; i <= corners.size(); ++i) {
    const auto next = i < corners.size() ? addPair(corners[i]) : first;
    mesh.addQuad({last.first, next.first, next.second, last.second});
    last = next;
  }
}

const SpriteAtlas::Cell wholeCell;

}  // namespace

void addParticles(Mesh& mesh, const ParticleSystem& system, Quat cameraRotation, const SpriteAtlas::Cell& cell) {
  const ParticleDef& def = system.def();
  const Axes all = axesOf(system, cameraRotation);
  const float width = cell.uv.width / static_cast<float>(def.frames);
  // The cell spans all frames, so a sheet of 4 frames with an aspect of 4 has square frames.
  const float aspect = cell.aspect / static_cast<float>(def.frames);
  for (const Particle& particle : system.particles()) {
    // This stays below 1, since the system drops particles once their age reaches their life.
    const float fraction = particle.age / particle.life;
    const float size = particle.size * def.sizes.at(fraction);
    const Color color = def.colors.at(fraction) * particle.tint;
    if (size <= 0 || color.a <= 0) continue;

    const Vec3 velocity = def.follows ? Vec3(system.emitter() * Vec4(particle.velocity, 0)) : particle.velocity;
    const Vec3 position = def.follows ? Vec3(system.emitter() * Vec4(particle.position, 1)) : particle.position;
    const Axes own = def.facing == Facing::Flight ? alongFlight(all, velocity, def.stretch, size * aspect)
                                                  : rotated(all, particle.rotation);
    const Vec3 x = own.x * (size * aspect), y = own.y * size;
    // Moves back from the particle's position by the pivot, so that [0.5, 0] puts the middle of
    // the bottom edge there.
    const Vec3 corner = position - x * def.pivot.x - y * def.pivot.y;
    const float left = cell.uv.x + width * static_cast<float>(frameOf(particle, def, fraction));
    // The cell's outline and hole describe the whole sheet and needn't fit a single frame.
    addSprite(mesh, {corner, x, y}, {left, cell.uv.y, width, cell.uv.height}, packColor(color),
              def.frames > 1 ? wholeCell : cell);
  }
}

}  // namespace engine
