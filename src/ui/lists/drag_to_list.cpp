#include "ui/lists/drag_to_list.h"

#include <utility>

#include "engine/canvas/scroll_view.h"
#include "engine/scene/object.h"

namespace game {
namespace {

bool canScroll(const engine::ScrollView& list) {
  return (list.horizontal && list.range().x > 0) || (list.vertical && list.range().y > 0);
}

}  // namespace

void DragToList::begin(const engine::Object& widget, const engine::Pointer& pointer) {
  for (const engine::Object* at = &widget; at && !list_; at = at->parent())
    if (auto* list = at->get<engine::ScrollView>(); list && canScroll(*list)) list_ = list;
  if (list_) list_->beginDrag(pointer);
}

void DragToList::drag(const engine::Pointer& pointer) {
  if (list_) list_->drag(pointer);
}

void DragToList::end(const engine::Pointer& pointer) {
  if (const auto list = std::exchange(list_, {})) list->endDrag(pointer);
}

}  // namespace game
