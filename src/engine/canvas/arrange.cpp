#include "engine/canvas/arrange.h"

#include "engine/canvas/layer_layout.h"
#include "engine/data/fields.h"

namespace engine {

void Arrange::join(LayerEntry& entry) { entry.arrange = this; }
void FitContent::join(LayerEntry& entry) { entry.fit = this; }

const Fields& Arrange::fields() {
  static const Fields list = Fields::of<Arrange>({
      {"direction", &Arrange::direction, "how the children are arranged: Row, Column or Grid"},
      {"padding", &Arrange::padding, "space at the edges: left, bottom, right, top"},
      {"spacing", &Arrange::spacing, "space between the children"},
      {"align", &Arrange::align, "alignment of the children in the spare space, 0..1 from the lower left"},
      {"cell", &Arrange::cell, "the size of each child in a grid"},
      {"fitWidth", &Arrange::fitWidth, "the element is as wide as its content"},
      {"fitHeight", &Arrange::fitHeight, "the element is as high as its content"},
      {"stretch", &Arrange::stretch, "children fill the height of a row or the width of a column"},
  });
  return list;
}

const Fields& FitContent::fields() {
  static const Fields list = Fields::of<FitContent>({
      {"width", &FitContent::width, "fit the width to the sprite or text"},
      {"height", &FitContent::height, "fit the height to the sprite or text"},
  });
  return list;
}

}  // namespace engine
