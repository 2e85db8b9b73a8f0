// Makes Ref<T> a type of field. Without this header, a list of fields that contains a Ref does not compile.
#pragma once

#include <optional>
#include <string_view>

#include "engine/data/field_type.h"
#include "engine/data/json_writer.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {

// Returns the first component of the named object that `fits`. Otherwise adds a finding and returns nullopt.
std::optional<ObjectRef> readComponentRef(Value from, bool (*fits)(const Component*), std::string_view field,
                                          Findings& findings);
Component* copiedComponent(const ObjectRef& inTemplate, const CopyTarget& target);

template <class T>
struct FieldKind<Ref<T>> {
  static const FieldType type;

  static Ref<T> inTemplate(const ObjectRef& index) {
    Ref<T> ref;
    ref.object_ = index;
    return ref;
  }

  static bool read(void* value, Value from, const FieldRule&, std::string_view field, Findings& findings) {
    const auto fits = [](const Component* component) { return dynamic_cast<const T*>(component) != nullptr; };
    const std::optional<ObjectRef> index = readComponentRef(from, fits, field, findings);
    if (index) *static_cast<Ref<T>*>(value) = inTemplate(*index);
    return index.has_value();
  }
  static void write(const void*, JsonWriter& to) { to.null(); }  // references are not saved
  static bool equal(const void* a, const void* b) {
    return *static_cast<const Ref<T>*>(a) == *static_cast<const Ref<T>*>(b);
  }
  static void copy(void* to, const void* from, const CopyTarget* target) {
    Ref<T>& ref = *static_cast<Ref<T>*>(to);
    ref = *static_cast<const Ref<T>*>(from);
    if (target && ref.object_ != ObjectRef()) ref = static_cast<T*>(copiedComponent(ref.object_, *target));
  }
};
template <class T>
constinit const FieldType FieldKind<Ref<T>>::type{
    .name = "path of an object", .read = read, .write = write, .equal = equal, .copy = copy};

}  // namespace engine
