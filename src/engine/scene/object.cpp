#include "engine/scene/object.h"

#include <algorithm>
#include <cassert>

#include "engine/scene/pending_callbacks.h"
#include "engine/scene/scene.h"

namespace engine {

// --- the tree

Object* Object::child(std::string_view path) const {
  const std::size_t slash = path.find('/');
  const std::string_view first = path.substr(0, slash);
  for (Object* child : children_) {
    if (child->name_ != first) continue;
    if (slash == std::string_view::npos) return child;
    if (Object* found = child->child(path.substr(slash + 1))) return found;
  }
  return nullptr;
}

std::vector<Object*>& Object::siblings() const { return parent_ ? parent_->children_ : scene_->roots_; }

void Object::enter(Object* parent) {
  parent_ = parent;
  transform.parent_ = parent ? &parent->transform : nullptr;
  siblings().push_back(this);
  countChange();
}

void Object::leave() {
  countChange();
  std::erase(siblings(), this);
}

void Object::setParent(Object* parent, Keep keep) {
  if (destroyed_ || parent == parent_) return;
  if (parent && parent->destroyed_) return destroy();
  for (const Object* at = parent; at; at = at->parent_) {
    assert(at != this && "an object can't be moved below itself");
    if (at == this) return;
  }
  const Vec3 worldPosition = transform.worldPosition();
  const Quat worldRotation = transform.worldRotation();
  const Vec3 worldScale = transform.worldScale();
  leave();
  enter(parent);
  if (keep == Keep::WorldPlace) {
    transform.setWorldPosition(worldPosition);
    transform.setWorldRotation(worldRotation);
    transform.setWorldScale(worldScale);
  }
  updateFlags();
  settle();
}

int Object::siblingIndex() const {
  const std::vector<Object*>& all = siblings();
  return static_cast<int>(std::ranges::find(all, this) - all.begin());
}

void Object::setSiblingIndex(int index) {
  if (destroyed_) return;
  std::vector<Object*>& all = siblings();
  const auto from = std::ranges::find(all, this);
  const auto to = all.begin() + std::clamp(index, 0, static_cast<int>(all.size()) - 1);
  if (from == to) return;
  if (from < to)
    std::rotate(from, from + 1, to + 1);
  else
    std::rotate(to, from, from + 1);
  countChange();
}

void Object::countChange() {
  for (Object* at = this; at; at = at->parent_) ++at->treeVersion_;
}

// --- activity
//
// Two steps: updateFlags() and then settle(), which tells the components. Whatever they do in their moments, what
// a call has moved or ended was told everything when it returns, also what a call further out had yet to tell.

void Object::setActive(bool active) {
  if (destroyed_ || active_ == active) return;
  active_ = active;
  countChange();
  if (updateFlags()) settle();
}

// Before the first moment runs, everybody reads as what he will be.
bool Object::updateFlags() {
  const bool active = active_ && !ending_ && (!parent_ || parent_->activeInHierarchy_);
  if (active == activeInHierarchy_) return false;
  activeInHierarchy_ = active;
  for (Object* child : children_) child->updateFlags();
  return true;
}

void Object::settle() {
  PendingCallbacks due(*scene_);
  due.addAll(*this);
  due.settle();
}

// --- components

void Object::attach(std::unique_ptr<Component> component, unsigned frameWork) {
  component->object_ = this;
  if (frameWork & WorksInFrame) scene_->frames_.push_back(component.get());
  if (frameWork & WorksInAnimate) scene_->animates_.push_back(component.get());
  if (frameWork & WorksInLateFrame) scene_->lateFrames_.push_back(component.get());
  components_.push_back(std::move(component));
  countChange();
}

void Object::bringToLife(Component& component) {
  PendingCallbacks due(*scene_);
  due.add(component);
  due.create();
}

// --- the end

void Object::destroy() {
  if (destroyed_) return;
  ending_ = true;
  updateFlags();
  settle();                // also those that a call further out has not told yet
  if (destroyed_) return;  // one of them did it

  leave();
  PendingCallbacks due(*scene_);
  due.addAll(*this);
  markGone();
  due.end();
}

void Object::markGone() {
  destroyed_ = true;
  scene_->leaving_.push_back(std::move(*scene_->objects_.get(id_)));
  scene_->objects_.remove(id_);
  for (Object* child : children_) child->markGone();
}

}  // namespace engine
