// The hooks by which a tutorial follows the on-screen controls. An unset hook has no effect. Owned by the running
// game.
#pragma once

#include <functional>

#include "framework/current.h"

namespace engine {
class Object;
}

namespace game {

struct ControlsGuide : Current<ControlsGuide> {
  std::function<bool()> opensControls;  // whether the tutorial opens the controls itself in this level
  std::function<bool(const engine::Object&)> IsInGuideTheStep;  // whether the current step waits for this target
  std::function<void(engine::Object&)> InvokeClickTargetEvent;  // completes the step of this target
  std::function<void()> ClickGuideMaskFunc;                     // completes the step that waits for a click
};

}  // namespace game
