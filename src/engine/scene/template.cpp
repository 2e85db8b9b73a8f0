/*
 * Builds a template once and copies it in steps: first the objects with their components, then the
 * fields, then the lifecycle callbacks. The fields wait for the whole tree because a reference may
 * name a later node, and the callbacks wait for the fields so that they see the final values.
 */
#include "engine/scene/template.h"

#include "engine/data/fields.h"
#include "engine/scene/component_type.h"
#include "engine/scene/name_scope.h"
#include "engine/scene/pending_callbacks.h"
#include "engine/scene/scene.h"
#include "engine/scene/template_builder.h"

namespace engine {

std::shared_ptr<const Template> Template::build(const Document& document, const ComponentTypes& types,
                                                const Source& source, Findings& findings) {
  TemplateBuilder builder(types, source, findings);
  return std::shared_ptr<const Template>(new Template(builder.build(document)));
}

const TemplateNode* Template::nodeOf(const ObjectRef& reference) const {
  // The reference must come from this template, since its index is used directly as a position in
  // nodes_.
  return reference == ObjectRef() ? nullptr : &nodes_[reference.id_.index];
}

bool Template::has(std::string_view path) const { return NameScope(nodes_, 0, 0).object(0, path) >= 0; }

Object& Template::copy(Scene& scene, Object* parent) const {
  std::vector<Object*> copies;
  copies.reserve(nodes_.size());
  for (const TemplateNode& node : nodes_) {
    // Parents come first in nodes_, so the parent's copy is already in the list.
    Object* above = node.parent < 0 ? parent : copies[static_cast<std::size_t>(node.parent)];
    Object& object = scene.create(node.name, above);
    object.transform = node.transform;
    object.active_ = node.active;
    object.updateFlags();
    // Keeps the order of the parts, because the field loop below pairs copies and prototypes by
    // position.
    for (const TemplateNode::Part& part : node.parts) object.attach(part.type->make(), part.type->frameWork);
    copies.push_back(&object);
  }

  const CopyTarget target(copies);
  for (std::size_t i = 0; i < nodes_.size(); ++i) {
    for (std::size_t k = 0; k < nodes_[i].parts.size(); ++k) {
      const TemplateNode::Part& part = nodes_[i].parts[k];
      if (!part.type->fields) continue;
      Component& made = *copies[i]->components()[k];
      part.type->fields->copy(part.type->record(made), part.type->record(*part.component), &target);
      made.fieldsChanged();
    }
  }

  PendingCallbacks pending(scene);
  pending.addAll(*copies.front());
  pending.create();
  return *copies.front();
}

}  // namespace engine
