// One running line effect: its two ends, its time and its particles. Belongs to the LineEffectManager, which uses
// it again for the next play of the same effect.
#pragma once

#include <vector>

#include "engine/particles/particle_system.h"
#include "presentation/effects/line_effect_info.h"

namespace game {

class EffectBatcher;

// Right, up and along a line. A line straight up or down has only its way along.
struct CoordinateSystem {
  engine::Vec3 forward{0, 0, 0}, right{0, 0, 0}, up{0, 0, 0};
  explicit CoordinateSystem(engine::Vec3 dir);
  engine::Vec3 offset(engine::Vec3 by) const { return right * by.x + up * by.y + forward * by.z; }
};

struct LineEffectNode {
  explicit LineEffectNode(const LineEffectSO& its);

  void play(int itsId);
  void age(float seconds) { stayTimeS += seconds * speed; }
  bool isFinished() const { return info.timeS > -1 && info.timeS <= stayTimeS; }
  void present(float seconds);
  void draw(EffectBatcher& painter) const;

  const LineEffectSO& info;
  std::vector<engine::ParticleSystem> particles;
  int id = -1;
  float stayTimeS = 0;
  float speed = 1;
  // Off the screen until somebody says where they are.
  engine::Vec3 sourcePos{0, 0, 0}, targetPos{0, 0, 0};

 private:
  struct Ends {
    engine::Vec3 source, target;
  };
  Ends ends() const;
  float time_ = 0;  // what its pictures have run
};

}  // namespace game
