// Where a scripted finger has to press to meet a widget.
#pragma once

#include <stdexcept>

#include "engine/canvas/canvas.h"

namespace engine {

// A pixel in the middle of the widget, or at another share of its rectangle, from the lower left corner. It throws
// when the widget lies on no shown layer: a test could only go wrong from there.
inline Vec2 screenPoint(Canvas& canvas, const Object& widget, Vec2 share = {0.5f, 0.5f}) {
  canvas.layout();
  Vec2 pixel;
  const auto* element = widget.get<Element>();
  const Rect rect = element ? element->rect() : Rect();
  const Vec2 local{rect.x + rect.width * share.x, rect.y + rect.height * share.y};
  if (!element || !widget.activeInHierarchy() || !canvas.toPixel(*element, local, pixel))
    throw std::logic_error(widget.name() + " is not on the screen");
  return pixel;
}

}  // namespace engine
