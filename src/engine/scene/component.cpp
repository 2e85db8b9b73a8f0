/*
 * Reports activity changes to a component, but none before its creation is complete.
 */
#include "engine/scene/component.h"

#include "engine/scene/object.h"

namespace engine {

Scene& Component::scene() const { return object_->scene(); }

void Component::notifyActivity() {
  const bool active = object_->activeInHierarchy();
  if (life_ != Life::Complete || isShown_ == active) return;
  // Set first, because the callback may lead back here.
  isShown_ = active;
  if (active)
    shown();
  else
    hidden();
}

}  // namespace engine
