// The types that a field may have. Numbers, booleans, strings, vectors, colours and curves are listed below.
// Lists, maps with string keys, enums with EnumNames and records with fields() are derived from their element
// types. The content format of each type is described at its reader in field_kinds.cpp. An engine module adds its
// own types with plainType().
#pragma once

#include <algorithm>
#include <functional>
#include <iterator>
#include <map>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <utility>
#include <vector>

#include "engine/core/math.h"
#include "engine/data/field_type.h"
#include "engine/data/json_writer.h"

namespace engine {

class Curve;

// Builds the FieldType of M from a read function and a write function:
//   bool read(M& value, Value from, const FieldRule& rule, std::string_view field, Findings& findings);
//   void write(const M& value, JsonWriter& to);
template <class M, auto read, auto write, class Equal = std::equal_to<M>>
constexpr FieldType plainType(std::string_view name, int floats = 0) {
  return {
      .name = name,
      .read = [](void* value, Value from, const FieldRule& rule, std::string_view field,
                 Findings& findings) { return read(*static_cast<M*>(value), from, rule, field, findings); },
      .write = [](const void* value, JsonWriter& to) { write(*static_cast<const M*>(value), to); },
      .equal = [](const void* a,
                  const void* b) { return Equal()(*static_cast<const M*>(a), *static_cast<const M*>(b)); },
      .copy = [](void* to, const void* from,
                 const CopyTarget*) { *static_cast<M*>(to) = *static_cast<const M*>(from); },
      .floats = floats,
  };
}

// clang-format off
template <> struct FieldKind<bool> { static const FieldType type; };
template <> struct FieldKind<int> { static const FieldType type; };
template <> struct FieldKind<long long> { static const FieldType type; };
template <> struct FieldKind<float> { static const FieldType type; };
template <> struct FieldKind<double> { static const FieldType type; };
template <> struct FieldKind<std::string> { static const FieldType type; };
template <> struct FieldKind<Vec2> { static const FieldType type; };
template <> struct FieldKind<Vec3> { static const FieldType type; };
template <> struct FieldKind<Vec4> { static const FieldType type; };
template <> struct FieldKind<Quat> { static const FieldType type; };
template <> struct FieldKind<Color> { static const FieldType type; };
template <> struct FieldKind<Curve> { static const FieldType type; };
// clang-format on

// Helpers for readers. Each adds a finding when it returns false.
bool mustBe(Value::Kind kind, Value from, const FieldType& type, std::string_view field, Findings& findings);
bool mustHaveCount(int count, Value list, std::string_view field, Findings& findings);
bool refuse(Value from, const FieldType& type, std::string_view field, Findings& findings);  // always false

int readChoice(Value from, const FieldType& type, std::string_view field, Findings& findings);  // -1 if invalid
void writeChoice(int choice, const FieldType& type, JsonWriter& to);

template <class E>
struct EnumField {
  static bool read(E& value, Value from, const FieldRule&, std::string_view field, Findings& findings) {
    const int choice = readChoice(from, fieldType<E>(), field, findings);
    if (choice >= 0) value = static_cast<E>(choice);
    return choice >= 0;
  }
  static void write(const E& value, JsonWriter& to) { writeChoice(static_cast<int>(value), fieldType<E>(), to); }

  static constexpr FieldType type() {
    FieldType made = plainType<E, read, write>("choice");
    made.choices = EnumNames<E>::names;
    return made;
  }
};

template <class E>
requires std::is_enum_v<E>
struct FieldKind<E> {
  static constexpr FieldType type = EnumField<E>::type();
};

// For nested records. These forward to Fields, which is incomplete here because fields.h includes this file.
bool readRecord(const Fields& fields, void* record, Value from, std::string_view field, Findings& findings);
void writeRecord(const Fields& fields, const void* record, JsonWriter& to);
bool equalRecords(const Fields& fields, const void* a, const void* b);
void copyRecord(const Fields& fields, void* to, const void* from, const CopyTarget* target);

template <class T>
const void* defaultRecord() {
  static const T record{};
  return &record;
}

template <class T>
inline constexpr RecordType recordType{typeid(T), T::fields, defaultRecord<T>};

template <class T>
requires requires { T::fields(); }
struct FieldKind<T> {
  static constexpr FieldType type{
      .name = "record",
      .read =
          [](void* value, Value from, const FieldRule&, std::string_view field, Findings& findings) {
            const bool fits = readRecord(T::fields(), value, from, field, findings);
            // A FieldRule cannot express a reference whose kind depends on another field, so the record adds it.
            if constexpr (requires { &T::addReferences; }) static_cast<T*>(value)->addReferences(from, findings);
            return fits;
          },
      .write = [](const void* value, JsonWriter& to) { writeRecord(T::fields(), value, to); },
      .equal = [](const void* a, const void* b) { return equalRecords(T::fields(), a, b); },
      .copy = [](void* to, const void* from,
                 const CopyTarget* target) { copyRecord(T::fields(), to, from, target); },
      .record = &recordType<T>,
  };
};

// The list is assigned only if all its entries are valid.
template <class T>
struct ListField {
  using List = std::vector<T>;

