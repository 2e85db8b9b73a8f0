// Places the children of an element in a row, a column or a grid, in the order of the siblings; inactive ones take
// no place. It works inside the layout, so children may come, go and change their size at any time. The anchors of
// the children mean nothing here; their `position` moves them out of their places, for rows that fly in.
#pragma once

#include "engine/canvas/canvas_part.h"
#include "engine/core/math.h"
#include "engine/data/fields.h"

namespace engine {

enum class Direction { Row, Column, Grid };

// Code that writes into these fields calls markChanged().
class Arrange final : public CanvasPart {
 public:
  Direction direction = Direction::Column;
  Vec4 padding{0, 0, 0, 0};  // left, bottom, right, top
  Vec2 spacing{0, 0};
  Vec2 align{0.5f, 1};    // where the children lie when there is room left: shares, from the lower left
  Vec2 cell{100, 100};    // of a grid; it breaks where the width ends
  bool fitWidth = false;  // the element takes the size of its content
  bool fitHeight = false;
  bool stretch = false;  // children fill the other direction

  static const Fields& fields();

 private:
  void join(LayerEntry& entry) override;
};

// Makes an element as large as its own graphic needs, a text for instance. With a given width, a text fits its
// height to its lines.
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
