#include "presentation/camera/camera_manager.h"

#include <glm/glm.hpp>

#include "engine/core/log.h"
#include "framework/timer.h"
#include "presentation/camera/camera_game.h"

namespace game {
namespace {

using engine::Vec3;

void expectNear(Vec3 a, Vec3 b, float error = 1e-4f) {
  EXPECT_LT(glm::distance(a, b), error) << a.x << ' ' << a.y << ' ' << a.z;
}

class CameraManagerTest : public CameraGame {};

// --- directions

TEST_F(CameraManagerTest, ConvertsBetweenJoystickAndWorldDirections) {
  start();
  camera->SetMainCamera({.euler = {45, 90, 0}});
  camera->SetVirtualCamera({});
  expectNear(camera->ResultProjectVec3({0, 0, 1}), {1, 0, 0});
  expectNear(camera->InverseResultProjectVec3(camera->ResultProjectVec3({1, 2, 3})), {1, 2, 3});
  expectNear(camera->ForwardProjectVec3(), {1, 0, 0});
  expectNear(camera->RightProjectVec3(), {0, 0, -1});
  // Up on the screen points up and away from the camera; RotateXAxia() makes it vertical again.
  const float half = std::sqrt(0.5f);
  expectNear(camera->ResultProjectVec3({0, 1, 0}, true), {half, half, 0});
  expectNear(camera->RotateXAxia({half, half, 0}, 45), {0, 1, 0});
  expectNear(camera->MainCameraNormalVec(), {half, -half, 0});
  expectNear(camera->UpProjectVec3(), {half, half, 0});
  EXPECT_EQ(camera->GetRotateYAngle(), 90);
  EXPECT_EQ(camera->GetRotateXAngle(), 35);
}

TEST_F(CameraManagerTest, ClassifiesDirectionsAsLeftOrRight) {
  start();  // yaw 30
  const Vec3 right = camera->RightProjectVec3();
  EXPECT_TRUE(camera->IsInForwardProjectVec3Right(camera->ForwardProjectVec3()));
  expectNear(camera->GetXZPlatVectorSubXDirectNormal(camera->ForwardProjectVec3()), right);
  expectNear(camera->GetXZPlatVectorSubXDirectNormal({0, 9, 1}), -right);
  expectNear(camera->GetXZPlatVectorSubXDirectNormal({1, -9, 0}), right);
}

TEST_F(CameraManagerTest, OnlyPointsInsideTheFrustumAreVisible) {
  start();
  camera->SetMainCamera({.position = {0, 0, 0}, .fieldOfView = 90, .nearest = 1, .farthest = 50});
  camera->SetVirtualCamera({});
  camera->lateFrame({1000, 1000});
  const struct {
    Vec3 position;
    bool isVisible;
  } cases[] = {{{0, 0, 1}, true},   {{0, 0, 0.9f}, false}, {{0, 0, 50}, true},      {{0, 0, 50.1f}, false},
               {{0, 0, -5}, false}, {{9.9f, 0, 10}, true}, {{10.1f, 0, 10}, false}, {{0, -10.1f, 10}, false}};
  for (const auto& [position, isVisible] : cases)
    EXPECT_EQ(camera->isCameraVisible(position), isVisible)
        << position.x << ' ' << position.y << ' ' << position.z;
}

TEST_F(CameraManagerTest, FallsBackToTheDefaultCamera) {
  start();
  camera->SetVirtualCamera({});
  camera->UnregisterMainCamera();
  EXPECT_EQ(camera->GetRotateYAngle(), 0);
  camera->SetDefaultCamera({.position = {1, 2, 3}, .euler = {60, 10, 0}});
  EXPECT_EQ(camera->GetRotateYAngle(), 10);
  EXPECT_EQ(camera->GetRotateXAngle(), 50);
  expectNear(camera->GetCurrentMainCameraRotateVec3(), {0, 0, 0});
  pass(step);
  expectNear(camera->view().position, {1, 2, 3});
}

// --- quake and shake

TEST_F(CameraManagerTest, QuakesAndRollsNeverAffectTheAngles) {
  start();
  pass(step);
  const Vec3 position = camera->view().position, normal = camera->MainCameraNormalVec();
  game->timer.TimeStop("panel");
  camera->ScreenQuake(1);
  pass(0.2);
  EXPECT_GT(glm::distance(camera->view().position, position), 0.05f);  // also while game time is stopped
  game->timer.TimeFlows("panel");
  camera->ScreenShake(3);
  pass(0.2);
  EXPECT_GT(std::abs(roll()), 5);
  EXPECT_EQ(camera->MainCameraNormalVec(), normal);
  EXPECT_EQ(camera->GetRotateXAngle(), 35);
  pass(1);
  expectNear(camera->view().position, position);
  EXPECT_NEAR(roll(), 0, 1e-3f);
}

// Quakes 2 and 3 move the camera along the view direction; quake 1 does not.
TEST_F(CameraManagerTest, AQuakeIsReplacedByAHigherPriorityOrAfterItsTime) {
  start();
  const auto shakesDepth = [&] {
    float most = 0;
    for (int frame = 0; frame < 6; ++frame) pass(step), most = std::max(most, std::abs(distance() - 20));
    return most > 0.02f;
  };
  camera->ScreenQuake(1);
  camera->ScreenQuake(2);
  EXPECT_FALSE(shakesDepth());
  camera->ScreenQuake(3);
  EXPECT_TRUE(shakesDepth());
  pass(1);
  camera->ScreenQuake(1);
  pass(1.05);
  camera->ScreenQuake(2);
  EXPECT_TRUE(shakesDepth());
}

TEST_F(CameraManagerTest, RepeatingAQuakeRestartsItWithoutStacking) {
  start();
  Vec3 positions[2];
  for (Vec3& position : positions) {
    camera->ScreenQuake(1);
    pass(0.2);
    position = camera->view().position;
  }
  expectNear(positions[0], positions[1]);
}

TEST_F(CameraManagerTest, AShakeSwingsUnderItsEnvelope) {
  start();
  camera->ScreenShake(1);  // 4 swings per second, each from 0 to 8 degrees, and decaying
  pass(0.2);
  EXPECT_NEAR(roll(), 8 * 0.8 * 0.8, 0.01);
  camera->ScreenShake(2);  // equal priority: ignored
  camera->ScreenShake(1);  // the same shake: restarts its time and keeps the swing's phase
  pass(0.5);
  EXPECT_NEAR(roll(), 8 * 0.3 * 0.8, 0.01);
  camera->ScreenShake(3);
  pass(0.5);
  EXPECT_NEAR(roll(), 20, 0.01);
  pass(0.6);
  EXPECT_NEAR(roll(), 0, 0.01);
}

// --- zoom

TEST_F(CameraManagerTest, ZoomsReplaceEachOtherWithoutAJump) {
  start();
  const auto expectDistances = [&](std::initializer_list<float> expected) {
    for (const float one : expected) {
      pass(0.25);
      EXPECT_NEAR(distance(), one, 0.35f);
    }
  };
  camera->ScreenZoom(7, 10);
  expectDistances({18.5f, 17});
  camera->ScreenZoom(9, 10);  // lower priority: ignored
  expectDistances({17});
  camera->ScreenZoom(8, 0.2f);  // equal priority: replaces it
  expectDistances({16, 15, 15, 17.5f});
  camera->ScreenZoom(8, 0.2f);  // the same zoom, while it is zooming out
  expectDistances({16.2f, 15});
  camera->ClearZoom();
  pass(step);
  EXPECT_NEAR(distance(), 20, 1e-3f);
  camera->ScreenZoom(7, 1);
  pass(step);
  EXPECT_NEAR(distance(), 19.7f, 1e-3f);
}

TEST_F(CameraManagerTest, RepeatingAZoomNeverShortensIt) {
  start();
  camera->ScreenZoom(7, 1);
  pass(1);  // half of its hold is left
  camera->ScreenZoom(7, 0.2f);
  pass(0.4);
  EXPECT_NEAR(distance(), 17, 1e-3f);
  camera->ScreenZoom(7, 1);
  pass(0.9);
  EXPECT_NEAR(distance(), 17, 1e-3f);
  pass(0.8);
  EXPECT_NEAR(distance(), 20, 1e-3f);
}

TEST_F(CameraManagerTest, ZoomsOfDifferentGroupsAddUp) {
  start();
  camera->ScreenZoom(7, 2);
  camera->ScreenZoom(10, 1);
  pass(0.6);
  EXPECT_NEAR(distance(), 21, 1e-3f);
  pass(1.7);
  EXPECT_NEAR(distance(), 17, 1e-3f);
}

TEST_F(CameraManagerTest, AGroupsZoomCanEndEarly) {
  start();
  camera->ScreenZoom(7, 9);
  camera->ScreenZoom(*camera->GetCameraZoom(10), 9);
  pass(1);
  camera->ClearZoom(1);
  camera->OverZoom(0);
  camera->OverZoom(5);  // it has none
  pass(step);
  EXPECT_NEAR(distance(), 17.3f, 0.01f);  // The first group still zooms out.
  pass(1);
  EXPECT_NEAR(distance(), 20, 1e-3f);
}

// --- the hero's facing

TEST_F(CameraManagerTest, ShiftsTowardsTheHerosFacing) {
  start();
  player.transform.position = {40, 0, 30};
  pass(step);
  const auto expectOffset = [&](float toTheRight) {
    expectNear(middle(), player.transform.position + camera->RightProjectVec3() * toTheRight, 1e-3f);
  };
  camera->PlayerFaceChange(&player, 1);
  pass(0.25);
  expectOffset(0.5f);
  pass(0.3);
  expectOffset(1);
  camera->PlayerFaceChange(&player, -1);
  pass(0.25);
  expectOffset(0);
  camera->PlayerFaceChange(&player, 1);  // reverses from the current offset, before it has arrived
  pass(0.25);
  expectOffset(0.5f);
  camera->PlayerFaceChange(&scene.create("somebody"), -1);  // not the followed object
  pass(0.3);
  expectOffset(1);
}

// --- degenerate content and calls

TEST_F(CameraManagerTest, EffectsOfZeroDurationLeaveNoTrace) {
  write("CameraQuakeSO", R"({"list": [{"id": 1, "noiseSO": [{"reach": [1, 1, 1]}]}]})");
  write("CameraShakeSO", R"({"list": [{"id": 1, "maxRoll": 9, "time": 0}]})");
  write("CameraZoomSO", R"({"list": [{"id": 1, "offSetZoom": -3}]})");
  write("CameraLookSO", R"({"list": [{"id": 1, "offsetZoom": -3}]})");
  write("CameraOffsetSO", R"({"XOffset": 1})");
  start();
  game->timer.TimeStop("panel");  // the time step is 0
  for (int round = 0; round < 2; ++round) {
    camera->ScreenQuake(1);
    camera->ScreenShake(1);
    camera->ScreenShake(1);
    camera->ScreenZoom(1, 0);
    camera->CameraLook({.targetLook = &player, .durationTime = 0}, 1, true);  // the distance is 0
    camera->PlayerFaceChange(&player, 1);
    pass(0.5);
    EXPECT_TRUE(std::isfinite(distance()));
    game->timer.TimeFlows("panel");
  }
  pass(1);
  EXPECT_NEAR(distance(), 20, 1e-3f);
  EXPECT_NEAR(roll(), 0, 1e-3f);
}

TEST_F(CameraManagerTest, DoesNothingWithoutAVirtualCamera) {
  start();
  camera->SetVirtualCamera({});
  camera->SetVirtualCameraFollow(&player);
  camera->ScreenQuake(1);
  camera->ScreenShake(1);
  camera->ScreenZoom(7, 1);
  camera->CameraLook(1, &player);
  camera->PlayerFaceChange(&player, 1);
  pass(0.5);
  expectNear(camera->view().position, {0, 0, 0});
  camera->SetVirtualCamera(engine::VirtualCameraDef{.distance = 20, .damping = 0});
  pass(0.5);
  EXPECT_NEAR(distance(), 20, 1e-3f);  // no request was queued
}

TEST_F(CameraManagerTest, LogsMissingAndDuplicateIds) {
  const engine::LogRecorder log;
  write("CameraLookSO", R"({"list": [{"id": 4}, {"id": 4}]})");
  start();
  EXPECT_TRUE(log.contains("特写so内有重复id"));
  camera->ScreenQuake(99);
  camera->ScreenShake(98);
  camera->ScreenZoom(97, 1);
  EXPECT_TRUE(log.contains("没有这个ID: [99] 的镜头Quake配置SO"));
  EXPECT_TRUE(log.contains("没有这个ID: [98] 的镜头Shake配置SO"));
  EXPECT_TRUE(log.contains("没有这个ID: [97] 的镜头zoom配置SO"));
  EXPECT_EQ(log.count(engine::LogLevel::Error), 4);
}

}  // namespace
}  // namespace game
