// What the game's code shows to developers. Owned by the running game.
#pragma once

#include <functional>

#include "engine/core/math.h"
#include "engine/scene/ref.h"
#include "framework/current.h"

namespace engine {
class Object;
}

namespace game {

class JVGizmos;

class JVDebugger : public Current<JVDebugger> {
 public:
  JVDebugger() = default;
  void Initialize(engine::Object& entryGO);  // the object that carries the debug circles

  // Marks a circle on the ground for two seconds, such as the blast of an impact. GameConfig::IsDrawColliders
  // shows it.
  void AddGizmosCycleStruct(engine::Vec3 pos, float radius);

  // Labels every cell of the navigation grid. A higher layer has the labels; without it this does nothing.
  void CreateAllNodeHelpBoxes() const;
  std::function<void()> createNodeHelpBoxes;

 private:
  engine::Ref<JVGizmos> gizmos_;
};

}  // namespace game
