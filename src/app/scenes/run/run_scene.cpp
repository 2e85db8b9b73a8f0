#include "app/scenes/run/run_scene.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <optional>
#include <stdexcept>

#include "app/scenes/campaign/whole_game.h"
#include "app/scenes/fight/careful_bot.h"
#include "app/scenes/fight/random_keys_bot.h"
#include "app/scenes/run/begin_run.h"
#include "app/scenes/run/boss_watch.h"
#include "app/scenes/run/cards_by_lot.h"
#include "app/scenes/run/impatient_bot.h"
#include "app/scenes/run/panel_bot.h"
#include "app/scenes/run/random_taps_bot.h"
#include "app/scenes/run/run_watch.h"
#include "app/scenes/run/skill_tally.h"
#include "app/scenes/save_profile.h"
#include "app/scenes/shown_part.h"
#include "engine/engine.h"
#include "engine/files/files.h"
#include "framework/tables/rows/card_tables.h"

namespace game {
namespace {

// The hero with whom a player typically sets out for each chapter, as scripts/campaigns prints it.
constexpr struct {
  int level, talents;
} typicalHeroes[] = {{1, 0}, {2, 0}, {2, 0}, {6, 4}, {10, 7}, {15, 11}, {20, 16}};

// Returns the first levels of a weapon's six talents, then the second ones, and so on, after both roots.
std::vector<int> typicalTalents(int weapon, int count) {
  constexpr int talentsOfAWeapon = 6;
  std::vector<int> learned{Talent::keyOf(10, 1), Talent::keyOf(20, 1)};
  for (int i = 0; i < count; ++i)
    learned.push_back(Talent::keyOf(weapon * 10 + i % talentsOfAWeapon + 1, i / talentsOfAWeapon + 1));
  return learned;
}

constexpr double patienceAfterMashing = 25;  // in seconds

class RunScene final : public TestScene {
 public:
  RunScene(engine::Engine& engine, const TestSceneDef& def)
      : engine_(engine),
        def_(def.run),
        game_(engine, {.language = def.language, .analytics = def.analytics, .save = profile()}) {
    if (def_.randomKeys) randomKeys_.emplace(engine.random.next());
    if (def_.isCareful) careful_.emplace(engine.input, def_.casts);
    if (def_.isImpatient) impatient_.emplace(engine, engine.random.next());
    if (def_.randomTaps) {
      constexpr int oneGivesUpIn = 4;
      randomTaps_.emplace(engine.random.next());
      mayGiveUp_ = engine.random.range(0, oneGivesUpIn) == 0;
    }
  }

  void frame() override {
    game_.frame();
    Game* game = game_.game();
    if (!game) return;
    if (!started_) prepare(*game);
    if (isOver_ || game->services.ui.UIisOpen(PanelType::StartChooseLevel)) restart(*game);
    if (!watch_ && game->IsGameOver)
      throw std::runtime_error(fmt::format("Chapter {} can't be started.", def_.chapter));
    if (!impatient_) answerPanels(*game);
    if (!watch_ || !report_.empty()) return;
    if (impatient_) mash();
    if (careful_) careful_->Update(game->battle.actors);
    if (randomKeys_) pressKeys();
    if (randomTaps_) tap(*game);
    if (tally_) tally_->Update();
    watch_->Update();
    bosses_.Update(game->battle.actors);
    if (watch_->isStuck()) end("stuck");
  }

  std::string report() const override { return report_; }

  bool isLoading() const override { return !watch_ || UIManager::Instance().UIisOpen(PanelType::GameSceneLoad); }

  // Plays on unseen until the panel of that name is open.
  void skipTo(std::string_view name) {
    const PanelType panel = shownPanel(name);
    engine_.hooks.game = [this] { frame(); };
    while (isLoading() || !UIManager::Instance().UIisEnabled(panel)) {
      if (!report_.empty()) throw std::runtime_error(fmt::format("The run has ended without the panel {}.", name));
      engine_.frame();
    }
  }

 private:
  // Saves the profile of a player who has come as far as the chapter and has finished the tutorial, and returns
  // its folder. The first battle begins by itself, unless the switches ask for something that a new player doesn't
  // have.
  const std::filesystem::path& profile() const {
    const bool isNewPlayer = def_.chapter == 0 && def_.weapon == Weapon::primal && def_.heroLevel == 0;
    const auto& typical =
        typicalHeroes[std::min<std::size_t>(static_cast<std::size_t>(def_.chapter), std::size(typicalHeroes) - 1)];
    PlayerSave record;
    record.HeroLevel = def_.heroLevel > 0 ? def_.heroLevel : typical.level;
    record.Talents = typicalTalents(def_.weapon, typical.talents);
    record.PrimalLevel = 1;
    record.SwordLevel = def_.weapon == Weapon::sword ? 1 : 0;
    record.SelectedWeapon = def_.weapon;
    record.MaxStage = isNewPlayer ? 0 : std::max(def_.chapter, 2);  // Winning the first battle unlocks chapter 2.
    record.IsFinishGuide = !def_.isImpatient || !isNewPlayer;
    saveProfile(engine_, folder_.path(), record);
    return folder_.path();
  }

