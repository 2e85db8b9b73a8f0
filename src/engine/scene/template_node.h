// One object of a template, with prototype components to copy the fields from. Prototypes belong to no scene and
// get no lifecycle callbacks.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/transform.h"

namespace engine {

class ComponentType;

struct TemplateNode {
  struct Part {
    const ComponentType* type;
    std::unique_ptr<Component> component;
  };

  int parent = -1;  // -1 for the root
  std::string name;
  bool active = true;
  Transform transform;
  std::vector<Part> parts;
};

}  // namespace engine
