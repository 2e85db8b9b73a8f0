#include "presentation/types.h"

#include "engine/scene/component_type.h"
#include "presentation/environment/camera_zone.h"
#include "presentation/environment/cutaway.h"
#include "presentation/environment/door_look.h"
#include "presentation/environment/facing_camera.h"
#include "presentation/environment/flash.h"
#include "presentation/environment/scene_follow.h"
#include "presentation/environment/scenery_bounds.h"
#include "presentation/environment/surface.h"
#include "presentation/environment/turned_piece.h"
#include "presentation/rigs/armature_graphic.h"
#include "presentation/rigs/armature_in_slot.h"
#include "presentation/rigs/rig_animation_controller.h"

namespace game {

void addPresentationTypes(engine::ComponentTypes& types) {
  types.add<RigAnimationController>("Armature");
  types.add<ArmatureGraphic>("ArmatureGraphic");
  types.add<ArmatureInSlot>("ArmatureInSlot");
  types.add<Surface>("Surface");
  types.add<RoomLamp>("Lamp");
  types.add<SceneryBounds>("SceneryBounds");
  types.add<TurnedPiece>("TurnedPiece");
  types.add<DoorLook>("DoorLook");
  types.add<Cutaway>("Cutaway");
  types.add<CameraZone>("CameraZone");
  types.add<SceneFollow>("SceneFollow");
  types.add<FacingCamera>("FacingCamera");
  types.add<Flash>("Flash");
}

}  // namespace game
