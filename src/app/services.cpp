#include "app/services.h"

#include <utility>

#include "engine/data/fields.h"
#include "engine/engine.h"
#include "framework/builtin_record.h"
#include "framework/save_config.h"

namespace game {

Services::Services(engine::Engine& engine, const GameDef& def, std::function<BattleInfo()> readBattleInfo)
    : random(engine.random),
      timer(*engine.clock),
      saveFolder(def.folder),
      saves(saveFolder, readBuiltin<SaveConfigSO>(engine.assets).salt),
      report(def.analytics, std::move(readBattleInfo)),
      resources(engine.assets, engine.random),
      language(def.language),
      audio(engine.assets, *engine.mixer),
      input(engine.input, engine.assets),
      ui(engine),
      ads(*def.advertisements) {}

void Services::Update() {
  timer.Update();
  saves.Update(timer.frameTime());
  input.Update();
}

}  // namespace game
