#include "entities/navigation/simulator.h"

#include <algorithm>
#include <cassert>
#include <cmath>
#include <limits>

namespace game {
namespace {

using engine::Vec2;

// The time horizons: how far ahead a collision matters, in seconds.
constexpr float agentHorizon = 1;
constexpr float wallHorizon = 0.3f;

// The distance that an agent keeps between its centre and a wall, however large it is. Paths also lead through
// cells next to walls. With its full radius as the distance, an agent could never reach those and would get stuck.
constexpr float wallGap = 0.2f;

// Blocked agents bend their preferred velocity sideways, all to the same side, and more so the slower they are.
// Without this, two agents that meet head-on would deadlock, and a dense group would take very long to clear.
constexpr float sideways = 0.6f;

float cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }
Vec2 leftOf(Vec2 v) { return {-v.y, v.x}; }

// Returns 0 if the agent moves at its preferred velocity, and 1 if it stands still or moves backwards.
float blockedFraction(Vec2 velocity, Vec2 preferred) {
  const float preferredSquare = glm::dot(preferred, preferred);
  return preferredSquare > 0 ? std::clamp(1 - glm::dot(velocity, preferred) / preferredSquare, 0.0f, 1.0f) : 0;
}

struct Nearest {
  Vec2 offset{0, 0};  // relative to the agent
  float distance = std::numeric_limits<float>::infinity();
};

// Returns the nearest point of the polygon's outline. From inside the distance is infinite, so an agent can walk
// out.
Nearest nearestOf(std::span<const Vec2> corners, Vec2 from) {
  Nearest nearest;
  Vec2 begin = corners.back() - from;
  for (const Vec2 corner : corners) {
    const Vec2 end = corner - from, edge = end - begin;
    if (cross(begin, edge) < 0) {  // the agent is outside this edge
      const float fraction = std::clamp(-glm::dot(begin, edge) / glm::dot(edge, edge), 0.0f, 1.0f);
      const Vec2 offset = begin + edge * fraction;
      if (const float distance = glm::length(offset); distance < nearest.distance) nearest = {offset, distance};
    }
    begin = end;
  }
  return nearest;
}

// Returns the ORCA half-plane of the first of two agents, which does half of the avoiding. `apart` points from it
// to the other agent, and `approach` is its velocity relative to the other.
HalfPlane giveWay(Vec2 apart, Vec2 approach, Vec2 velocity, float radii, float seconds) {
  const float square = glm::dot(apart, apart);
  const bool isTouching = square <= radii * radii;
  const float horizon = isTouching ? seconds : agentHorizon;

  // The relative velocities that collide within the horizon form a cone from the origin, truncated by a disc of
  // radius `radii / horizon` around `apart / horizon`. `change` is the shortest distance out of that cone.
  const Vec2 fromDisc = approach - apart / horizon;
  const float distance = glm::length(fromDisc);
  const float inward = -glm::dot(fromDisc, apart);
  Vec2 normal;
  float change;
  if (isTouching || inward > radii * distance) {
    normal = distance > 0 ? fromDisc / distance : -engine::normalized(apart);
    change = radii / horizon - distance;
  } else {
    const float side = cross(apart, fromDisc) < 0 ? -1.0f : 1.0f;
    normal = (leftOf(apart) * (side * std::sqrt(square - radii * radii)) - apart * radii) / square;
    change = -glm::dot(approach, normal);
  }
  return {normal, glm::dot(velocity, normal) + change / 2};
}

}  // namespace

AgentId Simulator::addAgent(Vec2 position, float radius, float maxSpeed) {
  const AgentId id = agents_.add({.position = position, .radius = radius, .maxSpeed = maxSpeed});
  reserve();
  return id;
}

void Simulator::Clear() {
  agents_.each([this](AgentId id, Agent&) { agents_.remove(id); });
  clearObstacles();
}

// --- obstacles ---

void Simulator::addObstacle(std::span<const Vec2> corners) {
  assert(corners.size() >= 3);
  Obstacle obstacle{corners.front(), corners.front(), corners_.size(), corners_.size() + corners.size()};
  for (const Vec2 corner : corners) {
    obstacle.low = glm::min(obstacle.low, corner);
    obstacle.high = glm::max(obstacle.high, corner);
  }
  corners_.insert(corners_.end(), corners.begin(), corners.end());
  obstacles_.push_back(obstacle);
}

void Simulator::processObstacles() {
  builtObstacles_ = obstacles_.size();
  reserve();
}

void Simulator::clearObstacles() {
  corners_.clear();
  obstacles_.clear();
  processObstacles();
}

// --- stepping ---

// Reserves memory so that a step doesn't allocate.
void Simulator::reserve() {
  agentList_.reserve(agents_.size());
  positions_.reserve(agents_.size());
  snapshots_.reserve(agents_.size());
  index_.reserve(agents_.size());
  constraints_.reserve(builtObstacles_ + NeighbourGrid::maxNeighbours);
}

void Simulator::doStep(float seconds) {
  if (seconds <= 0) return;
  agentList_.clear();
  positions_.clear();
  agents_.each([this](AgentId, Agent& agent) {
    agentList_.push_back(&agent);
    positions_.push_back(agent.position);
  });
  index_.build(positions_);
  snapshots_.clear();
  for (const std::uint32_t old : index_.order())
    snapshots_.push_back({agentList_[old]->velocity, agentList_[old]->radius, agentList_[old]});

  for (std::uint32_t who = 0; who < snapshots_.size(); ++who) {
    Agent& agent = *snapshots_[who].agent;
    constraints_.clear();
    avoidWalls(agent);
    Vec2 preferred = constraints_.nearestTo(agent.prefVelocity, agent.maxSpeed);
    avoidAgents(who, seconds);
    if (!constraints_.permit(preferred))
      preferred += leftOf(preferred) * (sideways * blockedFraction(agent.velocity, preferred));
    agent.velocity = constraints_.nearestTo(preferred, agent.maxSpeed);
    agent.position += agent.velocity * seconds;
  }
}

// Walls don't give way. The agent's speed towards the closest point of each wall is limited to what it can keep up
// for the whole horizon. A convex wall lies entirely behind that point, so the agent never enters it.
void Simulator::avoidWalls(const Agent& agent) {
  const float gap = std::min(agent.radius, wallGap);
  const float reach = gap + agent.maxSpeed * wallHorizon;
  for (const Obstacle& obstacle : std::span(obstacles_).first(builtObstacles_)) {
    const Vec2 low = obstacle.low - agent.position, high = obstacle.high - agent.position;
    if (low.x > reach || low.y > reach || high.x < -reach || high.y < -reach) continue;
    const auto corners = std::span(corners_).subspan(obstacle.begin, obstacle.end - obstacle.begin);
    const auto [offset, distance] = nearestOf(corners, agent.position);
    if (distance > reach || distance <= 0) continue;
    constraints_.addHard({-offset / distance, -std::max(distance - gap, 0.0f) / wallHorizon});
  }
}

void Simulator::avoidAgents(std::uint32_t who, float seconds) {
  const Snapshot& self = snapshots_[who];
  for (const std::uint32_t other : index_.nearest(who, self.agent->searchRadius)) {
    Vec2 apart = index_.position(other) - index_.position(who);
    if (apart == Vec2{0, 0}) apart.x = who < other ? 1e-3f : -1e-3f;  // separates coincident agents
    const Vec2 approach = self.velocity - snapshots_[other].velocity;
    constraints_.add(giveWay(apart, approach, self.velocity, self.radius + snapshots_[other].radius, seconds));
  }
}

}  // namespace game
