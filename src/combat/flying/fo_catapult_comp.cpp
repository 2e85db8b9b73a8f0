#include "combat/flying/fo_catapult_comp.h"

#include <utility>

#include "actors/actor_manager.h"
#include "combat/flying/flying_object.h"
#include "framework/game_config.h"
#include "framework/util/math_utils.h"
#include "framework/util/random_utils.h"
#include "framework/util/vector_utils.h"

namespace game {
namespace {

constexpr float widestTurn = 120;  // of one that has nobody to fly to

}  // namespace

void FoCatapultComp::Init() { state_ = {.remainCount = truncated(subjectFO.data.res.catapultParams[0])}; }

bool FoCatapultComp::IsFinishRunningTask() const { return subjectFO.IsTimeOut() || state_.remainCount <= 0; }

// Who was struck just now keeps that in mind while the object still touches him: it is the one before him that
// forgets.
void FoCatapultComp::OnCollidedWithActor(BaseActor& struck) {
  if (state_.remainCount <= 0) return;
  --state_.remainCount;
  if (BaseActor* before = actors().GetActorByUid(std::exchange(state_.struckUid, struck.data.Uid)))
    before->ActorColliderHub.RemoveCollidedUidGroupIDs(EntityType::FlyingObject);
  subjectFO.ColliderHub.ClearCollidedTagIDs();
  subjectFO.flyTowards(wayFrom(struck));
}

engine::Vec3 FoCatapultComp::wayFrom(const BaseActor& struck) {
  const BaseActor* next = struck.targeting.GetRandNeighbor(
      GetOppoCamp(subjectFO.data.Camp), GameConfig::CatapultMaxDistance, state_.currentTargetUid);
  if (next) {
    state_.currentTargetUid = next->data.Uid;
    const engine::Vec3 way = VectorUtils::GetXZPlatVectorAtoB(struck.position(), next->position());
    if (!JVMathUtils::IsApproximateEqual(way, engine::Vec3(0))) return way;
  }
  return engine::rotateAboutUp(subjectFO.GetMoveDirect(), RandomUtils::GetRandom(-widestTurn, widestTurn));
}

}  // namespace game
