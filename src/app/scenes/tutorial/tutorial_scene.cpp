/*
 * Plays the game on a new profile with a scripted player, and reports how it ends. If a step is
 * named, the scene first runs the engine by itself until that step is on the screen, and then
 * stops the player so that the picture stays. Such a scene never reports a result.
 */
#include "app/scenes/tutorial/tutorial_scene.h"

#include <fmt/format.h>

#include <stdexcept>

#include "app/scenes/campaign/scripted_player.h"
#include "app/scenes/campaign/whole_game.h"
#include "app/scenes/shown_part.h"
#include "engine/engine.h"
#include "screens/tutorial/guide_manager.h"
#include "screens/tutorial/guide_panel.h"
#include "screens/tutorial/guide_text.h"

namespace game {
namespace {

class TutorialScene final : public TestScene {
 public:
  TutorialScene(engine::Engine& engine, const TestSceneDef& def)
      : engine_(engine), game_(engine, {.language = def.language, .analytics = def.analytics}) {}

  void frame() override {
    game_.frame();
    // The player has nothing to act on until the game exists. While waiting, only he stops, and
    // the game itself goes on.
    if (game_.game() && !isWaiting_) player_.Update();
  }

  // Plays on unseen until the step is on the screen, with all its words.
  void skipTo(GuideStep step) {
    // 54000, which is 15 minutes at 60 frames per second. A step that never comes would otherwise
    // keep the loop running forever.
    constexpr int patience = 60 * 60 * 15;  // frames
    // engine_.frame() reaches this scene only through the hook, and nobody else can have set it
    // while the scene is still being opened. It captures `this`, so the scene must stay at its
    // address.
    engine_.hooks.game = [this] { frame(); };
    for (int frame = 0; !isAt(step); ++frame) {
      if (frame > patience)
        throw std::runtime_error(fmt::format("There is no step {},{}.", step.chapter, step.step));
      engine_.frame();
    }
    isWaiting_ = true;
  }

  std::string report() const override {
    const UIManager* ui = UIManager::exists() ? &UIManager::Instance() : nullptr;
    // Gives one line such as {"result":"victory","frames":5400}, once either end panel is open.
    if (!ui || isWaiting_ || !(ui->UIisOpen(PanelType::Victory) || ui->UIisOpen(PanelType::Defeat))) return {};
    return fmt::format(R"({{"result":"{}","frames":{}}})", ui->UIisOpen(PanelType::Victory) ? "victory" : "defeat",
                       engine_.clock->frame());
  }

 private:
  bool isAt(GuideStep step) const {
    if (!UIManager::exists() || !UIManager::Instance().UIisOpen(PanelType::GuidePanel)) return false;
    const auto* panel = UIManager::Instance().GetUI<GuidePanel>(PanelType::GuidePanel);
    // The step counts as reached only when its text is complete, so a screenshot doesn't catch
    // half a sentence.
    return GuideManager::Instance().IsInGuideTheStep(step.chapter, step.step) && !panel->GuideText->isTyping();
  }

  engine::Engine& engine_;
  WholeGame game_;  // on a new profile, whatever --save says
  ScriptedPlayer player_{engine_};
  bool isWaiting_ = false;
};

}  // namespace

std::unique_ptr<TestScene> openTutorialScene(engine::Engine& engine, const TestSceneDef& def) {
  // Read before the game is built, so a malformed step fails at once.
  const std::optional<GuideStep> step = shownStep(def.show);
  auto scene = std::make_unique<TutorialScene>(engine, def);
  if (step) scene->skipTo(*step);
  return scene;
}

}  // namespace game
