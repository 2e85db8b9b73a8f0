/*
 * Checks the random numbers, curves and number texts that other code takes its values from. The
 * random tests rely on fixed seeds, so their statistical checks give the same result in each run.
 * The curve tests compare against polynomials that can be worked out by hand.
 */
#include <gmock/gmock.h>

#include <clocale>
#include <cmath>
#include <limits>
#include <set>

#include "engine/core/curve.h"
#include "engine/core/number_text.h"
#include "engine/core/random.h"

namespace engine {
namespace {

using testing::Optional;

TEST(Random, FloatsIncludeBothEndsAndIntsExcludeTheUpper) {
  Random random(7);
  // The range from 1 to the very next float holds two values, so a thousand draws should show both
  // ends.
  const float next = std::nextafter(1.0f, 2.0f);
  std::set<float> floats;
  std::set<int> ints;
  for (int i = 0; i < 1000; ++i) {
    floats.insert(random.range(1.0f, next));
    ints.insert(random.range(-2, 3));
  }
  EXPECT_THAT(floats, testing::ElementsAre(1.0f, next));
  EXPECT_THAT(ints, testing::ElementsAre(-2, -1, 0, 1, 2));
  EXPECT_EQ(random.range(5, 5), 5);
  // An empty or reversed range yields its lower bound.
  EXPECT_EQ(random.range(5, 1), 5);

  using Limits = std::numeric_limits<int>;
  bool low = false, high = false;
  // The width of this range doesn't fit in an int. The conditional picks which flag to set.
  for (int i = 0; i < 100; ++i) (random.range(Limits::min(), Limits::max()) < 0 ? low : high) = true;
  EXPECT_TRUE(low && high);
}

TEST(Random, IsUniformAndReproducibleBySeed) {
  for (const std::uint64_t seed : {0, 1, 2}) {
    Random random(seed), same(seed), other(seed + 1);
    int counts[10] = {}, equal = 0;
    for (int i = 0; i < 100000; ++i) {
      const int drawn = random.range(0, 10);
      ++counts[drawn];
      ASSERT_EQ(drawn, same.range(0, 10));
      equal += drawn == other.range(0, 10);
    }
    // The standard deviation is about 95, so 500 leaves ample room. Two unrelated sequences also
    // agree in one draw of ten.
    for (const int count : counts) EXPECT_NEAR(count, 10000, 500);
    EXPECT_NEAR(equal, 10000, 500);
  }
}

TEST(Curve, HoldsItsEndValuesOutsideItsKeys) {
  const Curve curve = Curve::linear(2, 4, 10);
  EXPECT_EQ(curve.endTime(), 10);
  EXPECT_EQ(curve.at(-1), 2);
  EXPECT_FLOAT_EQ(curve.at(2.5f), 2.5f);
  EXPECT_EQ(curve.at(10), 4);
  EXPECT_EQ(curve.at(11), 4);
  EXPECT_EQ(Curve::constant(3).at(0.5f), 3);
  EXPECT_EQ(Curve().at(1), 0);
  // With no duration there is nothing to divide by, and the end value wins.
  EXPECT_EQ(Curve::linear(2, 4, 0).at(0), 4);
}

TEST(Curve, InterpolatesWithTheSlopesOfItsKeys) {
  const Curve smooth({{0, 0, 0, 0}, {2, 1, 0, 0}});
  EXPECT_FLOAT_EQ(smooth.at(1), 0.5f);
  // 3/16 - 2/64 = 0.15625.
  EXPECT_FLOAT_EQ(smooth.at(0.5f), 0.15625f);  // 3t² - 2t³ at a quarter

  // Slopes are per second, so this is t² - t over [0, 3].
  const Curve parabola({{0, 0, 0, -1}, {3, 6, 5, 0}});
  // The slope 2t - 1 is -1 when leaving the first key and 5 when reaching the second, whose value
  // is 9 - 3 = 6.
  for (const float t : {0.5f, 1.0f, 2.0f, 2.9f}) EXPECT_NEAR(parabola.at(t), t * t - t, 1e-5);
}

TEST(Curve, AnInfiniteSlopeIsAStep) {
  const float step = std::numeric_limits<float>::infinity();
  // The step may be set on either side: the first key leaves with an infinite slope, the third
  // arrives with one. Both hold the earlier value until the next key's time.
  const Curve curve({{0, 1, 0, step}, {1, 2, 0, 0}, {2, 3, -step, 0}, {3, 4, 0, 0}});
  EXPECT_EQ(curve.at(0.999f), 1);
  EXPECT_EQ(curve.at(1), 2);
  EXPECT_EQ(curve.at(1.5f), 2);
  EXPECT_EQ(curve.at(2), 3);
}

TEST(Curve, KeysMayBeUnsortedAndShareATime) {
  const Curve jump({{2, 9}, {1, 3}, {1, 7}, {0, 3}});
  EXPECT_EQ(jump.at(0.3f), 3);
  // Sorting must keep the written order of keys that share a time, as the later one wins there.
  EXPECT_EQ(jump.at(1), 7);
  EXPECT_EQ(jump.at(std::nanf("")), 9);
}

TEST(NumberText, TheEntireTextMustBeANumber) {
  EXPECT_THAT(parseInt("-250"), Optional(-250));
  EXPECT_THAT(parseTruncatedInt("250.9"), Optional(250));
  EXPECT_THAT(parseTruncatedInt("-1.5"), Optional(-1));
  EXPECT_THAT(parseTruncatedInt("7"), Optional(7));
  EXPECT_THAT(parseFloat("0.1"), Optional(0.1f));
  // The long number exceeds an int, and a comma is no decimal point.
  for (const char* text : {"", " ", "-", "abc", "1,5", "1.5x", "99999999999", "nan", "0x10"}) {
    EXPECT_FALSE(parseInt(text)) << text;
    EXPECT_FALSE(parseTruncatedInt(text)) << text;
  }
  for (const char* text : {"", "1,5", "1.5x", "nan", "inf", "1e99"}) EXPECT_FALSE(parseFloat(text)) << text;
  EXPECT_FALSE(parseInt("250.9"));
}

TEST(NumberText, WritesTheShortestTextThatReadsBack) {
  EXPECT_EQ(toText(0.1f), "0.1");
  EXPECT_EQ(toText(3.0f), "3");
  EXPECT_EQ(toText(-2.5f), "-2.5");
  EXPECT_EQ(toText(100000.0f), "100000");
  EXPECT_EQ(toText(0.1), "0.1");
  EXPECT_EQ(toText(-12), "-12");
  Random random(1);
  for (int i = 0; i < 1000; ++i) {
    const float number = random.range(-1e6f, 1e6f);
    // The comparison is exact, so the text must keep enough digits to restore the same float.
    ASSERT_THAT(parseFloat(toText(number)), Optional(number));
  }
}

}  // namespace
}  // namespace engine
