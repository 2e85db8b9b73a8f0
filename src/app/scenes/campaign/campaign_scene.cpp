#include "app/scenes/campaign/campaign_scene.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "actors/base_actor.h"
#include "app/scenes/campaign/attempt_log.h"
#include "app/scenes/campaign/scripted_player.h"
#include "app/scenes/campaign/whole_game.h"
#include "app/scenes/fight/careful_bot.h"
#include "app/scenes/run/cards_by_lot.h"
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
      : lastStep_(shownStep(def.show)), def_(def.run), game_(engine, def), player_(engine, habitsOf(def.run)) {
    if (def.run.isCareful) hand_.emplace(engine.input, def.run.casts);
  }

  void frame() override {
    game_.frame();
    Game* game = game_.game();
    if (!game || !report_.empty()) return;
    if (!started_)
      started_ =
          game->services.events.AddListener(EventType::GAME_START, [this, game](EventArguments) { begin(*game); });
    ++frames_;
    player_.Update();
    if (hand_) hand_->Update(game->battle.actors);
    attempts_.Update(*game);
    watch(*game);
  }

  std::string report() const override { return report_; }

 private:
  static ScriptedPlayer::Habits habitsOf(const RunDef& def) {
    return {.usesAutoFight = def.rolls && !def.isCareful,
            .atHome = {.levelsUp = def.levelsUp,
                       .learnsTalents = def.learnsTalents,
                       .keepsFirstWeapon = def.keepsFirstWeapon}};
  }

  void begin(Game& game) {
    chooseCardsByLot(game.services.ui, def_);
    attempts_.begin(game);
  }

  void watch(const Game& game) {
    const UIManager& ui = game.services.ui;
    for (std::size_t i = 0; i < panelCount; ++i) {
      const bool isOpen = ui.UIisEnabled(static_cast<PanelType>(i));
      if (isOpen && !isOpen_[i]) notice(static_cast<PanelType>(i));
      isOpen_[i] = isOpen;
      wasOpen_[i] = wasOpen_[i] || isOpen;
    }
    if (ui.UIisEnabled(PanelType::StartChooseLevel) &&
        game.player.maxStage() > listedChapters().back().row->chapter)
      return end("finished");
    if (lastStep_ && ui.UIisOpen(PanelType::GuidePanel) &&
        game.guide.IsInGuideTheStep(lastStep_->chapter, lastStep_->step))
      return end("stopped");

    constexpr int longest = 60 * 60 * 60 * 8;  // in frames; by then somebody had a fight that he could never win
    if (frames_ > longest) return end("late");

    constexpr int patience = 60 * 60 * 7;  // in frames; a point of stamina takes five minutes
    const Signs signs = signsOf(game);
    if (signs != signs_) quietSince_ = frames_;
    signs_ = signs;
    if (frames_ - quietSince_ > patience) end("stuck");
  }

  void notice(PanelType opened) {
    if (opened == PanelType::Defeat) ++defeats_;
    if (opened == PanelType::Defeat || opened == PanelType::Victory) attempts_.end(opened == PanelType::Victory);
  }

  void end(std::string_view result) {
    std::vector<std::string_view> panels;
    for (std::size_t i = 0; i < panelCount; ++i)
      if (wasOpen_[i]) panels.push_back(panelNames[i].name);
    report_ = fmt::format(
        R"({{"result":"{}","minutes":{:.1f},"runs":{},"defeats":{},"waited":{:.1f},"attempts":{},"panels":["{}"]}})",
        result, static_cast<float>(frames_) / 3600, game_.game()->player.challengeID(), defeats_,
        player_.waited() / 60, attempts_.json(), fmt::join(panels, R"(",")"));
  }

  std::optional<GuideStep> lastStep_;
  RunDef def_;
  AttemptLog attempts_;
  WholeGame game_;
  engine::Registration started_;
  ScriptedPlayer player_;
  std::optional<CarefulBot> hand_;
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
