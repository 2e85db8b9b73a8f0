#include "app/scenes/fight/fight_scene.h"

#include <fmt/format.h>

#include <optional>

#include "actors/base_actor.h"
#include "app/application.h"
#include "app/panels/stage_hud.h"
#include "app/scenes/fight/careful_bot.h"
#include "app/scenes/fight/fight_duel.h"
#include "app/scenes/fight/fight_room.h"
#include "app/scenes/fight/fight_tally.h"
#include "app/scenes/fight/fight_waves.h"
#include "app/scenes/fight/random_keys_bot.h"
#include "app/scenes/save_profile.h"
#include "engine/engine.h"
#include "engine/files/files.h"
#include "progression/rogue_manager.h"
#include "services/advertisement_sdk.h"

namespace game {
namespace {

enum class Pilot { AutoBattle, AutoBattleWithoutRolls, Careful, RandomKeys };

class FightScene final : public TestScene {
 public:
  FightScene(engine::Engine& engine, const TestSceneDef& def, Pilot pilot)
      : engine_(engine),
        pilot_(pilot),
        monster_(def.monster),
        application_(engine, {.folder = profile(pilot),
                              .advertisements = &advertisements_,
                              .analytics = def.analytics,
                              .language = def.language,
                              .buildsStages = false}),
        frame_(engine.hooks.game) {
    if (pilot == Pilot::RandomKeys) randomKeys_.emplace(engine.random.next());
  }

  void frame() override {
    frame_();
    if (!application_.game()) return;
    if (!isReady_) prepare();
    if (!GameManager::Instance().IsInState(GameStateID::Game)) return;
    if (!run_) begin();
    if (report_.empty()) follow();
    if (GameManager::Instance().IsGameOver) restart();
  }

  std::string report() const override { return report_; }

  bool showsBoxes = false;

 private:
  // One run of the room.
  struct Run {
    Run(ActorManager& itsActors, engine::Input& input) : actors(itsActors), waves(itsActors), careful(input) {}
    ActorManager& actors;
    FightWaves waves;
    std::optional<FightDuel> duel;  // replaces the waves
    FightTally tally;
    CarefulBot careful;
    float rest = 3;  // seconds of frame time from its end to the restart
  };

  // Saves the profile of a player who has won the first battle, and returns its folder.
  const std::filesystem::path& profile(Pilot pilot) const {
    PlayerSave record;
    record.HeroLevel = record.PrimalLevel = record.SelectedWeapon = 1;
    record.MaxStage = 2;
    record.AutoBattle = 1;
    record.AutoRoll = pilot == Pilot::AutoBattle || pilot == Pilot::RandomKeys ? 1 : 0;
    saveProfile(engine_, folder_.path(), record);
    return folder_.path();
  }

  // The fight starts instead of the start screen, and the defeat screen is suppressed.
  void prepare() {
    isReady_ = true;
    GameConfig::Instance().IsDrawColliders = showsBoxes;
    UIManager::Instance().hooks.mayOpen = [this](PanelType panel) {
      if (panel == PanelType::StartChooseLevel) start();
      return panel != PanelType::StartChooseLevel && panel != PanelType::Defeat;
    };
  }

  void start() {
    constexpr int chapter = 2;
    GameManager& game = GameManager::Instance();
    game.Player->setStage(chapter);
    started_ = EventSystem::Instance().AddListener(
        EventType::GAME_START, [&game](EventArguments) { game.Player->Res.resurrectionAD = 0; });
    FightWaves::prepare(*game.ActorManager);
    game.ResetStage();
  }

  void begin() {
    if (!hasRoom_) FightRoom::build(engine_);
    hasRoom_ = true;
    GameManager::Instance().RogueManager->Reset();  // The room is tuned for a hero without cards.
    run_.emplace(*GameManager::Instance().ActorManager, engine_.input);
    if (monster_ != 0) run_->duel.emplace(run_->actors, monster_);
    if (BaseActor* hero = run_->actors.CreatePlayer()) hero->entrance.InitStatue(FightRoom::entrance);
    openControls(UIManager::Instance());
  }

  void follow() {
    if (pilot_ == Pilot::Careful) run_->careful.Update(run_->actors);
    if (randomKeys_) randomKeys_->Update(engine_.input);
    if (run_->duel)
      run_->duel->Update();
    else
      run_->waves.Update();
    run_->tally.Update(run_->actors);
    constexpr double longest = 600;
    const BaseActor* hero = run_->actors.PlayerActor();
    if (!hero || hero->IsDead()) return end("defeat");
    if (run_->tally.seconds >= longest) {
      GameManager::Instance().IsGameOver = true;
      return end("timeout");
    }
    if (!(run_->duel ? run_->duel->isOver() : run_->waves.isOver())) return;
    end("victory");
    EventSystem::Instance().PostEvent(EventType::VICTORY);
  }

  void end(std::string_view result) {
    const FightTally& tally = run_->tally;
    report_ = fmt::format(R"({{"result":"{}","seconds":{:.2f},"kills":{},"dealt":{},"taken":{},"frames":{}}})",
                          result, tally.seconds, tally.kills, tally.dealt, tally.taken, tally.frames);
  }

  // Restarts the same room after a short pause.
  void restart() {
    run_->rest -= Timer::Instance().frameTime();
    if (run_->rest > 0) return;
    UIManager::Instance().Reset();
    run_->actors.Reset();
    GameManager::Instance().InteractableManager->Reset();
    FlyingObjectManager::Instance().Reset();
    GameManager::Instance().EmitterManager->Reset();
    GameManager::Instance().SummonManager->Reset();
    run_.reset();
    report_.clear();
    GameManager::Instance().ResetStage();
  }

  engine::Engine& engine_;
  Pilot pilot_;
  int monster_;
  engine::TemporaryFolder folder_;
  LocalAdvertisements advertisements_;
  Application application_;
  std::function<void()> frame_;  // the Application's game hook
  engine::Registration started_;
  bool isReady_ = false, hasRoom_ = false;
  std::optional<RandomKeysBot> randomKeys_;
  std::optional<Run> run_;
  std::string report_;
};

}  // namespace

std::unique_ptr<TestScene> openFightScene(engine::Engine& engine, const TestSceneDef& def) {
  return std::make_unique<FightScene>(engine, def, Pilot::AutoBattle);
}
std::unique_ptr<TestScene> openFightWithoutRolls(engine::Engine& engine, const TestSceneDef& def) {
  return std::make_unique<FightScene>(engine, def, Pilot::AutoBattleWithoutRolls);
}
std::unique_ptr<TestScene> openCarefulFight(engine::Engine& engine, const TestSceneDef& def) {
  return std::make_unique<FightScene>(engine, def, Pilot::Careful);
}
std::unique_ptr<TestScene> openFightWithRandomKeys(engine::Engine& engine, const TestSceneDef& def) {
  return std::make_unique<FightScene>(engine, def, Pilot::RandomKeys);
}
std::unique_ptr<TestScene> openFightWithBoxes(engine::Engine& engine, const TestSceneDef& def) {
  auto scene = std::make_unique<FightScene>(engine, def, Pilot::AutoBattle);
  scene->showsBoxes = true;
  return scene;
}

}  // namespace game
