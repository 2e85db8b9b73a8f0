#include "presentation/types.h"

#include "engine/scene/component_type.h"
#include "presentation/armature_graphic.h"
#include "presentation/rig_animation_controller.h"
#include "presentation/surface.h"

namespace game {

void addPresentationTypes(engine::ComponentTypes& types) {
  types.add<RigAnimationController>("Armature");
  types.add<ArmatureGraphic>("ArmatureGraphic");
  types.add<Surface>("Surface");
  types.add<RoomLamp>("Lamp");
}

}  // namespace game
