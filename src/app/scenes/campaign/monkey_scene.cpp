#include "app/scenes/campaign/monkey_scene.h"

#include "app/scenes/campaign/whole_game.h"
#include "app/scenes/run/random_taps_bot.h"

namespace game {
namespace {

class MonkeyScene final : public TestScene {
 public:
  MonkeyScene(engine::Engine& engine, const TestSceneDef& def)
      : engine_(engine), game_(engine, def), taps_(engine.random.next()) {}

  // It rests now and then, so that the game also comes to places that need a moment of quiet.
  void frame() override {
    game_.frame();
    constexpr int period = 1200, busy = 900;  // in frames
    if (frames_++ % period < busy)
      taps_.Update(engine_.input, engine_.canvas.screen());
    else
      taps_.letGo(engine_.input);
  }

 private:
  engine::Engine& engine_;
  WholeGame game_;
  RandomTapsBot taps_;
  int frames_ = 0;
};

}  // namespace

std::unique_ptr<TestScene> openMonkeyScene(engine::Engine& engine, const TestSceneDef& def) {
  return std::make_unique<MonkeyScene>(engine, def);
}

}  // namespace game
