// The reflection data of a component, used by templates, clips and events: its name, its fields and the operations
// that can be called by name. A component class declares them itself:
//
//   struct Door : Component {
//     static const Fields& fields();              // what a template may write
//     static std::span<const Operation> operations();   // {{"Open", call<&Door::open>}, ...}
//   };
//
// Higher layers register their types in a plain list at startup: types.add<Door>("Door"). Each template keeps
// prototype components that never join a scene, so constructors and destructors must have no side effects.
#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"

namespace engine {

// The argument that a template or a clip event passes to an operation, which uses the member of its type.
struct CallValue {
  int number = 0;
  float fraction = 0;
  std::string text;
  static const Fields& fields();
  friend bool operator==(const CallValue&, const CallValue&) = default;
};

struct Operation {
  std::string_view name;
  void (*run)(Component& component, const CallValue& value);
  std::string_view refersTo = {};  // what the text argument refers to, as in FieldRule

  // For the content check; `from` is where the call is written.
  void addReferences(const CallValue& value, Value from, Findings& findings) const;
};

namespace detail {
template <class T, class... Args>
T classOf(void (T::*)(Args...));
template <auto Method>
using ClassOf = decltype(classOf(Method));
}  // namespace detail

// Wraps a member function as an operation. It may take no parameter, or one int, float, string or CallValue.
template <auto Method, class T = detail::ClassOf<Method>>
void call(Component& component, const CallValue& value) {
  T& self = static_cast<T&>(component);
  if constexpr (requires { (self.*Method)(); }) {
    (self.*Method)();
  } else if constexpr (requires(const CallValue& v) { [](void (T::*)(const CallValue&)) {}(Method); }) {
    (self.*Method)(value);
  } else if constexpr (requires { [](void (T::*)(int)) {}(Method); }) {
    (self.*Method)(value.number);
  } else if constexpr (requires { [](void (T::*)(float)) {}(Method); }) {
    (self.*Method)(value.fraction);
  } else {
    (self.*Method)(value.text);
  }
}

class ComponentType {
 public:
  std::string_view name;
  const Fields* fields = nullptr;  // null if the type has no fields
  std::span<const Operation> operations;
  std::unique_ptr<Component> (*make)() = nullptr;
  void* (*record)(Component&) = nullptr;  // returns the base address of the field offsets
  std::type_index id = typeid(void);
  unsigned frameWork = NoFrameWork;

  const Operation* operation(std::string_view name) const;
};

class ComponentTypes {
 public:
  template <class T>
  void add(std::string_view name) {
    ComponentType type;
    type.name = name;
    if constexpr (requires { T::fields(); }) type.fields = &T::fields();
    if constexpr (requires { T::operations(); }) type.operations = T::operations();
    type.make = []() -> std::unique_ptr<Component> { return std::make_unique<T>(); };
    type.record = [](Component& component) -> void* { return &static_cast<T&>(component); };
    type.id = typeid(T);
    type.frameWork = frameWorkOf<T>();
    add(type);
  }

  const ComponentType* find(std::string_view name) const;

  // Returns the type of the component's exact class, or null if that class is not registered.
  const ComponentType* of(const Component& component) const;

  std::vector<const ComponentType*> sortedByName() const;

 private:
  void add(const ComponentType& type);  // asserts that the name is new
  std::unordered_map<std::string_view, ComponentType> types_;
  std::unordered_map<std::type_index, const ComponentType*> byClass_;
};

}  // namespace engine
