// One list of fields for each record or component. Loading, saving, defaults, checks, template bindings,
// animation tracks and the pages for content authors all follow from it, so that a key is named once:
//
//   const Fields& ResSound::fields() {
//     static const Fields list = Fields::of<ResSound>({
//         {"id", &ResSound::id, "the key"},
//         {"volume", &ResSound::volume, "as a share of the whole", {.min = 0, .max = 1}},
//     });
//     return list;
//   }
//
// What a field's type can do stands in its FieldType (field_kinds.h); a new type is one specialisation.
#pragma once

#include <bit>
#include <cstddef>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/document.h"
#include "engine/data/field_kinds.h"
#include "engine/data/field_type.h"

namespace engine {

class Field {
 public:
  std::string_view name;
  std::string_view help;
  const FieldType* type = nullptr;
  std::ptrdiff_t offset = 0;
  FieldRule rule;

  void* of(void* record) const { return static_cast<char*>(record) + offset; }
  const void* of(const void* record) const { return static_cast<const char*>(record) + offset; }
};

// A field of the record T: built from a pointer to a member of T or of its base.
template <class T>
class FieldOf : public Field {
 public:
  template <class M, class Owner>
  FieldOf(std::string_view itsName, M Owner::*member, std::string_view itsHelp, FieldRule itsRule = {}) {
    // A pointer to a data member is its offset, in the one object layout that our compilers have. offsetof
    // is no way out: it takes no member pointer and no class with virtual functions.
    M T::*own = member;
    static_assert(sizeof own == sizeof(std::ptrdiff_t));
    name = itsName;
    help = itsHelp;
    type = &fieldType<M>();
    offset = std::bit_cast<std::ptrdiff_t>(own);
    rule = itsRule;
  }
};

class Fields {
 public:
  template <class T>
  static Fields of(std::initializer_list<FieldOf<T>> own) {
    Fields list;
    for (const FieldOf<T>& field : own) list.add(field);
    return list;
  }

  // First the fields of a base class: Fields::of<Image, Graphic>({...}).
  template <class T, class Base>
  static Fields of(std::initializer_list<FieldOf<T>> own) {
    // Where a T holds its Base: not always at the start. No T is made for this.
    alignas(T) static char room[sizeof(T)];
    const char* const base = reinterpret_cast<char*>(static_cast<Base*>(reinterpret_cast<T*>(room)));
    Fields list;
    for (Field field : Base::fields()) {
      field.offset += base - room;
      list.add(field);
    }
    for (const FieldOf<T>& field : own) list.add(field);
    return list;
  }
  // The same for a base that stands at the start of T, as bases mostly do.
  template <class T>
  static Fields of(const Fields& base, std::initializer_list<FieldOf<T>> own) {
    Fields list = base;
    for (const FieldOf<T>& field : own) list.add(field);
    return list;
  }

  const Field* find(std::string_view name) const;
  auto begin() const { return fields_.begin(); }
  auto end() const { return fields_.end(); }
  std::size_t size() const { return fields_.size(); }

  // Reads what is there; a missing key (or a null) leaves its field alone, so a fresh record keeps its defaults.
  // Unknown keys are findings, except those in `known` and such that begin with "//" (an author's remark).
  // False when anything was found; all that could be read is read even then.
  bool read(void* record, Value from, Findings& findings,
            std::initializer_list<std::string_view> known = {}) const;

  // One key per field, in their order.
  void write(const void* record, JsonWriter& to) const;

  bool equal(const void* a, const void* b) const;
  void copy(void* to, const void* from, const CopyTarget* target) const;

 private:
  void add(const Field& field);
  std::vector<Field> fields_;
};

}  // namespace engine
