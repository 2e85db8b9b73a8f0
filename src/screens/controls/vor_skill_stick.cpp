/*
 * Two thin adapters for a SkillStickRender. The holder gives its input slot the configured key at
 * creation, finds the render on its own object and translates game-handle states into the button
 * states that the render understands. The listener turns the touches of its own area into the
 * render's press, drag and release calls.
 */
#include "screens/controls/vor_skill_stick.h"

#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "engine/scene/ref_field.h"
#include "framework/input/input_names.h"
#include "screens/controls/skill_stick_render.h"

namespace game {

// --- the holder

void VorSkillStick::created() {
  xyAxesInput.setK(inputID_);
  skillStickRender_ = object().get<SkillStickRender>();
}

void VorSkillStick::SetState(VorGameHandleState state) {
  using enum ButtonStateType;
  vorStickState = state;
  // The state is stored before this check, so it's kept even when the object has no render.
  if (!skillStickRender_) return;
  // Active shows as Pressed and Ban as Disabled; what remains, such as Sleep, shows as Normal.
  const ButtonStateType usable = state == VorGameHandleState::Active ? Pressed : Normal;
  skillStickRender_->SetState(state == VorGameHandleState::Ban ? Disabled : usable);
}

const engine::Fields& VorSkillStick::fields() {
  static const engine::Fields list = engine::Fields::of<VorSkillStick>({
      {"inputID", &VorSkillStick::inputID_, "its input slot"},
  });
  return list;
}

// --- the listener

bool StickListener::pointerDown(const engine::Pointer&) {
  if (listener) listener->pressStick();
  return true;
}

void StickListener::drag(const engine::Pointer& pointer) {
  if (listener) listener->dragStick(pointer);
}

void StickListener::pointerUp(const engine::Pointer&) {
  if (listener) listener->releaseStick();
}

const engine::Fields& StickListener::fields() {
  static const engine::Fields list = engine::Fields::of<StickListener>({
      {"listener", &StickListener::listener, "the stick that gets its touches"},
  });
  return list;
}

}  // namespace game
