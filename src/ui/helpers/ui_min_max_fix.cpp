/*
 * Converts two fixed margins into vertical anchors, which are fractions of the screen's height.
 */
#include "ui/helpers/ui_min_max_fix.h"

#include "engine/canvas/canvas.h"
#include "engine/canvas/element.h"
#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "ui/ui_manager.h"

namespace game {

void UIMinMaxFix::fixMinMax() const {
  auto* element = object().get<engine::Element>();
  if (!element) return;
  const UIManager& ui = UIManager::Instance();
  const float height = ui.canvas().screen().y / ui.GetUIScaleFactor();  // in canvas units
  // A screen of 1080 pixels at a scale of 1.5 is 720 units high, so a top margin of 72 puts the
  // upper anchor at 0.9.
  element->setAnchors({element->anchorMin().x, bottm / height}, {element->anchorMax().x, 1 - top / height});
  // With no vertical offset or extra height, the edges lie exactly on the anchors.
  element->setPosition({element->position().x, 0});
  element->setSize({element->size().x, 0});
}

const engine::Fields& UIMinMaxFix::fields() {
  static const engine::Fields list = engine::Fields::of<UIMinMaxFix>({
      {"top", &UIMinMaxFix::top, "the margin above it, in canvas units"},
      {"bottm", &UIMinMaxFix::bottm, "the margin below it"},
  });
  return list;
}

}  // namespace game
