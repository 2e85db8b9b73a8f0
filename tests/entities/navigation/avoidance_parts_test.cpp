// Compares the Simulator's building blocks with brute-force searches.
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <span>
#include <vector>

#include "engine/core/random.h"
#include "entities/navigation/half_planes.h"
#include "entities/navigation/neighbour_grid.h"

namespace game {
namespace {

using engine::Vec2;

TEST(NeighbourGrid, FindsTheEightNearest) {
  engine::Random random(1);
  for (const float extent : {1.0f, 8.0f, 40.0f, 500.0f}) {  // the last one exceeds the index's grid
    std::vector<Vec2> positions(300);
    for (Vec2& position : positions) position = {random.range(-extent, extent), random.range(-extent, extent)};
    NeighbourGrid index;
    index.reserve(positions.size());
    index.build(positions);
    // Here who is a slot in the index's own order, not an index into positions. The check on
    // order() proves that the two are mapped to each other correctly.
    for (std::uint32_t who = 0; who < positions.size(); ++who) {
      const auto distanceTo = [&](Vec2 other) { return glm::distance(index.position(who), other); };
      std::vector<float> expected, found;
      for (const Vec2& other : positions) expected.push_back(distanceTo(other));
      std::ranges::sort(expected);
      expected.erase(expected.begin());  // the agent itself
      expected.resize(NeighbourGrid::maxNeighbours);
      std::erase_if(expected, [](float distance) { return distance >= NeighbourGrid::sight; });

      EXPECT_EQ(index.position(who), positions[index.order()[who]]);
      // The expected distances do not depend on this radius, so nearest() has to find the same
      // neighbours for whatever value it is given.
      float radius = random.range(0.1f, NeighbourGrid::sight);
      for (const std::uint32_t other : index.nearest(who, radius))
        found.push_back(distanceTo(index.position(other)));
      // The vectors are compared element by element, so the neighbours must also come in ascending
      // order of distance.
      ASSERT_EQ(found, expected) << extent;
    }
  }
}

// Returns the largest violation of any plane by the velocity.
float violationOf(std::span<const HalfPlane> planes, Vec2 velocity) {
  // A plane allows the velocities whose dot product with the normal is at least `least`. Starting
  // at 0 makes satisfied planes count as no violation. With normal {1, 0} and least 1, the
  // velocity {0.4, 0} gives 0.6.
  float most = 0;
  for (const auto& [normal, least] : planes) most = std::max(most, least - glm::dot(normal, velocity));
  return most;
}

TEST(HalfPlanes, ChooseTheBestVelocity) {
  constexpr float speed = 3;
  std::vector<Vec2> velocities;  // samples of all possible velocities
  // The integer division gives 60 lengths from 0 to speed, and the remainder gives 200 angles for
  // each.
  for (int i = 0; i < 12'000; ++i) {
    const float length = speed * static_cast<float>(i / 200) / 59,
                angle = static_cast<float>(i % 200) * 0.0314159f;
    velocities.push_back(length * Vec2{std::cos(angle), std::sin(angle)});
  }

  engine::Random random(2);
  int crowded = 0;
  for (int round = 0; round < 300; ++round) {
    std::vector<HalfPlane> planes;
    HalfPlanes choice;
    const std::size_t hard = static_cast<std::size_t>(round % 3);
    for (std::size_t i = 0; i < hard + static_cast<std::size_t>(round % 9); ++i) {
      const float angle = random.range(-3.2f, 3.2f);
      // Hard planes have no positive bound, so standing still satisfies all of them together. The
      // others may demand up to 2 and contradict each other.
      planes.push_back({{std::cos(angle), std::sin(angle)}, random.range(-2.0f, i < hard ? 0.0f : 2.0f)});
      i < hard ? choice.addHard(planes.back()) : choice.add(planes.back());
    }
    const auto walls = std::span(planes).first(hard), others = std::span(planes).subspan(hard);
    const Vec2 preferred{random.range(-4.0f, 4.0f), random.range(-4.0f, 4.0f)};

    float leastViolation = 100, leastDistance = 100;
    for (const Vec2 velocity : velocities) {
      if (violationOf(walls, velocity) > 0) continue;
      const float violation = violationOf(others, velocity);
      leastViolation = std::min(leastViolation, violation);
      // Without a sample that satisfies every plane this stays at 100, and the distance check
      // below then holds for any choice.
      if (violation == 0) leastDistance = std::min(leastDistance, glm::distance(velocity, preferred));
    }
    crowded += leastViolation > 0;

    const Vec2 chosen = choice.nearestTo(preferred, speed);
    EXPECT_LE(glm::length(chosen), speed * 1.0001f);
    EXPECT_LE(violationOf(walls, chosen), 1e-4f) << round;
    EXPECT_LE(violationOf(others, chosen), leastViolation + 1e-3f) << round;
    EXPECT_LE(glm::distance(chosen, preferred), leastDistance + 1e-3f) << round;
  }
  // Guards the test itself: enough rounds must have planes that no sample can satisfy together.
  EXPECT_GT(crowded, 50);
}

}  // namespace
}  // namespace game
