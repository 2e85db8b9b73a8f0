/*
 * Checks small helpers for numbers, vectors, screen areas, lists and displayed text, one behaviour
 * per test. The inputs sit on the borders where a rewrite would most easily differ: ties in
 * rounding, inclusive edges, empty lists, and numbers that round up into the next unit. The
 * expected strings are exact, down to spaces and separators. No test depends on another.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <array>

#include "framework/text/string_format.h"
#include "framework/util/list_extend.h"
#include "framework/util/math_utils.h"
#include "framework/util/my_utility.h"
#include "framework/util/position_utils.h"
#include "framework/util/vector_utils.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;

// 0.125, 0.375 and -2.5 are exact in binary, so they are true ties: 0.125 goes down to 0.12 and
// 0.375 up to 0.38, each to an even last digit.
TEST(MathUtils, RoundsHalvesToTheEvenNeighbour) {
  EXPECT_FLOAT_EQ(JVMathUtils::GetFormatFloat(0.125f, 2), 0.12f);
  EXPECT_FLOAT_EQ(JVMathUtils::GetFormatFloat(0.375f, 2), 0.38f);
  EXPECT_FLOAT_EQ(JVMathUtils::GetFormatFloat(-2.5f, 0), -2);
  EXPECT_FLOAT_EQ(JVMathUtils::GetFormatFloat(12345.678f, 2), 12345.68f);
}

// The tolerance lies between 0.0005 and 0.002, and a single component beyond it is enough to fail.
TEST(MathUtils, ApproximateEqualityChecksEveryComponent) {
  EXPECT_TRUE(JVMathUtils::IsApproximateEqual(Vec3(1, 2, 3), Vec3(1.0005f, 2, 2.9995f)));
  for (const Vec3 off : {Vec3(0.002f, 0, 0), Vec3(0, -0.002f, 0), Vec3(0, 0, 0.002f)})
    EXPECT_FALSE(JVMathUtils::IsApproximateEqual(Vec3(0), off));
}

TEST(MathUtils, VectorsMayBeAlmostEqualInSomeComponents) {
  using enum JVMathUtils::OperaSymbol;
  // Only y is close, and its difference of 0.5 equals the permitted error, so the limit is
  // inclusive. Or needs one such component, And needs all three.
  EXPECT_TRUE(JVMathUtils::IsApproximateEqualByError({1, 2, 3}, {9, 2.5f, 9}, 0.5f, Or));
  EXPECT_FALSE(JVMathUtils::IsApproximateEqualByError({1, 2, 3}, {9, 2.5f, 9}, 0.5f, And));
  EXPECT_TRUE(JVMathUtils::IsApproximateEqualByError({1, 2, 3}, {1, 2.5f, 3}, 0.5f, And));
}

TEST(MathUtils, AnglesModulo360KeepTheirSign) {
  EXPECT_EQ(JVMathUtils::CompareTo360(-450), -90);
  EXPECT_EQ(JVMathUtils::CompareTo360(725), 5);
}

// The size is the full extent around the center: 4 by 6 at (10, 20) covers x 8 to 12 and z 17 to
// 23. The first point is a corner, and its height of 99 is ignored.
TEST(MathUtils, RectanglesOnTheGroundIncludeTheirEdges) {
  const Vec3 center(10, 0, 20);
  EXPECT_TRUE(JVMathUtils::IsFindposInRect({12, 99, 17}, center, {4, 6}));
  EXPECT_FALSE(JVMathUtils::IsFindposInRect({12.1f, 0, 20}, center, {4, 6}));
  EXPECT_FALSE(JVMathUtils::IsFindposInRect({10, 0, 23.1f}, center, {4, 6}));
}

// The axis has length 5, so the rotation must not depend on its length. The height of 1 stays,
// while z 2 becomes x 2.
TEST(VectorUtils, APositiveRotationAboutUpTakesForwardToTheRight) {
  const Vec3 turned = VectorUtils::RotateVector3({0, 1, 2}, 90, 5.0f * engine::up);
  EXPECT_TRUE(JVMathUtils::IsApproximateEqual(turned, {2, 1, 0})) << VectorUtils::Vec3ConverToString(turned, 3);
}

TEST(VectorUtils, DistancesIgnoreHeight) {
  // The offsets on the ground are 3 and 4, hence 5; the vector between the points gets a height of
  // 0.
  EXPECT_EQ(VectorUtils::GetXZPlatDistance({1, 50, 1}, {4, -7, 5}), 5);
  EXPECT_EQ(VectorUtils::GetXZPlatVectorAtoB({1, 50, 1}, {4, -7, 5}), Vec3(3, 0, 4));
}

// Angles grow counterclockwise from up, so right is -90. Straight down gives 180 rather than -180,
// and a stick at rest gives 0.
TEST(VectorUtils, ArrowsFollowTheStick) {
  struct Case {
    Vec2 stick;
    float angle;
  };
  for (const auto& [stick, angle] : {Case{{0, 1}, 0}, Case{{1, 0}, -90}, Case{{-1, 0}, 90}, Case{{-1, 1}, 45},
                                     Case{{0, -1}, 180}, Case{{0, 0}, 0}})
    EXPECT_FLOAT_EQ(VectorUtils::GetVectorPlatAngle(stick), angle) << VectorUtils::Vec2ConverToString(stick);
}

// 0 digits means no rounding at all, while 1 digit turns 1.25 into 1.2, a tie to even. The missing
// space before the third component belongs to the expected format.
TEST(VectorUtils, WritesVectorsIntoLogLines) {
  EXPECT_EQ(VectorUtils::Vec3ConverToString({1.25f, 2.5f, 3}, 0), "(1.25, 2.5,3)");
  EXPECT_EQ(VectorUtils::Vec3ConverToString({1.25f, 2.5f, 3}, 1), "(1.2, 2.5,3)");
  EXPECT_EQ(VectorUtils::Vec2IntConverToString({24, 32}), "(24, 32)");
}

TEST(PositionUtils, TouchAreasIncludeTheirEdges) {
  const std::array<Vec2, 4> corners = {Vec2(1, 9), Vec2(5, 9), Vec2(5, 2), Vec2(1, 2)};
  EXPECT_TRUE(PositionUtils::IsTheVec2InRect(corners, {1, 9}));
  EXPECT_TRUE(PositionUtils::IsTheVec2InRect(corners, {5, 2}));
  EXPECT_FALSE(PositionUtils::IsTheVec2InRect(corners, {3, 1}));
  // The offset (3, 4) has length 5, exactly the radius, and still counts as inside; (3.1, 4) is
  // about 5.06 away.
  EXPECT_TRUE(PositionUtils::IsTheVec2InCircle({1, 1}, 5, {4, 5}));
  EXPECT_FALSE(PositionUtils::IsTheVec2InCircle({1, 1}, 5, {4.1f, 5}));
}

// Rounding goes towards minus infinity: -0.1 ms becomes -1, where a cast would give 0. The product
// must be a float: 0.7f is slightly below 0.7, and only rounding to single precision brings it to
// 700, where double would give 699.
TEST(MyUtility, SecondToMSRoundsDownInSinglePrecision) {
  EXPECT_EQ(MyUtility::SecondToMS(1.2345f), 1234);
  EXPECT_EQ(MyUtility::SecondToMS(-0.0001f), -1);
  EXPECT_EQ(MyUtility::SecondToMS(0.7f), 700);
}

// Each element is followed by a semicolon, the last one too. The bound is inclusive, and an empty
// list fails the check, unlike with std::all_of.
TEST(ListExtend, FormatsListsAndChecksLowerBounds) {
  EXPECT_EQ(ListExtend::ConvertToString(std::vector<int>{1, 2}), "1;2;");
  EXPECT_EQ(ListExtend::ConvertToString(std::vector<float>{0.5f, 100}), "0.5;100;");
  EXPECT_TRUE(ListExtend::IsAllElementsLargeB(std::vector<int>{5, 6}, 5));
  EXPECT_FALSE(ListExtend::IsAllElementsLargeB(std::vector<int>{5, 4}, 5));
  EXPECT_FALSE(ListExtend::IsAllElementsLargeB({}, 5));
}

// The digits count significant figures, but whole numbers below 1000 are never cut. Rounding can
// move a number to the next unit: 999999 with 3 digits would be 1000K, so it becomes 1M, while 6
// digits still fit as 999.999K. Trailing zeros are dropped.
TEST(GameStringFormat, LargeNumbersGetAUnit) {
  struct Case {
    std::int64_t number;
    int digits;
    const char* text;
  };
  for (const auto& [number, digits, text] :
       {Case{0, 3, "0"}, Case{999, 1, "999"}, Case{1000, 3, "1K"}, Case{1234, 3, "1.23K"},
        Case{1234567, 3, "1.23M"}, Case{123456, 4, "123.5K"}, Case{999499, 3, "999K"}, Case{999999, 3, "1M"},
        Case{999999, 4, "1M"}, Case{999999, 6, "999.999K"}, Case{INT64_MAX, 3, "9.22E"}})
    EXPECT_EQ(GameStringFormat::FormatValid(number, digits), text) << number << " with " << digits;
}

// Here the digit counts decimals, and 1.25K rounds up to 1.3K. 999960 is 999.96K, which rounds to
// 1000.0K and so becomes 1M.
TEST(GameStringFormat, CurrenciesKeepTheirDecimals) {
  struct Case {
    std::int64_t number;
    int digit;
    const char* text;
  };
  for (const auto& [number, digit, text] :
       {Case{999, 2, "999"}, Case{1250, 1, "1.3K"}, Case{1234567, 2, "1.23M"}, Case{999960, 1, "1M"}})
    EXPECT_EQ(GameStringFormat::FormatCurrency(number, digit), text) << number << " with " << digit;
}

TEST(ParseTool, PlaceholdersAreFilledInOrder) {
  EXPECT_EQ(ParseTool::ParseUIText("/replace1 of /replace0, /replace1", {"a", "b"}), "b of a, b");
  // An inserted value may itself hold a placeholder for a later value.
  EXPECT_EQ(ParseTool::ParseUIText("/replace0!", {"<b>/replace1</b>", "5"}), "<b>5</b>!");
  // A value that equals its own placeholder must not be expanded again, or the replacement would
  // never end.
  EXPECT_EQ(ParseTool::ParseUIText("/replace0", {"/replace0"}), "/replace0");
  EXPECT_EQ(ParseTool::ParseUIText("+/replace10%", {"", "2"}), "+20%");  // a 0 that belongs to the text
  // With eleven values index 10 exists, so the longer number is read as a whole instead of as 1
  // followed by a 0.
  EXPECT_EQ(
      ParseTool::ParseUIText("/replace1, /replace10", {"0", "1", "2", "3", "4", "5", "6", "7", "8", "9", "ten"}),
      "1, ten");
}

TEST(ParseTool, KeywordsShowTheirText) {
  // Knows one keyword only. For the others, an empty result makes the parser keep the word and
  // drop its brackets, as it also does with a bracket that is never closed.
  const auto display = [](std::string_view keyword) -> std::optional<std::string_view> {
    if (keyword == "burn") return "Burning";
    return std::nullopt;
  };
  EXPECT_EQ(ParseTool::ParseBuff("no mark", display), "no mark");
  EXPECT_EQ(ParseTool::ParseBuff("gives [burn] and [frost].", display), "gives Burning and frost.");
  EXPECT_EQ(ParseTool::ParseBuff("[burn][burn]", display), "BurningBurning");
  EXPECT_EQ(ParseTool::ParseBuff("left [open", display), "left open");
}

TEST(ParseTool, ExpandsEscapesColorsTextAndSplitsAtCommas) {
  EXPECT_EQ(ParseTool::ParseString("a/nb/sc"), "a\nb\u00A0c");
  // 0.5 * 255 = 127.5 rounds to 128, which is 80 in hexadecimal. The alpha of 0.2 is not written.
  EXPECT_EQ(ParseTool::ColorText("7/9", {1, 0.5f, 0, 0.2f}), "<color=#FF8000>7/9</color>");
  EXPECT_THAT(ParseTool::ParseComma(",a,,b c,"), testing::ElementsAre("a", "b c"));
  EXPECT_THAT(ParseTool::ParseComma(""), testing::IsEmpty());
}

}  // namespace
}  // namespace game
