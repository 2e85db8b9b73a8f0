// The geometry of one wave: where each of its shots starts, where it flies, and where it lands if it is thrown.
// All emitters share one Scattering, which keeps its lists for their memory.
#pragma once

#include <span>
#include <vector>

#include "combat/emitters/random_points.h"
#include "engine/core/math.h"

namespace game {

struct ActionExtendStruct;
struct ResEmitter;

struct Wave {
  const ResEmitter& res;
  const ActionExtendStruct& aim;
  engine::Vec3 origin;  // the emitter's position
  int count;            // the number of shots
};

struct ShotPath {
  engine::Vec3 start;
  engine::Vec3 move;    // the direction, of any length
  engine::Vec3 target;  // the landing position; its height is ignored
};

// Returns the direction in which an effect was aimed, or zero if it has no aim. It is not normalized.
engine::Vec3 CaculateEmitterForwardDirect(const ActionExtendStruct& aim);

class Scattering {
 public:
  // Returns one path for each shot. They are valid until the next call.
  std::span<const ShotPath> pathsOf(const Wave& wave);

 private:
  using Params = std::span<const float>;

  void bombardRandomly(const Wave& wave, Params params);

  std::vector<ShotPath> paths_;
  RandomPoints points_;
};

}  // namespace game
