/*
 * Registers component types and finds them by name or by the class of an instance. Adding a type
 * stores it under its name and points the class index at that stored entry, so both lookups return
 * the same object. Operations are found by a search through the type's own list.
 */
#include "engine/scene/component_type.h"

#include <algorithm>
#include <cassert>

#include "engine/data/fields.h"

namespace engine {

const Fields& CallValue::fields() {
  static const Fields list = Fields::of<CallValue>({
      {"number", &CallValue::number, "the argument of an operation that takes an integer"},
      {"fraction", &CallValue::fraction, "the argument of an operation that takes a float"},
      {"text", &CallValue::text, "the argument of an operation that takes a string"},
  });
  return list;
}

void Operation::addReferences(const CallValue& value, Value from, Findings& findings) const {
  // A call without text adds no reference, even if the operation expects one.
  if (!refersTo.empty() && !value.text.empty()) findings.addReference(from, "text", refersTo, value.text);
}

const Operation* ComponentType::operation(std::string_view wanted) const {
  for (const Operation& operation : operations)
    if (operation.name == wanted) return &operation;
  return nullptr;
}

void ComponentTypes::add(const ComponentType& type) {
  const auto [entry, isNew] = types_.emplace(type.name, type);
  assert(isNew && "two component types have the same name");
  // The pointer stays valid as more types are added, because an unordered_map never moves its
  // elements.
  byClass_.emplace(type.id, &entry->second);
}

const ComponentType* ComponentTypes::find(std::string_view name) const {
  const auto found = types_.find(name);
  return found == types_.end() ? nullptr : &found->second;
}

const ComponentType* ComponentTypes::of(const Component& component) const {
  // typeid gives the dynamic class, so an unregistered subclass of a registered type is not found.
  const auto found = byClass_.find(typeid(component));
  return found == byClass_.end() ? nullptr : found->second;
}

std::vector<const ComponentType*> ComponentTypes::sortedByName() const {
  std::vector<const ComponentType*> all;
  all.reserve(types_.size());
  for (const auto& [name, type] : types_) all.push_back(&type);
  std::ranges::sort(all, {}, &ComponentType::name);
  return all;
}

}  // namespace engine
