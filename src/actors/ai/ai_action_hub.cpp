#include "actors/ai/ai_action_hub.h"

#include <algorithm>
#include <cmath>

#include "actors/ai/ai_conditions.h"
#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/ai_tables.h"
#include "framework/timer.h"
#include "framework/util/list_extend.h"
#include "framework/util/random_utils.h"
#include "framework/util/vector_utils.h"
#include "presentation/camera/camera_manager.h"

namespace game {
namespace {

// Returns the degrees off the screen's horizontal: 0 if the hero is level with the monster, 90 if directly above
// or below.
float angleOnScreen(engine::Vec3 toHero) {
  const engine::Vec3 toSide = CameraManager::Instance().GetXZPlatVectorSubXDirectNormal(toHero);
  return std::abs(engine::signedAngleAboutUp(toSide, toHero));
}

void logChoice(const AIActionHub::State& from, int chosen, float drawn) {
  if (!engine::logsLevel(engine::LogLevel::Debug)) return;
  const std::int64_t frame = Timer::Instance().frame();
  engine::logDebug("AI随机: START ++++++++++++++++++++++++++++++++++++++++ [{}]", frame);
  engine::logDebug("AI随机: AI行为ID列表=[{}]; AI行为权重列表=[{}]",
                   ListExtend::ConvertToString(from.ReadiedAIActionIDList),
                   ListExtend::ConvertToString(from.ReadiedAIActionWeightList));
  engine::logDebug("AI随机: 随机得到的AI行为ID = [{}]; 随机得到的权重值 = [{}]", chosen, drawn);
  engine::logDebug("AI随机:  END -------------------------------------------------------------------- [{}]",
                   frame);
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

void AIActionHub::UpdateReadiedAIActionIDList(const BaseActor& hero) {
  const engine::Vec3 toHero = VectorUtils::GetXZPlatVectorAtoB(subject_.position(), hero.position());
  const float distance = glm::length(toHero), angle = angleOnScreen(toHero);
  if (subject_.IsBoss()) engine::logDebug("AI模块: 距离 = [{:.2f}];  角度 = [{:.2f}]", distance, angle);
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
    const auto drawn = RandomUtils::GetRandomIndexByWeightList(state_.ReadiedAIActionWeightList);
    if (drawn.index < 0 || state_.ReadiedAIActionIDList[static_cast<std::size_t>(drawn.index)] != row->id)
      continue;
    logChoice(state_, row->id, drawn.rolled);
    return subject_.ActorInputModule.SendActionCmdEvent(CommandID::NormalAttack, {.actionID = row->actionID});
  }
}

}  // namespace game
