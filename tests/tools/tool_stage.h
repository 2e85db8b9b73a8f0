// Opens the scene of a tool, and gives access to its component.
#pragma once

#include <gmock/gmock.h>

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "actors/actor_manager.h"
#include "app/scenes/test_scene.h"
#include "engine/core/log.h"
#include "engine/engine.h"
#include "engine/files/files.h"
#include "engine/input/script.h"
#include "framework/game_manager.h"
#include "tools/host/workshop.h"
#include "tools/tool_scenes.h"

namespace game {

struct ToolStage : testing::Test {
  ~ToolStage() override { scene.reset(); }

  void open(std::string_view name, std::vector<Setting> settings = {}, std::vector<std::string> commands = {}) {
    scene.reset();
    engine.emplace(engine::EngineDef{.content = CONTENT_FOLDER, .seed = 3});
    scene = openTestScene(name, *engine, {.settings = std::move(settings), .commands = std::move(commands)},
                          toolScenes());
    ASSERT_TRUE(scene) << name;
    engine->hooks.game = [this] { scene->frame(); };
    frames(3);
  }
  void frames(int count) {
    for (int i = 0; i < count; ++i) engine->frame();
  }
  // Waits for the hero of a scene that runs the whole game.
  bool startRun() {
    const auto hasHero = [] {
      return GameManager::exists() && GameManager::Instance().ActorManager->PlayerActor() != nullptr;
    };
    for (int waited = 0; waited < 1500 && !hasHero(); waited += 10) frames(10);
    return hasHero();
  }
  void play(engine::InputScript script) {
    while (!script.finished()) script.play(engine->input), engine->frame();
  }
  void press(engine::Key key) { play(engine::InputScript().key(key).wait(2)); }

  // The first component of that type in the whole scene.
  template <class T>
  T& find() {
    std::vector<T*> found;
    for (const engine::Object* root : engine->scene.roots()) root->collect(found);
    return *found.at(0);
  }
  // How many errors have been logged with this text in them.
  int errors(std::string_view part = {}) const {
    int count = 0;
    for (const auto& line : log.lines())
      count += line.level == engine::LogLevel::Error && line.text.find(part) != std::string::npos;
    return count;
  }
  std::string allErrors() const {
    std::string all;
    for (const auto& line : log.lines())
      if (line.level == engine::LogLevel::Error) all += line.text + "\n";
    return all;
  }

  engine::LogRecorder log{engine::LogLevel::Info};
  engine::TemporaryFolder folder;
  std::optional<engine::Engine> engine;
  std::unique_ptr<TestScene> scene;
};

}  // namespace game
