// Shows a template of the bundle "tools" on the canvas. A tool's own template stands in the world.
#pragma once

#include <string>

#include "engine/data/fields.h"
#include "engine/scene/component.h"
#include "engine/scene/template.h"
#include "tools/host/workshop.h"
#include "ui/ui_manager.h"

namespace game {

class ToolCanvas final : public engine::Component {
 public:
  std::string templateName;

  void created() override {
    if (const auto found = Workshop::Instance().findTemplate(templateName))
      found->copy(scene(), &UIManager::Instance().GetLayout(2)->object());
  }
  static const engine::Fields& fields() {
    static const engine::Fields list = engine::Fields::of<ToolCanvas>({
        {"templateName", &ToolCanvas::templateName, "the template"},
    });
    return list;
  }
};

}  // namespace game
