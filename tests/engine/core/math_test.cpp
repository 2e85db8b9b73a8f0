/*
 * Checks the vector, angle, rotation and rectangle helpers, mostly at the inputs where a plain
 * formula breaks down: zero vectors, opposite directions, vertical views and angles at the wrap.
 * Results are compared within a tolerance except where exact values matter.
 */
#include "engine/core/math.h"

#include <gmock/gmock.h>

#include <cmath>

namespace engine {
namespace {

void expectNear(Vec3 a, Vec3 b, float error = 1e-5f) {
  for (int i = 0; i < 3; ++i) EXPECT_NEAR(a[i], b[i], error) << "axis " << i;
}

TEST(Math, NormalisingGivesAUnitVectorExceptForZero) {
  EXPECT_EQ(normalized(Vec3(0)), Vec3(0));
  EXPECT_EQ(normalized(Vec2(0)), Vec2(0));
  // Squaring 1e-30 underflows to zero in a float and squaring 1e30 overflows to infinity, so
  // dividing by a plainly computed length would fail for both.
  expectNear(normalized({0, 1e-30f, 0}), up);
  expectNear(normalized({0, 0, -1e30f}), -forward);
  expectNear(normalized({3, 0, 4}), {0.6f, 0, 0.8f});
}

TEST(Math, AnglesWrapToBelow360) {
  // Adding 360 to -1e-7 rounds to exactly 360 in a float, which must still become 0 to stay below
  // 360.
  for (const auto& [angle, wrapped] :
       {std::pair{0.0f, 0.0f}, {360, 0}, {-90, 270}, {725, 5}, {-720, 0}, {-1e-7f, 0}, {359.5f, 359.5f}})
    EXPECT_EQ(wrapDegrees(angle), wrapped) << angle;
}

TEST(Math, APositiveRotationAboutUpTakesForwardToRight) {
  expectNear(rotateAboutUp(forward, 90), right);
  expectNear(rotateAboutUp({1, 5, 0}, 90), {0, 5, -1});
  expectNear(rotationFromEuler({0, 90, 0}) * forward, right);
  expectNear(rotationFromEuler({90, 0, 0}) * forward, -up);
  expectNear(rotationFromEuler({0, 0, 90}) * right, up);
}

TEST(Math, RollComesFirstThenPitchThenYaw) {
  // Roll takes right to up, pitch takes up to forward, yaw takes forward to right.
  expectNear(rotationFromEuler({90, 90, 90}) * right, right);
}

TEST(Math, TheSignedAngleRotatesOneVectorOntoTheOther) {
  for (const float degrees : {-179.0f, -90.0f, -1.0f, 0.0f, 30.0f, 179.0f, 180.0f}) {
    const Vec3 from{2, 1, 3};
    // The factor of 4 shows that the lengths of the vectors don't matter.
    EXPECT_NEAR(signedAngleAboutUp(from, 4.0f * rotateAboutUp(from, degrees)), degrees, 1e-3) << degrees;
  }
  // Opposite directions give +180 in either order, so -180 is not a result.
  EXPECT_EQ(signedAngleAboutUp(forward, -forward), 180);
  EXPECT_EQ(signedAngleAboutUp(-forward, forward), 180);
  EXPECT_EQ(signedAngleAboutUp(-right, right), 180);
  EXPECT_EQ(signedAngleAboutUp(forward, Vec3(0)), 0);
  // `up` has no horizontal part and therefore no angle about the vertical axis.
  EXPECT_EQ(signedAngleAboutUp(up, right), 0);
}

TEST(Math, EulerAnglesRoundTripToTheSameRotation) {
  // At pitches of -90, 90 and 270 yaw and roll turn about the same line, so different angles can
  // describe one rotation. The test therefore compares rotated vectors, not angles.
  for (int pitch = -90; pitch <= 270; pitch += 15)
    for (int yaw = 0; yaw < 360; yaw += 45)
      for (int roll = 0; roll < 360; roll += 45) {
        SCOPED_TRACE(testing::Message() << pitch << " " << yaw << " " << roll);
        const Quat rotation = rotationFromEuler(Vec3(pitch, yaw, roll));
        const Vec3 read = eulerFromRotation(rotation);
        for (int i = 0; i < 3; ++i) EXPECT_TRUE(read[i] >= 0 && read[i] < 360) << read[i];
        const Quat again = rotationFromEuler(read);
        expectNear(again * forward, rotation * forward, 1e-3f);
        expectNear(again * up, rotation * up, 1e-3f);
      }
}

// Rooms are rotated in steps of 90 degrees and rely on reading back exact angles.
TEST(Math, RightAnglesReadBackExactly) {
  for (const float yaw : {0.0f, 90.0f, 180.0f, 270.0f})
    EXPECT_EQ(eulerFromRotation(rotationFromEuler({0, yaw, 0})).y, yaw);
}

TEST(Math, LookingAlongADirection) {
  for (const Vec3 direction : {Vec3(1, 0, 0), Vec3(-1, 2, -3), Vec3(0, 1, 0), Vec3(0, -1, 0), Vec3(0, 0, -1)}) {
    const Quat rotation = rotationTowards(direction);
    expectNear(rotation * forward, normalized(direction));
    // Together these two checks rule out roll: the view is not upside down and its right side
    // stays level, even when looking straight up or down.
    EXPECT_GE((rotation * up).y, -1e-6f);
    EXPECT_NEAR((rotation * right).y, 0, 1e-6f);
  }
  EXPECT_EQ(rotationTowards(Vec3(0)), identityRotation);
}

TEST(Math, RectanglesThatDontMeetHaveAnEmptyIntersection) {
  EXPECT_EQ(intersection({0, 0, 10, 10}, {5, -5, 10, 10}), (Rect{5, 0, 5, 5}));
  const Rect apart = intersection({0, 0, 10, 10}, {20, 2, 5, 5});
  // The gap from 10 to 20 gives a width of 0, not -10, while the height keeps the overlap from 2
  // to 7.
  EXPECT_EQ(apart.width, 0);
  EXPECT_EQ(apart.height, 5);
}

}  // namespace
}  // namespace engine
