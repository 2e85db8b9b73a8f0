// Boots the whole game as a player starts it, on a profile of its own, and begins a run in place of the start
// screen.
#pragma once

#include <functional>

#include "app/application.h"
#include "engine/files/files.h"
#include "services/advertisement_sdk.h"

namespace game {

struct TestSceneDef;

class Entry {
 public:
  Entry(engine::Engine& engine, const TestSceneDef& def);

  void frame();
  Game* game() { return application_.game(); }  // null while booting
  bool hasStarted() { return game() && hasStarted_ && game()->battle.actors.PlayerActor(); }

 private:
  const std::filesystem::path& profile(engine::Engine& engine) const;
  void start();

  engine::TemporaryFolder folder_;
  LocalAdvertisements advertisements_;
  Application application_;
  std::function<void()> frame_;  // the Application's game hook
  int chapter_;
  bool isHooked_ = false, hasStarted_ = false;
};

}  // namespace game
