#include "ui/widgets/state_slots.h"

#include "engine/scene/object.h"

namespace game {

void StateSlots::setNowState(ButtonStateType state) {
  if (!GetState(state)) InitStateSlot();  // it was never looked for, or has ended
  ButtonStateSlot* own = GetState(state);
  ButtonStateSlot* next = own ? own : GetState(ButtonStateType::Normal);
  if (own) nowState_ = state;
  if (next && entered_ != engine::Ref(next)) show(*next);
}

// What a look does when it is left may set another state: that one then holds.
void StateSlots::show(ButtonStateSlot& next) {
  const engine::Ref<ButtonStateSlot> entering = &next;
  entered_ = entering;
  for (const engine::Ref<ButtonStateSlot>& other : slots_)
    if (other && other != entering && entered_ == entering) other->OnExit();
  if (entering && entered_ == entering) entering->OnEnter(entering->stateType);
}

ButtonStateSlot* StateSlots::GetState(ButtonStateType state) const {
  return slots_[static_cast<std::size_t>(state)].get();
}

void StateSlots::InitStateSlot() {
  slots_ = {};
  for (const engine::Object* child : widget_.object().children()) {
    auto* slot = child->get<ButtonStateSlot>();
    if (!slot) continue;
    auto& place = slots_[static_cast<std::size_t>(slot->stateType)];
    if (!place) place = slot;
    slot->Init();
  }
  // The look that the template shows was never entered, and needs not be.
  if (auto* shown = GetState(nowState_); !entered_ && shown && shown->object().active()) entered_ = shown;
}

}  // namespace game
