// Gives every entity of a fight the views of its kind, or only those that a switch of GameConfig asks for.
#pragma once

#include "engine/scene/component.h"

namespace engine {
class Scene;
}

namespace game {

class EntityViews final : public engine::Component {
 public:
  bool showsAll = true;
  void frame() override;
};

// Adds the views that the debug switches turn on to a running game, which has none of its own.
void addDebugViews(engine::Scene& scene);

}  // namespace game
