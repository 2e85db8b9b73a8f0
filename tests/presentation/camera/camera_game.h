// A running game of which there is only the camera, over a player and whatever else it may look at. The fixture's
// content is small and round: a shake of a second, a zoom by 3 within half a second.
#pragma once

#include <gtest/gtest.h>

#include <cmath>

#include "engine/scene/scene.h"
#include "framework/event_system.h"
#include "framework/loaded_tables.h"
#include "framework/timer.h"
#include "presentation/camera/camera_manager.h"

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

  void start() {
    tables.emplace(content);
    camera.emplace(tables->assets);
    camera->SetMainCamera({.euler = {45, 30, 0}});
    camera->SetVirtualCamera(engine::VirtualCameraDef{.distance = 20, .damping = 0});
    camera->SetVirtualCameraFollow(&player);
  }

  void pass(double seconds) {
    for (int frames = static_cast<int>(std::lround(seconds / step)); frames > 0; --frames) {
      clock.beginFrame();
      timer.Update();
      camera->Update();
      timer.advanceCalls();
      camera->lateFrame({1080, 1920});
    }
  }

  engine::Vec3 middle() const { return camera->view().position + camera->view().forward() * distance(); }
  // To the plane that holds what is followed: what the drawn picture shows, quakes and all.
  float distance() const { return camera->view().distanceOf(followed->transform.worldPosition()); }
  float roll() const {
    const float degrees = engine::eulerFromRotation(camera->view().rotation).z;
    return degrees > 180 ? degrees - 360 : degrees;
  }

  static constexpr double step = 0.05;
  Content content;
  engine::SteppedClock clock{step};
  EventSystem events;
  Timer timer{clock};
  engine::Scene scene;
  engine::Object& player = scene.create("player");
  engine::Object* followed = &player;
  std::optional<LoadedTables> tables;
  std::optional<CameraManager> camera;
};

}  // namespace game
