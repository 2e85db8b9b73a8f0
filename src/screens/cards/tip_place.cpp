/*
 * Puts a corner of the tip at the touched point, then hands the tip over to the panel.
 */
#include "screens/cards/tip_place.h"

#include "engine/canvas/canvas.h"
#include "engine/canvas/element.h"
#include "engine/canvas/reparent.h"
#include "ui/ui_manager.h"

namespace game {

void placeTip(engine::Object& tip, engine::Object& view, engine::Vec2 pixel, engine::Object& panel) {
  engine::Canvas& canvas = UIManager::Instance().canvas();
  const engine::Element& area = *view.get<engine::Element>();
  engine::Vec2 finger{0, 0};
  canvas.toLocal(area, pixel, finger);

  engine::Element& window = *tip.get<engine::Element>();
  tip.setParent(&view);
  // Anchored at the view's pivot, the origin from which `finger` is measured.
  window.setAnchors(area.pivot(), area.pivot());
  // A finger at (-120, 80) gives the pivot (0, 1), so the tip extends towards positive x and
  // negative y, back to the middle.
  window.setPivot({finger.x < 0 ? 0 : 1, finger.y < 0 ? 0 : 1});
  window.setPosition(finger);
  engine::reparentInPlace(canvas, window, panel);
}

}  // namespace game
