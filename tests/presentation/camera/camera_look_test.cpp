#include "presentation/camera/camera_look.h"

#include <glm/glm.hpp>

#include "framework/event_system.h"
#include "framework/timer.h"
#include "presentation/camera/camera_game.h"

namespace game {
namespace {

using engine::Vec3;

// Look 1 zooms in by 4 and lowers the pitch by 6 within a second, moves at 5 units per second, and posts its event
// half a second after arriving.
class CameraLookTest : public CameraGame {
 protected:
  CameraLookTest() {
    start();
    boss.transform.position = {10, 0, 0};
    arrival = game->events.AddListener(EventType::BOSS_CAMERA_IN_END, [this](EventArguments) { arrivals++; });
  }

  // Returns the point on the ground at the view's centre.
  Vec3 spot() const {
    const engine::View& view = camera->view();
    return view.position - view.forward() * (view.position.y / view.forward().y);
  }
  void expectAt(float x) { EXPECT_LT(glm::distance(spot(), Vec3(x, 0, 0)), 0.3f) << spot().x << ' ' << spot().z; }

  engine::Object& boss = scene.create("boss");
  engine::Registration arrival;
  int arrivals = 0;
};

TEST_F(CameraLookTest, MovesToItsTargetPostsItsEventAndReturns) {
  camera->CameraLook(1, &boss, EventType::BOSS_CAMERA_IN_END);
  pass(1);
  expectAt(5);
  pass(1.4);
  expectAt(10);
  EXPECT_EQ(arrivals, 0);
  EXPECT_EQ(camera->GetRealRotateXAngle(), 39);
  pass(0.3);
  EXPECT_EQ(arrivals, 1);

  camera->PlayerFaceChange(&player, 1);  // takes effect when the camera is back on the hero
  pass(5);
  expectAt(10);  // it holds until the look is ended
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

TEST_F(CameraLookTest, PausesWhileGameTimeIsStopped) {
  camera->CameraLook(1, &boss, EventType::BOSS_CAMERA_IN_END);
  pass(1);
  game->timer.TimeStop("panel");
  pass(9);
  expectAt(5);
  game->timer.TimeFlows("panel");
  pass(1.7);
  EXPECT_EQ(arrivals, 1);
}

// A second look replaces the first and keeps its stage. After any number of looks the camera returns to the hero.
TEST_F(CameraLookTest, ReturnsToThePlayerAfterSeveralLooks) {
  engine::Object& chest = scene.create("chest");
  chest.transform.position = {10, 0, 10};
  camera->CameraLook(1, &boss);
  pass(3);
  camera->CameraLook({.targetLook = &chest}, 2, false);  // not forced, so it is ignored
  pass(1);
  expectAt(10);
  camera->CameraLook(2, &chest);
  pass(step);
  expectAt(10);  // it starts from the current position
  camera->SetNowLookStage(LookStage::Enter);
  const float near = distance();
  pass(step);
  EXPECT_NEAR(distance(), near, 0.5f);
  pass(3);
  EXPECT_LT(glm::distance(spot(), chest.transform.position), 0.01f);
  camera->CameraLookExit();
  pass(1.2);
  expectAt(0);
  camera->CameraLook(1, &boss);
  pass(3);
  expectAt(10);
}

TEST_F(CameraLookTest, HoldsForItsDurationAfterArriving) {
  camera->CameraLook({.targetLook = &boss, .durationTime = 1}, 1, false);
  pass(2.9);
  expectAt(10);
  pass(1.4);
  expectAt(0);
}

TEST_F(CameraLookTest, ChangingItsTargetRestartsNeitherTheMoveNorTheHold) {
  engine::Object& chest = scene.create("chest");
  chest.transform.position = {-10, 0, 0};
  camera->CameraLook({.targetLook = &boss, .durationTime = 1}, 1, false);
  pass(2.5);
  camera->CameraLookChange(&chest);
  pass(0.3);
  expectAt(-10);
  pass(1.5);
  expectAt(0);
}

TEST_F(CameraLookTest, ReturnsWhenItsTargetIsDestroyed) {
  camera->CameraLook(1, &boss);
  pass(3);
  boss.destroy();
  pass(1.2);
  expectAt(0);
  pass(step);
  EXPECT_NEAR(distance(), 20, 1e-3f);

  // Both the target and the hero are destroyed.
  engine::Object& chest = scene.create("chest");
  chest.transform.position = {4, 0, 0};
  camera->CameraLook(1, &chest);
  pass(1);
  chest.destroy();
  player.destroy();
  followed = &scene.create("nobody");
  pass(1);
  EXPECT_TRUE(std::isfinite(distance()));
  camera->CameraLook(1, &chest);  // a destroyed target is ignored
}

}  // namespace
}  // namespace game
