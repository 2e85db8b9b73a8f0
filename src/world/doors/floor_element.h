// A component on a floor's root that lists the doors inside the room. Triggers address them by their position in
// this list.
#pragma once

#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class FloorElement final : public engine::Component {
 public:
  static const engine::Fields& fields();
  std::vector<engine::ObjectRef> allDoorsInRoom;
};

}  // namespace game
