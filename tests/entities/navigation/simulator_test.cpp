/*
 * Runs the Simulator over many frames and checks that agents keep apart, stay out of walls and
 * still arrive. In each step the callers set every preferred velocity first and then call doStep,
 * which moves the agents. Crowd does this for agents without paths and measures gaps and distances
 * to the goals. The tests with a TestRoom also cover the way from marked cells through
 * ProcessObstacles to walls that block.
 */
#include "entities/navigation/simulator.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/core/allocations.h"
#include "engine/engine.h"
#include "entities/navigation/room_to_logic_map.h"
#include "entities/navigation/test_room.h"

namespace game {
namespace {

using engine::Vec2;

constexpr float frame = 1.0f / 60;

// Agents that head straight for their goals.
struct Crowd {
  // The radius is kept here because leastGap needs it; positions are always read from the
  // simulator.
  struct TestAgent {
    AgentId id;
    float radius;
    Vec2 goal;
  };
  void add(Vec2 position, Vec2 goal, float radius = 0.5f, float speed = 2) {
    agents.push_back({simulator.addAgent(position, radius, speed), radius, goal});
  }
  Vec2 position(std::size_t i) const { return simulator.getAgentPosition(agents[i].id); }
  // The preferred velocity would reach the goal in just one step, so an agent slows down at the
  // end instead of overshooting: 0.01 away, it asks for 0.6 at 60 frames per second. The maximum
  // avoids a division by zero when no time passes.
  void step(float seconds = frame) {
    for (std::size_t i = 0; i < agents.size(); ++i)
      simulator.setAgentPrefVelocity(agents[i].id, (agents[i].goal - position(i)) / std::max(seconds, frame));
    simulator.doStep(seconds);
  }
  // Measures between the edges, so a negative result means an overlap: centres 0.9 apart with
  // radii of 0.5 give -0.1. With fewer than two agents it is 100.
  float leastGap() const {
    float least = 100;
    for (std::size_t i = 0; i < agents.size(); ++i)
      for (std::size_t j = 0; j < i; ++j)
        least = std::min(least, glm::distance(position(i), position(j)) - agents[i].radius - agents[j].radius);
    return least;
  }
  float farthest() const {
    float most = 0;
    for (std::size_t i = 0; i < agents.size(); ++i)
      most = std::max(most, glm::distance(position(i), agents[i].goal));
    return most;
  }

