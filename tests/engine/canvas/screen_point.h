// Finds the pixel that a scripted pointer must press to hit a widget.
#pragma once

#include <stdexcept>

#include "engine/canvas/canvas.h"
#include "engine/scene/object.h"

namespace engine {

// Returns the pixel at the widget's centre, or at another fraction of its rectangle from the lower left corner.
// Throws if the widget is on no visible layer, because the test could not continue meaningfully.
inline Vec2 screenPoint(Canvas& canvas, const Object& widget, Vec2 fraction = {0.5f, 0.5f}) {
  canvas.layout();
  Vec2 pixel;
  const auto* element = widget.get<Element>();
  const Rect rect = element ? element->rect() : Rect();
  const Vec2 local{rect.x + rect.width * fraction.x, rect.y + rect.height * fraction.y};
  if (!element || !widget.activeInHierarchy() || !canvas.toPixel(*element, local, pixel))
    throw std::logic_error(widget.name() + " is not on the screen");
  return pixel;
}

}  // namespace engine
