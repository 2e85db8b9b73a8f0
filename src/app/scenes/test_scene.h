// Small scenes that tests, benchmarks and pictures share: --scene NAME shows one in place of the game. A new one
// is a class in a file of its own and a line in test_scenes.cpp.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "framework/text/language_so.h"

namespace engine {
class Engine;
}

namespace game {

class TestScene {
 public:
  virtual ~TestScene() = default;
  virtual void frame() {}  // before the components' frames

  // What it has to say at its end, in one line; until then nothing. A run without a window ends with it.
  virtual std::string report() const { return {}; }
};

struct TestSceneKind {
  std::string_view name;
  std::string_view help;
  std::unique_ptr<TestScene> (*open)(engine::Engine& engine, LanguageType language);
};

const std::vector<TestSceneKind>& testScenes();

// One for each engine. None when there is no scene of that name.
std::unique_ptr<TestScene> openTestScene(std::string_view name, engine::Engine& engine,
                                         LanguageType language = LanguageType::SimpleChinese);

}  // namespace game
