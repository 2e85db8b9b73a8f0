/*
 * Pins down the seeded generator and the helpers that draw from it. The JVRandom tests compare
 * exact numbers, since a seed has to give the same sequence for good. The RandomUtilsTest cases
 * call helpers that take no generator, so their fixture sets up a source with a fixed seed first,
 * and they check ranges, frequencies and distinctness instead of exact values.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <array>
#include <limits>
#include <set>
#include <vector>

#include "engine/core/random.h"
#include "framework/util/jv_random.h"
#include "framework/util/my_utility.h"
#include "framework/util/random_utils.h"

namespace game {
namespace {

using testing::ElementsAreArray;

// Each call starts a new generator, so the eight numbers depend on the arguments alone. The upper
// bound is exclusive.
std::vector<int> firstNumbers(int seed, int min = 0, int max = 100) {
  JVRandom random(seed);
  std::vector<int> numbers;
  for (int i = 0; i < 8; ++i) numbers.push_back(random.Range(min, max));
  return numbers;
}

// If this fails, interrupted runs resume in different levels.
TEST(JVRandom, TheSequenceOfASeedNeverChanges) {
  EXPECT_THAT(firstNumbers(0), ElementsAreArray({72, 81, 76, 55, 20, 55, 90, 44}));
  EXPECT_THAT(firstNumbers(42), ElementsAreArray({66, 14, 12, 52, 16, 26, 72, 51}));
  EXPECT_THAT(firstNumbers(1999999999), ElementsAreArray({58, 70, 2, 51, 28, 5, 63, 57}));
}

// The smallest int has no positive counterpart, so negating it would overflow; it shares the
// sequence of the largest int instead.
TEST(JVRandom, SeedsIgnoreTheirSignAndIntMinActsAsIntMax) {
  constexpr int smallest = std::numeric_limits<int>::min(), largest = std::numeric_limits<int>::max();
  EXPECT_EQ(firstNumbers(smallest), firstNumbers(largest));
  EXPECT_EQ(firstNumbers(-42), firstNumbers(42));
}

// Both calls have a single possible result but still advance the generator. Skipping the draw
// would shift every later number of the seed: the last line would then see 66 or 14, not 12.
TEST(JVRandom, ConsumesASampleEvenWhenThereIsNoChoice) {
  JVRandom random(42);
  EXPECT_EQ(random.Range(5, 5), 5);
  EXPECT_EQ(MyUtility::RandomList(std::array{7}, random), 7);
  EXPECT_EQ(random.Range(0, 100), 12);  // the third number of this seed
}

TEST(JVRandom, StaysInWideAndNegativeRanges) {
  constexpr int largest = std::numeric_limits<int>::max();
  for (const int seed : {1, 161803398, 161803399, largest}) {
    for (const int number : firstNumbers(seed, -3, 4)) EXPECT_TRUE(-3 <= number && number < 4) << number;
    for (const int number : firstNumbers(seed, 0, largest)) EXPECT_GE(number, 0);
  }
}

class RandomUtilsTest : public testing::Test {
 protected:
  // Declared before random_, which is constructed from it; members are built in this order and
  // destroyed in reverse.
  engine::Random source_{1};
  GlobalRandom random_{source_};
};

TEST_F(RandomUtilsTest, AGeneratedSeedIsNeverNegative) {
  for (int i = 0; i < 1000; ++i) EXPECT_GE(JVRandom().seed(), 0);
  EXPECT_NE(JVRandom().seed(), JVRandom().seed());
}

// The weights add up to 1, so 10000 draws should give about 1000, 0, 3000 and 6000. The tolerances
// are about five standard deviations (30 for the first count), and a weight of 0 must never be
// drawn.
TEST_F(RandomUtilsTest, WeightsBelowOneAreRespected) {
  const std::vector<float> weights = {0.1f, 0, 0.3f, 0.6f};
  std::array<int, 4> counts{};
  for (int i = 0; i < 10000; ++i) {
    const auto [index, rolled, total] = RandomUtils::GetRandomIndexByWeightList(weights);
    // Stops the test before a bad index, such as -1 cast to a huge unsigned number, writes outside
    // counts.
    ASSERT_TRUE(index >= 0 && index < 4);
    ++counts[static_cast<std::size_t>(index)];
  }
  EXPECT_NEAR(counts[0], 1000, 150);
  EXPECT_EQ(counts[1], 0);
  EXPECT_NEAR(counts[2], 3000, 250);
}

TEST_F(RandomUtilsTest, ZeroWeightsPickTheFirstIndexAndAnEmptyListGivesMinusOne) {
  EXPECT_EQ(RandomUtils::GetRandomIndexByWeightList(std::vector<float>{0, 0}).index, 0);
  EXPECT_EQ(RandomUtils::GetRandomIndexByWeightList({}).index, -1);
}

// The same vector is passed each time and must come back with three entries, so old results are
// replaced and not appended to. Over 200 draws each value from 0 to 4 has to turn up.
TEST_F(RandomUtilsTest, MultipleDrawsNeverRepeat) {
  std::vector<int> drawn;
  std::set<int> seen;
  for (int i = 0; i < 200; ++i) {
    RandomUtils::GetMultiIntList(3, 5, drawn);
    ASSERT_EQ(drawn.size(), 3u);
    const std::set<int> different(drawn.begin(), drawn.end());
    EXPECT_EQ(different.size(), 3u);
    seen.merge(std::set(different));
  }
  EXPECT_THAT(seen, testing::ElementsAre(0, 1, 2, 3, 4));

  RandomUtils::GetMultiIntList(9, 5, drawn);  // more than there are
  EXPECT_THAT(drawn, testing::UnorderedElementsAre(0, 1, 2, 3, 4));
}

}  // namespace
}  // namespace game
