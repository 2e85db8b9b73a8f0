// Describes records and components in Markdown, from their lists of fields. A nested record is described once,
// after the first entry that uses it; all its uses link to that place.
#pragma once

#include <map>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {
class ComponentType;
class Field;
class Fields;
struct FieldType;
struct RecordType;
}  // namespace engine

namespace game {

class KeysPage {
 public:
  // Begins a section. The entries that are added next belong to it.
  void addSection(std::string_view title, std::string_view introduction);

  void addRecord(std::string_view title, std::string_view introduction, const engine::RecordType& record);
  // Describes the `args` of a row, which are given by position.
  void addArguments(std::string_view title, const engine::RecordType& record);
  // Describes the parameters that a condition or an action of a trigger has behind its kind, with the list that it
  // has by default.
  void addParameters(std::string_view title, const engine::Fields& fields, std::span<const std::string> defaults);
  // Describes numbers that arguments refer to by position. It comes before those arguments.
  void addSlots(std::string_view title, const engine::RecordType& record);
  void addText(std::string_view text);
  void addComponent(const engine::ComponentType& type);

  // Returns the table of contents, followed by the sections.
  std::string text() const { return contents_ + "\n" + body_; }

  // Returns the name of the record's class, without namespaces.
  static std::string nameOf(const engine::RecordType& record);

 private:
  void addHeading(std::string_view title, std::string_view introduction);
  void addKeys(const engine::Fields& fields, const void* defaults);
  void addNestedRecords();
  void addArgument(std::string_view position, const engine::Field& field, const engine::FieldType& type,
                   std::string_view defaultValue);
  std::string typeText(const engine::FieldType& type);

  std::string contents_;
  std::string body_;
  bool sectionIsEmpty_ = true;
  std::map<std::string, std::string> headings_;     // where each record is described, by its name
  std::vector<const engine::RecordType*> pending_;  // nested records that are linked to, but not yet described
};

}  // namespace game
