// The state of a widget, and the look that shows it: each direct child with a ButtonStateSlot is one look, the
// first for each state counts. A state without a look of its own shows the Normal one and is not kept. A change
// leaves all other looks and enters the new one; setting what already is does nothing, so that a clip is not
// started anew in every frame. A part of buttons and of UIStateSlot.
#pragma once

#include <array>

#include "engine/scene/ref.h"
#include "ui/widgets/button_state_slot.h"

namespace game {

class StateSlots {
 public:
  explicit StateSlots(const engine::Component& widget) : widget_(widget) {}

  ButtonStateType nowState() const { return nowState_; }
  void setNowState(ButtonStateType state);
  ButtonStateSlot* GetState(ButtonStateType state) const;  // none: it has no look of its own
  void InitStateSlot();                                    // looks through the children

 private:
  void show(ButtonStateSlot& next);

  const engine::Component& widget_;
  std::array<engine::Ref<ButtonStateSlot>, 3> slots_;  // by state
  engine::Ref<ButtonStateSlot> entered_;
  ButtonStateType nowState_ = ButtonStateType::Normal;
};

}  // namespace game
