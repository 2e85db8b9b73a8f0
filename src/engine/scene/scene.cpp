/*
 * Creates, finds, updates and frees objects. Destroyed objects wait in pendingFree_, and free()
 * first takes their components out of the update lists and then deletes them, so a pass never
 * meets a deleted component.
 */
#include "engine/scene/scene.h"

#include <cassert>

namespace engine {

Scene::~Scene() {
  // Set before the loops, so that an object created by a callback goes straight to pendingFree_
  // and does not become another root to destroy.
  closing_ = true;
  while (!roots_.empty()) roots_.back()->destroy();
  while (!pendingFree_.empty()) free();
}

Object& Scene::create(std::string name, Object* parent) {
  auto made = std::unique_ptr<Object>(new Object(*this, std::move(name)));
  Object& object = *made;
  // The caller still gets a valid reference, which lasts until the next free(). The object gets no
  // id and no parent, so find() cannot reach it.
  if (closing_ || (parent && parent->destroyed_)) {
    object.destroying_ = object.destroyed_ = true;
    pendingFree_.push_back(std::move(made));
    return object;
  }
  object.id_ = objects_.add(std::move(made));
  object.linkTo(parent);
  object.updateFlags();
  return object;
}

// Skips an inactive object together with everything below it.
static Object* findActive(std::span<Object* const> objects, std::string_view name) {
  for (Object* object : objects) {
    if (!object->activeInHierarchy()) continue;
    if (object->name() == name) return object;
    if (Object* found = findActive(object->children(), name)) return found;
  }
  return nullptr;
}

Object* Scene::find(std::string_view name) const { return findActive(roots_, name); }

void Scene::frame(float frameTime) {
  frameTime_ = frameTime;
  run(frames_, &Component::frame);
}

void Scene::animate() { run(animates_, &Component::animate); }

void Scene::lateFrame() { run(lateFrames_, &Component::lateFrame); }

void Scene::run(const UpdateList& list, void (Component::*callback)()) {
  ++passes_;
  const std::size_t count = list.size();  // components added during this pass join the next one
  for (std::size_t i = 0; i < count; ++i) {
    // Read by index, because a callback may add components and make the vector reallocate.
    Component& component = *list[i];
    if (!component.isShown_) continue;
    if (!component.hasStarted_) {
      component.hasStarted_ = true;
      component.firstFrame();
      // firstFrame() may have hidden its own component.
      if (!component.isShown_) continue;
    }
    (component.*callback)();
  }
  --passes_;
}

void Scene::free() {
  assert(passes_ == 0 && pending_.empty() && "free() must not run inside a component callback");
  if (pendingFree_.empty()) return;
  const auto isDestroyed = [](const Component* component) { return component->object().isDestroyed(); };
  for (UpdateList* list : {&frames_, &animates_, &lateFrames_}) std::erase_if(*list, isDestroyed);
  freed_.swap(pendingFree_);  // a destructor may destroy further objects
  freed_.clear();
}

}  // namespace engine
