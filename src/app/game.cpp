#include "app/game.h"

#include "app/states/game_state_game.h"
#include "app/states/game_state_loading.h"
#include "app/states/game_state_preparing.h"
#include "engine/files/files.h"

namespace game {

Game::Game(engine::Engine& engine, const GameDef& def)
    : engine_(engine),
      random_(engine.random),
      timer_(*engine.clock),
      save_(def.folder, engine::deviceIdentifier(def.folder)),
      report_(def.analytics, [this] { return battleInfo(); }),
      resources_(engine.assets, engine.random),
      language_(def.language),
      audio_(engine.assets, *engine.mixer),
      input_(engine.input, engine.assets),
      ui_(engine),
      world_(engine.scene, engine.assets),
      battle_(engine, *this),
      uiRigs_(engine.assets, engine.templates, engine.scene),
      ads_(*def.advertisements) {
  GameManager::Player = &player_;
  GameManager::EffectManager = &world_.effects;
  lightFollows_ = battle_.actors.hooks.lightFollows.add([this](const engine::ObjectRef& player) {
    player ? world_.lights.SetFollowLightOn(player) : world_.lights.SetFollowLightOff();
  });
  battle_.actors.setHUD(&hud_);
  sceneUI_.projection = {.toScreen = [this](engine::Vec3 place) { return world_.camera.view().toPixel(place); },
                         .toWorld =
                             [this](engine::Vec3 pixel) {
                               return world_.camera.view().toWorld({pixel.x, pixel.y}, pixel.z);
                             }};

  fsm_.RegisterState(GameStateID::Loading, std::make_unique<GameStateLoading>(engine_, world_, battle_));
  fsm_.RegisterState(GameStateID::Preparing, std::make_unique<GameStatePreparing>(fsm_, battle_));
  fsm_.RegisterState(GameStateID::Game, std::make_unique<GameStateGame>(world_, battle_));
  fsm_.ChangeState(GameStateID::Loading);
  fsm_.serveChange();

  ads_.rewardAd.LoadForCache();
}

// The fighters go after the HUD.
Game::~Game() { battle_.actors.setHUD(nullptr); }

void Game::frame() {
  timer_.Update();
  input_.Update();
  Update();
}

void Game::Update() {
  fsm_.Update();
  uiRigs_.Update();
  player_.Update();
  sceneUI_.Update();
  fsm_.serveChange();
}

void Game::present() {
  world_.present(engine_.canvas.screen());
  ui_.effects.present();
}

void Game::drawWorld(engine::DrawList& picture) {
  world_.draw(picture, [this](engine::RenderQueue& world) { battle_.colliders.draw(world); });
}

void Game::ResetStage() {
  player_.ResetStage();
  report_.ReportStageStart();
  fsm_.ChangeState(GameStateID::Preparing);
}

void Game::UseQuickSave() {
  const QuickSave& record = player_.QuickSave;
  player_.setStage(record.Stage);
  player_.Weapon.ChangeWeapon(record.WeaponID);
  report_.ReportStageContinue();
  ResetStage();
}

BattleInfo Game::battleInfo() const {
  return {.ChallengeID = player_.challengeID(),
          .MaxStage = player_.maxStage(),
          .StageID = player_.stage(),
          .CurWeapon = player_.Weapon.curWeaponId(),
          .HeroLevel = player_.record().HeroLevel,
          .Talents = player_.record().Talents};
}

}  // namespace game
