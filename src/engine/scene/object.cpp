/*
 * Keeps the tree, the activity flags and the lifetime of objects consistent while callbacks change
 * them. Moving, activating and destroying first update the flags of the subtree and then notify
 * its components through PendingCallbacks. Destruction adds a second round, in which the subtree
 * leaves the scene before destroyed() runs.
 */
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

void Object::linkTo(Object* parent) {
  parent_ = parent;
  transform.parent_ = parent ? &parent->transform : nullptr;
  siblings().push_back(this);
  countChange();
}

void Object::unlink() {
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
  // The world values depend on the parent, so they are read before it changes.
  const Vec3 worldPosition = transform.worldPosition();
  const Quat worldRotation = transform.worldRotation();
  const Vec3 worldScale = transform.worldScale();
  // Must precede linkTo(), because siblings() and countChange() follow parent_, which linkTo()
  // replaces.
  unlink();
  linkTo(parent);
  if (keep == Keep::WorldTransform) {
    transform.setWorldPosition(worldPosition);
    transform.setWorldRotation(worldRotation);
    transform.setWorldScale(worldScale);
  }
  // The result is ignored, so that notifications still pending in an outer call are delivered even
  // if no flag changed.
  updateFlags();
  notifyActivity();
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
  // In A B C D, moving A to 2 rotates the first three into B C A D, and moving D to 1 rotates the
  // last three into A D B C.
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
// There are two steps: updateFlags(), then notifyActivity(), which calls shown() and hidden(). Whatever those
// callbacks do, everything that a call moved or destroyed is fully notified when it returns, including
// notifications that an outer call still had pending.

void Object::setActive(bool active) {
  if (destroyed_ || active_ == active) return;
  active_ = active;
  countChange();
  if (updateFlags()) notifyActivity();
}

// Updates all flags before the first callback runs, so that callbacks see the final state.
bool Object::updateFlags() {
  // destroy() sets destroying_ on its own object only; the descendants become inactive through
  // their parent's flag.
  const bool active = active_ && !destroying_ && (!parent_ || parent_->activeInHierarchy_);
  // The children take nothing but this flag from above, so they need no update either.
  if (active == activeInHierarchy_) return false;
  activeInHierarchy_ = active;
  for (Object* child : children_) child->updateFlags();
  return true;
}

// If a nested call has already notified a component, the outer one finds isShown_ up to date and
// skips it.
void Object::notifyActivity() {
  PendingCallbacks pending(*scene_);
  pending.addAll(*this);
  pending.notifyActivity();
}

// --- components

void Object::attach(std::unique_ptr<Component> component, unsigned frameWork) {
  component->object_ = this;
  if (frameWork & WorksInFrame) scene_->frames_.push_back(component.get());
  if (frameWork & WorksInAnimate) scene_->animates_.push_back(component.get());
  if (frameWork & WorksInLateFrame) scene_->lateFrames_.push_back(component.get());
  // Comes after the frame lists are filled, because the move empties `component`.
  components_.push_back(std::move(component));
  countChange();
}

void Object::runCreated(Component& component) {
  PendingCallbacks pending(*scene_);
  pending.add(component);
  pending.create();
}

// --- destruction

void Object::destroy() {
  if (destroyed_) return;
  destroying_ = true;
  updateFlags();
  notifyActivity();        // includes notifications that an outer call has pending
  if (destroyed_) return;  // a hidden() callback destroyed it

  unlink();
  PendingCallbacks pending(*scene_);
  pending.addAll(*this);
  // The whole subtree is marked before the first destroyed() runs, so no callback can reach part
  // of it through a reference.
  markDestroyed();
  pending.end();
}

void Object::markDestroyed() {
  destroyed_ = true;
  // Ownership moves to pendingFree_ before the slot is removed, so the object survives the removal
  // and the loop can still read its children.
  scene_->pendingFree_.push_back(std::move(*scene_->objects_.get(id_)));
  scene_->objects_.remove(id_);
  for (Object* child : children_) child->markDestroyed();
}

}  // namespace engine
