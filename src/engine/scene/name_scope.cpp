/*
 * Finds template nodes and components by name, and translates their indexes into the objects and
 * components of a copy. The two halves meet in ObjectRef: refTo() packs both indexes into the id
 * that CopyTarget unpacks. Lookups by name return -1 on failure, while the other functions need
 * valid indexes.
 */
#include "engine/scene/name_scope.h"
#include "engine/scene/component_type.h"
#include "engine/scene/object.h"

namespace engine {

// Siblings may share a name. With node 0 as the root, 1 and 2 both named A below it, and 3 named B
// below 2, "A/B" fails at 1, goes on to 2 and returns 3.
int NameScope::object(int from, std::string_view path) const {
  if (path.empty()) return from;
  const std::size_t slash = path.find('/');
  const std::string_view first = path.substr(0, slash);
  // Parents come before their children.
  for (int i = from + 1; i < static_cast<int>(nodes_.size()); ++i) {
    const TemplateNode& node = nodes_[static_cast<std::size_t>(i)];
    if (node.parent != from || node.name != first) continue;
    if (slash == std::string_view::npos) return i;
    if (const int found = object(i, path.substr(slash + 1)); found >= 0) return found;
  }
  return -1;
}

std::span<const TemplateNode::Part> NameScope::components(int object) const {
  return nodes_[static_cast<std::size_t>(object)].parts;
}

int NameScope::component(int object, std::string_view type) const {
  const auto parts = components(object);
  for (std::size_t i = 0; i < parts.size(); ++i)
    if (parts[i].type->name == type) return static_cast<int>(i);
  return -1;
}

const ComponentType& NameScope::typeOf(int object, int component) const {
  return *components(object)[static_cast<std::size_t>(component)].type;
}

// The component index is stored plus 1, because generation 0 means a null reference.
ObjectRef NameScope::refTo(int object, int component) {
  ObjectRef ref;
  ref.id_ = {static_cast<std::uint32_t>(object), static_cast<std::uint32_t>(component) + 1};
  return ref;
}

Object* CopyTarget::object(const ObjectRef& inTemplate) const { return copies_[inTemplate.id_.index]; }

// The reference must not be null, because generation 0 would wrap round.
Component* CopyTarget::component(const ObjectRef& inTemplate) const {
  return object(inTemplate)->components()[inTemplate.id_.generation - 1].get();
}

}  // namespace engine
