// The room builder turns walls, doors, corners and hallway pieces by quarter turns, but their surfaces are flat
// cut-outs made for one camera direction. So a piece has a child for each way in which it may be turned:
//
//   {"type": "TurnedPiece", "yaw90": "West", "yaw180": "North"}
//
// In its first frame, when the builder has placed it, the piece shows the child for its yaw, turns that child back
// to the world's axes, and destroys the others. The children are inactive in the template.
#pragma once

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class TurnedPiece final : public engine::Component {
 public:
  void firstFrame() override;
  static const engine::Fields& fields();

 private:
  engine::ObjectRef yaw0_, yaw90_, yaw180_, yaw270_;
};

}  // namespace game
