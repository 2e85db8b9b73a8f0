/*
 * Fires single waves from rows that differ in their scattering columns and compares where the
 * shots start, where they head and what they aim at. Fixed placements are checked against a table
 * of exact results, while random ones are repeated many times and checked for their limits and
 * gaps. For one round, wave clears the earlier shots, puts the hero back, emits and reads the new
 * shots. Positions on the ground are pairs of x and z, so the y of such a pair is the world's z.
 */
#include <set>
#include <utility>

#include "combat/emitters/emitters.h"

namespace game {
namespace {

// The hero stands at (1, 2) and aims along +x, at the point (7, 2). So a positive angle leans towards -z.
class ScatteringTest : public EmittersFight {
 protected:
  struct Shot {
    engine::Vec2 start;
    float angle;  // from the aim
    engine::Vec2 target;
  };

  // Makes a row that fires its one wave at once. The columns are raw JSON and must come without a
  // comma at either end.
  static std::string row(std::size_t id, std::size_t count, std::string_view columns, int bulletID = 5) {
    return fmt::format(
        R"({{"id": {}, "bulletID": {}, "bulletsCount": {}, "lifetime": -1, "continueEmitParams": [1, 0, 1, 0], {}}})",
        id, bulletID, count, columns);
  }

  // The range starts at the point and runs back to the hero, as when an action aims at an opponent.
  std::vector<Shot> wave(int id, ResEmitDecisionType decision = ResEmitDecisionType::Point) {
    const ActionExtendStruct aim{decision, {{6, 0, 0}}, {{6, 0, 0}, {7, 0, 2}, {7, 0, 2}, {-6, 0, 0}}};
    shots->Reset();
    hero().RePos({1, 0, 2});
    emit(hero(), id, {.ActionExtendStruct = aim});
    // A whole frame could also move the shots, and their positions would no longer be their
    // starts.
    emitters->Update();
    std::vector<Shot> fired;
    for (const auto& shot : shots->FOs())
      fired.push_back({{shot->position().x, shot->position().z},
                       engine::signedAngleAboutUp(engine::right, shot->GetMoveDirect()),
                       {shot->data.TargetPos.x, shot->data.TargetPos.z}});
    emitters->Reset();
    return fired;
  }

  // From (1, 2), an angle of 90 and a distance of 3 give (1, -1).
  static engine::Vec2 from(engine::Vec2 center, float angle, float distance) {
    const engine::Vec3 offset = engine::rotateAboutUp(engine::right, angle) * distance;
    return center + engine::Vec2(offset.x, offset.z);
  }
  static Shot fanned(float angle, float distance = 10) { return {muzzle, angle, from(muzzle, angle, distance)}; }
  // The offset goes to the same side as a positive angle: beside(2) starts at (1, 0) and aims at
  // (11, 0), ten units ahead.
  static Shot beside(float offset) { return {{1, 2 - offset}, 0, {11, 2 - offset}}; }
  // The angle serves both as the shot's heading and as the direction from the point to its target:
  // 180 and 4 give the target (3, 2).
  static Shot backFromPoint(float angle, float distance) { return {muzzle, angle, from(point, angle, distance)}; }

