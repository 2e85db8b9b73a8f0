// Reflection: each record or component lists its fields once. Loading, saving, defaults, validation, template
// bindings, animation tracks and the reference for authors (docs/content-keys.md) all derive from that list:
//
//   const Fields& ResSound::fields() {
//     static const Fields list = Fields::of<ResSound>({
//         {"id", &ResSound::id, "the key"},
//         {"volume", &ResSound::volume, "a fraction of full volume", {.min = 0, .max = 1}},
//     });
//     return list;
//   }
//
// The operations on a field's type are in its FieldType (field_kinds.h). A new type needs one specialisation.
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
  // Not inline, and without temporaries at the call, because the game lists many hundreds of fields.
  Field(const char* itsName, const char* itsHelp, const FieldType& itsType, std::ptrdiff_t itsOffset,
        const FieldRule& itsRule);

  std::string_view name;
  std::string_view help;
  const FieldType* type = nullptr;
  std::ptrdiff_t offset = 0;
  FieldRule rule;

  void* of(void* record) const { return static_cast<char*>(record) + offset; }
  const void* of(const void* record) const { return static_cast<const char*>(record) + offset; }
};

inline constexpr FieldRule noRule;

// A field of the record T, constructed from a pointer to a member of T or of its base class.
template <class T>
class FieldOf : public Field {
 public:
  template <class M, class Owner>
  FieldOf(const char* itsName, M Owner::*member, const char* itsHelp, const FieldRule& itsRule = noRule)
      : Field(itsName, itsHelp, FieldKind<M>::type, offsetOf<M>(member), itsRule) {}

 private:
  // In the ABI of our compilers, a pointer to a data member is its offset. offsetof cannot be used: it accepts
  // neither a member pointer nor a class with virtual functions.
  template <class M>
  static std::ptrdiff_t offsetOf(M T::*member) {
    return std::bit_cast<std::ptrdiff_t>(member);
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

  // Starts with the fields of a base class: Fields::of<Image, Graphic>({...}).
  template <class T, class Base>
  static Fields of(std::initializer_list<FieldOf<T>> own) {
    // Finds the offset of Base within T, which is not always 0, without constructing a T.
    alignas(T) static char storage[sizeof(T)];
    const char* const base = reinterpret_cast<char*>(static_cast<Base*>(reinterpret_cast<T*>(storage)));
    Fields list;
    for (Field field : Base::fields()) {
      field.offset += base - storage;
      list.add(field);
    }
    for (const FieldOf<T>& field : own) list.add(field);
    return list;
  }
  // The same for a base class at offset 0 of T, which is the usual case.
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

  // Reads the keys that are present. A missing key or a null leaves its field unchanged, so a new record keeps its
  // defaults. Unknown keys are findings, except those in `known` and those that begin with "//" (comments).
  // Returns false if there were findings; the valid fields are read even then.
  bool read(void* record, Value from, Findings& findings,
            std::initializer_list<std::string_view> known = {}) const;

  // Writes one key per field, in field order.
  void write(const void* record, JsonWriter& to) const;

  bool equal(const void* a, const void* b) const;
  void copy(void* to, const void* from, const CopyTarget* target) const;

 private:
  void add(const Field& field);
  std::vector<Field> fields_;
};

}  // namespace engine
