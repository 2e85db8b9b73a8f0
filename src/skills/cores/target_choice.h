// How a skill chooses among the living enemies in its range. It prefers those that are near and on the aim, then
// those that are near, then any; within each group every enemy is equally likely. A core keeps one as a member,
// so that choosing doesn't allocate.
//
//   BaseActor* target = choice_.find(owner().position(), FoundDistance()).preferred(dir);
#pragma once

#include <vector>

#include "engine/core/math.h"

namespace game {

class BaseActor;

class TargetChoice {
 public:
  enum class Measure { InSpace, OnGround };

  // Collects the living enemies that are at most `range` from `center`, in the order of their camp's list.
  TargetChoice& find(engine::Vec3 center, float range, Measure measure = Measure::InSpace);
  std::vector<BaseActor*>& found() { return found_; }  // valid in this frame; a skill may remove some

  // These return null if nobody was found. With a zero `aim`, nobody is on the aim.
  BaseActor* preferred(engine::Vec3 aim, Measure nearness = Measure::OnGround);
  BaseActor* any() const { return oneOf(found_); }

  // The place of the preferred enemy, or else emptySpot().
  engine::Vec3 spot(engine::Vec3 aim);
  // A random point in the near part of the range: along the aim, or in any direction if that is zero.
  engine::Vec3 emptySpot(engine::Vec3 aim) const;

  static BaseActor* oneOf(const std::vector<BaseActor*>& actors);  // null if there are none

 private:
  engine::Vec3 center_{0, 0, 0};
  float nearRange_ = 0;
  std::vector<BaseActor*> found_, near_, aimedAt_;
};

engine::Vec3 randomGroundDirection();

// --- for automatic use ---
bool isEnemyWithin(engine::Vec3 center, float range);  // a living one; the boundary counts
bool isAnyEnemyPresent();                              // dead bodies count

}  // namespace game
