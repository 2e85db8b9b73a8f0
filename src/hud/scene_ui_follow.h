// Keeps a world-placed UI effect, such as an HP bar, above its actor. It updates every frame after all actors have
// moved.
#pragma once

#include "engine/core/math.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class SceneUIFollow final : public engine::Component {
 public:
  engine::ObjectRef actor;  // if null, the effect stays where it is
  engine::Vec3 offset{0, 0, 0};
  bool rotate = true;  // the offset rotates with the actor

  void lateFrame() override;
  static const engine::Fields& fields();
};

}  // namespace game
