// Weak references for remembering an object or a component across frames. A reference becomes null when its target
// is destroyed. It must not outlive the scene.
//
// As a field of a component, a reference is written in templates as the path of its target: "Frame/Title", or ""
// for the root. Paths start at the root of the file that contains them.
#pragma once

#include <cstddef>
#include <optional>
#include <string_view>

#include "engine/core/slot_map.h"
#include "engine/data/field_type.h"
#include "engine/scene/component.h"

namespace engine {

class ObjectRef {
 public:
  ObjectRef() = default;
  ObjectRef(const Object* object);  // implicit: refs are set from pointers everywhere
  Object* get() const;
  explicit operator bool() const { return get() != nullptr; }
  Object* operator->() const { return get(); }
  // Compares identity, even after the object was destroyed, so a reference can be used as a key.
  friend bool operator==(const ObjectRef&, const ObjectRef&) = default;
  std::size_t hash() const { return id_.index * 0x9E3779B97F4A7C15ull + id_.generation; }

 private:
  friend class NameScope;
  friend class CopyTarget;
  Scene* scene_ = nullptr;  // null inside a template, where `id_` holds the target's index
  Handle<Object> id_;
};

template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(T* component) : object_(component ? &component->object() : nullptr), component_(component) {}
  T* get() const { return object_ ? component_ : nullptr; }
  explicit operator bool() const { return get() != nullptr; }
  T* operator->() const { return get(); }
  friend bool operator==(const Ref&, const Ref&) = default;

 private:
  friend struct FieldKind<Ref<T>>;
  ObjectRef object_;
  T* component_ = nullptr;
};

// --- references as fields

template <>
struct FieldKind<ObjectRef> {
  static const FieldType type;
};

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
