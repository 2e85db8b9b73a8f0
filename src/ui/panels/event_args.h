// The arguments of a configured action of a panel, button, text or state slot. A template sets only those that its
// action reads. Panel names and object paths are resolved when the template is built, so a wrong one is reported
// there instead of failing silently in the game.
//
//   "buttonUpEventlist": [{"action": "PushUI1Int", "args": {"panelType1": "Equipment"}}]
#pragma once

#include <string>

#include "engine/data/fields.h"
#include "engine/scene/ref.h"
#include "ui/panels/panel_type.h"

namespace game {

class BaseUI;
class ButtonStateSlot;

enum class ButtonStateType { Disabled = 0, Normal = 1, Pressed = 2 };

struct EventArgs {
  int IntArgs1 = 0;  // the index of a button or a layer
  PanelType panelType1 = PanelType::None;
  std::string StringArgs1;  // the name of a clip or a sound
  engine::Ref<BaseUI> BaseUIArgs1;
  engine::ObjectRef BaseButtonArgs1;  // an object with a BaseButton
  engine::Ref<ButtonStateSlot> ButtonStateSlotArgs1;
  engine::ObjectRef SceneObjectArgs1;  // the object to show, hide, animate or destroy
  ButtonStateType ButtonStateType1 = ButtonStateType::Disabled;

  static const engine::Fields& fields();
};

// The common base of the configured actions of panels, buttons, texts and state slots.
template <class ActionEnum, ActionEnum usual>
struct ConfiguredAction {
  ActionEnum action = usual;
  EventArgs args;

  static const engine::Fields& fields() {
    static const engine::Fields list = engine::Fields::of<ConfiguredAction>({
        {"action", &ConfiguredAction::action, "the action to run"},
        {"args", &ConfiguredAction::args, "the action's arguments"},
    });
    return list;
  }
  void addReferences(engine::Value from, engine::Findings& findings) const {
    if (action == ActionEnum::PlaySound && !args.StringArgs1.empty())
      findings.addReference(from, "args.StringArgs1", "ResAudio", args.StringArgs1);
  }
};

}  // namespace game

template <>
struct engine::EnumNames<game::ButtonStateType> {
  static constexpr std::string_view names[] = {"Disabled", "Normal", "Pressed"};
};
