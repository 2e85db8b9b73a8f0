/*
 * Takes the program from the boot scene to the running game through hooks that the engine calls.
 * The constructor starts the SDK, whose service sets isBooted_ when it is done. The next frame()
 * then creates the game, and from there on forwards each frame to it.
 */
#include "app/application.h"

#include "app/title.h"
#include "app/types.h"
#include "engine/canvas/canvas_layer.h"
#include "engine/clips/clip_player.h"
#include "engine/engine.h"
#include "engine/scene/template.h"
#include "ui/ui_manager.h"

namespace game {

Application::Application(engine::Engine& engine, GameDef def) : engine_(engine), def_(std::move(def)) {
  addGameTypes(engine_.types);
  engine_.hooks = {.game = [this] { frame(); },
                   .present =
                       [this] {
                         // The hooks are in place before the game exists, so drawing must cope
                         // with an empty game_.
                         if (game_) game_->present();
                       },
                   .world =
                       [this](engine::DrawList& list) {
                         if (game_) game_->drawWorld(list);
                       }};

  // The splash screen stays until the loading panel covers it.
  engine_.assets.open("ui");
  constexpr int behindAll = -1;
  engine::Object& scene = engine_.canvas.addLayer("Boot", behindAll).object();
  scene.add<TamselSDKInit>(*def_.advertisements, service_);
  bootScene_ = &scene;
}

// Its texture is slow to load, so it fades in once the window is already open.
void Application::showSplashScreen() {
  const auto splash = engine_.templates.find("ui", "UI/Boot");
  // Booting doesn't depend on the splash screen, so a missing template is simply skipped.
  if (!splash) return;
  engine::Object& shown = splash->copy(engine_.scene, bootScene_.get());
  showTitle(shown, def_.language);
  if (auto* clips = shown.get<engine::ClipPlayer>()) clips->play("Enter");
}

// The hooks capture `this` and must not outlive it.
Application::~Application() { engine_.hooks = {}; }

void Application::frame() {
  constexpr int second = 2;
  if (engine_.clock->frame() == second) showSplashScreen();
  if (!game_ && isBooted_) game_.emplace(engine_, def_);
  if (!game_) return;
  game_->frame();
  if (bootScene_ && UIManager::Instance().UIisOpen(PanelType::GameLoading)) bootScene_->destroy();
}

}  // namespace game
