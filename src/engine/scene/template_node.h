// One object of a template: its own values, and a component of each kind to copy the fields from. These never come
// to life and stand in no scene.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/component_type.h"
#include "engine/scene/transform.h"

namespace engine {

struct TemplateNode {
  struct Part {
    const ComponentType* type;
    std::unique_ptr<Component> component;
  };

  int parent = -1;  // the root has none
  std::string name;
  bool active = true;
  Transform place;
  std::vector<Part> parts;
};

}  // namespace engine
