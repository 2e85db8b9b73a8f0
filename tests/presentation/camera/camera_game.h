// A TestGame whose camera follows a stand-in for the hero. The content uses round numbers: a shake lasts a second,
// and a zoom moves by 3 within half a second.
#pragma once

#include <gtest/gtest.h>

#include <optional>

#include "engine/scene/scene.h"
#include "framework/tables/content.h"
#include "presentation/camera/camera_manager.h"
#include "support/test_game.h"

namespace game {

class CameraGame : public testing::Test {
 protected:
  CameraGame() {
    write("CameraQuakeSO", R"({"list": [
      {"id": 1, "index": 1, "time": 1, "noiseSO": [{"reach": [1, 1, 0], "frequency": 9}]},
      {"id": 2, "index": 1, "time": 1, "noiseSO": [{"reach": [0, 0, 1], "frequency": 9}]},
      {"id": 3, "index": 2, "time": 1, "noiseSO": [{"reach": [0, 0, 1], "frequency": 9}]}]})");
    write("CameraShakeSO", R"({"list": [
      {"id": 1, "index": 1, "maxRoll": 8, "time": 1, "number": 4, "changeCurve": {"linear": [0, 1]}},
      {"id": 2, "index": 1, "maxRoll": 20, "time": 1, "changeCurve": {"constant": 1}},
      {"id": 3, "index": 2, "maxRoll": 40, "time": 1, "changeCurve": {"constant": 1}}]})");
    write("CameraZoomSO", R"({"list": [
      {"id": 7, "index": 1, "offSetZoom": -3, "enterTime": 0.5, "exitTime": 0.5},
      {"id": 8, "index": 1, "offSetZoom": -5, "enterTime": 0.5, "exitTime": 0.5},
      {"id": 9, "index": 0, "offSetZoom": 9, "enterTime": 0.5, "exitTime": 0.5},
      {"id": 10, "group": 1, "offSetZoom": 4, "enterTime": 0.5, "exitTime": 0.5},
      {"id": 11, "group": 2, "offSetZoom": -2}]})");
    write("CameraLookSO", R"({"list": [
      {"id": 1, "offsetZoom": -4, "offsetRotation": -6, "enterTime": 1, "exitTime": 1, "delayTime": 0.5},
      {"id": 2, "offsetZoom": -2, "enterTime": 1, "exitTime": 1}]})");
    write("CameraOffsetSO", R"({"XOffset": 1, "time": 0.5})");
  }

  void write(const std::string& table, std::string_view text) {
    content.writeFile("builtin/SO/CameraSO/" + table + ".json", text);
  }

  void startGame() {
    game.emplace(content, TestGameDef{.step = step});
    camera = &game->camera;
  }
  void start() {
    startGame();
    camera->SetMainCamera({.euler = {45, 30, 0}});
    camera->SetVirtualCamera(engine::VirtualCameraDef{.distance = 20, .damping = 0});
    camera->SetVirtualCameraFollow(&player);
  }

  void pass(double seconds) { game->pass(seconds); }

  engine::Vec3 middle() const { return camera->view().position + camera->view().forward() * distance(); }
  // Returns the distance to the plane of the followed object as it is drawn, including quakes.
  float distance() const { return camera->view().distanceOf(followed->transform.worldPosition()); }
  float roll() const {
    const float degrees = engine::eulerFromRotation(camera->view().rotation).z;
    return degrees > 180 ? degrees - 360 : degrees;
  }

  static constexpr double step = 0.05;
  Content content;
  engine::Scene scene;  // holds the objects that the camera looks at
  engine::Object& player = scene.create("player");
  engine::Object* followed = &player;
  std::optional<TestGame> game;
  CameraManager* camera = nullptr;
};

}  // namespace game
