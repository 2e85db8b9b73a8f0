#include "screens/menus/game_unlock_button_comp.h"

#include "engine/canvas/canvas.h"
#include "engine/data/fields.h"
#include "framework/game_manager.h"
#include "progression/unlock_manager.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {

void GameUnlockButtonComp::created() {
  baseButton_ = object().get<BaseButton>();
  if (baseButton_) baseButton_->OnButtonUpEvent.addForever([this] { ClickEvent(); });
}

UnlockUnit* GameUnlockButtonComp::unlockUnit() const {
  return GameManager::Instance().UnlockManager->GetUnlockUnitByID(GameUnlockUnitID);
}

void GameUnlockButtonComp::CheckIsUnlock() {
  UnlockUnit* unit = unlockUnit();
  if (!unit || !baseButton_) return;
  if (!unit->ButtonComp) unit->ButtonComp = this;
  if (!unit->IsUnlock) return baseButton_->setNowState(ButtonStateType::Disabled);
  IsUnlock = true;
  if (baseButton_->nowState() == ButtonStateType::Disabled) baseButton_->setNowState(ButtonStateType::Normal);
}

void GameUnlockButtonComp::ClickEvent() const {
  const UnlockUnit* unit = unlockUnit();
  if (unit && !unit->IsUnlock) UIManager::Instance().effects.ShowUITip(unit->LockTipStr);
}

engine::Vec2 GameUnlockButtonComp::SetUIPosToScreenPos() {
  engine::Canvas& canvas = UIManager::Instance().canvas();
  canvas.layout();
  engine::Vec2 pixel{0, 0};
  if (const auto* element = object().get<engine::Element>()) canvas.toPixel(*element, {0, 0}, pixel);
  if (UnlockUnit* unit = unlockUnit()) unit->UIPosToScreenPos = pixel;
  return pixel;
}

const engine::Fields& GameUnlockButtonComp::fields() {
  static const engine::Fields list = engine::Fields::of<GameUnlockButtonComp>({
      {"GameUnlockUnitID", &GameUnlockButtonComp::GameUnlockUnitID, "the feature", {.refersTo = "ResGameUnlock"}},
  });
  return list;
}

}  // namespace game
