#include "engine/world/virtual_camera.h"

#include <cmath>
#include <glm/gtc/noise.hpp>

#include "engine/core/progress.h"
#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "engine/world/view.h"

namespace engine {
namespace {

// Returns smooth noise from about -1 to 1 that starts at 0. Rows are independent of each other.
float noiseAt(float swings, int row) { return glm::perlin(Vec2(swings, row)); }

Vec3 displacement(const Impulse& impulse, float now) {
  Vec3 sum{0, 0, 0};
  int row = 0;
  for (const NoiseWave& wave : impulse.noise) {
    const float swings = now * wave.frequency * impulse.frequency;
    sum += wave.reach * Vec3(noiseAt(swings, row), noiseAt(swings, row + 1), noiseAt(swings, row + 2));
    row += 3;
  }
  const float strength = impulse.decay ? alongCurve(*impulse.decay, now, impulse.time) : 1;
  return sum * strength * impulse.amplitude;
}

}  // namespace

const Fields& VirtualCameraDef::fields() {
  static const Fields list = Fields::of<VirtualCameraDef>({
      {"distance", &VirtualCameraDef::distance, "from the target, along the view direction", {.min = 0}},
      {"damping", &VirtualCameraDef::damping, "seconds to catch up with a jump of the target", {.min = 0}},
  });
  return list;
}

const Fields& NoiseWave::fields() {
  static const Fields list = Fields::of<NoiseWave>({
      {"reach", &NoiseWave::reach, "amplitude to the right, up and forward, in world units"},
      {"frequency", &NoiseWave::frequency, "cycles per second", {.min = 0}},
  });
  return list;
}

void VirtualCamera::update(float frameTime, View& view) {
  const Quat level = rotationFromEuler(angles);
  if (const Object* followed = follow.get()) followPoint = followed->transform.worldPosition();
  const Vec3 goal = followPoint + level * Vec3(offset, 0);
  glide(confines ? confines->nearestTo(goal) : goal, frameTime);
  view.rotation = rotationFromEuler({angles.x, angles.y, angles.z + roll});
  view.position = middle_ + level * (shakeOffset(frameTime) - forward * distance);
}

// A critically damped spring, solved exactly, so the path is the same at any frame rate and eases both in and out.
// Moving by a fraction of the remaining distance in each frame would start with a jerk.
void VirtualCamera::glide(Vec3 goal, float frameTime) {
  if (!isUnderWay_ || damping_ <= 0) {
    middle_ = goal;
    speed_ = {0, 0, 0};
    isUnderWay_ = isUnderWay_ || follow;
    return;
  }
  constexpr float nearlyThere = 6.64f;  // covers 99 % of the distance in the damping time
  const float stiffness = nearlyThere / damping_;
  const float rest = std::exp(-stiffness * frameTime);
  const Vec3 behind = middle_ - goal;
  const Vec3 push = speed_ + behind * stiffness;
  middle_ = goal + (behind + push * frameTime) * rest;
  speed_ = (speed_ - push * (stiffness * frameTime)) * rest;
}

Vec3 VirtualCamera::shakeOffset(float frameTime) {
  Vec3 sum{0, 0, 0};
  for (Running& one : running_) {
    one.now += frameTime;
    if (one.now < one.impulse.time) sum += displacement(one.impulse, one.now);
  }
  std::erase_if(running_, [](const Running& one) { return one.now >= one.impulse.time; });
  return sum;
}

}  // namespace engine
