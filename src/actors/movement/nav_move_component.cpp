#include "actors/movement/nav_move_component.h"

#include <cmath>
#include <numbers>

#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "entities/navigation/nav_map.h"
#include "entities/navigation/simulator.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "framework/util/math_utils.h"
#include "framework/util/random_utils.h"
#include "framework/util/vector_utils.h"

namespace game {
namespace {

Simulator& avoidance() { return *GameManager::Instance().Simulator; }

// The line test alone would pass any step that starts in the margin, such as one from a doorway into its jamb.
bool isStepFree(const NavMap& map, engine::Vec3 from, engine::Vec3 to) {
  return map.IsCanWalk(map.FindNode(to)) && map.IsTwoPointWithoutObstacle(from, to);
}

// Whether a straight walk soon ends on a free cell of the room.
bool crossesToFreeCell(NavMap& map, engine::Vec3 from, engine::Vec3 to) {
  constexpr int cells = 4;
  const engine::Vec3 cell = engine::normalized(to - from) * NavMap::precious;
  for (int i = 1; i <= cells; ++i) {
    const engine::Vec3 ahead = from + cell * static_cast<float>(i);
    const int node = map.FindNode(ahead);
    if (node != NavMap::none && map.FindNodeByAround(ahead) == node && map.IsCanWalk(node)) return true;
  }
  return false;
}

// An actor may stand on a blocked cell after a push, or because a door has closed or a fountain has risen there.
// It may move towards the nearest free cell, or straight across the obstacle. An actor that a new grid has left
// outside may move towards that grid.
bool leadsOut(NavMap& map, engine::Vec3 from, engine::Vec3 to) {
  const int here = map.FindNode(from);
  if (map.IsCanWalk(here)) return false;
  const int exitNode = here == NavMap::none ? map.nearestNode(from) : map.FindNodeByAround(from);
  if (exitNode == here) return false;
  const engine::Vec3 exit = map.centerOf(exitNode);
  return VectorUtils::GetXZPlatSqrDistance(to, exit) < VectorUtils::GetXZPlatSqrDistance(from, exit) ||
         (here != NavMap::none && crossesToFreeCell(map, from, to));
}

}  // namespace

void NavMoveComponent::step() {
  if (!subject_.data.IsMoveable) return;
  if (isInAvoidance())
    followAgent();
  else
    UpdatePosByDisplaceType(subject_.ActorMoveInfoModule.CurrentMoveInfo().MoveDisplaceType);
}

void NavMoveComponent::UpdatePosByDisplaceType(DisplaceType displaceType) {
  const ActorData& data = subject_.data;
  const engine::Vec3 direct = data.MoveDirection;
  if (JVMathUtils::IsApproximateEqual(direct, engine::Vec3(0))) return;
  if (JVMathUtils::IsApproximateEqual(data.RealMoveSpeed, 0)) return;

  NavMap& map = *GameManager::Instance().navMap;
  const float length = data.RealMoveSpeed * Timer::Instance().DeltaTime();
  const engine::Vec3 from = subject_.position(), to = state_.end.of(from, direct * length);
  if (isStepFree(map, from, to) || leadsOut(map, from, to)) return subject_.RePos(to);

  const engine::Vec3 slide = slideOf(direct, length, displaceType);
  if (subject_.wallBump.IsStartBump()) return subject_.wallBump.hitWall(direct, slide.x != 0, slide.z != 0);
  if (displaceType != DisplaceType::Obstacle) subject_.RePos(from + slide);
}

// Returns what is left of a blocked step: a step along the first free axis, or zero. The hero slides by the step's
// component on that axis, other actors by its full length.
engine::Vec3 NavMoveComponent::slideOf(engine::Vec3 direct, float length, DisplaceType displaceType) const {
  const NavMap& map = *GameManager::Instance().navMap;
  const ActorData& data = subject_.data;
  for (const engine::Vec3 axis : {engine::right, engine::forward}) {
    const float component = glm::dot(direct, axis);
    if (std::abs(component) <= 2 * FrameworkConfig::ZeroValue) continue;
    const engine::Vec3 slide = axis * (data.IsPlayer ? component * length : std::copysign(length, component));
    if (map.IsCanWalk(map.FindNode(subject_.position() + slide), data.DisplayFilter, displaceType)) return slide;
  }
  return {0, 0, 0};
}

// --- local avoidance ---

void NavMoveComponent::joinAvoidance() {
  leaveAvoidance();
  const engine::Vec3 pos = subject_.position();
  state_.agent = avoidance().addAgent({pos.x, pos.z}, subject_.data.Radius(), subject_.data.MoveSpeed());
}

void NavMoveComponent::leaveAvoidance() {
  if (state_.agent) avoidance().delAgent(state_.agent);
  state_.agent = {};
}

bool NavMoveComponent::isInAvoidance() const { return state_.agent && avoidance().hasAgent(state_.agent); }

void NavMoveComponent::setPreferredVelocity(engine::Vec3 direct, float speed) {
  if (!isInAvoidance()) return;
  if (JVMathUtils::IsApproximateEqual(direct, engine::Vec3(0)))
    return avoidance().setAgentPrefVelocity(state_.agent, {0, 0});
  // A tiny random nudge keeps two agents that walk straight at each other from deadlocking.
  const float angle = RandomUtils::GetRandom(0.0f, 2 * std::numbers::pi_v<float>);
  const float nudge = RandomUtils::GetRandom(0.0f, 0.0001f);
  avoidance().setAgentMaxSpeed(state_.agent, speed);
  avoidance().setAgentPrefVelocity(state_.agent, engine::Vec2(direct.x, direct.z) * speed +
                                                     engine::Vec2(std::cos(angle), std::sin(angle)) * nudge);
}

void NavMoveComponent::followAgent() {
  const engine::Vec2 point = avoidance().getAgentPosition(state_.agent);
  const engine::Vec3 from = subject_.position();
  engine::Vec3 to{point.x, 0, point.y};
  const float distance = VectorUtils::GetXZPlatDistance(from, to);
  const float speed = subject_.data.RealMoveSpeed;
  if (speed != 0 && distance > speed)
    engine::logError("Avoidance: UID [{}] -- AVOIDANCE SPEED [{}];  REAL SPEED [{}]", subject_.data.Uid, distance,
                     speed * Timer::Instance().DeltaTime());

  // Avoidance knows only the exact outlines of the obstacles that the room was built with, while the grid blocks
  // every cell that any obstacle touches. Where the two differ, the grid wins.
  const NavMap& map = *GameManager::Instance().navMap;
  if (map.IsCanWalk(map.FindNode(from)) && !isStepFree(map, from, to)) {
    to = from + slideOf(engine::normalized(to - from), distance, DisplaceType::DigestVector);
    avoidance().setAgentPosition(state_.agent, {to.x, to.z});
  }
  subject_.RePos(to);
}

}  // namespace game
