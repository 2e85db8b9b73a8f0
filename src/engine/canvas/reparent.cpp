/*
 * Converts the element's pivot to a pixel while it still has its old parent, then into the new
 * parent's local space, which is its position once both anchors are at that parent's pivot.
 */
#include "engine/canvas/reparent.h"

#include "engine/canvas/canvas.h"
#include "engine/canvas/element.h"
#include "engine/scene/object.h"

namespace engine {

void reparentInPlace(Canvas& canvas, Element& element, Object& parent) {
  canvas.layout();
  const auto* frame = parent.get<Element>();
  Vec2 pixel, local;
  const bool isPlaced = frame && parent.activeInHierarchy() && element.object().activeInHierarchy() &&
                        canvas.toPixel(element, {0, 0}, pixel) && canvas.toLocal(*frame, pixel, local);
  element.object().setParent(&parent);
  if (!isPlaced) return;
  // Between separate anchors the size follows the parent, so it is fixed before they are joined.
  if (element.anchorMin() != element.anchorMax()) element.setSize({element.rect().width, element.rect().height});
  element.setAnchors(frame->pivot(), frame->pivot());
  element.setPosition(local);
}

}  // namespace engine
