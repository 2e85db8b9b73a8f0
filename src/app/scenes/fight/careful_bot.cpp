#include "app/scenes/fight/careful_bot.h"

#include "actors/actions/actor_action.h"
#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_manager.h"
#include "framework/input/input_manager.h"
#include "framework/timer.h"
#include "framework/util/vector_utils.h"
#include "presentation/camera/camera_manager.h"

namespace game {
namespace {

constexpr float reach = 3.6f;         // of most attacks
constexpr float reactionMS = 260;     // the time left until the attack hits
constexpr double betweenRolls = 0.7;  // seconds

bool isAboutToHit(const BaseActor& monster) {
  const ActorAction* action = monster.ActionManager.currentAction();
  if (!action || action->phase() != ActionStateID::Pre) return false;
  return static_cast<float>(action->action().useStartTickMS) - action->timeMS() < reactionMS;
}

}  // namespace

void CarefulBot::Update(const ActorManager& actors) {
  const BaseActor* hero = actors.PlayerActor();
  const double now = Timer::Instance().elapsedTime();
  if (!hero || now - lastRoll_ < betweenRolls) return;
  for (const BaseActor* monster : actors.GetCampActors(EntityCamp::Enemy)) {
    const engine::Vec3 offset = hero->position() - monster->position();
    if (glm::length(offset) > reach || !isAboutToHit(*monster)) continue;
    // Roll sideways, to the other side if there is an obstacle.
    constexpr float quarter = 90, length = 3;
    engine::Vec3 aside = VectorUtils::RotateVector3(glm::normalize(offset), quarter, engine::up);
    if (!GameManager::Instance().navMap->IsTwoPointWithoutObstacle(hero->position(),
                                                                   hero->position() + aside * length))
      aside = -aside;
    InputManager::Instance().SendEventToActor(CommandID::Roll, UseCmdDataType::UseStickData,
                                              CameraManager::Instance().InverseResultProjectVec3(aside));
    lastRoll_ = now;
    return;
  }
}

}  // namespace game
