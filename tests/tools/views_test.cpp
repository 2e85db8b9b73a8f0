#include <filesystem>

#include "actors/base_actor.h"
#include "entities/navigation/base_composit_element.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_config.h"
#include "tools/colliders/edit_armature_collider.h"
#include "tools/tool_stage.h"
#include "tools/views/debug_for_sat.h"
#include "tools/views/entity_views.h"
#include "tools/views/footprints.h"
#include "tools/views/nav_map_helper.h"

namespace game {
namespace {

struct ViewsTest : ToolStage {};

TEST_F(ViewsTest, TheColliderToolShowsWhatIsLiveAtEachMoment) {
  open("collider-tool", {{"isPlaying", "false"}});
  auto& tool = find<EditArmatureCollider>();
  for (int i = 0; i < 300 && tool.RigColliderUnits.empty(); ++i) frames(1);
  ASSERT_FALSE(tool.RigColliderUnits.empty());
  EXPECT_GT(tool.curAniAllTimeMS, 0);
  EXPECT_EQ(allErrors(), "");

  BaseColliderUnit blow;
  blow.startTimeMS = 100, blow.endTimeMS = 200;
  tool.RigColliderUnits = {{{}, CollisionLayer::HurtLayer}, {blow, CollisionLayer::HitLayer}};
  tool.curAniAllTimeMS = 400;
  const auto drawnAt = [&](float time) {
    tool.curAniStatePlayTimeMS = time;
    return tool.drawnUnits().size();
  };
  const std::vector<std::pair<float, std::size_t>> steps{{90, 1}, {150, 2}, {250, 1}, {400, 1},
                                                         {90, 1}, {250, 2}, {260, 1}, {401, 1}};
  for (const auto& [time, count] : steps) EXPECT_EQ(drawnAt(time), count) << time;
}

TEST_F(ViewsTest, TheKeysScrubThroughAnActionAndChooseTheNext) {
  open("collider-tool", {{"isPlaying", "false"}});
  auto& tool = find<EditArmatureCollider>();
  for (int i = 0; i < 300 && tool.RigColliderUnits.empty(); ++i) frames(1);
  const int first = tool.action;
  play(engine::InputScript().keyDown(engine::Key::Right).wait(6).keyUp(engine::Key::Right).wait());
  EXPECT_NEAR(tool.curAniStatePlayTimeMS, 100, 20);
  press(engine::Key::Down);
  EXPECT_NE(tool.action, first);
}

TEST_F(ViewsTest, AMalformedFileOfBoxesIsNamedAndChangesNothing) {
  open("collider-tool", {{"folder", folder.path().string()}});
  auto& tool = find<EditArmatureCollider>();
  for (int i = 0; i < 300 && tool.RigColliderUnits.empty(); ++i) frames(1);
  const std::size_t boxes = tool.RigColliderUnits.size();
  ASSERT_GT(boxes, 1u);
  const std::string file =
      std::string(CustomizedColliderSO::folder) + "/" + tool.baseActor()->data.res.templateName + "/hurt_SO.json";
  std::filesystem::create_directories((folder.path() / file).parent_path());
  for (const char* text : {"{", R"({"customizedColliders": [{"shape": "Star"}]})"}) {
    engine::replaceFile(folder.path() / file, text);
    press(engine::Key::R);
    EXPECT_EQ(tool.RigColliderUnits.size(), boxes);
  }
  EXPECT_TRUE(log.contains("Star"));
  engine::replaceFile(folder.path() / file, R"({"customizedColliders": []})");
  press(engine::Key::R);
  EXPECT_LT(tool.RigColliderUnits.size(), boxes);

  open("collider-tool", {{"actor", "99999"}});
  frames(100);
  EXPECT_EQ(errors("99999"), 1);
  EXPECT_FALSE(find<EditArmatureCollider>().baseActor());
}

TEST_F(ViewsTest, TheKeysMoveTheEndsOfATestPathOnlyWithTheirSwitch) {
  open("room-brush");  // any room with a grid
  engine::Object& object = engine->scene.create("Views");
  auto& view = object.add<NavMapHelper>();
  const auto hold = [&](engine::Key key, int count) {
    play(engine::InputScript().keyDown(key).wait(count).keyUp(key).wait());
  };
  hold(engine::Key::L, 3);
  EXPECT_EQ(view.startNodeXY, engine::Vec2(0, 0));
  GameConfig::Instance().IsDebugNavpath = true;
  hold(engine::Key::L, 3);
  EXPECT_EQ(view.startNodeXY, engine::Vec2(1.5f, 0));
  hold(engine::Key::Right, 100);
  const NavMap& map = *GameManager::Instance().navMap;
  EXPECT_EQ(view.endNodeXY.x, map.corners()[1].x - 0.5f);
  EXPECT_NE(view.endNode(), NavMap::none);

  GameConfig& config = GameConfig::Instance();
  config.IsDrawMapgrids = config.IsDrawMapLogicNodes = config.IsDrawFindTargetInfo = true;
  view.showsBorder = view.showsLine = view.showsSizes = true;
  const std::size_t before = engine->drawList().vertices().size();
  view.CreateAllNodeHelpBoxes();
  EXPECT_GT(engine->drawList().vertices().size(), before + 1000);
}

TEST_F(ViewsTest, DebugSwitchesShowTheirViewsInAnyScene) {
  open("fight");
  ASSERT_TRUE(startRun());
  addDebugViews(engine->scene);
  const auto drawn = [&] { return engine->drawList().vertices().size(); };
  for (bool GameConfig::*view : {&GameConfig::IsDrawMapgrids, &GameConfig::IsDrawMapLogicNodes,
                                 &GameConfig::IsDrawNavPath, &GameConfig::IsDrawDashParams}) {
    GameConfig::Instance().*view = true;
    frames(60);
    const std::size_t with = drawn();
    GameConfig::Instance().*view = false;
    EXPECT_GT(with, drawn());
  }
}

TEST_F(ViewsTest, FootprintsAreOutlinedWhereTheyLie) {
  open("cube-move");
  engine::Object& object = engine->scene.create("Chest");
  object.add<Footprints>();
  object.transform.setEuler({0, 90, 0});
  const engine::Color color{0.2f, 0.4f, 0.6f, 1};
  object.add<BaseCompositElement>().allBoxes = {{.shapeColor = color, .center = {1, 0}, .sbSize = {4, 2}}};
  engine::Vec3 least(99), most(-99);
  for (const engine::Vertex& vertex : engine->drawList().vertices()) {
    if (vertex.color != engine::packColor(color)) continue;
    least = glm::min(least, vertex.position), most = glm::max(most, vertex.position);
  }
  EXPECT_LT(glm::distance(least, {-1, 0, -3}), 0.1f);
  EXPECT_LT(glm::distance(most, {1, 0, 1}), 0.1f);
}

TEST_F(ViewsTest, ACircleOverlapsABoxWhenItIsCloserThanItsRadius) {
  open("sat-test", {{"PlayerRadius", "3"}});
  auto& test = find<DebugForSAT>();
  test.Enemy->transform.position = {0, 0, 0};
  for (const auto& [distance, isCollided] : {std::pair(4.0f, true), {5.0f, false}}) {
    test.Player->transform.position = {distance, 0, 0};
    frames(1);
    EXPECT_EQ(test.isCollided(), isCollided) << distance;
  }
}

}  // namespace
}  // namespace game
