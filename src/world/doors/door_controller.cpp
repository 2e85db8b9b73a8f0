/*
 * Ties a Door to the life of its scene object: created() makes it and has to run first, since the
 * other callbacks use door_ without a test.
 */
#include "world/doors/door_controller.h"

#include "entities/colliders/edit_scene_object_collider.h"
#include "world/doors/door.h"

namespace game {

// Both are defined here because unique_ptr needs the complete type of Door to delete it, and the
// header only declares it.
DoorController::DoorController() = default;
DoorController::~DoorController() = default;

void DoorController::created() { door_ = std::make_unique<Door>(object()); }

void DoorController::shown() {
  if (const auto* collider = object().get<EditSceneObjectCollider>())
    door_->doorColliderHub.CreateHitCollider(collider->colliderUnit);
}

void DoorController::frame() { door_->Update(); }

void DoorController::hidden() { door_->doorColliderHub.Reset(); }

}  // namespace game
