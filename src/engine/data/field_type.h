// The operations on a field of one type, independent of the record that holds it. fieldType<M>() returns the
// FieldType of M. Numbers, booleans, strings, vectors, colours and curves are built in, lists and records with
// fields() are derived automatically, and enums need their EnumNames (fields_fwd.h).
#pragma once

#include <limits>
#include <span>
#include <string>
#include <string_view>
#include <typeinfo>
#include <utility>
#include <vector>

#include "engine/data/document.h"
#include "engine/data/fields_fwd.h"

namespace engine {

class JsonWriter;

// Resolves object and component names while a template is read (see scene/name_scope.h).
class NameScope;

// The errors found in content, each with file, line, record and field. Bad content never stops the game: the field
// keeps its default, and the content check lists all errors at once.
class Findings {
 public:
  struct Entry {
    std::string where;  // "design/ResActor.json:12: ResActor 1001: size"
    std::string what;   // "needs 3 entries, has 2"
  };

  explicit Findings(std::string file) : file_(std::move(file)) {}

  // Sets the record that subsequent findings are about ("ResActor 1001").
  void setRecord(std::string record) { record_ = std::move(record); }
  void add(Value at, std::string_view field, std::string what);

  // While it exists, findings are prefixed with the enclosing field and list index: "skills[2].time".
  class Inside {
   public:
    Inside(Findings& findings, std::string_view field);
    ~Inside();
    Inside(const Inside&) = delete;
    Inside& operator=(const Inside&) = delete;
    int entry = -1;

   private:
    friend class Findings;
    Findings& findings_;
    std::string_view field_;
    const Inside* outer_;
  };

  // Set for saves, which a newer version of the game may have written with more keys. In content an unknown key is
  // a typo.
  bool ignoresUnknownKeys = false;

  const NameScope* scope = nullptr;

  // The names read from fields with a `refersTo`. They are collected only if `keepsReferences` is set.
  struct Reference {
    std::string where;
    std::string_view kind;
    std::string name;
  };
  bool keepsReferences = false;
  std::vector<Reference> references;
  void addReference(Value at, std::string_view field, std::string_view kind, std::string name);

  bool empty() const { return entries_.empty(); }
  const std::vector<Entry>& entries() const { return entries_; }
  void logAll() const;  // as warnings

 private:
  std::string where(Value at, std::string_view field) const;

  std::string file_;
  std::string record_;
  const Inside* inside_ = nullptr;
  std::vector<Entry> entries_;
};

// Constraints on a value beyond its type. A violation is a finding.
struct FieldRule {
  double min = -std::numeric_limits<double>::infinity();  // of a number, and of each number in a list
  double max = std::numeric_limits<double>::infinity();
  int count = -1;         // the exact length of a list; -1 for any
  bool required = false;  // the key must be present
  // What the string or number refers to: "sprite", "sound", or the name of a table. An empty string, 0 and -1
  // refer to nothing. The content check verifies every reference.
  std::string_view refersTo = {};
};

// Remaps references while a template is copied (see scene/name_scope.h).
class CopyTarget;

class Fields;

// What the reference of content keys needs to know of a class with fields(). See recordType<T> in field_kinds.h.
struct RecordType {
  const std::type_info& id;
  const Fields& (*fields)();
  const void* (*defaults)();  // a record into which nothing has been read
};

struct FieldType {
  std::string_view name;  // shown to authors, such as "integer"; see also describe()

  // Assigns the value and returns true if `from` is valid; otherwise adds a finding. A record counts as valid even
  // if only some of its fields could be read.
  bool (*read)(void* value, Value from, const FieldRule& rule, std::string_view field, Findings& findings);
  void (*write)(const void* value, JsonWriter& to);
  bool (*equal)(const void* a, const void* b);
  void (*copy)(void* to, const void* from, const CopyTarget* target);

  // How many floats an animation clip can drive: 1 for a float, 2 for a Vec2, 4 for a colour, 0 if the type cannot
  // be animated. The floats are contiguous from the start of the value.
  int floats = 0;

  const FieldType* entry = nullptr;                // of a list's or a map's entries
  std::span<const std::string_view> choices = {};  // an enum's names
  const RecordType* record = nullptr;  // of a record, or of the records that a custom list is written as
};

std::string describe(const FieldType& type);  // "list of integer", "one of Back, Front"

template <class M>
const FieldType& fieldType() {
  return FieldKind<M>::type;
}

}  // namespace engine
