// Weak references for remembering an object or a component across frames. A reference becomes null when its target
// is destroyed. It must not outlive the scene.
//
// As a field of a component, a reference is written in templates as the path of its target: "Frame/Title", or ""
// for the root. Paths start at the root of the file that contains them. A file that lists a Ref among its
// fields includes ref_field.h.
#pragma once

#include "engine/core/slot_map.h"
#include "engine/data/fields_fwd.h"

namespace engine {

class CopyTarget;
class NameScope;
class Object;
class Scene;
class Template;

class ObjectRef {
 public:
  ObjectRef() = default;
  ObjectRef(const Object* object);  // implicit: refs are set from pointers everywhere
  Object* get() const;
  explicit operator bool() const { return get() != nullptr; }
  Object* operator->() const { return get(); }
  // Compares identity, even after the object was destroyed, so a reference can be used as a key.
  friend bool operator==(const ObjectRef&, const ObjectRef&) = default;

 private:
  friend class NameScope;
  friend class CopyTarget;
  friend class Template;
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
  const ObjectRef& object() const { return object_; }
  friend bool operator==(const Ref&, const Ref&) = default;

 private:
  friend struct FieldKind<Ref<T>>;
  ObjectRef object_;
  T* component_ = nullptr;
};

template <>
struct FieldKind<ObjectRef> {
  static const FieldType type;
};

}  // namespace engine
