/*
 * Drives a virtual camera with chosen frame times and checks the View that `update` writes into.
 * Most tests compare `middle`, the point that the camera looks at, with the place where its target
 * is or was. The others compare whole paths, between frame rates or between two runs of the same
 * shake.
 */
#include "engine/world/virtual_camera.h"

#include <gtest/gtest.h>

#include <glm/glm.hpp>

#include "engine/scene/scene.h"
#include "engine/world/view.h"

namespace engine {
namespace {

class VirtualCameraTest : public testing::Test {
 protected:
  // Returns the point at the view's centre, at the camera's distance.
  Vec3 middle() const { return view.position + view.forward() * camera.distance; }
  // Splits the time evenly over the frames. `pass(0, 1)` places the view without letting time go
  // by.
  void pass(float seconds, int frames) {
    for (int i = 0; i < frames; ++i) camera.update(seconds / static_cast<float>(frames), view);
  }

  Scene scene;
  View view;
  VirtualCamera camera{{.distance = 20, .damping = 0.5f}, {45, 30, 0}};
};

void expectNear(Vec3 a, Vec3 b, float error) {
  EXPECT_LT(glm::distance(a, b), error) << a.x << ' ' << a.y << ' ' << a.z;
}

TEST_F(VirtualCameraTest, SnapsToItsFirstTargetAndThenFollowsSmoothly) {
  // An update without a target comes first, since the snap belongs to the first target and not to
  // the first update.
  pass(0.1f, 1);
  Object& hero = scene.create("hero");
  hero.transform.position = {50, 0, 50};
  camera.follow = &hero;
  pass(0.1f, 1);
  expectNear(middle(), {50, 0, 50}, 1e-3f);

  hero.transform.position = {60, 0, 50};
  pass(1.0f / 60, 1);
  EXPECT_LT(middle().x, 50.5f);  // it eases in
  pass(0.5f, 30);
  expectNear(middle(), {60, 0, 50}, 0.1f);

  hero.destroy();
  // The camera must stay at the last place of its destroyed target.
  pass(1, 60);
  expectNear(middle(), {60, 0, 50}, 1e-3f);
}

TEST_F(VirtualCameraTest, FollowsTheSamePathAtEveryFrameRate) {
  VirtualCamera slow = camera;
  Object& hero = scene.create("hero");
  View other;
  for (VirtualCamera* one : {&camera, &slow}) {
    one->follow = &hero;
    // Both cameras snap to the hero at its starting place here, so they ease from the same point
    // later.
    one->update(0, other);
  }
  hero.transform.position = {8, 0, -3};
  // 200 steps of a millisecond must lead to the same place as the two steps of 0.1 s below.
  pass(0.2f, 200);
  slow.update(0.1f, other);
  slow.update(0.1f, other);
  expectNear(view.position, other.position, 1e-2f);
}

TEST_F(VirtualCameraTest, TheOffsetIsAlongTheScreenAxes) {
  camera.offset = {2, 1};
  camera.roll = 40;
  pass(0, 1);
  // Built from the angles alone: the roll of 40 must not turn the offset.
  const Quat level = rotationFromEuler(camera.angles);
  expectNear(middle(), level * Vec3(2, 1, 0), 1e-3f);
}

TEST_F(VirtualCameraTest, AnImpulseMovesTheViewForItsDurationAndNeverRotatesIt) {
  const std::vector<NoiseWave> noise{{.reach = {1, 1, 0}, .frequency = 13}};
  const Curve decay = Curve::linear(1, 0);
  pass(0, 1);
  const View still = view;
  const Impulse impulse{.noise = noise, .decay = &decay, .amplitude = 2, .frequency = 1, .time = 0.5f};

  std::vector<Vec3> positions[2];
  for (std::vector<Vec3>& run : positions) {  // both runs must be identical
    camera.shake(impulse);
    float farthest = 0;
    // 28 frames are 0.467 s, still within the impulse's 0.5 s. The 0.1 s after the loop goes past
    // its end, so the view must be back in place.
    for (int frame = 0; frame < 28; ++frame) {
      pass(1.0f / 60, 1);
      run.push_back(view.position);
      farthest = std::max(farthest, glm::distance(view.position, still.position));
      EXPECT_EQ(view.rotation, still.rotation);
      EXPECT_NEAR(view.distanceOf({0, 0, 0}), 20, 1e-3f);  // `reach` has no forward component
    }
    EXPECT_GT(farthest, 0.3f);
    // An amplitude of 2 on two axes at once is at most 2.83 long.
    EXPECT_LT(farthest, 3);
    pass(0.1f, 6);
    expectNear(view.position, still.position, 1e-4f);
  }
  EXPECT_EQ(positions[0], positions[1]);

  camera.shake(impulse);
  camera.shake(impulse);
  // One call must end both impulses.
  camera.stopShaking();
  pass(0.1f, 1);
  expectNear(view.position, still.position, 1e-4f);
}

}  // namespace
}  // namespace engine
