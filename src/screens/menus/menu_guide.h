// What the menus and the middle HUD ask the tutorial. Until it sets these hooks, they answer that it is finished.
// It is owned by the running game.
#pragma once

#include <functional>
#include <optional>

#include "framework/current.h"

namespace game {

struct MenuGuide : Current<MenuGuide> {
  struct Step {
    int chapter = 0, step = 0;
  };
  std::function<std::optional<Step>()> currentStep = [] { return std::optional<Step>(); };  // none once finished
  std::function<bool()> IsInGuiding = [] { return false; };  // a step is on the screen
};

}  // namespace game
