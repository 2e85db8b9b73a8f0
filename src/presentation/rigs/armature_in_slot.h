// Carries an armature in a slot of another: the object, below one with an "Armature", follows that slot's bone.
#pragma once

#include <string>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"

namespace game {

class ArmatureInSlot final : public engine::Component {
 public:
  std::string slot;

  void lateFrame() override;
  static const engine::Fields& fields();
};

}  // namespace game
