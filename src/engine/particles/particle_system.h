// Simulates the particles of one emitter. Drawing is separate (particle_mesh.h), so they behave the same in a
// headless run. The owner advances the system once per frame and chooses the time step. Randomness comes only from
// the system's own seed, so it never affects the game's random numbers. The particles are stored in one flat array
// whose memory is reused.
#pragma once

#include <span>
#include <vector>

#include "engine/core/math.h"
#include "engine/core/random.h"

namespace engine {

struct ParticleDef;

struct Particle {
  Vec3 position{0, 0, 0};  // in world space, or in the emitter's space if ParticleDef::follows
  Vec3 velocity{0, 0, 0};
  float age = 0;
  float life = 1;
  float size = 1;
  float rotation = 0;
  float spin = 0;
  int frame = 0;
  Color tint;
};

class ParticleSystem {
 public:
  explicit ParticleSystem(const ParticleDef& def) : def_(&def) {}  // `def` must outlive the system

  void restart(std::uint64_t seed);
  void advance(float seconds, const Mat4& emitter);  // `emitter` is its object's world matrix
  void stopEmitting() { isEmitting_ = false; }
  bool isDead() const { return !isEmitting_ && particles_.empty(); }

  // Runtime multipliers on the definition's values, as a line effect needs. They apply to new particles only.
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
  float scale_ = 1;  // of the emitter, for particles that don't follow it
  Random random_;
  std::vector<Particle> particles_;
  float time_ = 0;  // in the current loop; negative during the delay
  float owed_ = 0;  // the fraction of a particle that the rate has accumulated
  bool isEmitting_ = false;
};

}  // namespace engine
