/*
 * Walks a record's list of fields for each operation: Field::of turns the untyped record pointer
 * into the field's address, and the field's FieldType does the typed work there. Nested records
 * enter through the free functions at the end and recurse into the same methods. Nothing here
 * checks that a pointer really leads to the type for which the list was made, so callers must
 * match them.
 */
#include "engine/data/fields.h"

#include <fmt/format.h>

#include <algorithm>
#include <cassert>

namespace engine {

// `itsHelp` is null where a list of fields gives {} for it.
Field::Field(const char* itsName, const char* itsHelp, const FieldType& itsType, std::ptrdiff_t itsOffset,
             const FieldRule& itsRule)
    : name(itsName), help(itsHelp ? itsHelp : ""), type(&itsType), offset(itsOffset), rule(itsRule) {}

void Fields::add(const Field& field) {
  // This also catches a field that repeats a name of the base class. With asserts off, find()
  // would return the first of the two.
  assert(!find(field.name) && "two fields of one record have the same name");
  fields_.push_back(field);
}

const Field* Fields::find(std::string_view name) const {
  const auto found = std::ranges::find(fields_, name, &Field::name);
  return found == fields_.end() ? nullptr : &*found;
}

bool Fields::read(void* record, Value from, Findings& findings,
                  std::initializer_list<std::string_view> known) const {
  // Only findings added from here on decide the result, since the caller may pass a list that
  // already has some. Those of nested records land in the same list, so they make the outer read
  // return false too.
  const std::size_t before = findings.entries().size();
  if (!from.isRecord()) {
    findings.add(from, {}, "needs a record");
    return false;
  }
  // Keys usually come in field order, so each search starts after the last match.
  std::size_t next = 0;
  for (Value child : from) {
    const std::string_view key = child.key();
    // With fields a, b, c and keys a, c: a leaves `next` at 1, then c is found at 2 after one
    // miss. An unknown key advances `next` by one full round, so the following search starts at
    // the same field as before.
    std::size_t tried = 0;
    while (tried < fields_.size() && fields_[next % fields_.size()].name != key) ++next, ++tried;
    if (tried < fields_.size()) {
      const Field& field = fields_[next++ % fields_.size()];
      if (child) field.type->read(field.of(record), child, field.rule, field.name, findings);
    } else if (!findings.ignoresUnknownKeys && !key.starts_with("//") &&
               std::ranges::find(known, key) == known.end()) {
      findings.add(child, key, "is no field of this record");
    }
  }
  // A required field whose key is present but null counts as missing too.
  for (const Field& field : fields_)
    if (field.rule.required && !from[field.name]) findings.add(from, field.name, "is missing");
  return findings.entries().size() == before;
}

void Fields::write(const void* record, JsonWriter& to) const {
  to.beginRecord();
  for (const Field& field : fields_) {
    to.key(field.name);
    field.type->write(field.of(record), to);
  }
  to.endRecord();
}

bool Fields::equal(const void* a, const void* b) const {
  return std::ranges::all_of(fields_,
                             [&](const Field& field) { return field.type->equal(field.of(a), field.of(b)); });
}

void Fields::copy(void* to, const void* from, const CopyTarget* target) const {
  for (const Field& field : fields_) field.type->copy(field.of(to), field.of(from), target);
}

// Reads a nested record (see field_kinds.h). It counts as valid even if only some fields could be read.
bool readRecord(const Fields& fields, void* record, Value from, std::string_view field, Findings& findings) {
  // Must stay alive during the read: it puts this field's name in front of the path of each
  // finding made inside.
  const Findings::Inside inside(findings, field);
  fields.read(record, from, findings);
  return from.isRecord();
}
void writeRecord(const Fields& fields, const void* record, JsonWriter& to) { fields.write(record, to); }
bool equalRecords(const Fields& fields, const void* a, const void* b) { return fields.equal(a, b); }
void copyRecord(const Fields& fields, void* to, const void* from, const CopyTarget* target) {
  fields.copy(to, from, target);
}

}  // namespace engine
