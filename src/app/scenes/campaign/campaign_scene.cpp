#include "app/scenes/campaign/campaign_scene.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "actors/base_actor.h"
#include "app/scenes/campaign/scripted_player.h"
#include "app/scenes/campaign/whole_game.h"
#include "app/scenes/shown_part.h"
#include "screens/home/chapter_list.h"
#include "screens/tutorial/guide_manager.h"

namespace game {
namespace {

// Something that changes whenever a player gets on.
struct Signs {
  long long wounds = 0;
  int room = 0, level = 0, gold = 0, emblems = 0, stamina = 0, step = 0;
  bool operator==(const Signs&) const = default;
};

Signs signsOf(const Game& game) {
  const Player& player = game.player;
  Signs signs{.room = player.run.room,
              .level = player.run.level,
              .gold = player.Res.Gold(),
              .emblems = player.Res.EvolutionEmblem(),
              .stamina = player.Power.PowerValue(),
              .step = game.guide.CurGuideChapterID() * 100 + game.guide.CurGuideStepID()};
  for (const auto& actor : game.battle.actors.Actors()) signs.wounds += actor->data.MaxHP() - actor->data.CurHp;
  return signs;
}

class CampaignScene final : public TestScene {
 public:
  CampaignScene(engine::Engine& engine, const TestSceneDef& def)
      : lastStep_(shownStep(def.show)), game_(engine, def), player_(engine) {}

  void frame() override {
    game_.frame();
    if (!game_.game() || !report_.empty()) return;
    ++frames_;
    player_.Update();
    watch(*game_.game());
  }

  std::string report() const override { return report_; }

 private:
  void watch(const Game& game) {
    const UIManager& ui = game.services.ui;
    for (std::size_t i = 0; i < panelCount; ++i) {
      const bool isOpen = ui.UIisEnabled(static_cast<PanelType>(i));
      if (isOpen && !isOpen_[i] && static_cast<PanelType>(i) == PanelType::Defeat) ++defeats_;
      isOpen_[i] = isOpen;
      wasOpen_[i] = wasOpen_[i] || isOpen;
    }
    if (ui.UIisEnabled(PanelType::StartChooseLevel) &&
        game.player.maxStage() > listedChapters().back().row->chapter)
      return end("finished");
    if (lastStep_ && ui.UIisOpen(PanelType::GuidePanel) &&
        game.guide.IsInGuideTheStep(lastStep_->chapter, lastStep_->step))
      return end("stopped");

    constexpr int patience = 60 * 60 * 7;  // in frames; a point of stamina takes five minutes
    const Signs signs = signsOf(game);
    if (signs != signs_) quietSince_ = frames_;
    signs_ = signs;
    if (frames_ - quietSince_ > patience) end("stuck");
  }

  void end(std::string_view result) {
    std::vector<std::string_view> panels;
    for (std::size_t i = 0; i < panelCount; ++i)
      if (wasOpen_[i]) panels.push_back(panelNames[i].name);
    report_ =
        fmt::format(R"({{"result":"{}","minutes":{:.1f},"runs":{},"defeats":{},"waited":{:.1f},"panels":["{}"]}})",
                    result, static_cast<float>(frames_) / 3600, game_.game()->player.challengeID(), defeats_,
                    player_.waited() / 60, fmt::join(panels, R"(",")"));
  }

  std::optional<GuideStep> lastStep_;
  WholeGame game_;
  ScriptedPlayer player_;
  std::array<bool, panelCount> isOpen_{}, wasOpen_{};
  int frames_ = 0, defeats_ = 0;
  Signs signs_;
  int quietSince_ = 0;
  std::string report_;
};

}  // namespace

std::unique_ptr<TestScene> openCampaignScene(engine::Engine& engine, const TestSceneDef& def) {
  return std::make_unique<CampaignScene>(engine, def);
}

}  // namespace game
