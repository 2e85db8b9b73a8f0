#include "engine/particles/particle_mesh.h"

namespace engine {
namespace {

// Along the picture's width and height, one unit long for a particle that isn't scaled.
struct Axes {
  Vec3 x, y;
};

Axes axesOf(const ParticleSystem& system, Quat eye) {
  const ParticleDef& def = system.def();
  const Mat4& emitter = system.emitter();
  const float scale = def.follows ? glm::length(Vec3(emitter[1])) : 1;
  switch (def.facing) {
    case Facing::Eye:
    case Facing::Flight:
      return {eye * right * scale, eye * up * scale};
    case Facing::Upright:
      return {normalized(Vec3((eye * right).x, 0, (eye * right).z)) * scale, up * scale};
    case Facing::Floor:
      // What lies there and follows is as wide and as deep as its object.
      return def.follows ? Axes{laidDown(Vec3(emitter[0])), laidDown(Vec3(emitter[2]))} : Axes{right, forward};
  }
  return {right, up};
}

Axes turned(const Axes& axes, float degrees) {
  const float angle = glm::radians(degrees);
  const float c = std::cos(angle), s = std::sin(angle);
  return {axes.x * c + axes.y * s, axes.y * c - axes.x * s};
}

// The picture's width lies along the flight, as far as that is seen.
Axes alongFlight(const Axes& axes, Vec3 velocity, float stretch, float size) {
  const Vec2 seen(glm::dot(velocity, axes.x), glm::dot(velocity, axes.y));
  const float length = glm::length(seen);
  if (length <= 0 || size <= 0) return axes;
  const Vec3 ahead = (axes.x * seen.x + axes.y * seen.y) / length;
  const Vec3 across = (axes.y * seen.x - axes.x * seen.y) / length;
  const float speed = length / glm::dot(axes.x, axes.x);  // in units of the axes, which may be scaled
  return {ahead * (1 + speed * stretch / size), across};
}

int frameOf(const Particle& particle, const ParticleDef& def, float share) {
  if (def.cycles <= 0) return particle.frame;
  return static_cast<int>(share * def.cycles * static_cast<float>(def.frames)) % def.frames;
}

}  // namespace

void addParticles(Mesh& mesh, const ParticleSystem& system, Quat eye, const SpriteAtlas::Cell& cell) {
  const ParticleDef& def = system.def();
  const Axes all = axesOf(system, eye);
  const float width = cell.uv.width / static_cast<float>(def.frames);
  const float aspect = cell.aspect / static_cast<float>(def.frames);
  for (const Particle& particle : system.particles()) {
    const float share = particle.age / particle.life;
    const float size = particle.size * def.sizes.at(share);
    const Color color = def.colors.at(share) * particle.tint;
    if (size <= 0 || color.a <= 0) continue;

    const Vec3 velocity = def.follows ? Vec3(system.emitter() * Vec4(particle.velocity, 0)) : particle.velocity;
    const Vec3 place = def.follows ? Vec3(system.emitter() * Vec4(particle.place, 1)) : particle.place;
    const Axes own = def.facing == Facing::Flight ? alongFlight(all, velocity, def.stretch, size * aspect)
                                                  : turned(all, particle.turn);
    const Vec3 x = own.x * (size * aspect), y = own.y * size;
    const Vec3 corner = place - x * def.pivot.x - y * def.pivot.y;
    const float left = cell.uv.x + width * static_cast<float>(frameOf(particle, def, share));
    const std::uint32_t packed = packColor(color);
    mesh.addQuad({mesh.add(corner, {left, cell.uv.y}, packed),
                  mesh.add(corner + x, {left + width, cell.uv.y}, packed),
                  mesh.add(corner + x + y, {left + width, cell.uv.top()}, packed),
                  mesh.add(corner + y, {left, cell.uv.top()}, packed)});
  }
}

}  // namespace engine
