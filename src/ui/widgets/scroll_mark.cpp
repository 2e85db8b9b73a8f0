/*
 * Turns the list's offset and range into the anchors of the thumb, so that its place and size are
 * fractions of the bar.
 */
#include "ui/widgets/scroll_mark.h"

#include "engine/canvas/element.h"

namespace game {

void ScrollMark::lateFrame() {
  const auto* view = list ? list->object().get<engine::Element>() : nullptr;
  if (!view || object().children().empty()) return;
  engine::Object& part = *object().children().front();
  part.setActive(list->range().y > 0);
  const float height = view->rect().height, whole = height + list->range().y;
  // Offsets count from the top, anchors from the bottom. With height 200, range 300 and offset
  // 150, whole is 500 and the thumb spans 0.3 to 0.7.
  if (auto* place = part.get<engine::Element>(); place && whole > 0)
    place->setAnchors({0, 1 - (list->offset().y + height) / whole}, {1, 1 - list->offset().y / whole});
}

const engine::Fields& ScrollMark::fields() {
  static const engine::Fields fieldList = engine::Fields::of<ScrollMark>({
      {"list", &ScrollMark::list, "the list that it follows"},
  });
  return fieldList;
}

}  // namespace game
