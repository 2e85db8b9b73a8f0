// Builds a tool's template with the settings of the command line.
#pragma once

#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "app/setting.h"

namespace engine {
class Engine;
class Template;
}  // namespace engine

namespace game {

struct ToolTemplate {
  // Throws if a value is invalid.
  ToolTemplate(engine::Engine& engine, std::string_view name, std::span<const Setting> settings);

  std::shared_ptr<const engine::Template> tree;
  std::vector<Setting> others;  // the settings that it has no field for
};

}  // namespace game
