// A tree of objects with components, authored in JSON and copied as often as needed:
//
//   {"name": "Button", "active": true,
//    "position": [0, 0, 0], "euler": [0, 0, 0], "scale": [1, 1, 1],
//    "components": [{"type": "Element", "size": [200, 80]}, {"type": "Image", "sprite": "Slot/plate"}],
//    "children": [{"include": "UI/Widgets/Caption", "name": "Caption", "set": {":Text.text": "OK"}}]}
//
// An "include" takes another template's tree in place of this node. "set" changes single fields in it by
// "path:Component.field" (or "path.active"), and the node's own keys are laid on top: name and place, components
// (one that the included root has already is changed, others are added) and further children.
//
// References and bound calls are looked up when the template is built: a wrong name is a finding of the content
// check, not a silence in play. Their paths start at the root of the file that they stand in. Building is done
// once; copying reads no text.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/document.h"
#include "engine/scene/component_type.h"
#include "engine/scene/scene.h"
#include "engine/scene/template_node.h"

namespace engine {

class Template {
 public:
  // How an include finds the template that it names; none when there is no such file.
  using Source = std::function<std::shared_ptr<const Document>(std::string_view name)>;

  // Always answers a template: what could not be understood is left out and stands in `findings`.
  static std::shared_ptr<const Template> build(const Document& document, const ComponentTypes& types,
                                               const Source& source, Findings& findings);

  // A new copy under `parent` (or at the top). created() has run for all of it when this returns, also for its
  // inactive parts, parents first; shown() has, where it is active.
  Object& copy(Scene& scene, Object* parent = nullptr) const;

  // For what is read off a template without copying it: the root's name, place and components.
  const std::string& name() const { return nodes_.front().name; }
  const Transform& placement() const { return nodes_.front().place; }
  bool has(std::string_view path) const;  // an object below the root
  template <class T>
  const T* get() const {
    for (const TemplateNode::Part& part : nodes_.front().parts)
      if (const auto* found = dynamic_cast<const T*>(part.component.get())) return found;
    return nullptr;
  }

 private:
  explicit Template(std::vector<TemplateNode> nodes) : nodes_(std::move(nodes)) {}
  std::vector<TemplateNode> nodes_;  // parents first; never empty
};

}  // namespace engine
