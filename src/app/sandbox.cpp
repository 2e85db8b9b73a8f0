#include "app/sandbox.h"

#include "app/types.h"
#include "engine/engine.h"

namespace game {

Sandbox::Sandbox(engine::Engine& engine, const SandboxDef& def)
    : GameCore(engine, {.folder = def.saveFolder.empty() ? temporaryFolder.path() : def.saveFolder,
                        .advertisements = &advertisements,
                        .analytics = def.analytics,
                        .language = def.language}) {
  addGameTypes(engine.types);
  for (const LoadingStep& step : loadingSteps())
    if (step.progress <= def.loadUpTo) step.run(*this);
  engine.hooks = {.game = [this] { frame(); },
                  .present = [this] { present(); },
                  .world = [this](engine::DrawList& list) { drawWorld(list); }};
}

Sandbox::~Sandbox() {
  shutDown();
  engine_.hooks = {};
}

void Sandbox::updateState() {
  if (afterInput) afterInput();
  if (state == GameStateID::Game) updateFight();
}

}  // namespace game