  static constexpr engine::Vec2 muzzle{1, 2}, point{7, 2};
};

TEST_F(ScatteringTest, EachKindPlacesAndAimsItsShots) {
  const std::string sector = R"("scatteringType": "Sector", )", parallel = R"("scatteringType": "Parallel", )";
  const std::string range = R"("scatteringType": "Range", )", random = R"("isRandomEmit": true, )";
  const std::string inSector = range + R"("RangeEmitRangeType": "Sector", )";
  const std::string inRing = range + R"("RangeEmitRangeType": "Ring", )";
  const Shot atPoint{muzzle, 0, point};
  // With a leading 0 the next number is the gap, so five shots 15 degrees apart reach from -30 to
  // 30. A fan is held to a full circle: four shots 200 apart would span 600 degrees, so they share
  // 360 and stand 120 apart. Random gaps that don't fit are evened out: three shots 30 apart need
  // 60 degrees but have 40, so they stand 20 apart. An even ring takes the middle radius, (2 + 4)
  // / 2 = 3.
  const struct {
    std::string columns;
    // The number of shots expected is also written as the row's bulletsCount, so an empty list
    // tests a count of 0.
    std::vector<Shot> shots;
    int bulletID = 5;
    ResEmitDecisionType decision = ResEmitDecisionType::Point;
  } cases[] = {
      {R"("scatteringType": "None")", {atPoint, atPoint}},
      {R"("scatteringType": "None")", {fanned(0)}, 5, ResEmitDecisionType::Direct},
      {R"("scatteringType": "None")", {{muzzle, 0, muzzle}}, 5, ResEmitDecisionType::None},
      {R"("scatteringType": "None", "emitStartPosOffset": [1, 0, 2])", {{{3, 1}, 0, point}}},
      {R"("scatteringType": "None")", {}},

      {sector + R"("sectorEmitAverageParams": [0, 15])",
       {fanned(-30), fanned(-15), fanned(0), fanned(15), fanned(30)}},
      {sector + R"("sectorEmitAverageParams": [1, 15, 5])", {fanned(-25), fanned(0), fanned(25)}},
      {sector + R"("sectorEmitAverageParams": [1, 20, 0])", {fanned(-10)}},
      {sector + R"("sectorEmitAverageParams": [0, 200])", {fanned(-180), fanned(-60), fanned(60), fanned(180)}},
      {sector + random + R"("sectorEmitRandomParams": [90, 10])", {fanned(-45), fanned(45)}},
      {sector + random + R"("sectorEmitRandomParams": [40, 30])", {fanned(-20), fanned(0), fanned(20)}},

      {parallel + R"("parallelEmitAverageParams": [0, 1])", {beside(-1), beside(0), beside(1)}},
      {parallel + R"("parallelEmitAverageParams": [1, 1, 1])", {beside(-2), beside(0), beside(2)}},
      {parallel + R"("parallelEmitAverageParams": [1, 1, 1])", {beside(0)}},
      {parallel + random + R"("parallelEmitRandomParams": [4, 1])", {beside(-2), beside(2)}},
      {parallel + random + R"("parallelEmitRandomParams": [4, 1])", {beside(-2)}},

      {range + R"("RangeEmitRangeType": "None")", {atPoint, atPoint}},
      {range + random + R"("RangeEmitRangeType": "None")", {atPoint, atPoint}},
      {inSector + R"("rangeEmitRangeAverageParams": [4, 60])",
       {backFromPoint(150, 4), backFromPoint(180, 4), backFromPoint(210, 4)}},
      {inSector + R"("rangeEmitRangeAverageParams": [4, 60])", {backFromPoint(150, 4)}},
      {inSector + R"("rangeEmitRangeAverageParams": [4, 60])",
       {backFromPoint(150, 4), backFromPoint(180, 2), backFromPoint(210, 4)},
       6},
      {inSector + R"("rangeEmitRangeAverageParams": [4, 60])", {{muzzle, 0, {11, 2}}}, 6},
      {inRing + R"("rangeEmitRangeAverageParams": [2, 4, 90])", {fanned(-45, 3), fanned(0, 3), fanned(45, 3)}},
      {inRing + R"("rangeEmitRangeAverageParams": [2, 4, 90])", {fanned(0, 3)}},
      {inRing + random + R"("rangeEmitRangeRandomParams": [2, 4, 90, 1])", {fanned(0, 3)}},
      // Two grid points for three shots, and then none at all.
      {inSector + random + R"("rangeEmitRangeRandomParams": [2, 0, 2])",
       {{muzzle, 0, {9, 2}}, atPoint, {muzzle, 0, {9, 2}}}},
      {inRing + random + R"("rangeEmitRangeRandomParams": [4, 2, 90, 1])", {atPoint, atPoint}},
  };
  std::string rows;
  for (std::size_t i = 0; i < std::size(cases); ++i)
    rows += (i > 0 ? "," : "") + row(i + 1, cases[i].shots.size(), cases[i].columns, cases[i].bulletID);
  beginWith(rows);

  // Counted after the start, so that the last check shows that no case logs anything, not even
  // those with too few grid points.
  const std::size_t logged = log.lines().size();
  int id = 0;
  for (const auto& expected : cases) {
    SCOPED_TRACE(expected.columns);
    const std::vector<Shot> fired = wave(++id, expected.decision);
    ASSERT_EQ(fired.size(), expected.shots.size());
    for (std::size_t i = 0; i < fired.size(); ++i) {
      EXPECT_NEAR(glm::distance(fired[i].start, expected.shots[i].start), 0, 0.001) << i;
      // Angles are compared around the circle: 210 is read back as -150, and the remainder turns
      // the difference of -360 into 0.
      EXPECT_NEAR(std::remainder(fired[i].angle - expected.shots[i].angle, 360), 0, 0.01) << i;
      EXPECT_NEAR(glm::distance(fired[i].target, expected.shots[i].target), 0, 0.001) << i;
    }
  }
  EXPECT_EQ(log.lines().size(), logged);
}

TEST_F(ScatteringTest, RandomFansAndLinesKeepTheirEdgesAndGaps) {
  beginWith(
      row(1, 4, R"("isRandomEmit": true, "sectorEmitRandomParams": [90, 10])") + "," +
      row(2, 4, R"("isRandomEmit": true, "scatteringType": "Parallel", "parallelEmitRandomParams": [9, 1])"));
  std::set<std::pair<float, float>> seen;
  for (int round = 0; round < 100; ++round) {
    const std::vector<Shot> fan = wave(1), line = wave(2);
    for (std::size_t i = 1; i < 4; ++i) {
      // Three gaps of at least 10 degrees use 30 of the 90, which leaves 60 to share out at
      // random.
      EXPECT_GT(fan[i].angle - fan[i - 1].angle, 9.99);
      EXPECT_GT(line[i - 1].start.y - line[i].start.y, 0.999);
    }
    EXPECT_NEAR(fan[3].angle - fan[0].angle, 90, 0.01);
    EXPECT_NEAR(line[0].start.y - line[3].start.y, 9, 0.001);
    seen.emplace(fan[2].angle, line[2].start.y);
  }
  // A few rounds may be alike by chance, but a fixed placement would give a single pair.
  EXPECT_GT(seen.size(), 90u);
}

TEST_F(ScatteringTest, ARandomBombardmentCoversItsAreaWithDistinctPoints) {
  const std::string random = R"("scatteringType": "Range", "isRandomEmit": true, "RangeEmitRangeType": )";
  beginWith(row(1, 6, random + R"("Sector", "rangeEmitRangeRandomParams": [5, 90, 0])") + "," +
            row(2, 6, random + R"("Ring", "rangeEmitRangeRandomParams": [2, 5, 270, 1])"));
  // Row 1 asks for a spacing of 0, yet its points must still lie 0.2 apart. The half angles are
  // half of the 90 and 270 degrees in the rows.
  const struct {
    int id;
    float inner, halfAngle, spacing;
  } cases[] = {{1, 0, 45, 0.2f}, {2, 2, 135, 1}};
  for (const auto& [id, inner, halfAngle, spacing] : cases) {
    float leftmost = 0, rightmost = 0;
    for (int round = 0; round < 40; ++round) {
      const std::vector<Shot> fired = wave(id);
      ASSERT_EQ(fired.size(), 6u);
      for (std::size_t i = 0; i < fired.size(); ++i) {
        const engine::Vec2 offset = fired[i].target - point;
        EXPECT_THAT(glm::length(offset), testing::AllOf(testing::Ge(inner - 0.001), testing::Le(5.001)));
        const float angle = engine::signedAngleAboutUp(engine::right, {offset.x, 0, offset.y});
        leftmost = std::min(leftmost, angle);
        rightmost = std::max(rightmost, angle);
        for (std::size_t j = 0; j < i; ++j)
          EXPECT_GT(glm::distance(fired[i].target, fired[j].target), spacing - 0.001);
      }
    }
    // For a half angle of 45 this accepts -45.01 to -36.99: of 240 shots, one must come within
    // about 8 degrees of the edge and none may pass it.
    EXPECT_NEAR(leftmost, 4 - halfAngle, 4.01);
    EXPECT_NEAR(rightmost, halfAngle - 4, 4.01);
  }
}

}  // namespace
}  // namespace game
