#include "presentation/types.h"

#include "engine/scene/component_type.h"
#include "presentation/environment/surface.h"
#include "presentation/rigs/armature_graphic.h"
#include "presentation/rigs/rig_animation_controller.h"

namespace game {

void addPresentationTypes(engine::ComponentTypes& types) {
  types.add<RigAnimationController>("Armature");
  types.add<ArmatureGraphic>("ArmatureGraphic");
  types.add<Surface>("Surface");
  types.add<RoomLamp>("Lamp");
}

}  // namespace game
