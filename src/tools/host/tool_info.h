// Tells the keys of a tool, as a line on the screen. Every tool's template has one at its root.
#pragma once

#include <string>

#include "engine/data/fields.h"
#include "engine/scene/component.h"

namespace game {

class ToolInfo final : public engine::Component {
 public:
  std::string keys;

  static const engine::Fields& fields() {
    static const engine::Fields list = engine::Fields::of<ToolInfo>({
        {"keys", &ToolInfo::keys, "the line that explains the keys"},
    });
    return list;
  }
};

}  // namespace game
