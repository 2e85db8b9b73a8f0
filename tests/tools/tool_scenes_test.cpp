#include <set>

#include "app/run.h"
#include "engine/draw/offscreen.h"
#include "framework/game_config.h"
#include "profile/player.h"
#include "tools/tool_stage.h"
#include "world/stage/stage_manager.h"

namespace game {
namespace {

struct ToolScenesTest : ToolStage {
  static constexpr int width = 270, height = 480;
  std::unique_ptr<engine::Window> window =
      engine::Window::open({.title = "test", .width = width, .height = height, .hidden = true});
  engine::Renderer renderer;

  // Opens each tool of that kind, waits for a hero if it runs the whole game, and draws it.
  void openAll(bool isWholeGame) {
    for (const TestSceneKind& kind : toolScenes()) {
      open(kind.name);
      const bool boots = !Workshop::exists();
      if (boots != isWholeGame) continue;
      EXPECT_TRUE(!boots || startRun()) << kind.name << " starts no run";
      frames(30);
      EXPECT_GT(colorsOfPicture(), 30u) << kind.name << " shows nothing";
      EXPECT_EQ(allErrors(), "") << kind.name;
    }
  }
  std::size_t colorsOfPicture() {
    engine->canvas.setScreen(width, height);
    frames(1);
    renderer.draw(engine->drawList(), width, height);
    const engine::Bitmap drawn = renderer.read(width, height);
    std::set<std::uint32_t> colors;
    for (int y = 0; y < height; ++y)
      for (int x = 0; x < width; ++x) colors.insert(engine::pixelAt(drawn, x, y));
    return colors.size();
  }
};

TEST_F(ToolScenesTest, ToolsThatNeedNoRunStartAndDraw) { openAll(false); }
TEST_F(ToolScenesTest, ToolsInTheWholeGameStartAndDraw) { openAll(true); }

TEST_F(ToolScenesTest, CheatingPastTheLastLevelBeginsTheChapterAnew) {
  open("standard-unit");
  ASSERT_TRUE(startRun());
  const GameManager& game = GameManager::Instance();
  const RunState& run = game.Player->run;
  for (int left = run.levels; left > 0; --left) {
    game.StageManager->changeToNextLevel(true);
    frames(10);
  }
  frames(600);
  EXPECT_TRUE(game.IsInState(GameStateID::Game));
  EXPECT_EQ(run.level, 1);
}

TEST_F(ToolScenesTest, SettingsAndCommandsAreRefusedByName) {
  EXPECT_THROW(open("room-brush", {{"gridSize", "wide"}}), std::runtime_error);
  EXPECT_THROW(open("room-brush", {{"noSuchSetting", "1"}}), std::runtime_error);
  EXPECT_THROW(open("room-brush", {}, {"noSuchCommand"}), std::runtime_error);
}

TEST_F(ToolScenesTest, ACommandThatFailsEndsTheProgramWithAFailure) {
  const struct {
    std::string room;
    int exitCode;
  } cases[] = {{"Glasshouse/Fight1", 0}, {"Nowhere", 1}};
  for (const auto& [room, exitCode] : cases) {
    Options options;
    options.headless = true;
    options.scene = "room-tool";
    options.settings = {{"room", room}, {"folder", folder.path().string()}};
    options.commands = {"exportAll"};
    EXPECT_EQ(run(options, {toolScenes()}), exitCode) << room;
  }
}

TEST_F(ToolScenesTest, ASettingChangesTheToolOrADebugSwitch) {
  open("room-brush", {{"gridSize", "[3, 4]"}, {"flag", "HIGH_WALL"}, {"IsDrawMapgrids", "true"}});
  EXPECT_TRUE(GameConfig::Instance().IsDrawMapgrids);
}

}  // namespace
}  // namespace game
