#include "actors/ai/path_find_unit_manager.h"

#include <algorithm>

#include "actors/actor_manager.h"
#include "actors/ai/player_ai_event_manager.h"
#include "actors/base_actor.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_manager.h"
#include "framework/util/math_utils.h"

namespace game {
namespace {

constexpr int arrivedEffect = 40201;

// A hero that is off the grid walks back onto it first, so its way can't be judged yet.
bool canReach(const BaseActor& hero, const PathFindUnit& unit) {
  NavMap& map = *GameManager::Instance().navMap;
  const int here = map.FindNode(hero.position());
  int goal = map.FindNode(unit.UnitCenter);
  if (!map.IsCanWalk(goal)) goal = map.FindNodeByAround(unit.UnitCenter);
  if (goal == NavMap::none) return false;
  if (here == NavMap::none) return true;
  NavPath path;
  map.FindPath(here, goal, DisplayFilter::NormalWalkFilter, path);
  return !path.nodes.empty();
}

}  // namespace

void PathFindUnitManager::AddPathFindUnit(engine::Vec3 center, engine::Vec2 size) {
  const int uid = startUid + static_cast<int>(units_.size());
  units_.push_back({.UnitUid = uid, .UnitCenter = center, .UnitSize = size});
  tasks_.AddAIEvent({.Uid = uid, .Type = PlayerAIEventType::FindPathUnit, .TargetPos = center});
}

void PathFindUnitManager::FindNextPathFindUnit() {
  BaseActor* hero = actors_.PlayerActor();
  if (!hero) return;
  // Waypoints outlive their room, so one that the hero has missed may be off the grid or behind a door by now.
  const auto next = std::ranges::find_if(
      units_, [&](const PathFindUnit& unit) { return !unit.isPastdue && canReach(*hero, unit); });
  if (next == units_.end()) return;
  hero->targeting.SetTargetPos(next->UnitCenter, FindSimilarNodeType::Cross);
  hero->forcedMove.SetBrake(true, next->UnitUid);
}

// Loops by index, because the arrival effect may add waypoints or end the level.
void PathFindUnitManager::Update() {
  for (std::size_t i = 0; i < units_.size(); ++i) {
    PathFindUnit& unit = units_[i];
    const BaseActor* hero = actors_.PlayerActor();
    if (unit.isPastdue)
      tasks_.FinishAIEvent(unit.UnitUid);
    else if (hero && JVMathUtils::IsFindposInRect(hero->position(), unit.UnitCenter, unit.UnitSize))
      arrive(unit);
    else if (hero && hero->forcedMove.GetBrakeTargetUid() == unit.UnitUid)
      keepLeading(unit);
  }
}

// The hero ignores input while it is led, so the walk must end. If an obstacle covers the waypoint, the nearest
// free cell counts as its place. If there is no way at all, the hero is released.
void PathFindUnitManager::keepLeading(PathFindUnit& unit) {
  BaseActor& hero = *actors_.PlayerActor();
  if (hero.forcedMove.GetIsParking()) return;  // The walk resumes afterwards.
  const NavMap& map = *GameManager::Instance().navMap;
  hero.targeting.SetTargetPos(unit.UnitCenter, FindSimilarNodeType::Cross);
  const int here = map.FindNode(hero.position()), goal = map.FindNode(hero.data.TargetPos);
  if (goal != NavMap::none) {
    if (here == goal) return arrive(unit);
    const bool isReturningToGrid = here == NavMap::none;
    if (isReturningToGrid || hero.targeting.nextPathCell() != NavMap::none) return;
  }
  hero.forcedMove.SetBrake(false, -1);
}

void PathFindUnitManager::arrive(PathFindUnit& unit) {
  unit.isPastdue = true;
  BaseActor& hero = *actors_.PlayerActor();
  if (hero.forcedMove.GetBrakeTargetUid() != unit.UnitUid) return;
  hero.forcedMove.SetBrake(false, -1);
  SkillEffect::Event(&hero, &hero, arrivedEffect);
}

// Releases a hero that is being led to a waypoint: it would never arrive, and would ignore input for good.
void PathFindUnitManager::Reset() {
  units_.clear();
  BaseActor* hero = actors_.PlayerActor();
  if (hero && hero->forcedMove.GetIsBraking()) hero->forcedMove.SetBrake(false, -1);
}

}  // namespace game
