#include "actors/ai/path_find_unit_manager.h"

#include <algorithm>

#include "actors/actor_manager.h"
#include "actors/ai/player_ai_event_manager.h"
#include "actors/base_actor.h"
#include "framework/util/math_utils.h"

namespace game {
namespace {

constexpr int arrivedEffect = 40201;

}  // namespace

void PathFindUnitManager::AddPathFindUnit(engine::Vec3 center, engine::Vec2 size) {
  const int uid = startUid + static_cast<int>(units_.size());
  units_.push_back({.UnitUid = uid, .UnitCenter = center, .UnitSize = size});
  tasks_.AddAIEvent({.Uid = uid, .Type = PlayerAIEventType::FindPathUnit, .TargetPos = center});
}

void PathFindUnitManager::FindNextPathFindUnit() {
  BaseActor* player = actors_.PlayerActor();
  const auto next = std::ranges::find(units_, false, &PathFindUnit::isPastdue);
  if (!player || next == units_.end()) return;
  player->targeting.SetTargetPos(next->UnitCenter, FindSimilarNodeType::Cross);
  player->forcedMove.SetBrake(true, next->UnitUid);
}

// Loops by index, because the arrival effect may add waypoints or end the level.
void PathFindUnitManager::Update() {
  for (std::size_t i = 0; i < units_.size(); ++i) {
    PathFindUnit& unit = units_[i];
    const BaseActor* player = actors_.PlayerActor();
    if (unit.isPastdue)
      tasks_.FinishAIEvent(unit.UnitUid);
    else if (player && JVMathUtils::IsFindposInRect(player->position(), unit.UnitCenter, unit.UnitSize))
      arrive(unit);
  }
}

void PathFindUnitManager::arrive(PathFindUnit& unit) {
  unit.isPastdue = true;
  BaseActor& player = *actors_.PlayerActor();
  if (player.forcedMove.GetBrakeTargetUid() != unit.UnitUid) return;
  player.forcedMove.SetBrake(false, -1);
  SkillEffect::Event(&player, &player, arrivedEffect);
}

// Releases a hero that is being led to a waypoint: it would never arrive, and would ignore input for good.
void PathFindUnitManager::Reset() {
  units_.clear();
  BaseActor* player = actors_.PlayerActor();
  if (player && player->forcedMove.GetIsBraking()) player->forcedMove.SetBrake(false, -1);
}

}  // namespace game
