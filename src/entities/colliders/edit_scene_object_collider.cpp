/*
 * Describes the component's one data field by name; the list is built on the first call and then
 * shared.
 */
#include "entities/colliders/edit_scene_object_collider.h"
#include "engine/data/fields.h"

namespace game {

const engine::Fields& EditSceneObjectCollider::fields() {
  static const engine::Fields list = engine::Fields::of<EditSceneObjectCollider>({
      {"colliderUnit", &EditSceneObjectCollider::colliderUnit, "the collider's definition"},
  });
  return list;
}

}  // namespace game
