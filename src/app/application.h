// What runs in the program's window: first the boot scene, which starts the publisher's SDK behind a splash
// screen, then the game itself.
#pragma once

#include <filesystem>
#include <memory>
#include <optional>

#include "app/game.h"
#include "services/tamsel_sdk_init.h"

namespace game {

class Application {
 public:
  Application(engine::Engine& engine, GameDef def);  // sets the engine's hooks
  ~Application();
  Application(const Application&) = delete;
  Application& operator=(const Application&) = delete;

  Game* game() { return game_ ? &*game_ : nullptr; }  // null while booting

 private:
  void frame();
  void showSplashScreen();

  engine::Engine& engine_;
  GameDef def_;
  bool isBooted_ = false;
  TamselService service_{[this] { isBooted_ = true; }};
  engine::ObjectRef bootScene_;
  std::optional<Game> game_;
};

}  // namespace game
