#include "ui/widgets/state_slots.h"

#include "engine/scene/object.h"
#include "ui/widgets/button_state_slot.h"

namespace game {

void StateSlots::setNowState(ButtonStateType state) {
  if (!GetState(state)) InitStateSlot();  // the slot was never collected, or has been destroyed
  if (GetState(state)) nowState_ = state;
  DisplayStateAndExitOthers(state);
}

void StateSlots::DisplayStateAndExitOthers(ButtonStateType state) {
  ButtonStateSlot* own = GetState(state);
  ButtonStateSlot* next = own ? own : GetState(ButtonStateType::Normal);
  if (!next) return;
  if (entered_ != engine::Ref(next))
    show(*next);
  else if (!next->object().active())  // its exit actions hid it when its panel closed
    next->OnEnter(next->stateType);
}

// A slot's exit actions may set another state, which then takes precedence.
void StateSlots::show(ButtonStateSlot& next) {
  const engine::Ref<ButtonStateSlot> entering = &next;
  entered_ = entering;
  for (const engine::Ref<ButtonStateSlot>& other : slots_)
    if (other && other != entering && entered_ == entering) other->OnExit();
  if (entering && entered_ == entering) entering->OnEnter(entering->stateType);
}

void StateSlots::InitState(ButtonStateType state) {
  if (ButtonStateSlot* slot = GetState(state))
    slot->OnInit();
  else
    InitStateSlot();
}

ButtonStateSlot* StateSlots::GetState(ButtonStateType state) const {
  return slots_[static_cast<std::size_t>(state)].get();
}

void StateSlots::InitStateSlot() {
  slots_ = {};
  for (const engine::Object* child : widget_.object().children()) {
    auto* slot = child->get<ButtonStateSlot>();
    if (!slot) continue;
    auto& entry = slots_[static_cast<std::size_t>(slot->stateType)];
    if (!entry) entry = slot;
    slot->Init();
  }
  // The slot that is active in the template counts as entered, without running its enter actions.
  if (auto* shown = GetState(nowState_); !entered_ && shown && shown->object().active()) entered_ = shown;
}

}  // namespace game
