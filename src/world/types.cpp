#include "world/types.h"

#include "engine/scene/component_type.h"
#include "world/doors/door_controller.h"
#include "world/doors/floor_element.h"

namespace game {

void addWorldTypes(engine::ComponentTypes& types) {
  types.add<FloorElement>("FloorElement");
  types.add<DoorController>("DoorController");
}

}  // namespace game
