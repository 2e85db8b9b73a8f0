/*
 * Wires services, world, fight and screens together and drives them from loading to shutdown. The
 * constructor joins the parts through callbacks, and the loading steps, run in order, make the
 * game ready. A frame advances the services first and the game state next; only then does it serve
 * a change of stage and update the screens. updateFight() runs the world before the fight, and
 * neither while GamePause is set.
 */
#include "app/game_core.h"

#include <fmt/format.h>

#include <stdexcept>
#include <vector>

#include "actors/base_actor.h"
#include "app/panels/interactable_panels.h"
#include "app/panels/top_bar_rewards.h"
#include "engine/core/log.h"
#include "engine/engine.h"

namespace game {

// Members are constructed in the header's order, so `player` doesn't exist yet when `services`
// receives the callback to battleInfo(). The callback must not be called before the player has
// been constructed.
GameCore::GameCore(engine::Engine& engine, const GameDef& def)
    : services(engine, def, [this] { return battleInfo(); }),
      world(engine.scene, engine.assets),
      battle(engine, *this),
      uiRigs(engine.templates, engine.scene),
      engine_(engine) {
  // `world` owns both managers. effectsReset and linesReset are declared before it, so they clear
  // these pointers just after it has been destroyed.
  GameManager::EffectManager = &world.effects;
  GameManager::LineEffectManager = &world.lines;
  lightFollows_ = battle.actors.hooks.lightFollows.add([this](const engine::ObjectRef& hero) {
    hero ? world.lights.SetFollowLightOn(hero) : world.lights.SetFollowLightOff();
  });
  globalBuffChanged_ = player.GlobalBuff.hooks.attributesChanged.add([this] {
    if (BaseActor* hero = battle.actors.PlayerActor()) hero->RefreshLevel();
  });
  debugger.Initialize(engine.scene.create("Entry"));
  battle.actors.setHUD(&hud);
  hud.openGuide = [this](int chapter) {
    guide.SetCurGuideData(chapter, 0);
    guide.ShowGuideUI(false);
  };
  connectPanels(battle.interactables, services.ui);
  connectTopBar(hud.money, services.ui);
  sceneUI.projection = {
      .toScreen = [this](engine::Vec3 position) { return world.camera.view().toPixel(position); },
      .toWorld =
          [this](engine::Vec3 pixel) {
            return world.camera.view().toWorld({pixel.x, pixel.y}, pixel.z);
          }};
}

// The actors outlive the HUD.
GameCore::~GameCore() { battle.actors.setHUD(nullptr); }

void GameCore::shutDown() {
  services.ui.destroyPanels();
  // A copy, because callbacks that run while objects are hidden could change the scene's own list.
  // A reference that is null by its turn is skipped.
  const std::vector<engine::ObjectRef> roots(engine_.scene.roots().begin(), engine_.scene.roots().end());
  for (const engine::ObjectRef& root : roots)
    if (root) root->setActive(false);
  engine_.scene.free();
}

// --- loading

std::span<const GameCore::LoadingStep> GameCore::loadingSteps() {
  // The table is static, so the returned span stays valid. loadTables() and openBundle() throw on
  // failure, which keeps the later steps from starting without their content.
  static constexpr LoadingStep steps[] = {
      {[](GameCore& core) { core.loadTables(); }, 0},
      {[](GameCore& core) { core.openBundle("audio"); }, 0},
      {[](GameCore& core) { core.openBundle("ui"); }, 0.2f},
      {[](GameCore& core) { core.openBundle("common"); }, 0.4f},
      {[](GameCore& core) {
         core.world.Init();
         core.cards.Initialize();
       },
       0.5f, true},
      {[](GameCore& core) { core.services.language.InitUI(core.engine_.assets); }, 0.6f},
      {[](GameCore& core) { core.battle.Init(); }, 0.8f},
      {[](GameCore& core) { core.loadProfile(); }, 1},
  };
  return steps;
}

void GameCore::loadTables() {
  // The game can't run without its tables. The log has already named them.
  if (!services.resources.SOLoader.Init())
    throw std::runtime_error("The game's tables are missing or damaged. Build the content anew.");
}

void GameCore::openBundle(const char* name) {
  if (engine_.assets.open(name)) return;
  engine::logError("BundleManager.LoadBundle: Invalid bundle [{}]. ", name);
  throw std::runtime_error(fmt::format("The bundle {} is missing or damaged. Build the content anew.", name));
}

void GameCore::loadProfile() {
  player.Init();
  unlocks.Init();
  guide.Init();
  battle.misc.Reset();
}

// --- the frame

void GameCore::frame() {
  services.Update();
  updateState();
  battle.stage.serveChange();  // Here no list of the fight is being iterated.
  uiRigs.Update();
  player.Update();
  sceneUI.Update();
  unlocks.Update();
  guide.Update();
  saveNotice.Update();
}

void GameCore::updateFight() {
  if (GamePause) return;
  world.Update();
  battle.Update();
}

void GameCore::present() {
  world.present(engine_.canvas.screen());
  services.ui.effects.present();
  hud.present();
}

void GameCore::drawWorld(engine::DrawList& list) { world.draw(list, engine_.fonts); }

// --- the run

void GameCore::UseQuickSave() {
  // Stage and weapon must be set before ResetStage(). The record isn't cleared here:
  // GameStateGame::Enter() does that when it finds QuickSaveOn set.
  const QuickSave& record = player.QuickSave;
  player.setStage(record.Stage);
  player.Weapon.ChangeWeapon(record.WeaponID);
  services.report.ReportStageContinue();
  ResetStage();
}

// Reads the player anew at each call, so the result is a snapshot: ask again after a change of
// stage, weapon or level.
BattleInfo GameCore::battleInfo() const {
  return {.ChallengeID = player.challengeID(),
          .MaxStage = player.maxStage(),
          .StageID = player.stage(),
          .CurWeapon = player.Weapon.curWeaponId(),
          .HeroLevel = player.Heroes.level(),
          .Talents = player.Talent.ActivedTalent()};
}

}  // namespace game
