#include "framework/tables/row_arguments.h"

#include <fmt/format.h>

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

std::string RowArguments::faultWith(std::string_view pattern) const {
  const std::size_t repeated = pattern.find('*');
  std::size_t index = 0;
  for (const char sign : pattern.substr(0, repeated)) {
    if (sign == '?') {
      if (!isLast(index)) return {};
      continue;
    }
    if (std::string fault = faultOf(index++, sign); !fault.empty()) return fault;
  }
  if (repeated == pattern.npos) return {};
  while (index < size())
    for (const char sign : pattern.substr(repeated + 1))
      if (std::string fault = faultOf(index++, sign); !fault.empty()) return fault;
  return {};
}

std::string RowArguments::faultOf(std::size_t index, char kind) const {
  const Entry* entry = find(index);
  if (!entry) return fmt::format("args[{}] is missing", index);
  if ((kind == 'n' || kind == 'p') && !entry->number) return fmt::format("args[{}] is not a number", index);
  if (kind == 'p' && *entry->number <= 0) return fmt::format("args[{}] must be above 0", index);
  if (kind == 'i' && !entry->hasNoDecimals) return fmt::format("args[{}] is not an integer", index);
  return {};
}

namespace {

using Texts = std::vector<std::string>;

bool readArguments(RowArguments& value, engine::Value from, const engine::FieldRule& rule, std::string_view field,
                   engine::Findings& findings) {
  Texts texts;
  if (!engine::fieldType<Texts>().read(&texts, from, rule, field, findings)) return false;
  value = RowArguments(texts);
  return true;
}

void writeArguments(const RowArguments& value, engine::JsonWriter& to) {
  Texts texts;
  for (std::size_t i = 0; i < value.size(); ++i) texts.emplace_back(value.text(i));
  engine::fieldType<Texts>().write(&texts, to);
}

}  // namespace
}  // namespace game

constinit const engine::FieldType engine::FieldKind<game::RowArguments>::type =
    engine::plainType<game::RowArguments, game::readArguments, game::writeArguments>("list of text");
