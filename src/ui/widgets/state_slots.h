// Holds a widget's state and shows the matching state slot; BaseButton and UIStateSlot derive from it. Each direct
// child with a ButtonStateSlot is a slot, and the first one for each state is used. A state without its own slot
// shows the Normal slot and is not stored. A change exits all other slots and enters the new one. Setting the
// current state does nothing while its slot is active, so a clip isn't restarted every frame.
#pragma once

#include <array>

#include "engine/scene/ref.h"
#include "ui/panels/event_args.h"

namespace engine {
class Component;
}

namespace game {

class ButtonStateSlot;

class StateSlots {
 public:
  explicit StateSlots(const engine::Component& widget) : widget_(widget) {}

  ButtonStateType nowState() const { return nowState_; }
  void setNowState(ButtonStateType state);
  void DisplayStateAndExitOthers(ButtonStateType state);   // shows a state without storing it
  ButtonStateSlot* GetState(ButtonStateType state) const;  // null if the state has no slot of its own
  void InitStateSlot();                                    // collects the slots from the children
  void InitState(ButtonStateType state);                   // shows the state's slot by its init actions

 private:
  void show(ButtonStateSlot& next);

  const engine::Component& widget_;
  std::array<engine::Ref<ButtonStateSlot>, 3> slots_;  // indexed by state
  engine::Ref<ButtonStateSlot> entered_;
  ButtonStateType nowState_ = ButtonStateType::Normal;
};

}  // namespace game
