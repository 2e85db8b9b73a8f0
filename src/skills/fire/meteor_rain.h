// One cast of the fire core. It releases its meteors one after the other, and spreads them over the enemies in
// range. Its values are those of the core at the cast.
#pragma once

#include <optional>
#include <vector>

#include "engine/core/math.h"
#include "skills/cores/in_flight.h"
#include "skills/fire/meteor.h"

namespace game {

class BaseActor;
class FireCore;

class MeteorRain {
 public:
  // With neither a target nor a point, the first meteor searches like the later ones.
  struct FirstAim {
    int targetID = -1;
    std::optional<engine::Vec3> forcepos;
  };
  void start(const FireCore& core, const FirstAim& first);

  void Update(FireCore& core);
  bool IsDone() const { return released_ >= num_ && meteors_.empty(); }
  void Reset() { meteors_.drop(); }

 private:
  static constexpr double interval = 0.4;  // seconds between two meteors

  void release(FireCore& core);
  const BaseActor* findTarget(FireCore& core);

  MeteorDef def_;
  float foundDistance_ = 0;
  int num_ = 0, released_ = 0;
  double castTick_ = 0;
  FirstAim first_;
  std::vector<int> visited_;  // the uids of the targets so far
  InFlight<Meteor> meteors_;
};

}  // namespace game
