#include "app/scenes/menus_scene.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>
#include <string>

#include "app/sandbox.h"
#include "app/scenes/find_part.h"
#include "app/scenes/menu_samples.h"
#include "app/scenes/save_profile.h"
#include "app/scenes/shown_part.h"
#include "engine/engine.h"
#include "engine/files/files.h"
#include "engine/input/script.h"
#include "framework/text/string_format.h"
#include "progression/unlock_manager.h"
#include "screens/ending/posters.h"

namespace game {
namespace {

struct SampleProfile {
  std::string_view name;
  PlayerSave record;
};

std::vector<SampleProfile> sampleProfiles() {
  PlayerSave fresh;
  fresh.HeroLevel = 1;
  fresh.PrimalLevel = 1;
  fresh.SelectedWeapon = 1;
  fresh.MaxStage = 2;  // Winning the first battle unlocks chapter 2.
  fresh.Gold = 30;
  fresh.Power = 3;
  fresh.Timestamp = fresh.PowerTick = 4'000'000'000;  // A save from the future has refilled no stamina since.
  fresh.IsFinishGuide = true;
  fresh.Talents = {1001, 2001};  // free

  PlayerSave middle = fresh;
  middle.HeroLevel = 9;
  middle.MaxStage = 4;
  middle.Gold = 1234;
  middle.EvolutionEmblem = 64;
  middle.PrimalHorn = 12;
  middle.SwordHorn = 9;
  middle.Power = 30;
  middle.StageRewards = {1, 2};
  middle.Talents = {1001, 2001, 1101, 1102, 1201};

  PlayerSave finished = middle;
  finished.HeroLevel = 30;
  finished.SwordLevel = 1;
  finished.MaxStage = 7;
  finished.Gold = 98765;
  finished.EvolutionEmblem = 4321;
  finished.StageRewards = {1, 2, 3, 4, 5, 6};
  return {{"fresh", fresh}, {"middle", middle}, {"finished", finished}};
}

class MenusScene final : public TestScene {
 public:
  MenusScene(engine::Engine& engine, LanguageType language, const PlayerSave& record)
      : engine_(engine),
        game_(engine, {.saveFolder = saved(record), .language = language}),
        posters_(engine, game_.advertisements) {
    engine.hooks.world = {};
    // Nobody interrupts it with a gift.
    game_.services.ui.hooks.mayOpen = [this](PanelType next) {
      return next != PanelType::PushGift || next == panel;
    };
  }

  void frame() override {
    constexpr int tapEvery = 60;
    game_.frame();
    if (++frame_ % tapEvery == 0 && !taps.empty()) {
      tap(taps.front());
      taps.erase(taps.begin());
    }
    finger_.play(engine_.input);
  }

  PanelType panel = PanelType::StartChooseLevel;
  std::vector<std::string> taps;  // the parts of the panel that a finger taps, a second apart

 private:
  const std::filesystem::path& saved(const PlayerSave& record) const {
    saveProfile(engine_, folder_.path(), record);
    return folder_.path();
  }

  void tap(std::string_view path) {
    const engine::Object* part = findPart(UIManager::Instance().GetUI(panel)->object(), path);
    const auto* element = part ? part->get<engine::Element>() : nullptr;
    engine::Vec2 pixel;
    if (!element || !engine_.canvas.toPixel(*element, element->rect().center(), pixel))
      throw std::runtime_error(fmt::format("The panel doesn't show {}.", path));
    finger_.press(pixel).wait(2).release();
  }

  engine::Engine& engine_;
  engine::TemporaryFolder folder_;
  Sandbox game_;
  Posters posters_;
  engine::InputScript finger_;
  int frame_ = 0;
};

}  // namespace

std::unique_ptr<TestScene> openMenusScene(engine::Engine& engine, const TestSceneDef& def) {
  const std::vector<std::string> words = ParseTool::ParseComma(def.show);
  const PanelType panel = words.empty() ? PanelType::StartChooseLevel : shownPanel(words[0]);
  const std::vector<SampleProfile> profiles = sampleProfiles();
  const auto profile =
      words.size() < 2 ? profiles.begin() : std::ranges::find(profiles, words[1], &SampleProfile::name);
  if (profile == profiles.end())
    throw std::runtime_error(fmt::format("There is no profile {}: it is fresh, middle or finished.", words[1]));
  auto scene = std::make_unique<MenusScene>(engine, def.language, profile->record);
  scene->panel = panel;
  if (words.size() > 2) scene->taps.assign(words.begin() + 2, words.end());
  UIManager& ui = UIManager::Instance();
  // Loading links the badges of these.
  for (const PanelType warm : {panel, PanelType::Equipment, PanelType::MainBottomGroup, PanelType::Talent})
    ui.GetUI(warm);
  RedDotManager::Instance().RefreshIntRedDot();
  GameManager::Instance().UnlockManager->Update();
  prepareSample(panel);
  ui.PushUI(panel);
  return scene;
}

}  // namespace game