  Simulator simulator;
  std::vector<TestAgent> agents;
};

TEST(Simulator, AgentsThatMeetHeadOnPassEachOther) {
  Crowd crowd;
  crowd.add({-5, 0}, {5, 0});
  crowd.add({5, 0}, {-5, 0});
  // The straight way of 10 units takes 5 seconds at speed 2, which leaves one second for stepping
  // aside.
  for (int i = 0; i < 6 * 60; ++i) {
    crowd.step();
    ASSERT_GE(crowd.leastGap(), -1e-3f);
  }
  EXPECT_LT(crowd.farthest(), 0.01f);
}

// Creates a ring of agents of different sizes, which all meet in the centre.
Crowd makeRing() {
  Crowd crowd;
  for (int i = 0; i < 40; ++i) {
    const float angle = static_cast<float>(i) * 6.2831853f / 40;
    const Vec2 position = 12.0f * Vec2{std::cos(angle), std::sin(angle)};
    // Radii go from 0.3 to 0.7 and speeds from 3 to 5. Agent 7, for example, gets 0.5 and 4.
    crowd.add(position, -position, 0.3f + 0.1f * static_cast<float>(i % 5), 3 + static_cast<float>(i % 3));
  }
  return crowd;
}

TEST(Simulator, AgentsSwapSidesDeterministicallyWithoutAllocating) {
  Crowd crowd = makeRing(), again = makeRing();
  // Read after both rings are complete, so only allocations during the steps count.
  const long before = engine::allocations();
  for (int i = 0; i < 20 * 60; ++i) {
    crowd.step();
    // Only one of the two crowds takes these extra steps, so the exact comparison at the end also
    // proves that they change nothing.
    if (i % 100 == 0) crowd.step(0);  // time is stopped
    again.step();
    ASSERT_GE(crowd.leastGap(), -0.03f) << i;  // they are squeezed together in the centre
  }
  EXPECT_EQ(engine::allocations(), before);
  EXPECT_LT(crowd.farthest(), 0.5f);
  for (std::size_t i = 0; i < crowd.agents.size(); ++i) EXPECT_EQ(crowd.position(i), again.position(i));
}

TEST(Simulator, CoincidentAgentsSeparate) {
  Crowd crowd;
  // Agents at the same point have no direction in which to part, and their common goal keeps
  // pulling them back together.
  for (int i = 0; i < 5; ++i) crowd.add({0, 0}, {0, 0});
  for (int i = 0; i < 3 * 60; ++i) crowd.step();
  EXPECT_GE(crowd.leastGap(), -0.01f);
}

TEST(Simulator, ARemovedAgentsHandleIsInvalid) {
  Simulator simulator;
  const AgentId first = simulator.addAgent({0, 0}, 1, 1);
  simulator.delAgent(first);
  simulator.delAgent(first);
  const AgentId second = simulator.addAgent({0, 0}, 1, 1);
  // The second agent may take the place of the first, but the old handle must not refer to it. The
  // same holds after Clear.
  EXPECT_FALSE(simulator.hasAgent(first));
  EXPECT_TRUE(simulator.hasAgent(second));
  simulator.Clear();
  simulator.addAgent({0, 0}, 1, 1);
  EXPECT_FALSE(simulator.hasAgent(second));
}

// --- walls ---

TEST(Simulator, NoAgentIsPushedIntoAWall) {
  // At speed 6, a step of 0.25 seconds covers 1.5 units instead of 0.1, which brings agents much
  // deeper into the wall if it is not considered ahead.
  for (const float seconds : {frame, 0.25f}) {
    Crowd crowd;
    constexpr Vec2 wall[] = {{1, 3}, {-1, 3}, {-1, -3}, {1, -3}};
    crowd.simulator.addObstacle(wall);
    crowd.simulator.processObstacles();
    // Both sides get 15 agents in three columns, all pressing towards the middle of the wall.
    // Agent 13 starts at {4, -1.5}.
    for (int i = 0; i < 30; ++i)
      crowd.add({(i % 2 ? 1.0f : -1.0f) * static_cast<float>(3 + i / 10), static_cast<float>(i % 10) - 4.5f},
                {0, 0}, 0.45f, 6);
    for (int i = 0; i < 300; ++i) {
      crowd.step(seconds);
      for (std::size_t who = 0; who < crowd.agents.size(); ++who) {
        const Vec2 position = crowd.position(who);
        // Tests the centres only, so an agent's edge may overlap the wall.
        ASSERT_FALSE(std::abs(position.x) < 1 && std::abs(position.y) < 3) << i;
      }
    }
  }
}

// Monsters of every size follow their paths as actors do: they head for the next cell until they are on it.
TEST(Simulator, AgentsReachTheEndOfTheirPaths) {
  for (int number = 0; number < 20; ++number) {
    TestRoom room;
    room.engine.random.seed(static_cast<std::uint64_t>(number));
    const auto position = [&] {
      return Vec2{room.engine.random.range(-9.9f, 9.9f), room.engine.random.range(-5.9f, 5.9f)};
    };
    for (int wall = 0; wall < 10; ++wall) room.stamp(position(), wall % 2 ? Vec2{1, 4} : Vec2{4, 1});
    // stamp() only changes the grid; the simulator learns of the walls here.
    room.ground.ProcessObstacles();

    const Vec2 around = position(), start = room.positionOf(room.map.FindNodeByAround({around.x, 0, around.y}));
    // Drawn again until it is walkable and a path leads there, as the loop below would otherwise
    // have nothing to follow.
    Vec2 end = position();
    while (!room.map.IsCanWalk(room.nodeAt(end)) || room.path(start, end).empty()) end = position();
    NavPath path;
    room.map.FindPath(room.nodeAt(start), room.nodeAt(end), DisplayFilter::NormalWalkFilter, path);

    const AgentId agent = room.simulator.addAgent(start, 0.4f + 0.05f * static_cast<float>(number), 3);
    for (int i = 0; i < 30 * 60 && path.GetNextValidNode() != -1; ++i) {
      const Vec2 at = room.simulator.getAgentPosition(agent);
      if (room.nodeAt(at) == path.GetNextValidNode()) path.arrive();
      // arrive() may have finished the path, and then there is no next cell to head for.
      if (path.GetNextValidNode() == -1) break;
      room.simulator.setAgentPrefVelocity(
          agent, 3.0f * engine::normalized(room.positionOf(path.GetNextValidNode()) - at));
      room.simulator.doStep(frame);
    }
    EXPECT_EQ(path.GetNextValidNode(), -1) << number;
  }
}

TEST(Simulator, AnObstacleBlocksFromProcessingUntilTheNextGrid) {
  TestRoom room;
  const AgentId agent = room.simulator.addAgent({-5, 0}, 0.5f, 3);
  const auto walkRight = [&] {
    room.simulator.setAgentPrefVelocity(agent, {3, 0});
    for (int i = 0; i < 4 * 60; ++i) room.simulator.doStep(frame);
    return room.simulator.getAgentPosition(agent).x;
  };
  room.stamp({1, 0}, {1, 20});
  room.ground.ProcessObstacles();
  room.stamp({-2, 0}, {1, 20});
  // The first wall begins at x = 0.5 and stops the agent. The second, from -2.5 to -1.5, was
  // marked after processing and lets it through.
  EXPECT_NEAR(walkRight(), 0.3f, 0.01f);
  room.build();
  // The rebuilt grid has no walls, so the agent covers the full 3 * 4 = 12 units from 0.3.
  EXPECT_NEAR(walkRight(), 12.3f, 0.01f);
}

}  // namespace
}  // namespace game
