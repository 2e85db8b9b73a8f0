/*
 * Finds actions that would play a clip which their target doesn't have. faultsOfWidgets() goes
 * through the parts of each node, picks out buttons and state slots, and hands their action lists
 * to one generic check. The overloads of clipTargetOf() tell that check which object an action
 * plays on, so a new kind of action that plays a clip is covered only once it is handled there.
 */
#include "ui/widgets/widget_check.h"

#include <fmt/format.h>

#include "engine/clips/clip_player.h"
#include "engine/scene/template.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/button_state_slot.h"

namespace game {
namespace {

// These return the object that the action plays a clip on. The reference is not set if it plays none.
engine::ObjectRef clipTargetOf(const ButtonEvent& event) {
  return event.action == ButtonActionEnum::PlayAnimation ? event.args.SceneObjectArgs1 : engine::ObjectRef();
}

engine::ObjectRef clipTargetOf(const ButtonStateSlotEvent& event) {
  using enum ButtonStateSlotActionEnum;
  if (event.action == PlayAnimation || event.action == PlayAnimationAndCheckOldState)
    return event.args.ButtonStateSlotArgs1.object();
  return event.action == SceneObjectPlayAnimation ? event.args.SceneObjectArgs1 : engine::ObjectRef();
}

}  // namespace

std::vector<std::string> faultsOfWidgets(const engine::Template& tree) {
  std::vector<std::string> faults;
  const auto check = [&](const engine::TemplateNode& node, const auto& actions) {
    for (const auto& event : actions) {
      const engine::ObjectRef target = clipTargetOf(event);
      const std::string& clip = event.args.StringArgs1;
      // Actions that play no clip, such as PlaySound, come back with an unset target and end here
      // too.
      if (target == engine::ObjectRef() || clip.empty()) continue;
      // A target without a ClipPlayer is reported in the same way as one whose player lacks the
      // clip.
      const auto* player = tree.get<engine::ClipPlayer>(target);
      if (player && player->clips.find(clip)) continue;
      faults.push_back(
          fmt::format("an action of {} plays the clip \"{}\", which its target doesn't have", node.name, clip));
    }
  };
  for (const engine::TemplateNode& node : tree.nodes())
    for (const engine::TemplateNode::Part& part : node.parts) {
      // The cast also accepts classes derived from BaseButton, so their four inherited lists are
      // checked as well.
      if (const auto* button = dynamic_cast<const BaseButton*>(part.component.get()))
        for (const auto* actions : {&button->buttonDownEventEventlist, &button->buttonUpEventlist,
                                    &button->buttonEnterEventlist, &button->buttonExitEventlist})
          check(node, *actions);
      if (const auto* slot = dynamic_cast<const ButtonStateSlot*>(part.component.get()))
        for (const auto* actions : {&slot->SlotEnterEventlist, &slot->SlotExitEventlist, &slot->SlotInitEventlist})
          check(node, *actions);
    }
  return faults;
}

}  // namespace game
