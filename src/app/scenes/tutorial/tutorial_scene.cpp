#include "app/scenes/tutorial/tutorial_scene.h"

#include <fmt/format.h>

#include <stdexcept>
#include <string>
#include <vector>

#include "app/application.h"
#include "app/scenes/campaign/scripted_player.h"
#include "engine/engine.h"
#include "engine/files/files.h"
#include "framework/text/string_format.h"
#include "screens/ending/posters.h"
#include "screens/tutorial/guide_manager.h"
#include "screens/tutorial/guide_panel.h"
#include "screens/tutorial/guide_text.h"
#include "services/advertisement_sdk.h"

namespace game {
namespace {

class TutorialScene final : public TestScene {
 public:
  TutorialScene(engine::Engine& engine, const TestSceneDef& def)
      : engine_(engine),
        application_(engine, {.folder = folder_.path(),
                              .advertisements = &advertisements_,
                              .analytics = def.analytics,
                              .language = def.language}),
        frame_(engine.hooks.game) {}

  void frame() override {
    frame_();
    if (application_.game() && !isWaiting_) player_.Update();
  }

  // Plays on unseen until the step is on the screen, with all its words.
  void skipTo(GuideStep step) {
    constexpr int patience = 60 * 60 * 15;  // frames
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
    if (!ui || isWaiting_ || !(ui->UIisOpen(PanelType::Victory) || ui->UIisOpen(PanelType::Defeat))) return {};
    return fmt::format(R"({{"result":"{}","frames":{}}})", ui->UIisOpen(PanelType::Victory) ? "victory" : "defeat",
                       engine_.clock->frame());
  }

 private:
  bool isAt(GuideStep step) const {
    if (!UIManager::exists() || !UIManager::Instance().UIisOpen(PanelType::GuidePanel)) return false;
    const auto* panel = UIManager::Instance().GetUI<GuidePanel>(PanelType::GuidePanel);
    return GuideManager::Instance().IsInGuideTheStep(step.chapter, step.step) && !panel->GuideText->isTyping();
  }

  engine::Engine& engine_;
  engine::TemporaryFolder folder_;
  LocalAdvertisements advertisements_;
  Posters posters_{engine_, advertisements_};
  Application application_;
  std::function<void()> frame_;  // the Application's game hook
  ScriptedPlayer player_{engine_};
  bool isWaiting_ = false;
};

}  // namespace

std::unique_ptr<TestScene> openTutorialScene(engine::Engine& engine, const TestSceneDef& def) {
  auto scene = std::make_unique<TutorialScene>(engine, def);
  const std::vector<std::string> step = ParseTool::ParseComma(def.show);
  if (step.size() == 2) scene->skipTo({std::stoi(step[0]), std::stoi(step[1])});
  return scene;
}

}  // namespace game
