// One meteor. Its circle follows the target while it aims, and stays still while it falls. It explodes when the
// visual effect of its fall ends.
#pragma once

#include <optional>

#include "engine/core/math.h"
#include "skills/cores/strike_area.h"

namespace game {

class FireCore;

struct MeteorDef {
  float Size = 0;
  bool Advanced = false;
  float Speed = 0;       // the seconds for which it aims
  float TraceSpeed = 0;  // units per frame
};

class Meteor {
 public:
  void start(const MeteorDef& def, engine::Vec3 pos, int targetID = -1);

  void Update(const FireCore& core);
  bool IsDone() const { return phase_ == Phase::Exploded; }
  void Reset() const;  // removes its circle and its fall

 private:
  enum class Phase { Aiming, Falling, Exploded };
  static constexpr double fallbackFall = 0.5;  // seconds, if the fall's effect is missing or has no lifetime

  void aim();
  void fall();
  bool hasLanded() const;
  void explode(const FireCore& core);

  MeteorDef def_;
  StrikeArea area_;
  Phase phase_ = Phase::Aiming;
  int targetID_ = -1;
  int aimVFXID_ = -1, fallVFXID_ = -1;
  double fallTick_ = 0;
  std::optional<double> landTick_;  // only set if the effect can't time the fall
};

}  // namespace game
