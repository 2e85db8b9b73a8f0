#include "app/scenes/fight/careful_bot.h"

#include "actors/actions/actor_action.h"
#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_manager.h"
#include "framework/input/input_manager.h"
#include "framework/util/vector_utils.h"
#include "presentation/camera/camera_manager.h"

namespace game {
namespace {

constexpr float reach = 3.6f;        // of most attacks
constexpr float chargeReach = 7.5f;  // of a charge or a leap, which follows its wind-up as a second action
constexpr float reactionMS = 260;    // the time left until the attack hits

bool isAboutToHit(const BaseActor& monster, float distance) {
  const ActorAction* action = monster.ActionManager.currentAction();
  if (!action || action->phase() != ActionStateID::Pre || action->action().warningHitboxVFX.empty()) return false;
  if (distance > (action->action().backExcuteActionID != 0 ? chargeReach : reach)) return false;
  return static_cast<float>(action->action().useStartTickMS) - action->timeMS() < reactionMS;
}

}  // namespace

void CarefulBot::Update(const ActorManager& actors) {
  const BaseActor* hero = actors.PlayerActor();
  if (!hero || hero->autoCommands.GetRollRemainCount() == 0) return;
  for (const BaseActor* monster : actors.GetCampActors(EntityCamp::Enemy)) {
    const engine::Vec3 offset = hero->position() - monster->position();
    if (!isAboutToHit(*monster, glm::length(offset))) continue;
    // Roll sideways, to the other side if there is an obstacle.
    constexpr float quarter = 90, length = 3;
    engine::Vec3 aside = VectorUtils::RotateVector3(glm::normalize(offset), quarter, engine::up);
    if (!GameManager::Instance().navMap->IsTwoPointWithoutObstacle(hero->position(),
                                                                   hero->position() + aside * length))
      aside = -aside;
    InputManager::Instance().SendEventToActor(CommandID::Roll, UseCmdDataType::UseStickData,
                                              CameraManager::Instance().InverseResultProjectVec3(aside));
    return;
  }
}

}  // namespace game
