#include "presentation/camera/camera_look.h"

#include <glm/glm.hpp>

#include "presentation/camera/camera_game.h"

namespace game {
namespace {

using engine::Vec3;

// Look 1 comes nearer by 4 and lowers the tilt by 6 within a second, moves 5 units a second, and waits for half a
// second before it says that it has arrived.
class CameraLookTest : public CameraGame {
 protected:
  CameraLookTest() {
    start();
    master.transform.position = {10, 0, 0};
    arrival = events.AddListener(EventType::BOSS_CAMERA_IN_END, [this](EventArguments) { arrivals++; });
  }

  // Where on the floor the middle of the picture lies.
  Vec3 spot() const {
    const engine::View& view = camera->view();
    return view.place - view.forward() * (view.place.y / view.forward().y);
  }
  void expectAt(float x) { EXPECT_LT(glm::distance(spot(), Vec3(x, 0, 0)), 0.3f) << spot().x << ' ' << spot().z; }

  engine::Object& master = scene.create("master");
  engine::Registration arrival;
  int arrivals = 0;
};

TEST_F(CameraLookTest, GoesToItsTargetSaysSoAndComesBack) {
  camera->CameraLook(1, &master, EventType::BOSS_CAMERA_IN_END);
  pass(1);
  expectAt(5);
  pass(1.4);
  expectAt(10);
  EXPECT_EQ(arrivals, 0);
  EXPECT_EQ(camera->GetRealRotateXAngle(), 39);
  pass(0.3);
  EXPECT_EQ(arrivals, 1);

  camera->PlayerFaceChange(&player, 1);  // heard when he is in the picture again
  pass(5);
  expectAt(10);  // until somebody ends it
  camera->CameraLookChange(&player);
  camera->CameraLookExit();
  pass(1.1);
  EXPECT_EQ(camera->GetRealRotateXAngle(), 45);
  pass(1);
  player.transform.position = {0, 0, 7};
  pass(step);
  const Vec3 before = player.transform.position + camera->RightProjectVec3();
  EXPECT_LT(glm::distance(spot(), before), 0.01f);
  EXPECT_EQ(arrivals, 1);
}

TEST_F(CameraLookTest, AStopOfGameTimeHoldsItUp) {
  camera->CameraLook(1, &master, EventType::BOSS_CAMERA_IN_END);
  pass(1);
  timer.TimeStop("panel");
  pass(9);
  expectAt(5);
  timer.TimeFlows("panel");
  pass(1.7);
  EXPECT_EQ(arrivals, 1);
}

// A second look takes the place of the first in its stage. However many there were, the player is who it returns
// to.
TEST_F(CameraLookTest, ReturnsToThePlayerAfterSeveralLooks) {
  engine::Object& chest = scene.create("chest");
  chest.transform.position = {10, 0, 10};
  camera->CameraLook(1, &master);
  pass(3);
  camera->CameraLook({.targetLook = &chest}, 2, false);  // does not force its way
  pass(1);
  expectAt(10);
  camera->CameraLook(2, &chest);
  pass(step);
  expectAt(10);  // from where it is
  camera->SetNowLookStage(LookStage::Enter);
  const float near = distance();
  pass(step);
  EXPECT_NEAR(distance(), near, 0.5f);
  pass(3);
  EXPECT_LT(glm::distance(spot(), chest.transform.position), 0.01f);
  camera->CameraLookExit();
  pass(1.2);
  expectAt(0);
  camera->CameraLook(1, &master);
  pass(3);
  expectAt(10);
}

TEST_F(CameraLookTest, StaysAsLongAsItWasToldOnceItHasArrived) {
  camera->CameraLook({.targetLook = &master, .durationTime = 1}, 1, false);
  pass(2.9);
  expectAt(10);
  pass(1.4);
  expectAt(0);
}

TEST_F(CameraLookTest, TurnsBackWhenItsTargetIsGone) {
  camera->CameraLook(1, &master);
  pass(3);
  master.destroy();
  pass(1.2);
  expectAt(0);
  pass(step);
  EXPECT_NEAR(distance(), 20, 1e-3f);

  // Nobody is left to look at.
  engine::Object& chest = scene.create("chest");
  chest.transform.position = {4, 0, 0};
  camera->CameraLook(1, &chest);
  pass(1);
  chest.destroy();
  player.destroy();
  followed = &scene.create("nobody");
  pass(1);
  EXPECT_TRUE(std::isfinite(distance()));
  camera->CameraLook(1, &chest);  // no error: there is nothing to show
}

}  // namespace
}  // namespace game
