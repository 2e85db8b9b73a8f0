#include "engine/particles/particle_system.h"

#include <gtest/gtest.h>

#include <glm/gtc/matrix_transform.hpp>

#include "engine/core/allocations.h"
#include "engine/particles/particle_def.h"

namespace engine {
namespace {

const Mat4 origin(1);

Mat4 at(Vec3 position) { return glm::translate(origin, position); }

void pass(ParticleSystem& system, float seconds, float step = 0.05f, const Mat4& emitter = origin) {
  for (int frames = static_cast<int>(std::lround(seconds / step)); frames > 0; --frames)
    system.advance(step, emitter);
}

TEST(ParticleSystem, ABurstIsDeadAfterItsLifetime) {
  ParticleDef def;
  def.burst = 5;
  def.life = {0.5f, 1};
  ParticleSystem system(def);
  EXPECT_TRUE(system.isDead());
  system.restart(1);
  EXPECT_FALSE(system.isDead());
  pass(system, 0.4f);
  EXPECT_EQ(system.particles().size(), 5u);
  pass(system, 0.7f);
  EXPECT_TRUE(system.isDead());
}

// The number of particles and their positions don't depend on the frame rate.
TEST(ParticleSystem, EmitsTheSameAtAnyFrameRate) {
  for (const bool loops : {false, true}) {
    ParticleDef def;
    def.burst = 3;
    def.rate = 20;
    def.delay = 0.1f;
    def.duration = 0.7f;
    def.loop = loops;
    def.life = {10, 10};
    def.direction = {1, 0, 0};
    def.speed = {2, 2};
    ParticleSystem smooth(def), rough(def);
    smooth.restart(1), rough.restart(1);
    pass(smooth, 2.5f, 0.01f), pass(rough, 2.5f, 0.25f);
    ASSERT_NEAR(smooth.particles().size(), rough.particles().size(), 1);
    ASSERT_NEAR(smooth.particles().size(), loops ? 2.4f * 20 + 4 * 3 : 0.7f * 20 + 3, 1);
    for (std::size_t i = 0; i < std::min(smooth.particles().size(), rough.particles().size()); ++i)
      EXPECT_NEAR(smooth.particles()[i].position.x, rough.particles()[i].position.x, 0.01f);
  }
}

TEST(ParticleSystem, ParticlesOutliveStopEmitting) {
  ParticleDef def;
  def.rate = 20;
  def.loop = true;
  def.life = {1, 1};
  ParticleSystem system(def);
  system.restart(1);
  pass(system, 5);
  EXPECT_NEAR(system.particles().size(), 20, 1);
  system.stopEmitting();
  pass(system, 0.9f);
  EXPECT_FALSE(system.isDead());
  pass(system, 0.2f);
  EXPECT_TRUE(system.isDead());
}

TEST(ParticleSystem, SimulatesInWorldOrLocalSpace) {
  for (const bool follows : {false, true}) {
    ParticleDef def;
    def.burst = 1;
    def.life = {9, 9};
    def.follows = follows;
    ParticleSystem system(def);
    system.restart(1);
    system.advance(0.1f, at({5, 0, 0}));
    system.advance(0.1f, at({8, 0, 0}));
    EXPECT_EQ(system.particles()[0].position.x, follows ? 0 : 5);  // local space or world space
  }
}

TEST(ParticleSystem, FillsItsShapeAndNoMore) {
  constexpr Vec3 full{4, 2, 6};
  struct Case {
    EmitterShape shape;
    Vec3 reach;
  };
  for (const auto& [shape, reach] : {Case{EmitterShape::Point, {0, 0, 0}}, Case{EmitterShape::Circle, {2, 0, 3}},
                                     Case{EmitterShape::Ring, {2, 0, 3}}, Case{EmitterShape::Box, {2, 1, 3}},
                                     Case{EmitterShape::Line, {0, 0, 3}}}) {
    ParticleDef def;
    def.burst = 500;
    def.shape = shape;
    def.extent = full / 2.0f;
    ParticleSystem system(def);
    system.extentFactor = {2, 2, 2};
    system.restart(1);
    system.advance(0.001f, origin);
    Vec3 farthest(0);
    for (const Particle& particle : system.particles()) farthest = glm::max(farthest, glm::abs(particle.position));
    for (int axis = 0; axis < 3; ++axis)
      EXPECT_NEAR(farthest[axis], reach[axis], 0.05f) << static_cast<int>(shape);
  }
}

TEST(ParticleSystem, ScattersWithinItsCone) {
  ParticleDef def;
  def.burst = 500;
  def.direction = {0, 3, 0};
  def.spread = 30;
  def.speed = {2, 2};
  ParticleSystem system(def);
  system.restart(1);
  system.advance(0.001f, origin);
  float widest = 0;
  for (const Particle& particle : system.particles()) {
    EXPECT_NEAR(glm::length(particle.velocity), 2, 1e-3f);
    widest = std::max(widest, glm::degrees(std::acos(particle.velocity.y / 2)));
  }
  EXPECT_NEAR(widest, 30, 1);
}

TEST(ParticleSystem, AllocatesNothingOnceItHasGrown) {
  ParticleDef def;
  def.rate = 500;
  def.loop = true;
  def.life = {0.5f, 1};
  ParticleSystem system(def);
  system.restart(1);
  pass(system, 3);
  system.restart(2);
  const long before = allocations();
  pass(system, 3);
  EXPECT_EQ(allocations(), before);
}

}  // namespace
}  // namespace engine
