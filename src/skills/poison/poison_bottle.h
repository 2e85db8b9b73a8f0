// One bottle of the PoisonCore. It flies in an arc to its target, hits it in the frame after it arrives, and
// bounces on while it has hits left. It keeps the values that the core had when it was thrown.
#pragma once

#include <string_view>
#include <vector>

#include "engine/core/math.h"

namespace game {

class BaseActor;
class PoisonCore;

class PoisonBottle {
 public:
  void start(const PoisonCore& core, const BaseActor& target);
  void Update();
  bool IsDone() const { return jumpNum_ <= 0; }
  void Reset();  // removes its effect

 private:
  static constexpr float bottleSpeed = 9;

  void flyTo(const BaseActor& target, std::string_view effect);
  void fly();
  void land();
  void HitBottle(BaseActor& target) const;
  const BaseActor* FindNextTarget();

  const PoisonCore* subject_ = nullptr;  // owns the bottle
  int jumpNum_ = 0;                      // hits left
  int toxicStacks_ = 0;
  bool jumpSelf_ = false;
  float damage_ = 0;
  float range_ = 0;

  int targetUid_ = -1;
  engine::Vec3 targetPos_{0, 0, 0};  // where the target was last seen
  engine::Vec3 curPos_{0, 0, 0};
  float totalDist_ = 0;      // of this flight, on the ground
  float minRemainDist_ = 0;  // never grows, so the arc doesn't run backwards when the target moves away
  bool onJump_ = false;
  int VFXID_ = -1;

  std::vector<int> visited_;  // the targets of its bounces, which leaves out the first target
  std::vector<BaseActor*> nearActors_, farActors_, unvisitedActors_;  // valid only during a search
};

}  // namespace game
