// Small scenes that tests, benchmarks and pictures share: --scene NAME shows one in place of the game. A new one is
// a class in a file of its own and a line in test_scenes.cpp.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

namespace engine {
class Engine;
}

namespace game {

class TestScene {
 public:
  virtual ~TestScene() = default;
  virtual void frame() {}  // before the components' frames
};

struct TestSceneKind {
  std::string_view name;
  std::string_view help;
  std::unique_ptr<TestScene> (*open)(engine::Engine&);
};

const std::vector<TestSceneKind>& testScenes();
const TestSceneKind* findTestScene(std::string_view name);

}  // namespace game
