// A shard that the shield's burst has thrown. It crosses the room in jumps and explodes at the end of each. A jump
// that reaches the room's border is its last.
#pragma once

#include "engine/core/math.h"

namespace game {

class BaseActor;

class NutShard {
 public:
  // The core's values at the time of the throw.
  struct Values {
    int jumpTimes = 0;
    float jumpSeconds = 0;
    float radius = 0;
    float damage = 0;
  };

  void start(const Values& values, engine::Vec3 from, engine::Vec3 jump);
  void Update(BaseActor& thrower);
  bool IsDone() const { return jumpsLeft_ <= 0; }
  void Reset() const;

 private:
  void jumpFrom(engine::Vec3 from);
  void explode(BaseActor& thrower) const;

  Values values_;
  engine::Vec3 dir_{0, 0, 0};  // a whole jump
  int jumpsLeft_ = 0;

  // --- the current jump ---
  engine::Vec3 startPos_{0, 0, 0}, endPos_{0, 0, 0};
  double startTick_ = 0;
  bool hitWall_ = false;
  int VFXID_ = -1;
};

}  // namespace game
