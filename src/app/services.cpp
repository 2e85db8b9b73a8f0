#include "app/services.h"

#include <utility>

#include "engine/engine.h"
#include "engine/files/files.h"

namespace game {

Services::Services(engine::Engine& engine, const GameDef& def, std::function<BattleInfo()> readBattleInfo)
    : random(engine.random),
      timer(*engine.clock),
      saves(def.folder, engine::deviceIdentifier(def.folder)),
      report(def.analytics, std::move(readBattleInfo)),
      resources(engine.assets, engine.random),
      language(def.language),
      audio(engine.assets, *engine.mixer),
      input(engine.input, engine.assets),
      ui(engine),
      ads(*def.advertisements) {}

void Services::Update() {
  timer.Update();
  input.Update();
}

}  // namespace game
