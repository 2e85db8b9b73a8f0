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

// An actor on a blocked cell, after a push or because a door has closed, may move towards the nearest free cell.
bool leadsOut(NavMap& map, engine::Vec3 from, engine::Vec3 to) {
  if (map.IsCanWalk(map.FindNode(from))) return false;
  const int free = map.FindNodeByAround(from);
  if (!map.IsCanWalk(free)) return false;
  const engine::Vec3 exit = map.centerOf(free);
  return VectorUtils::GetXZPlatSqrDistance(to, exit) < VectorUtils::GetXZPlatSqrDistance(from, exit);
}

}  // namespace

void NavMoveComponent::step() {
  if (!subject_.data.IsMoveable) return;
  if (isInAvoidance())
    followAgent();
  else
    UpdatePosByDisplaceType(subject_.ActorMoveInfoModule.CurrentMoveInfo().MoveDisplaceType);
}

// A blocked step slides along one axis: the hero by the step's component on it, other actors by its full length.
void NavMoveComponent::UpdatePosByDisplaceType(DisplaceType displaceType) {
  const ActorData& data = subject_.data;
  const engine::Vec3 direct = data.MoveDirection;
  if (JVMathUtils::IsApproximateEqual(direct, engine::Vec3(0))) return;
  if (JVMathUtils::IsApproximateEqual(data.RealMoveSpeed, 0)) return;

  NavMap& map = *GameManager::Instance().navMap;
  const float length = data.RealMoveSpeed * Timer::Instance().DeltaTime();
  const engine::Vec3 from = subject_.position(), to = from + direct * length;
  if (map.IsTwoPointWithoutObstacle(from, to) || leadsOut(map, from, to)) return subject_.RePos(to);

  const auto along = [&](float component) {
    return data.IsPlayer ? component * length : std::copysign(length, component);
  };
  const auto isFree = [&](float component, engine::Vec3 point) {
    return std::abs(component) > 2 * FrameworkConfig::ZeroValue &&
           map.IsCanWalk(map.FindNode(point), data.DisplayFilter, displaceType);
  };
  const engine::Vec3 alongX = from + engine::Vec3{along(direct.x), 0, 0};
  const engine::Vec3 alongZ = from + engine::Vec3{0, 0, along(direct.z)};
  const bool isFreeX = isFree(direct.x, alongX);
  const bool isFreeZ = !isFreeX && isFree(direct.z, alongZ);

  if (subject_.wallBump.IsStartBump()) return subject_.wallBump.hitWall(direct, isFreeX, isFreeZ);
  if (displaceType == DisplaceType::Obstacle) return;
  if (isFreeX)
    subject_.RePos(alongX);
  else if (isFreeZ)
    subject_.RePos(alongZ);
}

// --- local avoidance ---

void NavMoveComponent::joinAvoidance() {
  leaveAvoidance();
  const engine::Vec3 pos = subject_.position();
  state_.agent = avoidance().addAgent({pos.x, pos.z}, subject_.data.Radius(), subject_.data.MoveSpeed());
}

void NavMoveComponent::leaveAvoidance() {
  if (state_.agent) avoidance().delAgent(state_.agent);
  state_ = {};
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
  const engine::Vec3 to{point.x, 0, point.y};
  // Other agents may push this one into a wall. It then keeps its position, and its agent is recreated there.
  const NavMap& map = *GameManager::Instance().navMap;
  if (map.IsCanWalk(map.FindNode(subject_.position())) && !map.IsCanWalk(map.FindNode(to))) return joinAvoidance();

  const float distance = VectorUtils::GetXZPlatDistance(subject_.position(), to);
  const float speed = subject_.data.RealMoveSpeed;
  if (speed != 0 && distance > speed)
    engine::logError("Avoidance: UID [{}] -- AVOIDANCE SPEED [{}];  REAL SPEED [{}]", subject_.data.Uid, distance,
                     speed * Timer::Instance().DeltaTime());
  subject_.RePos(to);
}

}  // namespace game
