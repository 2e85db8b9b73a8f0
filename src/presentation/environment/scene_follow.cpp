#include "presentation/environment/scene_follow.h"

#include <cmath>

#include "engine/core/progress.h"
#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "engine/scene/ref_field.h"
#include "framework/timer.h"

namespace game {

void SceneFollow::frame() {
  const float deltaTime = Timer::Instance().DeltaTime();
  if (!master || deltaTime <= 0) return;
  const engine::Vec3 center = master->transform.worldPosition();
  if (CostTime_ <= 0) return object().transform.setWorldPosition(center + offset_);
  time_ = std::fmod(time_ + deltaTime, CostTime_);
  const auto now = [this](const engine::Curve& curve) { return engine::alongCurve(curve, time_, CostTime_); };
  const engine::Vec3 direction = engine::rotateAboutUp(engine::right, now(RotateCurve_) * 360);
  object().transform.setWorldPosition(center + direction * now(HRCurve_) * HRRadius_ +
                                      offset_ * now(FollowOffsetCurve_));
}

const engine::Fields& SceneFollow::fields() {
  using S = SceneFollow;
  static const engine::Fields list = engine::Fields::of<S>({
      {"master", &S::master, "the object that it circles"},
      {"offset", &S::offset_, "added to the circle's centre"},
      {"FollowOffsetCurve", &S::FollowOffsetCurve_, "scales the offset during a round"},
      {"HRRadius", &S::HRRadius_, "the circle's radius"},
      {"HRCurve", &S::HRCurve_, "scales the radius during a round"},
      {"time", &S::time_, "seconds of the round that have passed when it begins", {.min = 0}},
      {"CostTime", &S::CostTime_, "seconds for one round; 0 keeps it at the offset", {.min = 0}},
      {"RotateCurve", &S::RotateCurve_, "the part of the round that has passed, from 0 to 1"},
  });
  return list;
}

}  // namespace game
