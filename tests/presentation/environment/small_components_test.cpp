#include <gtest/gtest.h>

#include <glm/glm.hpp>

#include "app/sandbox.h"
#include "engine/data/field_type.h"
#include "engine/engine.h"
#include "engine/scene/component_type.h"
#include "engine/scene/template.h"
#include "framework/timer.h"
#include "presentation/camera/camera_game.h"
#include "presentation/environment/facing_camera.h"
#include "presentation/environment/scene_follow.h"
#include "presentation/types.h"

namespace game {
namespace {

using engine::Vec3;

class SmallComponentsTest : public CameraGame {
 protected:
  static void expectNear(Vec3 a, Vec3 b) {
    EXPECT_LT(glm::distance(a, b), 1e-3f) << a.x << ' ' << a.y << ' ' << a.z;
  }
};

TEST_F(SmallComponentsTest, ASceneFollowCirclesItsMaster) {
  startGame();
  engine::Object &master = game->engine.scene.create("master"), &moon = game->engine.scene.create("moon");
  master.transform.position = {10, 0, 10};
  auto& follow = moon.add<SceneFollow>();
  pass(step);
  expectNear(moon.transform.position, {0, 0, 0});  // It has no master yet.
  follow.master = &master;
  pass(0.5);
  expectNear(moon.transform.position, {10, 2, 8});  // a quarter of its round
  game->timer.TimeStop("panel");
  master.transform.position = {0, 0, 0};
  pass(0.5);
  expectNear(moon.transform.position, {10, 2, 8});
  game->timer.TimeFlows("panel");
  pass(0.5);
  expectNear(moon.transform.position, {-2, 2, 0});
}

TEST_F(SmallComponentsTest, AFlashIsThereWhileItsObjectIsShown) {
  content.writeFile("builtin/SO/LineEffectSOs/spark.json", R"({"timeS": 0.1, "lines": [{"jag": 1}]})");
  startGame();
  engine::ComponentTypes types;
  addPresentationTypes(types);
  const auto document = engine::Document::parse(
      R"({"name": "Cable", "components": [{"type": "Flash", "effect": "spark"}]})", "Cable.json");
  engine::Findings findings("Cable.json");
  engine::Object& cable = engine::Template::build(*document, types, {}, findings)->copy(game->engine.scene);
  LineEffectManager& lines = game->sandbox.world.lines;
  constexpr int first = 5;
  pass(1);
  EXPECT_TRUE(lines.IsActive(first));
  cable.setActive(false);
  EXPECT_FALSE(lines.IsActive(first));
  cable.setActive(true);
  EXPECT_TRUE(lines.IsActive(first + 1));
  lines.Reset();
  pass(step);
  EXPECT_TRUE(lines.IsActive(first + 2));

  const auto look = [&] {
    engine::RenderQueue queue;
    queue.begin({.position = {0, 0, -9}});
    lines.draw(queue);
    engine::DrawList list;
    list.clear({});
    queue.finish(list);
    std::vector<engine::Vec3> points;
    for (const engine::Vertex& vertex : list.vertices()) points.push_back(vertex.position);
    return points;
  };
  game->timer.TimeStop("panel");
  look();  // The first draw also uploads the atlas.
  const auto before = look();
  EXPECT_FALSE(before.empty());
  pass(1);
  EXPECT_NE(look(), before) << "it flickers on while game time is stopped";
  game.reset();  // The object goes with the scene, after the game.
}

TEST_F(SmallComponentsTest, ChildrenFaceTheCameraOnce) {
  startGame();
  camera->UnregisterMainCamera();
  engine::Object& sign = game->engine.scene.create("sign");
  const engine::Object& picture = game->engine.scene.create("picture", &sign);
  sign.transform.rotation = engine::rotationFromEuler({0, 70, 0});
  sign.add<FacingCamera>();
  pass(step);
  expectNear(picture.transform.worldEuler(), {0, 70, 0});
  for (const float yaw : {30.0f, 60.0f}) {
    camera->SetMainCamera({.euler = {45, yaw, 0}});
    pass(step);
    expectNear(picture.transform.worldEuler(), {45, 30, 0});
  }
}

}  // namespace
}  // namespace game
