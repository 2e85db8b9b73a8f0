// Keeps a UI effect that is placed in the room above whoever it belongs to, in every frame when all have moved.
// Bars have one.
#pragma once

#include "engine/core/math.h"
#include "engine/data/fields.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class SceneUIFollow final : public engine::Component {
 public:
  engine::ObjectRef actor;  // none: it stays where it is
  engine::Vec3 offset{0, 0, 0};
  bool rotate = true;  // the offset leans with the actor

  void lateFrame() override;
  static const engine::Fields& fields();
};

}  // namespace game
