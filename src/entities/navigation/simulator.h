// Keeps a crowd of monsters from walking into each other and into walls. Each walker joins with its place and
// size, says every frame how it would like to move, and is then told where it is. Belongs to the running game; the
// ActorManager steps it once a frame, after all have said what they want.
//
// The method is optimal reciprocal collision avoidance: of the velocities that would lead to a collision soon, two
// walkers rule out half each, so that both give way a little. Everybody decides by where all were before the step.
// The same calls always lead to the same places.
#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/math.h"
#include "engine/core/slot_map.h"
#include "entities/navigation/crowd_index.h"
#include "entities/navigation/half_planes.h"

namespace game {

struct Agent {
  engine::Vec2 position{0, 0};
  engine::Vec2 velocity{0, 0};
  engine::Vec2 prefVelocity{0, 0};
  float radius = 0;
  float maxSpeed = 0;
  float throng = CrowdIndex::sight;  // how far his neighbours are
};
using AgentId = engine::Handle<Agent>;  // of one who has left it finds nobody

class Simulator {
 public:
  AgentId addAgent(engine::Vec2 position, float radius, float maxSpeed);  // on the ground: x and z
  void delAgent(AgentId id) { agents_.remove(id); }                       // nothing for one who is not there
  bool hasAgent(AgentId id) const { return agents_.get(id) != nullptr; }

  // Of one who is there.
  engine::Vec2 getAgentPosition(AgentId id) const { return agents_.get(id)->position; }
  void setAgentPrefVelocity(AgentId id, engine::Vec2 velocity) { agents_.get(id)->prefVelocity = velocity; }
  void setAgentMaxSpeed(AgentId id, float speed) { agents_.get(id)->maxSpeed = speed; }

  void doStep(float seconds);  // of game time; none changes nothing
  void Clear();                // all agents and obstacles

  // A convex polygon whose corners run from x towards z. It is in the way from the next processObstacles() on.
  void addObstacle(std::span<const engine::Vec2> corners);
  void processObstacles();
  void clearObstacles();

 private:
  struct Obstacle {
    engine::Vec2 low, high;  // of the box around it
    std::size_t begin, end;  // in corners_
  };
  struct Walker {  // as he was before the step
    engine::Vec2 velocity;
    float radius;
    Agent* agent;
  };
  void reserve();
  void avoidWalls(const Agent& agent);
  void avoidWalkers(std::uint32_t who, float seconds);

  engine::SlotMap<Agent> agents_;
  std::vector<engine::Vec2> corners_;
  std::vector<Obstacle> obstacles_;
  std::size_t builtObstacles_ = 0;

  // Of one step.
  std::vector<Agent*> agentList_;
  std::vector<engine::Vec2> places_;
  CrowdIndex index_;
  std::vector<Walker> walkers_;  // by their numbers in the index
  HalfPlanes free_;              // the velocities that the others leave
};

}  // namespace game
