// What can be done with a field of one type, apart from the record that holds it. fieldType<M>() answers the
// one FieldType of M: numbers, flags, texts, vectors, colours and curves are known here, lists and records
// with fields() follow by themselves, and enums through their names:
//
//   template <> struct EnumNames<Layer> { static constexpr std::string_view names[] = {"Back", "Front"}; };
#pragma once

#include <limits>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/curve.h"
#include "engine/core/math.h"
#include "engine/data/document.h"
#include "engine/data/json_writer.h"

namespace engine {

// What names inside the things that are read lead to: set by whoever reads things that refer to each other (see
// scene/name_scope.h).
class NameScope;

// Complaints about content, each with file, line, record and field. Bad content never stops the game: the
// field keeps its default, and the content check lists everything at once.
class Findings {
 public:
  struct Entry {
    std::string where;  // "design/ResActor.json:12: ResActor 1001: size"
    std::string what;   // "needs 3 entries, has 2"
  };

  explicit Findings(std::string file) : file_(std::move(file)) {}

  // The record that following complaints are about ("ResActor 1001").
  void setRecord(std::string record) { record_ = std::move(record); }
  void add(Value at, std::string_view field, std::string what);

  // While it lives, complaints name the field (and the entry of a list) that encloses theirs: "skills[2].time".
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

  // A save was perhaps written by another version of the game: what it knows more is no fault. In content an
  // unknown key is a slip of the pen.
  bool ignoresUnknownKeys = false;

  const NameScope* scope = nullptr;

  // Names that were read from fields with a `refersTo`, kept only when somebody wants to look them up.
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

// What a value must keep to, beyond its type. Broken rules are findings.
struct FieldRule {
  double min = -std::numeric_limits<double>::infinity();  // of a number, and of each number in a list
  double max = std::numeric_limits<double>::infinity();
  int count = -1;         // of a list: exactly so many entries
  bool required = false;  // must be written
  // What a text or a number names: "picture", "sound", or a table by its name. Empty texts, 0 and -1 name
  // nothing. The content check looks every name up.
  std::string_view refersTo = {};
};

// Where references of a copied thing lead: filled by whoever copies (see scene/template.h).
class CopyTarget;

struct FieldType {
  std::string_view name;  // for authors: "whole number"; see also describe()

  // Changes the value only when `from` fits, and answers whether it does. Otherwise the reason is a finding. A
  // record fits with whatever of it could be read.
  bool (*read)(void* value, Value from, const FieldRule& rule, std::string_view field, Findings& findings);
  void (*write)(const void* value, JsonWriter& to);
  bool (*equal)(const void* a, const void* b);
  void (*copy)(void* to, const void* from, const CopyTarget* target);

  // The numbers inside, which animations may drive: 1 for a float, 2 for a Vec2, 4 for a colour. 0: none.
  // They lie side by side as floats from the value's start.
  int floats = 0;

  const FieldType* entry = nullptr;                // of a list's or a map's entries
  std::span<const std::string_view> choices = {};  // an enum's names
};

std::string describe(const FieldType& type);  // "list of whole number", "one of Back, Front"

// Specialised for every type that a field may have: `static const FieldType type;`. The common ones stand in
// field_kinds.h; an engine module adds its own (a reference, a picture) beside the type itself.
template <class M>
struct FieldKind;

template <class M>
const FieldType& fieldType() {
  return FieldKind<M>::type;
}

}  // namespace engine
