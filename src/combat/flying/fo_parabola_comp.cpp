#include "combat/flying/fo_parabola_comp.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "combat/flying/flying_object.h"
#include "framework/tables/rows/objects/object_tables.h"
#include "framework/timer.h"
#include "framework/util/math_utils.h"
#include "framework/util/vector_utils.h"

namespace game {
namespace {

constexpr float minDistance = 0.1f;  // any closer counts as landed
constexpr float limitHeight = 0.1f;  // it can only hit below this height
constexpr float steepest = 80;       // degrees above the line to the target

}  // namespace

float FoParabolaComp::distance() const {
  return VectorUtils::GetXZPlatDistance(subjectFO.position(), subjectFO.data.TargetPos);
}

void FoParabolaComp::Init() {
  state_ = {};
  FOData& data = subjectFO.data;
  if (data.LifeTime <= 0) data.LifeTime = data.res.lifetime;  // A throw can't have an unlimited lifetime.
  subjectFO.ColliderHub.CloseCollisionCheck();
}

// The object lands just as its lifetime ends, so it gets one more frame in which to hit.
bool FoParabolaComp::IsFinishRunningTask() const { return subjectFO.IsTimeOut() && state_.hadHitFrame; }

void FoParabolaComp::launch() {
  const FOData& data = subjectFO.data;
  const float maxH = data.res.parabolaParams[0];
  state_.initDistance = distance();
  const bool isOverIt = JVMathUtils::IsApproximateEqual(state_.initDistance, 0.0f);
  state_.initOffsetAngle = isOverIt ? 90 : glm::degrees(std::atan2(maxH, state_.initDistance / 2));
  state_.xzMoveSpeed = (isOverIt ? maxH : state_.initDistance) / data.LifeTime;
  subjectFO.PlayWarnningVfx(data.TargetPos);
}

// The object always flies towards a point above its target. The closer it gets, the lower that point is.
void FoParabolaComp::Update() {
  if (std::exchange(state_.isFirstUpdate, false)) return launch();
  if (state_.isMoveToTargeted) {
    state_.hadHitFrame = true;
    return;
  }
  const float seconds = Timer::Instance().DeltaTime();
  state_.parabolicTick += seconds;
  const bool isComingDown = state_.parabolicTick > subjectFO.data.LifeTime / 2;
  const float left = distance();
  const float height = subjectFO.position().y;
  if (isComingDown && (height < 0 || left < minDistance || subjectFO.IsTimeOut())) return land();
  if (isComingDown && height <= limitHeight) openCollisionCheck();

  const engine::Vec3 toTarget = subjectFO.data.TargetPos - subjectFO.position();
  const engine::Vec3 ahead = engine::normalized(VectorUtils::GetXZPlatVector(toTarget));
  if (ahead == engine::Vec3(0)) {
    subjectFO.SetMoveDirection(engine::up);
    subjectFO.SetMoveSpeed(state_.xzMoveSpeed);
    return;
  }
  const float offset = std::min(left / state_.initDistance, 1.0f) * state_.initOffsetAngle;
  const float angle = glm::radians(std::min(offset, steepest)) + std::atan2(toTarget.y, left);
  const float level = std::max(std::cos(angle), 0.01f);
  subjectFO.flyTowards(ahead * level + engine::up * std::sin(angle));
  subjectFO.SetMoveSpeed(state_.xzMoveSpeed / level);
}

// After landing, the object sinks at the speed in its row.
void FoParabolaComp::land() {
  state_.isMoveToTargeted = true;
  subjectFO.RePos(subjectFO.data.TargetPos);
  subjectFO.SetMoveDirection(-engine::up);
  openCollisionCheck();
}

void FoParabolaComp::openCollisionCheck() {
  if (!std::exchange(state_.isOpenCollisionChecked, true)) subjectFO.ColliderHub.OpenCollisionCheck();
}

}  // namespace game
