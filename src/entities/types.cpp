#include "entities/types.h"

#include "engine/scene/component_type.h"
#include "entities/colliders/edit_scene_object_collider.h"

namespace game {

void addEntityTypes(engine::ComponentTypes& types) {
  types.add<EditSceneObjectCollider>("EditSceneObjectCollider");
}

}  // namespace game
