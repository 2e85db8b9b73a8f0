// The particles of one emitter: born, moved and ended here, and drawn by somebody else (particle_mesh.h), so that
// they live the same with a window or without. Whoever owns it advances it once a frame and decides how fast that
// is. Its chance comes from the seed alone: what sparks do never touches what the game rolls. The particles lie in
// one flat array, whose memory is kept.
#pragma once

#include <span>
#include <vector>

#include "engine/core/math.h"
#include "engine/core/random.h"
#include "engine/particles/particle_def.h"

namespace engine {

struct Particle {
  Vec3 place{0, 0, 0};  // in the world, or in the emitter's space when they follow it
  Vec3 velocity{0, 0, 0};
  float age = 0;
  float life = 1;
  float size = 1;
  float turn = 0;
  float spin = 0;
  int frame = 0;
  Color tint;
};

class ParticleSystem {
 public:
  explicit ParticleSystem(const ParticleDef& def) : def_(&def) {}  // which stays where it is

  void restart(std::uint64_t seed);
  void advance(float seconds, const Mat4& emitter);  // `emitter`: its object's place in the world
  void stopEmitting() { isEmitting_ = false; }
  bool isEmitting() const { return isEmitting_; }
  bool isDead() const { return !isEmitting_ && particles_.empty(); }

  // For what grows in play, as along a line: on top of what the data says, for particles that are yet to come.
  float sizeFactor = 1;
  Vec3 extentFactor{1, 1, 1};

  const ParticleDef& def() const { return *def_; }
  const Mat4& emitter() const { return emitter_; }
  std::span<const Particle> particles() const { return particles_; }

 private:
  void move(float seconds);
  void emit(float seconds);
  void add(float age);
  void place(Particle& particle);

  const ParticleDef* def_;
  Mat4 emitter_{1};
  float scale_ = 1;  // of the emitter, for what doesn't follow it
  Random random_;
  std::vector<Particle> particles_;
  float time_ = 0;  // in this round; below 0 it waits
  float owed_ = 0;  // particles by the rate, not yet whole
  bool isEmitting_ = false;
};

}  // namespace engine
