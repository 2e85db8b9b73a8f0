#include "ui/lists/scroll_mark.h"

#include "engine/canvas/element.h"
#include "engine/canvas/scroll_view.h"
#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "engine/scene/ref_field.h"

namespace game {

void ScrollMark::lateFrame() {
  const auto* view = list ? list->object().get<engine::Element>() : nullptr;
  if (!view || object().children().empty()) return;
  engine::Object& thumb = *object().children().front();
  thumb.setActive(list->range().y > 0);
  const float height = view->rect().height, total = height + list->range().y;
  if (auto* element = thumb.get<engine::Element>(); element && total > 0)
    element->setAnchors({0, 1 - (list->offset().y + height) / total}, {1, 1 - list->offset().y / total});
}

const engine::Fields& ScrollMark::fields() {
  static const engine::Fields fieldList = engine::Fields::of<ScrollMark>({
      {"list", &ScrollMark::list, "the list that it follows"},
  });
  return fieldList;
}

}  // namespace game
