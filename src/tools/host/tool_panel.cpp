#include "tools/host/tool_panel.h"

#include <string>

#include "engine/canvas/text/label.h"
#include "engine/core/number_text.h"
#include "engine/scene/component_type.h"
#include "engine/scene/ref.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"
#include "tools/host/tool_info.h"
#include "tools/host/workshop.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {

void ToolPanel::open(engine::Object& tool) {
  const Workshop& workshop = Workshop::Instance();
  const auto frame = workshop.findTemplate("Panel"), button = workshop.findTemplate("Button");
  if (!frame || !button) return;
  engine::Object& panel = frame->copy(tool.scene(), &UIManager::Instance().GetLayout(4)->object());
  if (const auto* info = tool.get<ToolInfo>()) panel.child("Keys")->get<engine::Label>()->setText(info->keys);
  engine::Object& list = *panel.child("Commands/List");
  for (const auto& component : tool.components()) {
    const engine::ComponentType* type = tool.scene().types()->of(*component);
    if (!type) continue;
    for (const engine::Operation& command : type->operations) {
      engine::Object& added = button->copy(tool.scene(), &list);
      added.child("Words")->get<engine::Label>()->setText(command.name);
      added.get<BaseButton>()->OnButtonUpEvent.addForever(
          [target = engine::Ref<engine::Component>(component.get()), &command] {
            if (target) command.run(*target.get(), {});
          });
    }
  }
  constexpr std::size_t most = 6;  // A longer list would cover the room, so it starts folded.
  list.setActive(list.children().size() <= most);
  engine::Object& fold = *panel.child("Commands/Fold");
  fold.setActive(!list.active());
  fold.get<BaseButton>()->OnButtonUpEvent.addForever(
      [open = engine::ObjectRef(&list)] { open->setActive(!open->active()); });
}

bool ToolPanel::run(engine::Object& tool, std::string_view command) {
  const std::size_t equals = command.find('=');
  engine::CallValue value;
  if (equals != std::string_view::npos) {
    value.text = command.substr(equals + 1);
    value.fraction = engine::parseFloat(value.text).value_or(0);
    value.number = engine::parseInt(value.text).value_or(0);
  }
  for (const auto& component : tool.components()) {
    const engine::ComponentType* type = tool.scene().types()->of(*component);
    const engine::Operation* found = type ? type->operation(command.substr(0, equals)) : nullptr;
    if (!found) continue;
    found->run(*component, value);
    return true;
  }
  return false;
}

}  // namespace game
