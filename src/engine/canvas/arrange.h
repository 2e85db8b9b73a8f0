// Lays out the children of an element in a row, a column or a grid, in sibling order; inactive children take no
// space. It runs as part of the layout, so children may be added, removed or resized at any time. The anchors of
// the children are ignored; their `position` offsets them from their arranged position, for rows that fly in.
#pragma once

#include <string_view>

#include "engine/canvas/canvas_part.h"
#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"

namespace engine {

enum class Direction { Row, Column, Grid };

// Code that writes these fields must call markChanged().
class Arrange final : public CanvasPart {
 public:
  Direction direction = Direction::Column;
  Vec4 padding{0, 0, 0, 0};  // left, bottom, right, top
  Vec2 spacing{0, 0};
  Vec2 align{0.5f, 1};    // alignment of the children in the spare space, 0..1 from the lower left
  Vec2 cell{100, 100};    // cell size of a grid, which wraps at the element's width
  bool fitWidth = false;  // the element takes the size of its content
  bool fitHeight = false;
  bool stretch = false;  // children fill the cross axis

  static const Fields& fields();

 private:
  void join(LayerEntry& entry) override;
};

// Sizes an element to its own graphic, such as a Label. If the width is fixed, a label fits its height to its
// wrapped lines.
class FitContent final : public CanvasPart {
 public:
  bool width = true;
  bool height = true;
  static const Fields& fields();

 private:
  void join(LayerEntry& entry) override;
};

template <>
struct EnumNames<Direction> {
  static constexpr std::string_view names[] = {"Row", "Column", "Grid"};
};

}  // namespace engine
