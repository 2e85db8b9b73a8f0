/*
 * Checks tables of cases against three pure angle functions. ofBody turns a direction and the
 * previous angle into a body angle, turned moves an angle towards that goal by a limited step, and
 * ofAttacks derives the angle of an attack from the body's side. Body angles run clockwise on the
 * screen from 0 at the right, with 90 downwards and 270 upwards.
 */
#include "actors/movement/facing_angles.h"

#include <gtest/gtest.h>

namespace game::FacingAngles {
namespace {

using engine::Vec3;

constexpr Vec3 none{0, 0, 0}, toTheRight{1, 0, 0}, toTheLeft{-1, 0, 0}, upwards{0, 0, 1}, downwards{0, 0, -1};

TEST(FacingAnglesTest, TheBodyNeverShowsItsFrontOrBack) {
  struct Case {
    Vec3 direct;
    int previous;
    int turned;
    Limits limits{};
  };
  // The limits are the least distance from 90 and from 270. The default acts as 75, hence 15, 165,
  // 195 and 345; a back of 120 leaves only 30 to 150. A vertical or zero direction keeps the side
  // of the previous angle.
  for (const Case& c : {
           Case{toTheRight, 180, 0},
           {toTheLeft, 0, 180},
           {{1, 0, -1}, 0, 15},
           {{-1, 0, -1}, 0, 165},
           {{-1, 0, 1}, 0, 195},
           {{1, 0, 1}, 0, 345},
           {downwards, 0, 15},
           {downwards, 90, 165},
           {upwards, 180, 195},
           {upwards, 0, 345},
           {none, 15, 0},
           {none, 165, 180},
           {none, 200, 180},
           {none, 300, 0},
           {{1, 0, -1}, 0, 45, {.forward = 0, .back = 0}},
           {{2, 0, 0.01f}, 0, 30, {.forward = 0, .back = 120}},
           {{-2, 0, 0.01f}, 0, 150, {.forward = 0, .back = 120}},
       })
    EXPECT_EQ(ofBody(c.direct, c.previous, c.limits), c.turned)
        << c.direct.x << " " << c.direct.z << " after " << c.previous;
}

TEST(FacingAnglesTest, TheBodyTurnsTheShorterWay) {
  struct Case {
    float from;
    int target, most;
    float turned;
  };
  // Crossing zero counts as near: 10 to 333 is 37 degrees backwards, so a step of 20 gives 350.
  for (const Case& c : {Case{0, 180, 180, 180},
                        {15, 195, 180, 195},
                        {0, 168, 70, 70},
                        {168, 0, 70, 98},
                        {10, 333, 20, 350},
                        {350, 10, 20, 10},
                        {345, 15, 20, 5}})
    EXPECT_EQ(turned(c.from, c.target, c.most), c.turned) << c.from << " to " << c.target;
}

TEST(FacingAnglesTest, AttacksGoToTheSideThatTheBodyFaces) {
  constexpr float right = 345, left = 165;
  struct Case {
    Vec3 direct;
    float body;
    int angle;
    Limits limits{};
  };
  // Here 0 is upwards and 90 the right.
  for (const Case& c : {
           Case{none, right, 90},
           {none, left, -90},
           {toTheRight, right, 90},
           {toTheLeft, right, 90},  // The body may not turn.
           {upwards, right, 75},
           {downwards, left, -105},
           {{1, 0, 1}, right, 45, {.forward = 15, .back = 15}},
           {upwards, right, 15, {.forward = 15, .back = 15}},
           {downwards, right, 165, {.forward = 15, .back = 15}},
           {toTheRight, right, 100, {.forward = 100, .back = 100}},
       })
    EXPECT_EQ(ofAttacks(c.direct, c.body, c.limits), c.angle)
        << c.direct.x << " " << c.direct.z << " with the body at " << c.body;
}

}  // namespace
}  // namespace game::FacingAngles
