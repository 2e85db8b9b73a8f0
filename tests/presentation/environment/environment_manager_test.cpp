#include "presentation/environment/environment_manager.h"

#include <gmock/gmock.h>

#include "engine/engine.h"
#include "presentation/camera/camera_game.h"
#include "presentation/environment/light_manager.h"

namespace game {
namespace {

using engine::Vec3;

// A room style whose camera has other angles than the default one, and which has two lights of the same name.
class Environment : public CameraGame {
 protected:
  Environment() {
    content.writeFile("builtin/Default/DefaultEnvironment.json",
                      R"({"camera": {"position": [0, 9, 0], "euler": [50, 0, 0]}})");
    content.writeFile("builtin/Environments/Forest.json", R"({
      "camera": {"euler": [45, 30, 0]}, "virtualCamera": {"distance": 20, "damping": 0},
      "lights": [{"name": "Moon"}, {"name": "FollowLight", "position": [0, 2, 0]},
                 {"name": "FollowLight", "position": [0, 7, 0]}],
      "air": {"night": "#00000080"}})");
    startGame();
    lights = &LightManager::Instance();
    environment = &EnvironmentManager::Instance();
  }

  void load() { environment->LoadEnvironment({.environmentTemplate = "Environments/Forest", .skyBoxMat = ""}); }
  std::vector<Vec3> lightPositions() const {
    std::vector<Vec3> positions;
    for (const LightDef& light : lights->lights()) positions.push_back(light.position);
    return positions;
  }

  LightManager* lights = nullptr;
  EnvironmentManager* environment = nullptr;
};

TEST_F(Environment, LoadsAndResetsTheCameraAndLightsOfAStyle) {
  camera->lateFrame({1080, 1920});
  EXPECT_EQ(camera->view().position, Vec3(0, 9, 0));

  for (int stage = 0; stage < 2; ++stage) {
    load();
    EXPECT_EQ(camera->GetRotateYAngle(), 30);
    EXPECT_FLOAT_EQ(environment->atmosphere().night.a, 128 / 255.0f);
    lights->SetFollowLightOn(&player);
    for (const Vec3 position : {Vec3(3, 1, 4), Vec3(-8, 0, 6)}) {
      player.transform.position = position;
      lights->Update();
      EXPECT_THAT(lightPositions(), testing::ElementsAre(Vec3(0, 0, 0), Vec3(position.x, 2, position.z)));
    }

    environment->ResetEnvironment();
    camera->lateFrame({1080, 1920});
    EXPECT_EQ(camera->view().position, Vec3(0, 9, 0));
    EXPECT_EQ(camera->GetRotateYAngle(), 0);
    EXPECT_EQ(camera->GetCurrentMainCameraRotateVec3(), Vec3(0));
    EXPECT_EQ(environment->atmosphere().night.a, 0);
    EXPECT_TRUE(lights->lights().empty());
  }
  lights->SetFollowLightOn(&player);  // there is no follow light now
  lights->Update();
}

}  // namespace
}  // namespace game
