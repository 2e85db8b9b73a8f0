// Keeps two things in step with the open panels: the button that returns to the fight, which works while a panel
// with `isReturnUI` is open, and the timed gifts, which are offered when a panel with `isPushGiftUI` opens. It is
// owned by the running game.
#pragma once

#include <vector>

#include "engine/core/callbacks.h"
#include "engine/scene/ref.h"
#include "framework/current.h"

namespace game {

class BaseButton;
class PlayerPush;
class UIManager;

class PanelWatchers : public Current<PanelWatchers> {
 public:
  PanelWatchers(UIManager& ui, PlayerPush& gifts);

  // The bottom menu sets its button, calls CloseReturnUI() when that is released, and then resets its tabs.
  engine::Ref<BaseButton> returnToFightBtn;
  void CloseReturnUI();

 private:
  void CheckReturnUI();
  void CheckPushGift();

  UIManager& ui_;
  PlayerPush& gifts_;
  std::vector<engine::Registration> listeners_;
};

}  // namespace game
