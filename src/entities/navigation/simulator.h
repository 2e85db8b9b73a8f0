// Local avoidance: keeps monsters from walking into each other and into walls. Each agent is added with a position
// and a radius, sets its preferred velocity every frame, and then reads back its position. It is owned by the
// running game. The ActorManager steps it once per frame, after all preferred velocities are set.
//
// The method is optimal reciprocal collision avoidance (ORCA): two agents each rule out half of the velocities
// that would soon make them collide, so both give way a little. Every agent decides from the state before the
// step. The simulation is deterministic.
#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/math.h"
#include "engine/core/slot_map.h"
#include "entities/navigation/agent_id.h"
#include "entities/navigation/half_planes.h"
#include "entities/navigation/neighbour_grid.h"

namespace game {

struct Agent {
  engine::Vec2 position{0, 0};
  engine::Vec2 velocity{0, 0};
  engine::Vec2 prefVelocity{0, 0};
  float radius = 0;
  float maxSpeed = 0;
  float searchRadius = NeighbourGrid::sight;  // the initial radius of its next neighbour search
};

class Simulator {
 public:
  AgentId addAgent(engine::Vec2 position, float radius, float maxSpeed);  // `position` is world x and z
  void delAgent(AgentId id) { agents_.remove(id); }                       // ignores a removed agent
  bool hasAgent(AgentId id) const { return agents_.get(id) != nullptr; }

  // For these four, the agent must exist.
  engine::Vec2 getAgentPosition(AgentId id) const { return agents_.get(id)->position; }
  void setAgentPosition(AgentId id, engine::Vec2 position) { agents_.get(id)->position = position; }
  void setAgentPrefVelocity(AgentId id, engine::Vec2 velocity) { agents_.get(id)->prefVelocity = velocity; }
  void setAgentMaxSpeed(AgentId id, float speed) { agents_.get(id)->maxSpeed = speed; }

  void doStep(float seconds);  // in game time; a step of 0 does nothing
  void Clear();                // removes all agents and obstacles

  // Adds a convex polygon whose corners wind from +x towards +z. It takes effect with the next processObstacles().
  void addObstacle(std::span<const engine::Vec2> corners);
  void processObstacles();
  void clearObstacles();

 private:
  struct Obstacle {
    engine::Vec2 low, high;  // the bounding box
    std::size_t begin, end;  // a range in corners_
  };
  struct Snapshot {  // an agent's state before the step
    engine::Vec2 velocity;
    float radius;
    Agent* agent;
  };
  void reserve();
  void avoidWalls(const Agent& agent);
  void avoidAgents(std::uint32_t who, float seconds);

  engine::SlotMap<Agent> agents_;
  std::vector<engine::Vec2> corners_;
  std::vector<Obstacle> obstacles_;
  std::size_t builtObstacles_ = 0;

  // Scratch data of one step.
  std::vector<Agent*> agentList_;
  std::vector<engine::Vec2> positions_;
  NeighbourGrid index_;
  std::vector<Snapshot> snapshots_;  // in the order of index_
  HalfPlanes constraints_;           // the ORCA constraints of the current agent
};

}  // namespace game
