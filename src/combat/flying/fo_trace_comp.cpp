/*
 * Steers a homing object frame by frame. The first update picks a target and turns the object
 * aside; later ones replace a dead target, turn the object by a limited step and move it where it
 * faces. Contacts feed back into this: while touchedActorUid is set, the turning pauses. That uid
 * and the actor's CollidedFoUids list must change together.
 */
#include "combat/flying/fo_trace_comp.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "combat/flying/flying_object.h"
#include "framework/tables/rows/objects/object_tables.h"
#include "framework/timer.h"
#include "framework/util/random_utils.h"
#include "framework/util/vector_utils.h"

namespace game {
namespace {

// Indices into the row's traceParams.
enum TraceParam { MaxTraceTime = 1, MaxTraceRadius = 2, MaxAngleVelocity = 3, SmoothTime = 4 };

// Moves `value` towards `goal` like a critically damped spring.
void approach(float& value, float& velocity, float goal, float smoothTime, float seconds) {
  // The lower bound keeps a smoothTime of 0 from dividing by zero. For example, going from 0 at
  // rest towards 100 with a smoothTime of 1, a step of 0.5 seconds gives a value of about 26 and a
  // velocity of about 74.
  const float stiffness = 2 / std::max(smoothTime, 0.0001f);
  const float left = value - goal;
  const float push = velocity + stiffness * left;
  const float fading = std::exp(-stiffness * seconds);
  value = goal + (left + push * seconds) * fading;
  velocity = (velocity - stiffness * push * seconds) * fading;
}

}  // namespace

float FoTraceComp::maxTraceTime() const {
  const float longest = subjectFO.data.res.traceParams[MaxTraceTime];
  // A negative lifetime means unlimited and must not win the minimum. With a longest time of 3, a
  // lifetime of 2 gives 2, but -1 gives 3.
  return subjectFO.data.LifeTime < 0 ? longest : std::min(longest, subjectFO.data.LifeTime);
}

void FoTraceComp::Init() { state_ = {}; }

void FoTraceComp::Update() {
  // The target may be set after Init(), so it is read only now.
  if (std::exchange(state_.isFirstUpdate, false)) return launch();
  // Without this, an actor that has vanished during the contact would block the turning for good.
  if (!actors().GetActorByUid(state_.touchedActorUid)) state_.touchedActorUid = -1;
  state_.traceTick += Timer::Instance().DeltaTime();

  const BaseActor* target = actors().GetActorByUid(state_.traceTargetUid);
  // If no replacement is found the uid stays -1, and this check then skips any further search.
  if (state_.traceTargetUid != -1 && (!target || target->IsInDeathState())) {
    ChangeTraceTargetUid(-1);
    target = actors().GetActorByUid(state_.traceTargetUid);
  }
  if (!target) return;

  const engine::Vec3 direction = VectorUtils::GetXZPlatVectorAtoB(subjectFO.position(), target->position());
  if (state_.traceTick >= maxTraceTime()) {
    // The flag makes this last aim happen once; repeating it every frame would go on homing.
    if (!std::exchange(state_.isEndTracing, true)) subjectFO.flyTowards(direction);
    return;
  }
  if (glm::length(direction) > subjectFO.data.res.traceParams[MaxTraceRadius]) return;
  if (state_.touchedActorUid == -1) turnTowards(target->position());
  subjectFO.SetMoveDirection(VectorUtils::GetXZPlatVector(subjectFO.GetRotateGOForward()));
}

// --- targeting ---

// Turns the object 90 to 120 degrees away from the target, to the side on which it was launched. From the next
// frame on it flies where it faces.
void FoTraceComp::launch() {
  state_.initPos = subjectFO.position();
  const int requested = subjectFO.data.targetActorUid;
  // A requested uid of 0 counts as not set, like -1.
  ChangeTraceTargetUid(requested == 0 ? -1 : requested);
  const BaseActor* target = actors().GetActorByUid(state_.traceTargetUid);
  if (!target) return;
  const engine::Vec3 direction = VectorUtils::GetXZPlatVectorAtoB(state_.initPos, target->position());
  const float side = engine::signedAngleAboutUp(direction, subjectFO.GetMoveDirect()) <= 0 ? -1.0f : 1.0f;
  subjectFO.lookAlong(engine::rotateAboutUp(direction, side * RandomUtils::GetRandom(90.0f, 120.0f)));
}

void FoTraceComp::ChangeTraceTargetUid(int uid) {
  if (uid == -1) {
    const BaseActor* nearest = actors().FindMinDistanceActor(
        {.center = state_.initPos,
         .half = ActorArea::sizeOf(0, {subjectFO.data.res.traceParams[MaxTraceRadius], 0}),
         .camp = GetOppoCamp(subjectFO.data.Camp)});
    if (nearest) uid = nearest->data.Uid;
  }
  state_.traceTargetUid = uid;
}

// Uses frame time, so slow motion doesn't slow the turning.
void FoTraceComp::turnTowards(engine::Vec3 pos) {
  const std::vector<float>& params = subjectFO.data.res.traceParams;
  const float seconds = Timer::Instance().frameTime();
  approach(state_.currentAngleVelocity, state_.angleAcceleration, params[MaxAngleVelocity], params[SmoothTime],
           seconds);
  const engine::Vec3 direction = VectorUtils::GetXZPlatVectorAtoB(subjectFO.position(), pos);
  const engine::Vec3 facing = subjectFO.GetRotateGOForward();
  // This caps the turn per frame: at 90 degrees per second and 0.02 seconds the step is 1.8
  // degrees. A target 40 degrees aside gets 1.8, one that is 1 degree aside gets exactly 1, so the
  // object doesn't swing past it.
  const float step = state_.currentAngleVelocity * seconds;
  const float angle = engine::signedAngleAboutUp(facing, direction);
  subjectFO.lookAlong(engine::rotateAboutUp(facing, std::clamp(angle, -step, step)));
}

// --- contacts ---

// The object is listed in CollidedFoUids, so that it is notified if the actor dies.
void FoTraceComp::OnCollidedWithActor(BaseActor& hitActor) {
  // Ends the previous contact first, so the uid leaves the old actor's list and isn't listed twice
  // when the same actor is hit again.
  OnTriggeredEnd();
  state_.touchedActorUid = hitActor.data.Uid;
  hitActor.data.CollidedFoUids.push_back(subjectFO.data.Uid);
}

void FoTraceComp::OnTriggeredEnd() {
  // The exchange clears the uid even if the actor is already gone.
  if (BaseActor* touched = actors().GetActorByUid(std::exchange(state_.touchedActorUid, -1)))
    std::erase(touched->data.CollidedFoUids, subjectFO.data.Uid);
}

}  // namespace game
