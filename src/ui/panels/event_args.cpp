#include "ui/panels/event_args.h"

#include "engine/scene/ref_field.h"
#include "ui/panels/base_ui.h"
#include "ui/widgets/button_state_slot.h"

namespace game {

const engine::Fields& EventArgs::fields() {
  static const engine::Fields list = engine::Fields::of<EventArgs>({
      {"IntArgs1", &EventArgs::IntArgs1, "the index of a button or a layer"},
      {"panelType1", &EventArgs::panelType1, "the panel that is opened or closed"},
      {"StringArgs1", &EventArgs::StringArgs1, "the name of a clip or a sound"},
      {"BaseUIArgs1", &EventArgs::BaseUIArgs1, "the panel that plays the clip, or whose button is shown"},
      {"BaseButtonArgs1", &EventArgs::BaseButtonArgs1, "the button whose state changes"},
      {"ButtonStateSlotArgs1", &EventArgs::ButtonStateSlotArgs1, "the state slot that plays the clip"},
      {"SceneObjectArgs1", &EventArgs::SceneObjectArgs1, "the object to show, hide, animate or destroy"},
      {"ButtonStateType1", &EventArgs::ButtonStateType1, "the button state to set or to check for"},
  });
  return list;
}

}  // namespace game
