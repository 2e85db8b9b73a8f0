// What the Simulator is made of, each compared with a plain search for the same.
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <span>
#include <vector>

#include "engine/core/random.h"
#include "entities/navigation/crowd_index.h"
#include "entities/navigation/half_planes.h"

namespace game {
namespace {

using engine::Vec2;

TEST(CrowdIndex, FindsTheEightNearest) {
  engine::Random random(1);
  for (const float extent : {1.0f, 8.0f, 40.0f, 500.0f}) {  // the last one is larger than all fields together
    std::vector<Vec2> places(300);
    // An extent of 1 packs all 300 into a few units, so that far more than the permitted number
    // are in sight. With 500 hardly any are, and the expected list becomes short or empty.
    for (Vec2& place : places) place = {random.range(-extent, extent), random.range(-extent, extent)};
    CrowdIndex index;
    index.reserve(places.size());
    index.build(places);
    for (std::uint32_t who = 0; who < places.size(); ++who) {
      const auto distanceTo = [&](Vec2 other) { return glm::distance(index.place(who), other); };
      std::vector<float> expected, found;
      for (const Vec2& other : places) expected.push_back(distanceTo(other));
      std::ranges::sort(expected);
      expected.erase(expected.begin());  // himself
      // Cutting to the nearest ones comes before dropping those out of sight, so the list may end
      // up shorter than mostNeighbours.
      expected.resize(CrowdIndex::mostNeighbours);
      std::erase_if(expected, [](float distance) { return distance >= CrowdIndex::sight; });

      EXPECT_EQ(index.place(who), places[index.order()[who]]);
      float radius = random.range(0.1f, CrowdIndex::sight);
      for (const std::uint32_t other : index.nearest(who, radius)) found.push_back(distanceTo(index.place(other)));
      // The floats are compared exactly, which works because both lists are computed by distanceTo
      // and the index keeps the coordinates unchanged.
      ASSERT_EQ(found, expected) << extent;
    }
  }
}

// How much the velocity breaks the plane that it breaks most.
float harmOf(std::span<const HalfPlane> planes, Vec2 velocity) {
  float most = 0;
  for (const auto& [normal, least] : planes) most = std::max(most, least - glm::dot(normal, velocity));
  return most;
}

TEST(HalfPlanes, ChooseTheBestVelocity) {
  constexpr float speed = 3;
  std::vector<Vec2> velocities;  // a net over all that are possible
  // For example, i = 5950 gives the length 3 * 29 / 59, about 1.47, and the angle 150 * 0.0314159,
  // about 4.71.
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
    // Firm planes come first in the vector, so that first() and subspan() can split it later.
    // Round 8 has 2 firm planes and 8 others, round 0 has none.
    const std::size_t firm = static_cast<std::size_t>(round % 3);
    for (std::size_t i = 0; i < firm + static_cast<std::size_t>(round % 9); ++i) {
      const float angle = random.range(-3.2f, 3.2f);
      planes.push_back({{std::cos(angle), std::sin(angle)}, random.range(-2.0f, i < firm ? 0.0f : 2.0f)});
      i < firm ? choice.addFirm(planes.back()) : choice.add(planes.back());
    }
    const auto walls = std::span(planes).first(firm), others = std::span(planes).subspan(firm);
    const Vec2 wish{random.range(-4.0f, 4.0f), random.range(-4.0f, 4.0f)};

    float leastHarm = 100, leastDistance = 100;
    for (const Vec2 velocity : velocities) {
      // The samples with length 0 pass here, as no firm plane has a positive bound. Thus leastHarm
      // is set in each round.
      if (harmOf(walls, velocity) > 0) continue;
      const float harm = harmOf(others, velocity);
      leastHarm = std::min(leastHarm, harm);
      if (harm == 0) leastDistance = std::min(leastDistance, glm::distance(velocity, wish));
    }
    crowded += leastHarm > 0;

    const Vec2 chosen = choice.nearestTo(wish, speed);
    EXPECT_LE(glm::length(chosen), speed * 1.0001f);
    EXPECT_LE(harmOf(walls, chosen), 1e-4f) << round;
    // The samples are only some of the possible velocities, so the best one can't beat the true
    // optimum. The choice may be better than it, but worse only by a rounding error.
    EXPECT_LE(harmOf(others, chosen), leastHarm + 1e-3f) << round;
    EXPECT_LE(glm::distance(chosen, wish), leastDistance + 1e-3f) << round;
  }
  EXPECT_GT(crowded, 50);
}

}  // namespace
}  // namespace game
