#include "engine/canvas/arrange.h"

#include "engine/canvas/layer_layout.h"

namespace engine {

void Arrange::join(LayerEntry& entry) { entry.arrange = this; }
void FitContent::join(LayerEntry& entry) { entry.fit = this; }

const Fields& Arrange::fields() {
  static const Fields list = Fields::of<Arrange>({
      {"direction", &Arrange::direction, "how the children follow each other"},
      {"padding", &Arrange::padding, "kept free at the edges: left, bottom, right, top"},
      {"spacing", &Arrange::spacing, "kept free between the children"},
      {"align", &Arrange::align, "where the children lie when there is room left, from the lower left corner"},
      {"cell", &Arrange::cell, "the size of each child in a grid"},
      {"fitWidth", &Arrange::fitWidth, "the element is as wide as its content"},
      {"fitHeight", &Arrange::fitHeight, "the element is as high as its content"},
      {"stretch", &Arrange::stretch, "in a row children are as high as it, in a column as wide"},
  });
  return list;
}

const Fields& FitContent::fields() {
  static const Fields list = Fields::of<FitContent>({
      {"width", &FitContent::width, "as wide as its picture or text"},
      {"height", &FitContent::height, "as high as its picture or text"},
  });
  return list;
}

}  // namespace engine
