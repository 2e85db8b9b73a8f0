// What a style of rooms brings along besides the rooms themselves: the camera, the light and the air. Plain
// content; the EnvironmentManager shows it.
#pragma once

#include <string>
#include <vector>

#include "engine/assets/assets.h"
#include "engine/world/atmosphere.h"
#include "engine/world/virtual_camera.h"
#include "presentation/camera/camera_def.h"

namespace game {

struct LightDef {
  static const engine::Fields& fields();
  std::string name;  // the one called "FollowLight" goes with the player
  engine::Vec3 position{0, 0, 0};
  engine::Color color{0.89f, 0.6f, 0.3f, 0.66f};  // its alpha: how far it colours what it shines on
  float reach = 4;
};

struct EnvironmentDef {
  static const engine::Fields& fields();
  CameraDef camera;
  engine::VirtualCameraDef virtualCamera;
  std::vector<LightDef> lights;
  engine::Atmosphere air;

  // "Default/DefaultEnvironment" is a file of the bundle "builtin".
  static EnvironmentDef load(engine::Assets& assets, const std::string& name);
};

struct RoomStyleSO {
  static const engine::Fields& fields();
  std::string environmentTemplate;  // see EnvironmentDef::load
  std::string skyBoxMat;            // a picture

  static RoomStyleSO load(engine::Assets& assets, const std::string& name);
};

// For the content check: what is wrong with each style and its environment.
std::vector<engine::Findings> checkRoomStyles(engine::Assets& assets);

}  // namespace game
