// The whole program with its posters, in a run of chapter 1. That chapter pays 100 gold and 5 primal horns here.
// Auto battle is off, so nothing happens by itself.
#pragma once

#include <gmock/gmock.h>

#include <algorithm>
#include <cmath>
#include <optional>
#include <string>
#include <vector>

#include "actors/base_actor.h"
#include "app/application.h"
#include "app/scenes/run/begin_run.h"
#include "engine/assets/document_asset.h"
#include "engine/canvas/screen_point.h"
#include "engine/canvas/text/label.h"
#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/engine.h"
#include "engine/files/files.h"
#include "engine/input/script.h"
#include "framework/builtin_record.h"
#include "framework/save_config.h"
#include "screens/ending/posters.h"
#include "support/analytics_memory.h"
#include "ui/widgets/base_button.h"

namespace game {

class EndingFixture : public testing::Test {
 protected:
  static constexpr int firstDialogue = 211;
  int chapter = 1;  // which begin() plays; the first dialogue belongs to chapter 2

  // Returns when the chapter card has gone.
  void begin(std::vector<int> finishedDialogues = {firstDialogue}, const std::string& reward = "100, 0, 5, 0") {
    PlayerSave record;
    record.HeroLevel = record.PrimalLevel = record.SelectedWeapon = 1;
    record.MaxStage = 2;
    record.IsFinishGuide = true;
    record.FinishedDialogIds = std::move(finishedDialogues);
    comeHome(record, reward);
    beginRun(game(), chapter);
    ASSERT_TRUE(
        until([this] { return game().IsInState(GameStateID::Game) && !isOpen(PanelType::GameSceneLoad); }));
    game().services.config.PlayerBaseAutoEnable = player().Config.AutoBattleEnabled = false;
  }

  // Returns when the start screen is open.
  void comeHome(const PlayerSave& record, const std::string& reward = "100, 0, 5, 0") {
    writeContent(reward);
    engine.emplace(engine::EngineDef{.content = content_.path()});
    SaveUtils(SaveFolder(saves_.path()), readBuiltin<SaveConfigSO>(engine->assets).salt).SaveToJson(record);
    posters.emplace(*engine, advertisements);
    application_.emplace(*engine,
                         GameDef{.folder = saves_.path(), .advertisements = &advertisements, .analytics = &sink_});
    ASSERT_TRUE(until([this] { return application_->game() && isOpen(PanelType::StartChooseLevel); }));
  }

  Game& game() { return *application_->game(); }
  Player& player() { return game().player; }
  UIManager& ui() { return game().services.ui; }
  Timer& timer() { return game().services.timer; }
  BaseActor* hero() { return game().battle.actors.PlayerActor(); }
  PlayerSave saved() { return game().services.saves.LoadFromJson<PlayerSave>().value(); }
  long reports(std::string_view name) const {
    return std::ranges::count(sink_.events, name, &AnalyticsMemory::Event::name);
  }
  const std::string& lastProperties() const { return sink_.events.back().properties; }

  void pass(double seconds) {
    for (long frames = std::lround(seconds * 60); frames > 0; --frames) engine->frame();
  }
  template <class Done>
  bool until(Done done) {  // gives up after ten seconds
    for (int frame = 0; frame < 600 && !done(); ++frame) engine->frame();
    return done();
  }

  bool isOpen(PanelType panel) { return ui().UIisOpen(panel); }
  engine::Object& part(PanelType panel, std::string_view path) { return *ui().GetUI(panel)->object().child(path); }
  std::string textOf(PanelType panel, std::string_view path) {
    return part(panel, path).get<engine::Label>()->text();
  }

  void play(engine::InputScript script) {
    while (!script.finished()) {
      script.play(engine->input);
      engine->frame();
    }
  }
  void tap(const engine::Object& widget) {
    pass(BaseButton::deafTime + 0.05);
    play(engine::InputScript()
             .press(engine::screenPoint(engine->canvas, widget, {0.5f, 0.5f}))
             .wait(2)
             .release()
             .wait());
  }
  void tap(PanelType panel, std::string_view path) { tap(part(panel, path)); }
  void press(engine::Key key) { play(engine::InputScript().key(key).wait()); }

  void killHero() {
    ASSERT_TRUE(until([this] { return hero()->IsRunning(); }));
    ASSERT_TRUE(until([this] {
      if (!hero()->IsDead()) hero()->reactions.OnHurt(100000, {}, false);
      return hero()->IsDead();
    }));
  }
  void dieUntilTheOffer() {
    killHero();
    ASSERT_TRUE(until([this] { return isOpen(PanelType::Resurrection); }));
  }

  engine::LogRecorder log{engine::LogLevel::Error};
  std::optional<engine::Engine> engine;
  LocalAdvertisements advertisements;
  std::optional<Posters> posters;

 private:
  void writeContent(const std::string& reward) const {
    const std::filesystem::path own = CONTENT_FOLDER;
    for (const char* bundle : {"builtin", "ui", "audio", "common"})
      std::filesystem::create_directory_symlink(own / bundle, content_.path() / bundle);
    std::filesystem::copy(own / "design", content_.path() / "design", std::filesystem::copy_options::recursive);
    const auto table = content_.path() / "design/Assets/DesignData/ResChapterMonsterAdj.asset";
    std::string rows = engine::readFile(table).value();
    constexpr std::string_view column = R"("processReward": [)";
    const std::size_t from = rows.find(column, rows.find(R"({"id": 1,)")) + column.size();
    ASSERT_TRUE(engine::replaceFile(table, rows.replace(from, rows.find(']', from) - from, reward)));
  }

  engine::TemporaryFolder content_, saves_;
  AnalyticsMemory sink_;
  std::optional<Application> application_;
};

}  // namespace game
