// One configured action of a button or of one of its state slots (button_state_slot.h): open a panel, show or hide
// an object, play a clip or a sound. An action whose target the template doesn't set does nothing.
#pragma once

#include "ui/panels/event_args.h"

namespace game {

enum class ButtonActionEnum {
  PushUI1Int,
  PushUI2Int,  // on the layer IntArgs1
  CloseUI1Int,
  CloseUI1BaseUI,  // the same as CloseUI1Int
  OpenOrCloseUI1Int,
  DisplaySceneObject,
  HideObject,
  PlayAnimation,
  Destory,
  PlaySound,
  ChangeState,
};

struct ButtonEvent : ConfiguredAction<ButtonActionEnum, ButtonActionEnum::PushUI1Int> {
  void Invoke() const;
};

// An object with a BaseButton is shown and hidden through the button, which may play a clip first.
void displayObject(const engine::ObjectRef& object);
void hideObject(const engine::ObjectRef& object);

void playClipOn(const engine::ObjectRef& object, std::string_view clip);

}  // namespace game

template <>
struct engine::EnumNames<game::ButtonActionEnum> {
  static constexpr std::string_view names[] = {
      "PushUI1Int", "PushUI2Int",    "CloseUI1Int", "CloseUI1BaseUI", "OpenOrCloseUI1Int", "DisplaySceneObject",
      "HideObject", "PlayAnimation", "Destory",     "PlaySound",      "ChangeState"};
};
