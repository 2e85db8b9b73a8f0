// A prefab: a tree of objects with components, authored in JSON and copied as often as needed:
//
//   {"name": "Button", "active": true,
//    "position": [0, 0, 0], "euler": [0, 0, 0], "scale": [1, 1, 1],
//    "components": [{"type": "Element", "size": [200, 80]}, {"type": "Image", "sprite": "Slot/plate"}],
//    "children": [{"include": "UI/Widgets/Caption", "name": "Caption", "set": {":Text.text": "OK"}}]}
//
// An "include" puts another template's tree in place of this node. "set" overrides single fields in it by
// "path:Component.field" (or "path.active"). The node's own keys apply on top: name, transform, components (one
// that the included root already has is changed, others are added) and children: one without an include of its own
// changes the included child of its name in the same way, and others are added.
//
// References and bound calls are resolved when the template is built, so the content check reports a wrong name
// before it can fail silently in play. Their paths start at the root of the file that contains them. A template is
// built once; copying it parses nothing.
#pragma once

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/field_type.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/ref.h"
#include "engine/scene/template_node.h"

namespace engine {

class ComponentTypes;
class Document;

class Template {
 public:
  // Loads the template that an include names. Returns null if there is no such file.
  using Source = std::function<std::shared_ptr<const Document>(std::string_view name)>;

  // Always returns a template. Invalid parts are left out and reported in `findings`.
  static std::shared_ptr<const Template> build(const Document& document, const ComponentTypes& types,
                                               const Source& source, Findings& findings);

  // Creates a copy under `parent`, or as a root. When this returns, created() has run for all its components,
  // parents first and including inactive ones, and shown() has run for the active ones.
  Object& copy(Scene& scene, Object* parent = nullptr) const;

  // These read the root's name, transform and components without making a copy.
  const std::string& name() const { return nodes_.front().name; }
  const Transform& placement() const { return nodes_.front().transform; }
  bool has(std::string_view path) const;  // whether the root has a descendant at `path`
  template <class T>
  const T* get() const {
    return find<T>(&nodes_.front());
  }
  // Returns a component of the object that a reference in one of this template's components names, or null.
  template <class T>
  const T* get(const ObjectRef& reference) const {
    return find<T>(nodeOf(reference));
  }
  std::span<const TemplateNode> nodes() const { return nodes_; }  // of the whole tree, parents first

 private:
  template <class T>
  static const T* find(const TemplateNode* node) {
    if (!node) return nullptr;
    for (const TemplateNode::Part& part : node->parts)
      if (const auto* found = dynamic_cast<const T*>(part.component.get())) return found;
    return nullptr;
  }
  const TemplateNode* nodeOf(const ObjectRef& reference) const;  // null if the reference is not set

  explicit Template(std::vector<TemplateNode> nodes) : nodes_(std::move(nodes)) {}
  std::vector<TemplateNode> nodes_;  // parents first; never empty
};

// The keys of a node, without those that build the tree: "include", "set", "components" and "children".
const RecordType& templateNodeKeys();

}  // namespace engine
