#include "actors/ai/ai_action_hub.h"

#include <algorithm>
#include <cmath>

#include "actors/ai/ai_conditions.h"
#include "actors/base_actor.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/ai_tables.h"
#include "framework/util/random_utils.h"
#include "framework/util/vector_utils.h"
#include "presentation/camera/camera_manager.h"

namespace game {
namespace {

// Returns the degrees off the screen's horizontal: 0 if the hero is level with the monster, 90 if directly above
// or below.
float angleOnScreen(engine::Vec3 toPlayer) {
  const engine::Vec3 toSide = CameraManager::Instance().GetXZPlatVectorSubXDirectNormal(toPlayer);
  return std::abs(engine::signedAngleAboutUp(toSide, toPlayer));
}

}  // namespace

void AIActionHub::Reset() {
  state_.choices.clear();  // The lists keep their capacity.
  state_.ReadiedAIActionIDList.clear();
  state_.ReadiedAIActionWeightList.clear();
}

void AIActionHub::SetAIActionConfig(const ResAIGroup& group) {
  Reset();
  for (std::size_t i = 0; i < group.AIActionIDList.size(); ++i)
    if (const ResAIAction* row = ResourcesManager::Instance().GetResAIAction(group.AIActionIDList[i]))
      state_.choices.push_back({row, argumentOf(group.AIActionWeightList, i)});
  state_.ReadiedAIActionIDList.reserve(state_.choices.size());
  state_.ReadiedAIActionWeightList.reserve(state_.choices.size());
}

bool AIActionHub::has(int actionID) const {
  return std::ranges::any_of(state_.choices,
                             [=](const Choice& choice) { return choice.row->actionID == actionID; });
}

void AIActionHub::UpdateReadiedAIActionIDList(const BaseActor& player) {
  const engine::Vec3 toPlayer = VectorUtils::GetXZPlatVectorAtoB(subject_.position(), player.position());
  const float distance = glm::length(toPlayer), angle = angleOnScreen(toPlayer);
  state_.ReadiedAIActionIDList.clear();
  state_.ReadiedAIActionWeightList.clear();
  for (const auto& [row, weight] : state_.choices) {
    if (!isWithin(row->conditionDistanceParams, distance) || !isWithin(row->conditionAngleParams, angle) ||
        !subject_.ActionManager.cdManager().IsActionReady(row->actionID))
      continue;
    state_.ReadiedAIActionIDList.push_back(row->id);
    state_.ReadiedAIActionWeightList.push_back(weight);
  }
}

// Each choice gets its own random draw, so a frame may choose nothing; the next frame tries again. Nothing is sent
// while a command is queued, as during a stun, because the monster would then attack twice.
void AIActionHub::Update() {
  if (!isAnyReadied() || subject_.IsInRSkill() || subject_.ActionManager.isCommandWaiting()) return;
  for (const auto& [row, weight] : state_.choices) {
    const int drawn = RandomUtils::GetRandomIndexByWeightList(state_.ReadiedAIActionWeightList).index;
    if (drawn < 0 || state_.ReadiedAIActionIDList[static_cast<std::size_t>(drawn)] != row->id) continue;
    return subject_.ActorInputModule.SendActionCmdEvent(CommandID::NormalAttack, {.actionID = row->actionID});
  }
}

}  // namespace game
