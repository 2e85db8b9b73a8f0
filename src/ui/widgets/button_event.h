// One configured action of a button, or of one of its looks (button_state_slot.h): open a panel, show or hide an
// object, play a clip or a sound. What an action works on and the template doesn't name is left alone.
#pragma once

#include "ui/panels/event_args.h"

namespace game {

enum class ButtonActionEnum {
  PushUI1Int,
  PushUI2Int,  // onto the layer IntArgs1
  CloseUI1Int,
  CloseUI1BaseUI,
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

// An object with a button is shown and hidden by it, which may take a while.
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
