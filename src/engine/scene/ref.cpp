/*
 * Stores the scene and a slot handle rather than the object's address, so each access looks the
 * object up again.
 */
#include "engine/scene/ref.h"

#include "engine/scene/scene.h"

namespace engine {

ObjectRef::ObjectRef(const Object* object) {
  if (!object) return;
  scene_ = object->scene_;
  id_ = object->id_;
}

Object* ObjectRef::get() const {
  if (!scene_) return nullptr;
  const std::unique_ptr<Object>* object = scene_->objects_.get(id_);
  return object ? object->get() : nullptr;
}

}  // namespace engine
