#include "presentation/environment/environment_manager.h"

#include <gmock/gmock.h>

#include "presentation/camera/camera_game.h"
#include "presentation/environment/light_manager.h"

namespace game {
namespace {

using engine::Vec3;

// A style whose camera looks along another way than the default one, and which has two lights of one name.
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
    content.writeFile("builtin/SO/MapSOs/StyleSOs/Forest.json",
                      R"({"environmentTemplate": "Environments/Forest"})");
    tables.emplace(content);
    camera.emplace(tables->assets);
    lights.emplace();
    environment.emplace(tables->assets);
    environment->Init();
  }

  void load() { environment->LoadEnvironment(RoomStyleSO::load(tables->assets, "Forest")); }
  std::vector<Vec3> lightPlaces() const {
    std::vector<Vec3> places;
    for (const LightDef& light : lights->lights()) places.push_back(light.position);
    return places;
  }

  std::optional<LightManager> lights;
  std::optional<EnvironmentManager> environment;
};

TEST_F(Environment, AStylesCameraAndLightsComeAndGoWithIt) {
  camera->lateFrame({1080, 1920});
  EXPECT_EQ(camera->view().place, Vec3(0, 9, 0));

  for (int stage = 0; stage < 2; ++stage) {
    load();
    EXPECT_EQ(camera->GetRotateYAngle(), 30);
    EXPECT_FLOAT_EQ(environment->air().night.a, 128 / 255.0f);
    lights->SetFollowLightOn(&player);
    for (const Vec3 place : {Vec3(3, 1, 4), Vec3(-8, 0, 6)}) {
      player.transform.position = place;
      lights->Update();
      EXPECT_THAT(lightPlaces(), testing::ElementsAre(Vec3(0, 0, 0), Vec3(place.x, 2, place.z)));
    }

    environment->ResetEnvironment();
    camera->lateFrame({1080, 1920});
    EXPECT_EQ(camera->view().place, Vec3(0, 9, 0));
    EXPECT_EQ(camera->GetRotateYAngle(), 0);
    EXPECT_EQ(camera->GetCurrentMainCameraRotateVec3(), Vec3(0));
    EXPECT_EQ(environment->air().night.a, 0);
    EXPECT_TRUE(lights->lights().empty());
  }
  lights->SetFollowLightOn(&player);  // there is none now
  lights->Update();
}

}  // namespace
}  // namespace game
