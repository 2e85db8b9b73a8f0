#include "presentation/environment/flash.h"

#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "framework/game_manager.h"
#include "presentation/effects/line_effect_manager.h"

namespace game {

void Flash::shown() {
  constexpr float untilRemoved = -1;
  LineEffectManager& lines = *GameManager::Instance().LineEffectManager;
  line_ = lines.PlayEffect(effect_, untilRemoved);
  lines.SetUnscaled(line_);
}

void Flash::lateFrame() {
  const engine::Vec3 position = object().transform.worldPosition();
  LineEffectManager& lines = *GameManager::Instance().LineEffectManager;
  const bool wasReset = line_ != -1 && !lines.IsActive(line_);  // with the stage
  if (wasReset) shown();
  lines.SetSourcePos(line_, position + startPos_);
  lines.SetTargetPos(line_, position + endPos_);
}

void Flash::hidden() {
  if (GameManager::exists()) line_ = GameManager::Instance().LineEffectManager->RemoveEffect(line_);
}

const engine::Fields& Flash::fields() {
  using F = Flash;
  static const engine::Fields list = engine::Fields::of<F>({
      {"effect", &F::effect_, "the name of the line effect", {.required = true}},
      {"startPos", &F::startPos_, "where the line starts, from its object's position"},
      {"endPos", &F::endPos_, "where it ends"},
  });
  return list;
}

}  // namespace game
