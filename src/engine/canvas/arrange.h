// Places the children of an element: in a row, in a column or in a grid, or as a scroll view's content. It works
// inside the layout, so children may come, go and change their size at any time.
#pragma once

#include "engine/canvas/element.h"

namespace engine {

enum class Direction { Row, Column, Grid };

// In the order of the siblings; inactive children take no place.
class Arrange final : public Component {
 public:
  Direction direction = Direction::Column;
  Vec4 padding{0, 0, 0, 0};   // left, bottom, right, top
  Vec2 spacing{0, 0};
  Vec2 align{0.5f, 1};        // where the children lie when there is room left: shares, from the lower left
  Vec2 cell{100, 100};        // of a grid; it breaks where the width ends
  bool fitWidth = false;      // the element takes the size of its content
  bool fitHeight = false;
  bool stretch = false;       // children fill the other direction
  static const Fields& fields();
};

// Makes an element as large as its own graphic needs, a text for instance.
class FitContent final : public Component {
 public:
  bool width = true;
  bool height = true;
  static const Fields& fields();
};

}  // namespace engine
