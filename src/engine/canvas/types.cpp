/*
 * Ties each canvas component class to a fixed string in the given table. Templates refer to
 * components by these strings, so a renamed class must keep its old one.
 */
#include "engine/canvas/types.h"

#include "engine/canvas/arrange.h"
#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/canvas/scroll_view.h"
#include "engine/canvas/text/label.h"
#include "engine/scene/component_type.h"

namespace engine {

void addCanvasTypes(ComponentTypes& types) {
  types.add<Element>("Element");
  types.add<Image>("Image");
  types.add<Label>("Label");
  types.add<Arrange>("Arrange");
  types.add<FitContent>("FitContent");
  types.add<ScrollView>("ScrollView");
}

}  // namespace engine