  static bool read(void* value, Value from, const FieldRule& rule, std::string_view field, Findings& findings) {
    if (!mustBe(Value::Kind::List, from, fieldType<List>(), field, findings)) return false;
    if (!mustHaveCount(rule.count, from, field, findings)) return false;
    FieldRule entryRule = rule;
    entryRule.count = -1;
    List list(from.size());
    bool fits = true;
    Findings::Inside inside(findings, field);
    for (Value child : from) {
      ++inside.entry;
      T entry{};
      fits &= fieldType<T>().read(&entry, child, entryRule, {}, findings);
      list[static_cast<std::size_t>(inside.entry)] = std::move(entry);
    }
    if (fits) *static_cast<List*>(value) = std::move(list);
    return fits;
  }

  static void write(const void* value, JsonWriter& to) {
    to.beginList();
    for (const T& entry : *static_cast<const List*>(value)) fieldType<T>().write(&entry, to);
    to.endList();
  }

  static bool equal(const void* a, const void* b) {
    return std::ranges::equal(*static_cast<const List*>(a), *static_cast<const List*>(b),
                              [](const T& x, const T& y) { return fieldType<T>().equal(&x, &y); });
  }

  static void copy(void* to, const void* from, const CopyTarget* target) {
    List& list = *static_cast<List*>(to);
    const List& source = *static_cast<const List*>(from);
    list = List(source);  // compiles to far less code than an assignment
    // Arithmetic entries cannot hold a reference that needs remapping.
    if constexpr (!std::is_arithmetic_v<T>)
      for (std::size_t i = 0; i < source.size(); ++i) fieldType<T>().copy(&list[i], &source[i], target);
  }
};

template <class T>
struct FieldKind<std::vector<T>> {
  using F = ListField<T>;
  static constexpr FieldType type{.name = "list",
                                  .read = F::read,
                                  .write = F::write,
                                  .equal = F::equal,
                                  .copy = F::copy,
                                  .entry = &FieldKind<T>::type};
};

// The map is assigned only if all its entries are valid.
template <class T>
struct MapField {
  using Map = std::map<std::string, T>;

  static bool read(void* value, Value from, const FieldRule& rule, std::string_view field, Findings& findings) {
    if (!mustBe(Value::Kind::Record, from, fieldType<Map>(), field, findings)) return false;
    if (!mustHaveCount(rule.count, from, field, findings)) return false;
    FieldRule entryRule = rule;
    entryRule.count = -1;
    Map map;
    bool fits = true;
    Findings::Inside inside(findings, field);
    for (Value child : from) {
      T entry{};
      fits &= fieldType<T>().read(&entry, child, entryRule, child.key(), findings);
      map.insert_or_assign(std::string(child.key()), std::move(entry));
    }
    if (fits) *static_cast<Map*>(value) = std::move(map);
    return fits;
  }

  static void write(const void* value, JsonWriter& to) {
    to.beginRecord();
    for (const auto& [name, entry] : *static_cast<const Map*>(value)) {
      to.key(name);
      fieldType<T>().write(&entry, to);
    }
    to.endRecord();
  }

  static bool equal(const void* a, const void* b) {
    return std::ranges::equal(*static_cast<const Map*>(a), *static_cast<const Map*>(b),
                              [](const auto& x, const auto& y) {
                                return x.first == y.first && fieldType<T>().equal(&x.second, &y.second);
                              });
  }

  static void copy(void* to, const void* from, const CopyTarget* target) {
    Map& map = *static_cast<Map*>(to);
    map.clear();
    for (const auto& [name, entry] : *static_cast<const Map*>(from))
      fieldType<T>().copy(&map[name], &entry, target);
  }
};

template <class T>
struct FieldKind<std::map<std::string, T>> {
  using F = MapField<T>;
  static constexpr FieldType type{.name = "record",
                                  .read = F::read,
                                  .write = F::write,
                                  .equal = F::equal,
                                  .copy = F::copy,
                                  .entry = &FieldKind<T>::type};
};

}  // namespace engine
