#include "app/setting.h"

#include <fmt/format.h>

#include <stdexcept>

#include "engine/data/fields.h"
#include "engine/data/json_writer.h"
#include "framework/game_config.h"

namespace game {

bool change(const engine::Fields& fields, void* record, const Setting& setting) {
  const engine::Field* field = fields.find(setting.name);
  if (!field) return false;
  std::string problem;
  const std::string name = "--set " + setting.name;
  const bool isText = field->type == &engine::fieldType<std::string>();
  auto value = isText ? nullptr : engine::Document::parse(setting.value, name, &problem);
  if (!value) value = engine::Document::parse(engine::JsonWriter().value(setting.value).text(), name);

  engine::Findings findings(name);
  if (!value || !field->type->read(field->of(record), value->root(), field->rule, field->name, findings))
    throw std::runtime_error(fmt::format("The setting {} can't be \"{}\": {}.", setting.name, setting.value,
                                         findings.empty() ? problem : findings.entries().front().what));
  return true;
}

void changeGameConfig(std::span<const Setting> settings) {
  for (const Setting& setting : settings)
    if (!change(GameConfig::fields(), &GameConfig::Instance(), setting))
      throw std::runtime_error(fmt::format("There is no setting {}.", setting.name));
}

}  // namespace game
