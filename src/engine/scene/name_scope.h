// Resolves references inside a template. While the template is built, a NameScope finds the object or component
// that a path names, and the reference stores its index in the template. When the template is copied, a CopyTarget
// maps that index to the object or component of the copy.
#pragma once

#include <span>
#include <string_view>

#include "engine/scene/ref.h"
#include "engine/scene/template_node.h"

namespace engine {

class ComponentType;

class NameScope {
 public:
  // `root` is the node where the current file's paths start. `self` is the object whose fields are being read.
  NameScope(std::span<const TemplateNode> nodes, int root, int self) : nodes_(nodes), root_(root), self_(self) {}

  int root() const { return root_; }
  int self() const { return self_; }

  int object(int from, std::string_view path) const;  // -1 if missing
  int component(int object, std::string_view type) const;
  const ComponentType& typeOf(int object, int component) const;
  std::span<const TemplateNode::Part> components(int object) const;

  static ObjectRef refTo(int object, int component = 0);

 private:
  std::span<const TemplateNode> nodes_;
  int root_;
  int self_;
};

class CopyTarget {
 public:
  explicit CopyTarget(std::span<Object* const> copies) : copies_(copies) {}
  Object* object(const ObjectRef& inTemplate) const;
  Component* component(const ObjectRef& inTemplate) const;

 private:
  std::span<Object* const> copies_;  // in the order of the template's nodes
};

}  // namespace engine
