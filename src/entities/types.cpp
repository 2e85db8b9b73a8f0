/*
 * Ties each name to a class by the template argument, so the string must stay the same when a
 * class is renamed.
 */
#include "entities/types.h"

#include "engine/scene/component_type.h"
#include "entities/colliders/edit_scene_object_collider.h"
#include "entities/navigation/base_composit_element.h"

namespace game {

void addEntityTypes(engine::ComponentTypes& types) {
  types.add<EditSceneObjectCollider>("EditSceneObjectCollider");
  types.add<BaseCompositElement>("BaseCompositElement");
  types.add<ChangeableElement>("ChangeableElement");
}

}  // namespace game
