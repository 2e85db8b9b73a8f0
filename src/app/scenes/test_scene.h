// Small scenes that tests, benchmarks and screenshots share. --scene NAME shows one instead of the game. To add
// one, write a class in its own file and add a line to test_scenes.cpp.
#pragma once

#include <filesystem>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "app/scenes/run/run_def.h"
#include "app/setting.h"
#include "framework/text/language_so.h"

namespace engine {
class Engine;
}

namespace game {

class AnalyticsSink;

struct TestSceneDef {
  LanguageType language = LanguageType::SimpleChinese;
  AnalyticsSink* analytics{};  // if null, analytics events are dropped
  int monster = 0;             // the only enemy in the fight scenes; 0 for their waves
  RunDef run{};
  std::string show{};               // the part of the scene to show alone; if empty, all of it
  std::vector<Setting> settings{};  // for tools, which also apply those of GameConfig
  std::vector<std::string> commands{};
  bool endsAfterCommands = false;
  std::filesystem::path save{};  // where the scenes that go on from a profile keep it; if empty, it is a new one
};

class TestScene {
 public:
  virtual ~TestScene() = default;
  virtual void frame() {}  // the engine's game hook; runs before the components update

  // Returns the scene's result as one line, or an empty string until it has ended. A headless run then exits.
  virtual std::string report() const { return {}; }

  // Whether it couldn't do what the command line asks for. A headless run then fails.
  virtual bool hasFailed() const { return false; }

  // Whether a loading screen covers the scene. Such frames are left out of the frame times.
  virtual bool isLoading() const { return false; }
};

// The developer tools lie above this layer, so the program passes the list of theirs.
struct TestSceneKind {
  std::string_view name;
  std::string_view help;
  std::unique_ptr<TestScene> (*open)(engine::Engine& engine, const TestSceneDef& def);
};

const std::vector<TestSceneKind>& testScenes();

// An engine can have one scene. Returns null if there is no scene of that name.
std::unique_ptr<TestScene> openTestScene(std::string_view name, engine::Engine& engine,
                                         const TestSceneDef& def = {}, std::span<const TestSceneKind> tools = {});

}  // namespace game
