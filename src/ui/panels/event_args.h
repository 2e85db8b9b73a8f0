// What a configured action of a panel, button, text or state slot works on. A template fills in what its action
// reads and leaves out the rest. Names of panels and paths of objects are looked up when the template is built, so
// a wrong one is a finding there and no silence in play.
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
  int IntArgs1 = 0;  // of a button or a layer
  PanelType panelType1 = PanelType::None;
  std::string StringArgs1;  // a clip or a sound
  engine::Ref<BaseUI> BaseUIArgs1;
  engine::ObjectRef BaseButtonArgs1;  // an object with a BaseButton
  engine::Ref<ButtonStateSlot> ButtonStateSlotArgs1;
  engine::ObjectRef SceneObjectArgs1;  // what is shown, hidden, animated or destroyed
  ButtonStateType ButtonStateType1 = ButtonStateType::Disabled;

  static const engine::Fields& fields();
};

// What panels, buttons, texts and state slots each make their configured action of.
template <class ActionEnum, ActionEnum usual>
struct ConfiguredAction {
  ActionEnum action = usual;
  EventArgs args;

  static const engine::Fields& fields() {
    static const engine::Fields list = engine::Fields::of<ConfiguredAction>({
        {"action", &ConfiguredAction::action, "what happens"},
        {"args", &ConfiguredAction::args, "and with what"},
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
