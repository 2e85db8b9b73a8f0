/*
 * Counts down the hits of a bouncing object and gives it a new direction after each one. The
 * flight ends when the count from the row is used up or the time runs out.
 */
#include "combat/flying/fo_catapult_comp.h"

#include "actors/base_actor.h"
#include "combat/flying/flying_object.h"
#include "framework/game_config.h"
#include "framework/tables/rows/objects/object_tables.h"
#include "framework/util/math_utils.h"
#include "framework/util/random_utils.h"
#include "framework/util/vector_utils.h"

namespace game {
namespace {

constexpr float widestTurn = 120;  // in degrees, when there is no next target

}  // namespace

void FoCatapultComp::Init() { state_ = {.remainCount = truncated(subjectFO.data.res.catapultParams[0])}; }

bool FoCatapultComp::IsFinishRunningTask() const { return subjectFO.IsTimeOut() || state_.remainCount <= 0; }

void FoCatapultComp::Update() { subjectFO.ColliderHub.forgetEndedContacts(); }

void FoCatapultComp::OnCollidedWithActor(BaseActor& hitActor) {
  if (state_.remainCount <= 0) return;
  // With a count of 3, the hits leave 2, 1 and 0, and at 0 IsFinishRunningTask() turns true.
  --state_.remainCount;
  subjectFO.flyTowards(bounceDirection(hitActor));
}

engine::Vec3 FoCatapultComp::bounceDirection(const BaseActor& hitActor) {
  const BaseActor* next = hitActor.targeting.GetRandNeighbor(
      GetOppoCamp(subjectFO.data.Camp), GameConfig::CatapultMaxDistance, state_.currentTargetUid);
  if (next) {
    state_.currentTargetUid = next->data.Uid;
    const engine::Vec3 direction = VectorUtils::GetXZPlatVectorAtoB(hitActor.position(), next->position());
    // Actors on the same ground spot give no direction to fly in, so the random turn below is used
    // instead.
    if (!JVMathUtils::IsApproximateEqual(direction, engine::Vec3(0))) return direction;
  }
  return engine::rotateAboutUp(subjectFO.GetMoveDirect(), RandomUtils::GetRandom(-widestTurn, widestTurn));
}

}  // namespace game
