// The particle budget: advancing 10,000 particles by one frame takes less than 1 ms and allocates nothing.
#include <benchmark/benchmark.h>

#include "engine/core/allocations.h"
#include "engine/particles/mesh.h"
#include "engine/particles/particle_def.h"
#include "engine/particles/particle_mesh.h"
#include "engine/particles/particle_system.h"

namespace engine {
namespace {

// Measures a particle system in its steady state. age advances it by one frame per iteration,
// while buildTriangles turns a set of particles that no longer changes into a mesh. Both use the
// looping effect from sparks, and both report allocations as a total over the loop, not per
// iteration.
ParticleDef sparks(float alive) {
  ParticleDef def;
  def.rate = alive;
  def.loop = true;
  def.life = {1, 1};
  def.speed = {1, 4};
  def.drag = 2;
  def.gravity = 9;
  def.colors = ColorRamp({{0, {1, 1, 0.8f, 1}}, {0.5f, {1, 0.7f, 0.3f, 1}}, {1, {1, 0.5f, 0.2f, 0}}});
  def.sizes = Curve::linear(1, 0);
  return def;
}

void age(benchmark::State& state) {
  const ParticleDef def = sparks(10'000);
  ParticleSystem system(def);
  system.restart(1);
  // Three seconds are three lifetimes, so births and deaths balance by now: 10,000 a second,
  // living 1 s each, leave about 10,000 alive.
  for (int i = 0; i < 180; ++i) system.advance(1.0f / 60, Mat4(1));
  const long before = allocations();
  for (auto _ : state) system.advance(1.0f / 60, Mat4(1));
  state.counters["allocations"] = static_cast<double>(allocations() - before);
  state.counters["particles"] = static_cast<double>(system.particles().size());
}
BENCHMARK(age)->Unit(benchmark::kMicrosecond);

void buildTriangles(benchmark::State& state) {
  const ParticleDef def = sparks(500);
  ParticleSystem system(def);
  system.restart(1);
  for (int i = 0; i < 180; ++i) system.advance(1.0f / 60, Mat4(1));
  Mesh mesh;
  // A first build before the count lets the mesh grow to its full size.
  addParticles(mesh, system, identityRotation, {});
  const long before = allocations();
  for (auto _ : state) {
    mesh.clear();
    addParticles(mesh, system, identityRotation, {});
  }
  state.counters["allocations"] = static_cast<double>(allocations() - before);
}
BENCHMARK(buildTriangles)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
