// A tree of objects with components, authored in JSON and copied as often as needed:
//
//   {"name": "Button", "active": true,
//    "position": [0, 0, 0], "euler": [0, 0, 0], "scale": [1, 1, 1],
//    "components": [{"type": "Element", "size": [200, 80]}, {"type": "Image", "sprite": "Slot/plate"}],
//    "children": [{"include": "UI/Widgets/Caption", "name": "Caption", "set": {":Text.text": "OK"}}]}
//
// An "include" takes another template's tree in place of this node; "set" changes single fields in it by
// "path:Component.field", and the node's own keys (name, place, further components, children) are laid on top.
// References and bound calls are looked up when the template is built: a wrong name is a finding of the content
// check, not a silence in play. Building is done once; copying reads no text.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/document.h"
#include "engine/scene/component_type.h"
#include "engine/scene/scene.h"

namespace engine {

class Template {
 public:
  // How an include finds the template that it names; none when there is no such file.
  using Source = std::function<std::shared_ptr<const Document>(std::string_view name)>;

  // Always answers a template: what could not be understood is left out and stands in `findings`.
  static std::shared_ptr<const Template> build(const Document& document, const ComponentTypes& types,
                                               const Source& source, Findings& findings);
  ~Template();

  // A new copy under `parent` (or at the top). created() has run for all of it when this returns, also for its
  // inactive parts, parents first; shown() has, where it is active.
  Object& copy(Scene& scene, Object* parent = nullptr) const;

  // For what is read off a template without copying it: its own place, and components by type.
  const Transform& placement() const;
  const std::string& name() const;

 private:
  friend class TemplateBuilder;
  friend class TemplateCopier;
  struct Node;
  Template();
  std::vector<Node> nodes_;  // parents first
};

}  // namespace engine
