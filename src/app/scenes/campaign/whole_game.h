// The game as a player starts it, for a scripted player: with its boot scene, its posters, and a profile in the
// folder that the scene is given or in a temporary one.
#pragma once

#include <functional>

#include "app/application.h"
#include "app/scenes/test_scene.h"
#include "engine/engine.h"
#include "engine/files/files.h"
#include "screens/ending/posters.h"
#include "services/advertisement_sdk.h"

namespace game {

class WholeGame {
 public:
  WholeGame(engine::Engine& engine, const TestSceneDef& def)
      : posters_(engine, advertisements_),
        application_(engine, {.folder = def.save.empty() ? folder_.path() : def.save,
                              .advertisements = &advertisements_,
                              .analytics = def.analytics,
                              .language = def.language}),
        frame_(engine.hooks.game) {}

  void frame() { frame_(); }
  Game* game() { return application_.game(); }  // null while booting

 private:
  engine::TemporaryFolder folder_;
  LocalAdvertisements advertisements_;
  Posters posters_;
  Application application_;
  std::function<void()> frame_;  // the Application's game hook
};

}  // namespace game
