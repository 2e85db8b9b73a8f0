// What a room style defines besides the rooms themselves: the camera, the lights and the atmosphere. It is plain
// data; EnvironmentManager applies it.
#pragma once

#include <string>
#include <vector>

#include "engine/data/field_type.h"
#include "engine/world/atmosphere.h"
#include "engine/world/virtual_camera.h"
#include "presentation/camera/camera_def.h"

namespace engine {
class Assets;
}

namespace game {

struct LightDef {
  static const engine::Fields& fields();
  std::string name;  // the light named "FollowLight" follows the hero
  engine::Vec3 position{0, 0, 0};
  engine::Color color{0.89f, 0.6f, 0.3f, 0.66f};  // the alpha is the strength of the tint
  float reach = 4;
};

struct EnvironmentDef {
  static const engine::Fields& fields();
  CameraDef camera;
  engine::VirtualCameraDef virtualCamera;
  std::vector<LightDef> lights;
  engine::Atmosphere air;

  // Loads a file such as "Default/DefaultEnvironment" from the bundle "builtin".
  static EnvironmentDef load(engine::Assets& assets, const std::string& name);
};

// The part of a room style that is not about its rooms.
struct EnvironmentStyle {
  static const engine::Fields& fields();
  std::string environmentTemplate;  // see EnvironmentDef::load
  std::string skyBoxMat;            // the name of the sky texture
};

// Returns the faults of an environment's file.
engine::Findings checkEnvironment(engine::Assets& assets, const std::string& name);

}  // namespace game
