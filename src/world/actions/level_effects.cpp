// The skill effect that ends the level.
#include "entities/effect_kind.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/effect_type.h"
#include "world/actions/stage_actions.h"
#include "world/stage/stage_manager.h"

namespace game {

void addLevelEffects(SkillEffectHandlers& handlers) {
  // The call's data isn't used: the effect does the same whoever triggers it, and passes the same
  // argument as ThingStructNextLevel does for triggers.
  const auto toNextLevel = [](const EffectCall&) {
    GameManager::Instance().StageManager->changeToNextLevel(true);
  };
  handlers.add({{ResEffectType::ToNextLevel, effectKind(toNextLevel)}});
}

}  // namespace game
