#include "tools/host/tool_template.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>
#include <stdexcept>

#include "engine/assets/document_asset.h"
#include "engine/data/fields.h"
#include "engine/data/json_writer.h"
#include "engine/engine.h"
#include "engine/scene/template.h"
#include "tools/types.h"

namespace game {
namespace {

std::string pathOf(std::span<const engine::TemplateNode> nodes, std::size_t index) {
  const engine::TemplateNode& node = nodes[index];
  if (node.parent < 0) return "";
  const std::string parent = pathOf(nodes, static_cast<std::size_t>(node.parent));
  return parent.empty() ? node.name : parent + "/" + node.name;
}

// The key of a field in an include's "set": "path:Component.field". The first component that has it counts.
std::optional<std::string> keyOf(const engine::Template& tree, std::string_view field, bool& isText) {
  const auto nodes = tree.nodes();
  for (std::size_t i = 0; i < nodes.size(); ++i)
    for (const engine::TemplateNode::Part& part : nodes[i].parts) {
      const engine::Field* found = part.type->fields ? part.type->fields->find(field) : nullptr;
      if (!found) continue;
      isText = found->type == &engine::fieldType<std::string>();
      return fmt::format("{}:{}.{}", pathOf(nodes, i), part.type->name, field);
    }
  return std::nullopt;
}

std::string asJson(const std::string& value, bool isText) {
  std::string problem;
  if (!isText && engine::Document::parse(value, "--set", &problem)) return value;
  return engine::JsonWriter().value(value).text();
}

}  // namespace

ToolTemplate::ToolTemplate(engine::Engine& engine, std::string_view name, std::span<const Setting> settings) {
  tree = engine.templates.find(toolBundle, name);
  if (!tree) throw std::runtime_error(fmt::format("The tool {} has no template. Build the content anew.", name));
  std::string overrides;
  for (const Setting& setting : settings) {
    bool isText = false;
    const auto key = keyOf(*tree, setting.name, isText);
    if (key)
      overrides += fmt::format("{}\"{}\": {}", overrides.empty() ? "" : ", ", *key, asJson(setting.value, isText));
    else
      others.push_back(setting);
  }
  if (overrides.empty()) return;

  const auto changed =
      engine::Document::parse(fmt::format(R"({{"include": "{}", "set": {{{}}}}})", name, overrides), "--set");
  const auto source = [&engine](std::string_view included) {
    return engine.assets.load<engine::Document>(toolBundle, fmt::format("{}.json", included));
  };
  engine::Findings findings("--set");
  tree = engine::Template::build(*changed, engine.types, source, findings);
  if (!findings.empty())
    throw std::runtime_error(
        fmt::format("{}: {}", findings.entries().front().where, findings.entries().front().what));
}

}  // namespace game
