/*
 * Shows one state of a button as an object that is switched on and off, with configured actions on
 * entering, leaving and initialising. Init binds the action lists to the slot's events, and
 * OnEnter, OnExit and OnInit then fire these, so actions run only after Init. Leaving is the
 * delicate part: a visible slot with exit actions stays active so that they can play a clip, and
 * they must hide it themselves.
 */
#include "ui/widgets/button_state_slot.h"

#include <utility>

#include "presentation/audio_manager.h"
#include "ui/widgets/button_event.h"

namespace game {

void ButtonStateSlotEvent::Invoke() const {
  const auto slot = args.ButtonStateSlotArgs1;
  switch (action) {
    case ButtonStateSlotActionEnum::PlayAnimation:
      if (slot) slot->PlayAnimation(args.StringArgs1, false);
      return;
    case ButtonStateSlotActionEnum::PlayAnimationAndCheckOldState:
      // Plays only if the slot was entered with the given state as its argument. OnEnter stores
      // that state before it fires its event, so the comparison already sees the new value.
      if (slot && slot->oldType() == args.ButtonStateType1) slot->PlayAnimation(args.StringArgs1, false);
      return;
    case ButtonStateSlotActionEnum::DisplaySceneObject:
      return displayObject(args.SceneObjectArgs1);
    case ButtonStateSlotActionEnum::HideObject:
      return hideObject(args.SceneObjectArgs1);
    case ButtonStateSlotActionEnum::SceneObjectPlayAnimation:
      return playClipOn(args.SceneObjectArgs1, args.StringArgs1);
    case ButtonStateSlotActionEnum::PlaySound:
      AudioManager::Instance().PlaySound(args.StringArgs1);
      return;
  }
}

// Tells whether the action would start a clip on an inactive object. An unset target doesn't count
// as hidden, and Invoke then plays nothing.
bool ButtonStateSlotEvent::playsHiddenClip() const {
  using enum ButtonStateSlotActionEnum;
  const auto isHidden = [](const engine::ObjectRef& target) { return target && !target->activeInHierarchy(); };
  if (action == SceneObjectPlayAnimation) return isHidden(args.SceneObjectArgs1);
  return (action == PlayAnimation || action == PlayAnimationAndCheckOldState) &&
         isHidden(args.ButtonStateSlotArgs1.object());
}

// --- lifecycle

void ButtonStateSlot::Init() {
  // Binds once, since a second pass would run each action twice.
  if (std::exchange(isBound_, true)) return;
  const auto bind = [](const std::vector<ButtonStateSlotEvent>& actions, engine::Event& to) {
    // Listeners hold references to the elements of the lists, so the lists must not be resized or
    // replaced after Init.
    for (const ButtonStateSlotEvent& action : actions) to.addForever([&action] { action.Invoke(); });
  };
  bind(SlotEnterEventlist, OnEnterEvent);
  bind(SlotInitEventlist, OnInitEvent);
  // Hidden slots are exited too. A clip that was started on one would wait, and hide it when it is next shown.
  for (const ButtonStateSlotEvent& action : SlotExitEventlist)
    OnExitEvent.addForever([&action] {
      // Checked when the event fires, not when it is bound, because the slot may be shown or
      // hidden in between.
      if (!action.playsHiddenClip()) action.Invoke();
    });
}

void ButtonStateSlot::OnEnter(ButtonStateType type) {
  if (animation()) animation()->stop();  // stops an interrupted exit clip
  // The object has to be active before the event fires, so that enter actions find it shown.
  object().setActive(true);
  oldType_ = type;
  OnEnterEvent();
}

void ButtonStateSlot::OnExit() {
  // Read before anything is hidden. A visible slot with one exit action stays active and waits for
  // it to hide the object; a slot without actions, or one already out of sight, is switched off at
  // once.
  const bool waitsForActions = !SlotExitEventlist.empty() && object().activeInHierarchy();
  if (!waitsForActions) object().setActive(false);
  // Runs for hidden slots too, so that actions such as hiding another object still happen; only
  // clips on hidden objects are left out.
  if (!SlotExitEventlist.empty()) OnExitEvent();
}

void ButtonStateSlot::OnInit() {
  // Init actions start on an active object, whichever state the button is in.
  object().setActive(true);
  OnInitEvent();
}

void ButtonStateSlot::shown() {
  // Restores the pose without playing the clip. Without OpenSample the slot is left as it is.
  if (OpenSample) oldAnimation.pose(animation());
}

// --- clips and sounds

void ButtonStateSlot::PlayAnimation(std::string_view name, bool reverse) {
  // Goes through oldAnimation, the same member that shown() takes its pose from.
  oldAnimation.play(animation(), name, reverse);
}

void ButtonStateSlot::PlayOverEvent(int id) {
  // An index outside the list is ignored, so a clip may name an event that the template doesn't
  // define.
  if (id >= 0 && id < static_cast<int>(OverEvent.size())) OverEvent[static_cast<std::size_t>(id)]();
}

void ButtonStateSlot::PlaySound(std::string_view name) { AudioManager::Instance().PlaySound(name); }

// --- fields and operations

const engine::Fields& ButtonStateSlot::fields() {
  using Slot = ButtonStateSlot;
  static const engine::Fields list = engine::Fields::of<Slot>({
      {"stateType", &Slot::stateType, "the state that it shows"},
      {"SlotEnterEventlist", &Slot::SlotEnterEventlist, "the actions that run when the state is entered"},
      {"SlotExitEventlist", &Slot::SlotExitEventlist, "the actions on leaving the state; one must hide it"},
      {"SlotInitEventlist", &Slot::SlotInitEventlist, "the actions that run when it is initialised"},
      {"OnEnterEvent", &Slot::OnEnterEvent, "fired when the state is entered"},
      {"OnExitEvent", &Slot::OnExitEvent, "fired when the state is left or the slot is hidden"},
      {"OnInitEvent", &Slot::OnInitEvent, "fired when it is initialised"},
      {"OverEvent", &Slot::OverEvent, "the events that its clips fire by index"},
      {"OpenSample", &Slot::OpenSample, "when shown, it is posed as its last clip left it"},
      {"oldAnimation", &Slot::oldAnimation, "the clip that poses it until one has been played"},
  });
  return list;
}

std::span<const engine::Operation> ButtonStateSlot::operations() {
  // The operation named PlayAnimation calls `play`, not the method with the `reverse` argument.
  static constexpr engine::Operation list[] = {
      {"PlayAnimation", engine::call<&ButtonStateSlot::play>},
      {"PlayOverEvent", engine::call<&ButtonStateSlot::PlayOverEvent>},
      {"PlaySound", engine::call<&ButtonStateSlot::PlaySound>, "ResAudio"}};
  return list;
}

}  // namespace game
