/*
 * Moves its targets under its own object when it is shown, and can give them back when it is
 * hidden. borrow() notes each former parent in returnMasterList_, which hidden() empties as it
 * returns them.
 */
#include "ui/helpers/ui_transform_control.h"

#include <utility>

#include "engine/canvas/canvas.h"
#include "engine/canvas/element.h"
#include "engine/canvas/reparent.h"
#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "ui/ui_manager.h"

namespace game {

void UITransformControl::shown() {
  for (const engine::ObjectRef& target : Targets)
    if (target)
      borrow(*target.get());
    else
      engine::logWarning("UITransformControl.有物体引用未删除 [{}]", object().name());
}

void UITransformControl::borrow(engine::Object& target) {
  // Noted before the move, because afterwards parent() would be this object.
  if (returnMaster) returnMasterList_.push_back({&target, target.parent()});
  auto* element = target.get<engine::Element>();
  // Elements need the canvas to keep their place, while other objects keep their world transform.
  // Without Parent, the local values stay and the target shifts along with its new parent.
  if (Parent && element)
    reparentInPlace(UIManager::Instance().canvas(), *element, object());
  else
    target.setParent(&object(), Parent ? engine::Keep::WorldTransform : engine::Keep::LocalTransform);
  // Each target goes in front of the previous one, so A, B, C end up as C, B, A.
  if (insert0) target.setSiblingIndex(0);
}

// A target whose parent has been destroyed meanwhile stays here.
void UITransformControl::hidden() {
  for (const auto& [target, parent] : std::exchange(returnMasterList_, {}))
    if (target && parent) target->setParent(parent.get());
}

const engine::Fields& UITransformControl::fields() {
  using U = UITransformControl;
  static const engine::Fields list = engine::Fields::of<U>({
      {"Targets", &U::Targets, "the objects that it borrows"},
      {"Parent", &U::Parent, "they keep their places on the screen when they move in"},
      {"insert0", &U::insert0, "each becomes the first child, and not the last"},
      {"returnMaster", &U::returnMaster, "they go back to their parents when it is hidden"},
  });
  return list;
}

}  // namespace game
