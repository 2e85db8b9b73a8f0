/*
 * Simulates the particles of one emitter. restart seeds the random numbers and sets the clock;
 * each advance then stores the object's transform, moves the living particles and emits new ones.
 * The clock runs from minus the delay, through 0, where the burst happens, to the duration, where
 * a loop sets it back to 0. New particles go through the same step function as old ones, to catch
 * up with the rest of the frame.
 */
#include "engine/particles/particle_system.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/particles/particle_def.h"

namespace engine {
namespace {

struct Flow {
  float seconds;
  float kept;  // the fraction of the speed that drag leaves
  Vec3 fall;
};

void step(Particle& particle, const Flow& flow) {
  particle.age += flow.seconds;
  // The velocity is updated first, and the position then uses the new value. Swapping the two
  // lines would change every path.
  particle.velocity = particle.velocity * flow.kept + flow.fall;
  particle.position += particle.velocity * flow.seconds;
  particle.rotation += particle.spin * flow.seconds;
}

Flow flowOf(const ParticleDef& def, float scale, float seconds) {
  // Exponential decay doesn't depend on how time is divided: two steps of 0.25 seconds leave the
  // same fraction as one of 0.5. For particles that follow, the fall is in the object's space and
  // tilts with it.
  return {seconds, std::exp(-def.drag * seconds), {0, -def.gravity * scale * seconds, 0}};
}

// Returns a direction distributed uniformly over the unit sphere.
Vec3 anyDirection(Random& random) {
  // Equal bands of height on a sphere have equal areas, so a uniform height gives no crowding at
  // the poles.
  const float height = random.range(-1.0f, 1.0f);
  const float angle = random.range(0.0f, 2 * std::numbers::pi_v<float>);
  const float level = std::sqrt(1 - height * height);
  return {level * std::cos(angle), height, level * std::sin(angle)};
}

// Returns a direction distributed uniformly within `spread` degrees of `direction`.
Vec3 scatter(Vec3 direction, float spread, Random& random) {
  if (spread <= 0 || direction == Vec3(0)) return direction;
  // Picking the cosine uniformly keeps the directions even over the cap: a spread of 60 degrees
  // gives 0.5 to 1. The direction must have unit length.
  const float along = random.range(std::cos(glm::radians(spread)), 1.0f);
  const float angle = random.range(0.0f, 2 * std::numbers::pi_v<float>);
  const float across = std::sqrt(std::max(0.0f, 1 - along * along));
  // The cross product with up vanishes for a vertical direction, so steep ones use right instead.
  const Vec3 side = normalized(glm::cross(direction, std::abs(direction.y) < 0.9f ? up : right));
  return direction * along + (side * std::cos(angle) + glm::cross(direction, side) * std::sin(angle)) * across;
}

// Returns a random point relative to the centre, in units of half the extent.
Vec3 pickPosition(EmitterShape shape, Random& random) {
  switch (shape) {
    case EmitterShape::Point:
      return Vec3(0);
    case EmitterShape::Circle:
    case EmitterShape::Ring: {
      const float angle = random.range(0.0f, 2 * std::numbers::pi_v<float>);
      // Half the radius encloses only a quarter of the area, so the square root is needed to fill
      // the circle evenly: 0.25 becomes 0.5.
      const float away = shape == EmitterShape::Ring ? 1 : std::sqrt(random.range(0.0f, 1.0f));
      return Vec3(std::sin(angle), 0, std::cos(angle)) * away;
    }
    case EmitterShape::Box: {
      const float x = random.range(-1.0f, 1.0f), y = random.range(-1.0f, 1.0f);
      return {x, y, random.range(-1.0f, 1.0f)};
    }
    case EmitterShape::Line:
      return {0, 0, random.range(-1.0f, 1.0f)};
  }
  return Vec3(0);
}

}  // namespace

void ParticleSystem::restart(std::uint64_t seed) {
  random_.seed(seed);
  particles_.clear();
  time_ = -def_->delay;
  owed_ = 0;
  isEmitting_ = def_->burst > 0 || def_->rate > 0;
}

void ParticleSystem::advance(float seconds, const Mat4& emitter) {
  emitter_ = emitter;
  scale_ = def_->follows ? 1 : glm::length(Vec3(emitter[1]));
  // Moving comes before emitting because add has already aged the new particles; the other order
  // would age them twice. Both need the scale set above.
  move(seconds);
  emit(seconds);
}

void ParticleSystem::move(float seconds) {
  const Flow flow = flowOf(*def_, scale_, seconds);
  auto kept = particles_.begin();  // keep the order, which is also the drawing order
  for (Particle& particle : particles_) {
    step(particle, flow);
    if (particle.age < particle.life) *kept++ = particle;
  }
  particles_.erase(kept, particles_.end());
}

// Each particle is emitted at its exact time within the frame and aged by the rest of the frame, so the result is
// the same at any frame rate.
void ParticleSystem::emit(float seconds) {
  while (isEmitting_ && seconds > 0) {
    // With a delay of 0.05 and a frame of 0.08, the wait takes 0.05 and the burst is aged by the
    // remaining 0.03.
    const float wait = std::clamp(-time_, 0.0f, seconds);
    time_ += wait;
    seconds -= wait;
    // If the frame ends exactly at time 0, the burst is left to the next call.
    if (time_ < 0 || seconds <= 0) return;
    if (time_ == 0)
      for (int i = 0; i < def_->burst; ++i) add(seconds);

    const float span = std::min(def_->duration - time_, seconds);
    seconds -= span;
    time_ += span;
    for (owed_ += span * def_->rate; owed_ >= 1;) {
      owed_ -= 1;
      // What is still owed tells how long ago the particle was due. At a rate of 10, a span of
      // 0.25 owes 2.5: the particles are 0.15 and 0.05 seconds old at its end, and 0.5 carries
      // over.
      add(seconds + owed_ / def_->rate);
    }
    const bool isOver = time_ >= def_->duration;
    if (!def_->loop && (isOver || def_->rate <= 0)) isEmitting_ = false;
    // A loop returns to 0 and not to minus the delay, so the delay applies only once after a
    // restart.
    if (isOver) time_ = 0;
  }
}

// The random draws happen in a fixed order, so reordering them changes what a given seed produces.
void ParticleSystem::add(float age) {
  Particle particle;
  particle.life = def_->life.pick(random_);
  particle.size = def_->size.pick(random_) * sizeFactor * scale_;
  particle.rotation = def_->turn.pick(random_);
  particle.spin = def_->spin.pick(random_);
  if (def_->cycles <= 0) particle.frame = random_.range(0, def_->frames);
  if (!def_->tints.empty())
    particle.tint = def_->tints[static_cast<std::size_t>(random_.range(0, static_cast<int>(def_->tints.size())))];
  place(particle);
  step(particle, flowOf(*def_, scale_, age));
  // In a long frame a particle can outlive its life before it is ever drawn; it is then dropped.
  if (particle.age < particle.life) particles_.push_back(particle);
}

void ParticleSystem::place(Particle& particle) {
  // Positions reach from -1 to 1, so halving the extent makes it the full size: an extent of 2
  // gives offsets from -1 to 1.
  const Vec3 offset = pickPosition(def_->shape, random_) * def_->extent * extentFactor / 2.0f;
  Vec3 direction = normalized(def_->direction);
  if (direction == Vec3(0)) direction = offset == Vec3(0) ? anyDirection(random_) : normalized(offset);
  particle.position = def_->at + offset;
  particle.velocity = scatter(direction, def_->spread, random_) * def_->speed.pick(random_);
  // These stay in the object's space and are transformed when drawn. The others are fixed in the
  // world now, so later movement of the object doesn't carry them along.
  if (def_->follows) return;
  particle.position = Vec3(emitter_ * Vec4(particle.position, 1));
  particle.velocity = Vec3(emitter_ * Vec4(particle.velocity, 0));
}

}  // namespace engine
