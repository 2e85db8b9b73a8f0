#include "framework/tables/row_arguments.h"

#include "engine/core/number_text.h"
#include "engine/data/field_kinds.h"

namespace game {

RowArguments::RowArguments(std::initializer_list<std::string_view> texts)
    : RowArguments(std::vector<std::string>(texts.begin(), texts.end())) {}

RowArguments::RowArguments(const std::vector<std::string>& texts) {
  entries_.reserve(texts.size());
  for (const std::string& text : texts)
    entries_.push_back({.text = text,
                        .number = engine::parseFloat(text),
                        .integer = engine::parseTruncatedInt(text),
                        .hasNoDecimals = engine::parseInt(text).has_value()});
}

std::string_view RowArguments::text(std::size_t index) const {
  const Entry* entry = find(index);
  return entry ? std::string_view(entry->text) : std::string_view();
}

float RowArguments::number(std::size_t index, float otherwise) const {
  const Entry* entry = find(index);
  return entry ? entry->number.value_or(otherwise) : otherwise;
}

int RowArguments::integer(std::size_t index, int otherwise) const {
  const Entry* entry = find(index);
  return entry ? entry->integer.value_or(otherwise) : otherwise;
}

namespace {

using Texts = std::vector<std::string>;

bool readTexts(RowArguments& value, engine::Value from, const engine::FieldRule& rule, std::string_view field,
               engine::Findings& findings) {
  Texts texts;
  if (!engine::fieldType<Texts>().read(&texts, from, rule, field, findings)) return false;
  value = RowArguments(texts);
  return true;
}

void writeTexts(const RowArguments& value, engine::JsonWriter& to) {
  Texts texts;
  for (std::size_t i = 0; i < value.size(); ++i) texts.emplace_back(value.text(i));
  engine::fieldType<Texts>().write(&texts, to);
}

}  // namespace
}  // namespace game

constinit const engine::FieldType engine::FieldKind<game::RowArguments>::type =
    engine::plainType<game::RowArguments, game::readTexts, game::writeTexts>("list of text");