  void prepare(Game& game) {
    resultShown_ = game.services.ui.hooks.shown.add([this](const BaseUI& panel) {
      if (panel.UIID == idOf(PanelType::Victory)) result_ = "victory";
      if (panel.UIID == idOf(PanelType::Defeat)) result_ = "defeat";
    });
    ended_ = game.services.ui.hooks.hidden.add([this](const BaseUI& panel) {
      const bool isResult = panel.UIID == idOf(PanelType::Victory) || panel.UIID == idOf(PanelType::Defeat);
      if (isResult && !result_.empty()) end(std::exchange(result_, {}));
    });
    started_ = game.services.events.AddListener(EventType::GAME_START, [&](EventArguments) { begin(game); });
    if (def_.tally) tally_.emplace(game);
  }

  void restart(Game& game) {
    if (game.IsInState(GameStateID::Preparing)) return;
    isOver_ = false;
    beginRun(game, def_.chapter);
  }

  // The run decides which cards it can offer right after this event.
  void begin(Game& game) {
    if (!impatient_) {
      game.guide.FinishAllGuide();
      game.player.Config.AutoRollEnabled = def_.rolls && !careful_;
      if (!panelBot_.hasYielded()) game.player.Config.AutoChooseRogueCard = true;
    }
    chooseCardsByLot(game.services.ui, def_);
    if (def_.allCards)
      for (const ResRogueCard& row : game.services.resources.SOLoader.GetSO<ResRogueCardSO>()->rows())
        game.player.ReachTheMaxStage(std::max(RogueCard(0, row).ChapterRequire, game.player.maxStage()) - 1);
    impatient_ ? watch_.emplace(game, patienceAfterMashing) : watch_.emplace(game);
    bosses_ = {};
    report_.clear();
  }

  // A player who takes over also chooses the cards. The bots are no player.
  void answerPanels(Game& game) {
    if (panelBot_.hasYielded()) return;
    if (!careful_ && !randomKeys_ && !randomTaps_) panelBot_.yieldTo(engine_.input);
    if (panelBot_.hasYielded()) game.player.Config.AutoChooseRogueCard = false;
    panelBot_.Update();
  }

  // Auto battle gets the time between two bursts of keys, and must find its way on from wherever they have led.
  void pressKeys() {
    constexpr int period = 600, burst = 200;  // in frames
    const int phase = watch_->frames() % period;
    const bool drawsCards =
        UIManager::Instance().UIisOpen(PanelType::PopSkill);  // A key would halt its countdown.
    if (phase < burst && !drawsCards) randomKeys_->Update(engine_.input);
    if (phase == burst) randomKeys_->letGo(engine_.input);
  }

  // The same for taps, which may also have switched auto fight.
  void tap(Game& game) {
    constexpr int period = 600, burst = 200;  // in frames
    const int phase = watch_->frames() % period;
    const bool mustNotAnswer = !mayGiveUp_ && game.services.ui.UIisEnabled(PanelType::SureTipWindow);
    if (phase < burst && !mustNotAnswer)
      randomTaps_->Update(engine_.input, engine_.canvas.screen());
    else
      randomTaps_->letGo(engine_.input);
    if (phase > burst) game.player.Config.AutoRollEnabled = def_.rolls;
  }

  // Only what happens while the bot plays politely can tell whether somebody is stuck.
  void mash() {
    impatient_->Update(watch_->signsOfProgress());
    if (!impatient_->isPolite()) watch_->startAnew();
  }

  void end(std::string_view result) {
    isOver_ = result != "stuck";
    report_ = fmt::format(
        R"({{"result":"{}","chapter":{},"level":{},"rooms":{},"seconds":{:.2f},"cards":[{}],"frames":{},{}{}{}}})",
        result, def_.chapter, watch_->level(), watch_->rooms(), watch_->seconds(),
        fmt::join(game_.game()->cards.CurrentCardsIDs(), ","), watch_->frames(), bosses_.json(),
        tally_ ? R"(,"tally":)" + tally_->json() : "", isOver_ ? "" : whereItIsStuck());
  }

  static std::string whereItIsStuck() {
    std::vector<std::string_view> panels;
    for (std::size_t i = 0; i < panelCount; ++i)
      if (UIManager::Instance().UIisEnabled(static_cast<PanelType>(i))) panels.push_back(panelNames[i].name);
    return fmt::format(R"(,"panels":["{}"],"stopsTime":["{}"])", fmt::join(panels, R"(",")"),
                       fmt::join(Timer::Instance().StopList(), R"(",")"));
  }

  engine::Engine& engine_;
  RunDef def_;
  engine::TemporaryFolder folder_;
  std::optional<SkillTally> tally_;  // outlives the game
  WholeGame game_;
  engine::Registration started_, resultShown_, ended_;
  std::string_view result_;  // of the panel that is open at the end of a run
  PanelBot panelBot_;
  std::optional<CarefulBot> careful_;
  std::optional<RandomKeysBot> randomKeys_;
  std::optional<RandomTapsBot> randomTaps_;
  std::optional<ImpatientBot> impatient_;
  bool mayGiveUp_ = false;         // Taps that may answer the question seldom get beyond the first level.
  std::optional<RunWatch> watch_;  // from the start of the first run
  BossWatch bosses_;
  bool isOver_ = false;  // the next run is due
  std::string report_;
};

}  // namespace

std::unique_ptr<TestScene> openRunScene(engine::Engine& engine, const TestSceneDef& def) {
  auto scene = std::make_unique<RunScene>(engine, def);
  if (!def.show.empty()) scene->skipTo(def.show);
  return scene;
}

}  // namespace game
