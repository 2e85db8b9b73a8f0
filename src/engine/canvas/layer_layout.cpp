/*
 * Turns the settings of a layer's elements into sizes, canvas placements, alpha and clip
 * rectangles. Each axis is measured from the last entry to the first and then distributed from the
 * first to the last, so a parent must stand before its children in the list. Widths are finished
 * before heights, since the height of a wrapped text or a grid depends on its width. Placing then
 * walks forwards, because a child builds on its parent's results.
 */
#include "engine/canvas/layer_layout.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/arrange.h"
#include "engine/canvas/element.h"
#include "engine/canvas/graphic.h"
#include "engine/canvas/scroll_view.h"

namespace engine {
namespace {

int columnsOf(const Arrange& grid, float width) {
  // One spacing is added because n columns have only n - 1 gaps: a width of 320 without padding,
  // with cells of 100 and a spacing of 10, gives 330 / 110 = 3.
  const float room = width - grid.padding.x - grid.padding.z + grid.spacing.x;
  // A grid that is exactly as wide as its columns must not lose one to a rounding error.
  return std::max(1, static_cast<int>(room / std::max(grid.cell.x + grid.spacing.x, 1.0f) + 0.001f));
}

// The padding holds left, bottom, right and top in x, y, z and w.
float paddingOf(const Arrange& arrange, int axis) {
  return axis == 0 ? arrange.padding.x + arrange.padding.z : arrange.padding.y + arrange.padding.w;
}

// False on both axes for a grid, which callers handle first.
bool runsAlong(const Arrange& arrange, int axis) {
  return arrange.direction == (axis == 0 ? Direction::Row : Direction::Column);
}

bool fitsChildren(const LayerEntry& entry, int axis) {
  return entry.arrange && (axis == 0 ? entry.arrange->fitWidth : entry.arrange->fitHeight);
}

bool fitsGraphic(const LayerEntry& entry, int axis) {
  return entry.fit && entry.graphic && (axis == 0 ? entry.fit->width : entry.fit->height);
}

}  // namespace

void LayerLayout::run() {
  for (const int axis : {0, 1}) {
    measure(axis);
    distribute(axis);
  }
  place();
  // Centring changes scroll offsets but no sizes, so only the placing is repeated.
  if (centerScrolls()) place();
}

// --- sizes

void LayerLayout::measure(int axis) {
  // Backwards, because contentSize() adds up the wanted sizes of the children.
  for (auto entry = entries_.rbegin(); entry != entries_.rend(); ++entry)
    entry->wanted[axis] = wantedSize(*entry, axis);
}

float LayerLayout::wantedSize(const LayerEntry& entry, int axis) const {
  float wanted = 0;
  const bool graphic = fitsGraphic(entry, axis), children = fitsChildren(entry, axis);
  // Between two different anchors this is only the added part; distributedSize() works out the
  // real size.
  if (!graphic && !children) return entry.element->size_[axis];
  // Widths are already resolved when heights are measured.
  if (graphic) wanted = entry.graphic->naturalSize(tools_, axis == 0 ? 0 : entry.size.x)[axis];
  if (children) wanted = std::max(wanted, contentSize(entry, axis));
  return wanted;
}

float LayerLayout::contentSize(const LayerEntry& entry, int axis) const {
  const Arrange& arrange = *entry.arrange;
  float sum = 0, largest = 0;
  int count = 0;
  eachChild(entry, [&](const LayerEntry& child) {
    sum += child.wanted[axis];
    largest = std::max(largest, child.wanted[axis]);
    ++count;
  });
  const float padding = paddingOf(arrange, axis);
  if (count == 0) return padding;
  if (arrange.direction == Direction::Grid) {
    // For its width, a grid asks for one row of all its children. For its height it uses the
    // resolved width: 5 children in 2 columns need (5 + 2 - 1) / 2 = 3 rows.
    const int columns = axis == 0 ? count : columnsOf(arrange, entry.size.x);
    const int cells = axis == 0 ? columns : (count + columns - 1) / columns;
    return padding + cells * arrange.cell[axis] + (cells - 1) * arrange.spacing[axis];
  }
  if (!runsAlong(arrange, axis)) return padding + largest;
  return padding + sum + (count - 1) * arrange.spacing[axis];
}

void LayerLayout::distribute(int axis) {
  // A negative size setting can exceed the distance between the anchors, hence the lower limit of
  // 0.
  for (LayerEntry& entry : entries_) entry.size[axis] = std::max(0.0f, distributedSize(entry, axis));
}

float LayerLayout::distributedSize(const LayerEntry& entry, int axis) const {
  const LayerEntry* parent = entry.parent < 0 ? nullptr : &entries_[entry.parent];
  if (const Arrange* arrange = parent ? parent->arrange : nullptr) {
    if (arrange->direction == Direction::Grid) return arrange->cell[axis];
    // Stretching replaces even a fitted size, but only across the direction of the row or column.
    // The parent's size is already final here, as it comes earlier in the list.
    if (arrange->stretch && !runsAlong(*arrange, axis)) return parent->size[axis] - paddingOf(*arrange, axis);
    return entry.wanted[axis];
  }
  if (fitsGraphic(entry, axis) || fitsChildren(entry, axis)) return entry.wanted[axis];
  const Element& element = *entry.element;
  const float room = parent ? parent->size[axis] : size_[axis];
  // Anchors 0 and 1 in a room of 800 with a size of -40 give 760. With equal anchors the first
  // term is 0 and the size setting remains.
  return (element.anchorMax_[axis] - element.anchorMin_[axis]) * room + element.size_[axis];
}

// --- positions

void LayerLayout::place() {
  for (LayerEntry& entry : entries_) {
    placeEntry(entry);
    // The corners must be set before the loop reaches the children, whose pivotPoint() reads them.
    if (entry.arrange) arrangeChildren(entry);
  }
}

void LayerLayout::placeEntry(LayerEntry& entry) {
  Element& element = *entry.element;
  const LayerEntry* parent = entry.parent < 0 ? nullptr : &entries_[entry.parent];
  // Puts the pivot at (0, 0): a size of 200 by 100 with the pivot (0.5, 0) starts at (-100, 0).
  // scrollContent() needs this rectangle, so it is set first.
  element.rect_ = {-element.pivot_.x * entry.size.x, -element.pivot_.y * entry.size.y, entry.size.x, entry.size.y};

  // Entries without a parent are placed in the layer's rectangle, which has the canvas origin at
  // its centre.
  const Rect room = parent ? parent->element->rect_ : Rect{-size_.x / 2, -size_.y / 2, size_.x, size_.y};
  Placement placement;
  placement.origin = pivotPoint(entry, room);
  // Only the entry directly after the window, its first child, scrolls; other children stay where
  // their anchors put them.
  if (parent && parent->scroll && &entry == parent + 1) scrollContent(*parent, entry, placement.origin);
  const Vec2 scale = element.scale_ * element.perspective_;
  placement.x.x = scale.x;
  placement.y.y = scale.y;
  if (element.rotation_ != 0) {
    const float angle = glm::radians(element.rotation_);
    const Vec2 along{std::cos(angle), std::sin(angle)};
    placement.x = along * scale.x;
    placement.y = Vec2(-along.y, along.x) * scale.y;
  }
  if (parent) placement = parent->element->toCanvas_ * placement;

  // Compared before the old placement is overwritten below. A first layout doesn't count as a
  // move.
  entry.moves = element.isLaidOut_ && placement != element.toCanvas_;
  // The tolerance keeps rounding errors of a mere rotation from counting as a change of scale.
  entry.scales = entry.moves && std::abs(placement.scale() - element.toCanvas_.scale()) > 1e-4f;
  entry.scales |= element.perspective_ != 1 || (parent && parent->scales);  // it may rest at any size
  element.isLaidOut_ = true;
  element.toCanvas_ = placement;
  element.drawnAlpha_ = (parent ? parent->element->drawnAlpha_ : 1) * std::clamp(element.alpha_, 0.0f, 1.0f);
  clip(entry);
}

Vec2 LayerLayout::pivotPoint(const LayerEntry& entry, Rect room) const {
  const Element& element = *entry.element;
  const Vec2 lowerLeft{room.x, room.y};
  if (entry.parent >= 0 && entries_[entry.parent].arrange)
    return lowerLeft + entry.corner + element.pivot_ * entry.size + element.position_;
  // The pivot also chooses the point between the anchors: 0.2 and 0.6 with a pivot of 0.5 give 0.4
  // of the room.
  const Vec2 anchor = element.anchorMin_ + (element.anchorMax_ - element.anchorMin_) * element.pivot_;
  return lowerLeft + anchor * Vec2(room.width, room.height) + element.position_;
}

void LayerLayout::arrangeChildren(const LayerEntry& entry) {
  const Arrange& arrange = *entry.arrange;
  const Vec2 room = entry.size - Vec2(paddingOf(arrange, 0), paddingOf(arrange, 1));
  if (arrange.direction == Direction::Grid) return arrangeGrid(entry, room);

  const int along = arrange.direction == Direction::Row ? 0 : 1;
  // Starts one spacing short, so that three children of 100 with a spacing of 10 add up to 320,
  // not 330.
  float length = -arrange.spacing[along];
  eachChild(entry, [&](const LayerEntry& child) { length += child.size[along] + arrange.spacing[along]; });
  // A row runs to the right, a column downwards.
  float pen = (room[along] - length) * arrange.align[along] + (along == 0 ? 0 : length);
  // The corner is the lower left one, so a column steps down by the child's height before storing
  // it. In a room of 300 with align 1 and a spacing of 10, children of 100 and 50 start the pen at
  // 300 and get the corners 200 and 140.
  eachChild(entry, [&](LayerEntry& child) {
    if (along == 1) pen -= child.size.y;
    child.corner[along] = pen;
    child.corner[1 - along] = (room[1 - along] - child.size[1 - along]) * arrange.align[1 - along];
    child.corner += Vec2(arrange.padding.x, arrange.padding.y);
    pen += along == 0 ? child.size.x + arrange.spacing.x : -arrange.spacing.y;
  });
}

void LayerLayout::arrangeGrid(const LayerEntry& entry, Vec2 room) {
  const Arrange& grid = *entry.arrange;
  const Vec2 step = grid.cell + grid.spacing;
  int count = 0;
  eachChild(entry, [&](const LayerEntry&) { ++count; });
  // Limiting the columns to the number of children lets a single unfilled row be aligned as a
  // block. The minimum of 1 avoids a division by 0 in the next line.
  const int columns = std::min(columnsOf(grid, entry.size.x), std::max(count, 1));
  const int rows = (count + columns - 1) / columns;
  const Vec2 left = (room - (Vec2(columns, rows) * step - grid.spacing)) * grid.align;
  int at = 0;
  eachChild(entry, [&](LayerEntry& child) {
    // Rows are filled from the top while y points up: with 5 children in 2 columns, the first gets
    // row 2 and the last gets row 0.
    const Vec2 cell(at % columns, rows - 1 - at / columns);
    child.corner = left + cell * step + Vec2(grid.padding.x, grid.padding.y);
    ++at;
  });
}

// --- scroll views

void LayerLayout::scrollContent(const LayerEntry& window, const LayerEntry& content, Vec2& pivotPoint) const {
  ScrollView& view = *window.scroll;
  // Passes how far the content exceeds the window, negative if it is smaller, before the offset is
  // read.
  view.settle(content.size - window.size);
  const Rect room = window.element->rect_, place = content.element->rect_;
  // Replaces the anchored position on a scrolling axis. With the window's left edge at -200, the
  // content's at -300 from its pivot and an offset of 50, the pivot lands at 50 and the content
  // begins at -250.
  if (view.horizontal) pivotPoint.x = room.x - place.x - view.offset().x;
  if (view.vertical) pivotPoint.y = room.top() - place.top() + view.offset().y;
}

bool LayerLayout::centerScrolls() {
  bool moved = false;
  // Doesn't stop at the first success, since every scroll view has to be centred.
  for (const LayerEntry& entry : entries_)
    if (entry.scroll && entry.scroll->center()) moved = true;
  return moved;
}

void LayerLayout::clip(LayerEntry& entry) const {
  const LayerEntry* parent = entry.parent < 0 ? nullptr : &entries_[entry.parent];
  // A scroll view clips its descendants, not itself. Without clipping, `clip` keeps its old value,
  // so isClipped has to be checked first.
  entry.isClipped = parent && (parent->isClipped || parent->scroll);
  if (!entry.isClipped) return;
  entry.clip = parent->clip;
  if (!parent->scroll) return;

  // The window may be rotated, so clip to its axis-aligned bounding box.
  const Rect room = parent->element->rect_;
  const Placement& toCanvas = parent->element->toCanvas_;
  Vec2 low(1e9f), high(-1e9f);
  for (const Vec2 corner : {Vec2(room.x, room.y), Vec2(room.right(), room.y), Vec2(room.x, room.top()),
                            Vec2(room.right(), room.top())}) {
    // Moves the origin from the layer's centre to its lower left corner, then converts to whole
    // pixels: x = -100 in a width of 800 at 1.5 pixels per unit gives 450.
    const Vec2 pixel = glm::round((toCanvas(corner) + size_ / 2.0f) * unitPixels_);
    low = glm::min(low, pixel);
    high = glm::max(high, pixel);
  }
  const Rect window{low.x, low.y, high.x - low.x, high.y - low.y};
  // A nested window can only narrow the outer clip.
  entry.clip = parent->isClipped ? intersection(parent->clip, window) : window;
}

}  // namespace engine
