#include "app/reference/keys_page.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <cmath>
#include <memory>
#include <utility>

#include "engine/core/number_text.h"
#include "engine/core/type_name.h"
#include "engine/data/fields.h"
#include "engine/data/json_writer.h"
#include "engine/scene/component.h"
#include "engine/scene/component_type.h"

namespace game {
namespace {

constexpr std::string_view argumentTable =
    "\n| Position | Argument | Type | Default | Meaning |\n|---|---|---|---|---|\n";

// Links to a heading of the page, by the anchor that Markdown viewers give it.
std::string linkTo(std::string_view heading, std::string_view text) {
  std::string anchor;
  for (const char sign : heading)
    if (sign == ' ')
      anchor += '-';
    else if (const auto letter = static_cast<unsigned char>(sign); std::isalnum(letter))
      anchor += static_cast<char>(std::tolower(letter));
  return fmt::format("[{}](#{})", text, anchor);
}
std::string linkTo(std::string_view heading) { return linkTo(heading, heading); }

std::string escapedForMarkdown(std::string_view text) {
  std::string escaped;
  for (const char sign : text) {
    if (sign == '|' || sign == '<' || sign == '*') escaped += '\\';
    escaped += sign;
  }
  return escaped;
}

void appendItem(std::string& list, std::string_view item) {
  if (!list.empty()) list += ", ";
  list += item;
}

// See FieldRule::refersTo. The kind of a sprite may be followed by a colon and its folder.
std::string referenceText(std::string_view refersTo) {
  if (refersTo.starts_with("Res")) return "refers to " + linkTo(refersTo);
  if (!refersTo.starts_with("sprite"))
    return fmt::format("names {} {}", refersTo.find_first_of("aeiou") == 0 ? "an" : "a", refersTo);
  const std::string_view what = refersTo.starts_with("sprite pair") ? "a pair of sprites" : "a sprite";
  const std::size_t colon = refersTo.find(':');
  const std::string_view folder = colon == refersTo.npos ? "" : refersTo.substr(colon + 1);
  return folder.empty() ? fmt::format("names {}", what) : fmt::format("names {} in `{}`", what, folder);
}

std::string ruleText(const engine::FieldRule& rule) {
  std::string text;
  if (rule.count >= 0) text += fmt::format("; {} entries", rule.count);
  if (std::isfinite(rule.min) && std::isfinite(rule.max))
    text += fmt::format("; from {:g} to {:g}", rule.min, rule.max);
  else if (std::isfinite(rule.min))
    text += fmt::format("; at least {:g}", rule.min);
  else if (std::isfinite(rule.max))
    text += fmt::format("; at most {:g}", rule.max);
  if (!rule.refersTo.empty()) text += "; " + referenceText(rule.refersTo);
  return text;
}

// Of a nested record, only the keys that its owner presets are shown: the others are in the record's own table.
std::string defaultText(const engine::Field& field, const void* defaults) {
  if (field.rule.required) return "**required**";
  const void* const value = field.of(defaults);
  engine::JsonWriter json;
  if (const engine::RecordType* record = field.type->record; record && field.type->name == "record") {
    json.beginRecord();
    for (const engine::Field& inner : record->fields())
      if (!inner.type->equal(inner.of(value), inner.of(record->defaults())))
        inner.type->write(inner.of(value), json.key(inner.name));
    json.endRecord();
  } else {
    field.type->write(value, json);
  }
  return json.text() == "null" ? "" : fmt::format("`{}`", json.text());  // references and events write null
}

}  // namespace

std::string KeysPage::nameOf(const engine::RecordType& record) {
  std::string name = engine::typeName(record.id);
  for (const std::string_view scope : {"(anonymous namespace)::", "engine::", "game::"})
    for (std::size_t at; (at = name.find(scope)) != name.npos;) name.erase(at, scope.size());
  return name;
}

void KeysPage::addSection(std::string_view title, std::string_view introduction) {
  contents_ += fmt::format("\n- **{}**", linkTo(title));
  body_ += fmt::format("\n## {}\n\n{}\n", title, introduction);
  sectionIsEmpty_ = true;
}

void KeysPage::addRecord(std::string_view title, std::string_view introduction, const engine::RecordType& record) {
  headings_.emplace(nameOf(record), title);
  addHeading(title, introduction);
  addKeys(record.fields(), record.defaults());
  addNestedRecords();
}

void KeysPage::addArguments(std::string_view title, const engine::RecordType& record) {
  headings_.emplace(nameOf(record), title);
  addHeading(title, {});
  body_ += argumentTable;
  std::size_t index = 0;
  for (const engine::Field& field : record.fields()) {
    const engine::FieldType* entry = field.type->entry;
    if (!entry) {
      addArgument(fmt::format("{}", index), field, *field.type, defaultText(field, record.defaults()));
    } else if (entry->record) {
      const std::size_t count = entry->record->fields().size();
      for (const engine::Field& part : entry->record->fields())
        addArgument(fmt::format("{0}, {1}, ...", index, index + count), part, *part.type,
                    defaultText(part, entry->record->defaults())),
            ++index;
    } else {
      addArgument(fmt::format("from {}", index), field, *entry, defaultText(field, record.defaults()));
    }
    ++index;
  }
  addNestedRecords();
}

void KeysPage::addParameters(std::string_view title, const engine::Fields& fields,
                             std::span<const std::string> defaults) {
  addHeading(title, fields.size() > 0 ? "" : "It has no arguments.");
  if (fields.size() == 0) return;
  body_ += argumentTable;
  std::size_t index = 0;
  for (const engine::Field& field : fields) {
    const bool isVector = field.type->floats > 1;  // Each of its numbers is a parameter.
    std::string positions, values;
    for (int i = 0; i < std::max(field.type->floats, 1); ++i) {
      const std::string& text = defaults[index++];
      const std::string_view quote = engine::parseFloat(text) ? "" : "\"";
      appendItem(positions, fmt::format("{}", index));
      appendItem(values, fmt::format("`{0}{1}{0}`", quote, text));
    }
    addArgument(positions, field, isVector ? engine::fieldType<float>() : *field.type, values);
  }
}

void KeysPage::addSlots(std::string_view title, const engine::RecordType& record) {
  headings_.emplace(nameOf(record), title);
  addHeading(title, {});
  body_ += "\n| Position | Name | Meaning |\n|---|---|---|\n";
  std::size_t position = 0;
  for (const engine::Field& field : record.fields())
    body_ += fmt::format("| {} | `{}` | {} |\n", position++, field.name, escapedForMarkdown(field.help));
}

void KeysPage::addText(std::string_view text) { body_ += fmt::format("\n{}\n", text); }

void KeysPage::addArgument(std::string_view position, const engine::Field& field, const engine::FieldType& type,
                           std::string_view defaultValue) {
  std::string text;
  for (std::size_t number = 0; number < type.choices.size(); ++number)
    if (!type.choices[number].empty()) appendItem(text, fmt::format("{} {}", number, type.choices[number]));
  if (&type == &engine::fieldType<bool>()) text = "1 or 0";
  if (type.record) text = "a position in " + linkTo(headings_.at(nameOf(*type.record)));
  if (text.empty()) text = typeText(type);
  body_ += fmt::format("| {} | `{}` | {}{} | {} | {} |\n", position, field.name, text, ruleText(field.rule),
                       defaultValue, escapedForMarkdown(field.help));
}

void KeysPage::addComponent(const engine::ComponentType& type) {
  const bool hasKeys = type.fields && type.fields->size() > 0;
  addHeading(type.name, hasKeys ? "" : "It has no keys.");
  if (hasKeys) addKeys(*type.fields, type.record(*type.make()));

  std::string operations;
  for (const engine::Operation& operation : type.operations) {
    appendItem(operations, fmt::format("`{}`", operation.name));
    if (!operation.refersTo.empty()) operations += fmt::format(" (`text` {})", referenceText(operation.refersTo));
  }
  if (!operations.empty()) body_ += fmt::format("\nOperations: {}.\n", operations);
  addNestedRecords();
}

void KeysPage::addHeading(std::string_view title, std::string_view introduction) {
  contents_ += (std::exchange(sectionIsEmpty_, false) ? ": " : ", ") + linkTo(title);
  body_ += fmt::format("\n### {}\n", title);
  if (!introduction.empty()) body_ += fmt::format("\n{}\n", introduction);
}

void KeysPage::addKeys(const engine::Fields& fields, const void* defaults) {
  body_ += "\n| Key | Type | Default | Meaning |\n|---|---|---|---|\n";
  for (const engine::Field& field : fields)
    body_ += fmt::format("| `{}` | {}{} | {} | {} |\n", field.name, typeText(*field.type), ruleText(field.rule),
                         defaultText(field, defaults), escapedForMarkdown(field.help));
}

void KeysPage::addNestedRecords() {
  // Describing a record may link to further ones.
  while (!pending_.empty())
    for (const engine::RecordType* record : std::exchange(pending_, {})) {
      body_ += fmt::format("\n#### {}\n", nameOf(*record));
      addKeys(record->fields(), record->defaults());
    }
}

std::string KeysPage::typeText(const engine::FieldType& type) {
  if (type.record) {
    const std::string name = nameOf(*type.record);
    const auto [entry, isNew] = headings_.emplace(name, name);
    if (isNew) pending_.push_back(type.record);
    const std::string_view heading = entry->second;
    return linkTo(heading, type.name == "record" ? heading : type.name);
  }
  // The page's introduction says how these two are written.
  if (&type == &engine::fieldType<engine::Color>()) return "colour";
  if (&type == &engine::fieldType<engine::Curve>()) return "curve";
  if (type.entry) return (type.name == "record" ? "map from name to " : "list of ") + typeText(*type.entry);
  if (type.choices.empty()) return escapedForMarkdown(type.name);
  std::string choices;
  for (const std::string_view choice : type.choices)
    if (!choice.empty()) appendItem(choices, fmt::format("`{}`", choice));
  return "choice (" + choices + ")";
}

}  // namespace game
