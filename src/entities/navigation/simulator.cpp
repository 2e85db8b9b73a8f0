#include "entities/navigation/simulator.h"

#include <algorithm>
#include <cassert>
#include <cmath>
#include <limits>

namespace game {
namespace {

using engine::Vec2;

// How far ahead a collision matters, in seconds.
constexpr float agentHorizon = 1;
constexpr float wallHorizon = 0.3f;

// What a walker keeps between his middle and a wall, however large he is. Paths lead through every free cell, also
// through those beside walls: kept away by his size, he would never come there and stand before the wall for ever.
constexpr float wallGap = 0.2f;

// Those who are held up turn their wish to one side, the same for all, the more the slower they are. Without that
// two who meet face to face would stand still, and a throng would take very long to come loose.
constexpr float sideways = 0.6f;

float cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }
Vec2 leftOf(Vec2 v) { return {-v.y, v.x}; }

// 0: he walks as he wishes; 1: not at all, or even back.
float heldUp(Vec2 velocity, Vec2 wish) {
  const float wished = glm::dot(wish, wish);
  return wished > 0 ? std::clamp(1 - glm::dot(velocity, wish) / wished, 0.0f, 1.0f) : 0;
}

struct Nearest {
  Vec2 offset{0, 0};  // from the walker
  float distance = std::numeric_limits<float>::infinity();
};

// Of the polygon's border; infinitely far for who stands inside: he may walk out.
Nearest nearestOf(std::span<const Vec2> corners, Vec2 from) {
  Nearest nearest;
  Vec2 begin = corners.back() - from;
  for (const Vec2 corner : corners) {
    const Vec2 end = corner - from, edge = end - begin;
    if (cross(begin, edge) < 0) {  // he is outside this edge
      const float share = std::clamp(-glm::dot(begin, edge) / glm::dot(edge, edge), 0.0f, 1.0f);
      const Vec2 offset = begin + edge * share;
      if (const float distance = glm::length(offset); distance < nearest.distance) nearest = {offset, distance};
    }
    begin = end;
  }
  return nearest;
}

// Half of what keeps two apart: the part of the first one. `apart` leads from him to the other, `approach` is his
// velocity as the other sees it.
HalfPlane giveWay(Vec2 apart, Vec2 approach, Vec2 velocity, float radii, float seconds) {
  const float square = glm::dot(apart, apart);
  const bool isTouching = square <= radii * radii;
  const float horizon = isTouching ? seconds : agentHorizon;

  // The approaches that lead to a collision within the horizon fill a cone from the origin whose tip is cut off by
  // a disc of `radii / horizon` around `apart / horizon`. `change` leads out of it on the shortest way.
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

// --- a step ---

// So that a step allocates nothing.
void Simulator::reserve() {
  agentList_.reserve(agents_.size());
  places_.reserve(agents_.size());
  walkers_.reserve(agents_.size());
  index_.reserve(agents_.size());
  free_.reserve(builtObstacles_ + CrowdIndex::mostNeighbours);
}

void Simulator::doStep(float seconds) {
  if (seconds <= 0) return;
  agentList_.clear();
  places_.clear();
  agents_.each([this](AgentId, Agent& agent) {
    agentList_.push_back(&agent);
    places_.push_back(agent.position);
  });
  index_.build(places_);
  walkers_.clear();
  for (const std::uint32_t old : index_.order())
    walkers_.push_back({agentList_[old]->velocity, agentList_[old]->radius, agentList_[old]});

  for (std::uint32_t who = 0; who < walkers_.size(); ++who) {
    Agent& agent = *walkers_[who].agent;
    free_.clear();
    avoidWalls(agent);
    Vec2 wish = free_.nearestTo(agent.prefVelocity, agent.maxSpeed);
    avoidWalkers(who, seconds);
    if (!free_.permit(wish)) wish += leftOf(wish) * (sideways * heldUp(agent.velocity, wish));
    agent.velocity = free_.nearestTo(wish, agent.maxSpeed);
    agent.position += agent.velocity * seconds;
  }
}

// Walls don't give way. He may near the closest place of each no faster than he can go on doing: since the wall
// lies wholly behind that place, he never gets into it.
void Simulator::avoidWalls(const Agent& agent) {
  const float gap = std::min(agent.radius, wallGap);
  const float reach = gap + agent.maxSpeed * wallHorizon;
  for (const Obstacle& obstacle : std::span(obstacles_).first(builtObstacles_)) {
    const Vec2 low = obstacle.low - agent.position, high = obstacle.high - agent.position;
    if (low.x > reach || low.y > reach || high.x < -reach || high.y < -reach) continue;
    const auto corners = std::span(corners_).subspan(obstacle.begin, obstacle.end - obstacle.begin);
    const auto [offset, distance] = nearestOf(corners, agent.position);
    if (distance > reach || distance <= 0) continue;
    free_.addFirm({-offset / distance, -std::max(distance - gap, 0.0f) / wallHorizon});
  }
}

void Simulator::avoidWalkers(std::uint32_t who, float seconds) {
  const Walker& self = walkers_[who];
  for (const std::uint32_t other : index_.nearest(who, self.agent->throng)) {
    Vec2 apart = index_.place(other) - index_.place(who);
    if (apart == Vec2{0, 0}) apart.x = who < other ? 1e-3f : -1e-3f;  // on one spot: each to his own side
    const Vec2 approach = self.velocity - walkers_[other].velocity;
    free_.add(giveWay(apart, approach, self.velocity, self.radius + walkers_[other].radius, seconds));
  }
}

}  // namespace game
