/*
 * Checks angles, turns and rotations in coordinate planes against small worked values. Angles are
 * in degrees, except that GetRotateVector2 takes radians. The tests share no state.
 */
#include "framework/util/plane_vectors.h"

#include <gtest/gtest.h>

#include "framework/util/math_utils.h"

namespace game::VectorUtils {
namespace {

using engine::Vec3;
using enum CoordPlat;

// In each row the two angles add up to 0 or 360, because they count in opposite directions: -45
// pairs with 45, and 90 with 270.
TEST(PlaneVectors, AnglesInAPlaneStartAtItsReferenceAxis) {
  const struct {
    Vec3 vector;
    CoordPlat plat;
    float angle, positiveAngle;
  } cases[] = {
      {{1, 1, 9}, XYPlat, -45, 45},  {{-1, 0, 9}, XYPlat, 90, 270}, {{0, -1, 0}, XYPlat, 180, 180},
      {{1, 9, 1}, XZPlat, -45, 45},  {{-1, 9, 0}, XZPlat, 90, 270}, {{9, 1, 0}, YZPlat, -90, 90},
      {{9, -1, 1}, YZPlat, 45, 315},
  };
  for (const auto& [vector, plat, angle, positiveAngle] : cases) {
    SCOPED_TRACE(testing::Message() << vector.x << ' ' << vector.y << ' ' << vector.z);
    EXPECT_NEAR(GetVectorPlatAngle(vector, plat, false), angle, 0.001f);
    EXPECT_NEAR(GetVectorPlatAngle(vector, plat, true), positiveAngle, 0.001f);
  }
  // Here the angle is the rise out of the plane: y 1 over z 1 gives 45.
  EXPECT_NEAR(GetVectorThirdPlatAngle({0, 1, 1}, XZPlat), 45, 0.001f);
  EXPECT_NEAR(GetVectorThirdPlatAngle({0, -1, 1}, XZPlat), -45, 0.001f);
  EXPECT_NEAR(Get2VectorXZAngle({1, 5, 0}, {0, -5, 1}), 90, 0.001f);
}

TEST(PlaneVectors, TurnsTheShorterWay) {
  // From 80 to 270 is 190 to the right but 170 to the left, so Left wins.
  for (const auto& [from, target, turn] : {std::tuple(10.0f, 90.0f, LREnum::Right),
                                           {300.0f, 90.0f, LREnum::Right},
                                           {200.0f, 90.0f, LREnum::Left},
                                           {100.0f, 270.0f, LREnum::Right},
                                           {80.0f, 270.0f, LREnum::Left},
                                           {300.0f, 270.0f, LREnum::Left}})
    EXPECT_EQ(GetTargetAngleLR(from, target), turn) << from << " to " << target;
  // 180 itself stays positive, and whole turns drop out: 725 - 720 = 5.
  for (const auto& [angle, clamped] : {std::pair(190.0f, -170.0f), {180.0f, 180.0f}, {725.0f, 5.0f}})
    EXPECT_EQ(FormatAngleClamp180(angle), clamped);
}

TEST(PlaneVectors, RotationsOnTheScreenGoClockwise) {
  const Vec3 right(1, 0, 0);
  EXPECT_TRUE(JVMathUtils::IsApproximateEqual(Vec3(GetRotateVector2({0, 1}, glm::radians(90.0f)), 0), right));
  EXPECT_TRUE(JVMathUtils::IsApproximateEqual(RotateVector2D({0, 1}, 90), right));
  // Only the distance along x counts, not the 4 in y or the direction's length of 2.
  EXPECT_FLOAT_EQ(DirectionDistance({3, 4, 0}, {0, 0, 0}, {-2, 0, 0}), 3);
}

}  // namespace
}  // namespace game::VectorUtils
