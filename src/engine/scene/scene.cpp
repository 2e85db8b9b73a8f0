#include "engine/scene/scene.h"

#include <cassert>

namespace engine {

Scene::~Scene() {
  closing_ = true;
  while (!roots_.empty()) roots_.back()->destroy();
  while (!leaving_.empty()) free();
}

Object& Scene::create(std::string name, Object* parent) {
  auto made = std::unique_ptr<Object>(new Object(*this, std::move(name)));
  Object& object = *made;
  if (closing_ || (parent && parent->destroyed_)) {
    object.ending_ = object.destroyed_ = true;
    leaving_.push_back(std::move(made));
    return object;
  }
  object.id_ = objects_.add(std::move(made));
  object.enter(parent);
  object.updateFlags();
  return object;
}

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

void Scene::run(const Walk& walk, void (Component::*moment)()) {
  ++walks_;
  const std::size_t count = walk.size();  // what comes meanwhile joins the next walk
  for (std::size_t i = 0; i < count; ++i) {
    Component& component = *walk[i];
    if (!component.isShown_) continue;
    if (!component.hasStarted_) {
      component.hasStarted_ = true;
      component.firstFrame();
      if (!component.isShown_) continue;
    }
    (component.*moment)();
  }
  --walks_;
}

void Scene::free() {
  assert(walks_ == 0 && due_.empty() && "somebody still works with what would be freed");
  if (leaving_.empty()) return;
  const auto isGone = [](const Component* component) { return component->object().isDestroyed(); };
  for (Walk* walk : {&frames_, &animates_, &lateFrames_}) std::erase_if(*walk, isGone);
  freed_.swap(leaving_);  // a destructor may destroy further objects
  freed_.clear();
}

}  // namespace engine
