// One running line effect: its two ends, its age and its particles. Owned by the LineEffectManager, which pools it
// and reuses it for the same effect.
#pragma once

#include <vector>

#include "engine/particles/particle_system.h"
#include "presentation/effects/line_effect_info.h"

namespace game {

class EffectBatcher;

// The axes of a line: right, up and along it. For a vertical line, right and up are zero.
struct CoordinateSystem {
  engine::Vec3 forward{0, 0, 0}, right{0, 0, 0}, up{0, 0, 0};
  explicit CoordinateSystem(engine::Vec3 dir);
  engine::Vec3 offset(engine::Vec3 by) const { return right * by.x + up * by.y + forward * by.z; }
};

struct LineEffectNode {
  explicit LineEffectNode(const LineEffectSO& its);

  void play(int itsId, const LineShape& itsShape);
  void age(float seconds) { stayTimeS += seconds * speed; }
  bool isFinished() const { return shape.timeS > -1 && shape.timeS <= stayTimeS; }
  void present(float seconds);
  void draw(EffectBatcher& batcher) const;

  const LineEffectSO& info;
  LineShape shape;
  std::vector<engine::ParticleSystem> particles;
  int id = -1;
  float stayTimeS = 0;
  float speed = 1;
  bool isUnscaled = false;  // its picture runs on frame time
  // play() moves both ends off the screen, where they stay until the caller sets them.
  engine::Vec3 sourcePos{0, 0, 0}, targetPos{0, 0, 0};

 private:
  struct Ends {
    engine::Vec3 source, target;
  };
  Ends ends() const;
  float time_ = 0;  // drives the ribbons' scrolling and jags
};

}  // namespace game
