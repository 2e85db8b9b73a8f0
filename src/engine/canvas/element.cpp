/*
 * Does the arithmetic of 2D placements and lists the element's settings as fields. Layout
 * multiplies a parent's placement by the child's local one to reach canvas space, and toLocal()
 * goes back through invert().
 */
#include "engine/canvas/element.h"

#include <cmath>

#include "engine/canvas/layer_layout.h"
#include "engine/data/fields.h"

namespace engine {

// Applies inner first, then this. The axes of inner are directions, so only its origin gets the
// translation.
Placement Placement::operator*(const Placement& inner) const {
  return {x * inner.x.x + y * inner.x.y, x * inner.y.x + y * inner.y.y, (*this)(inner.origin)};
}

// With axes (2, 0) and (0, 2) and origin (10, 0), the point (14, 6) gives (2, 3). On failure,
// `into` stays untouched.
bool Placement::invert(Vec2 p, Vec2& into) const {
  const float area = x.x * y.y - x.y * y.x;
  if (std::abs(area) < 1e-9f) return false;
  const Vec2 d = p - origin;
  into = Vec2(d.x * y.y - d.y * y.x, d.y * x.x - d.x * x.y) / area;
  return true;
}

// Compares the lengths of the axes, so a rotation doesn't change the result.
float Placement::scale() const {
  const float wide = x.x * x.x + x.y * x.y;
  const float high = y.x * y.x + y.y * y.y;
  return std::sqrt(std::max(wide, high));
}

void Element::join(LayerEntry& entry) { entry.element = this; }

const Fields& Element::fields() {
  static const Fields list = Fields::of<Element>({
      {"anchorMin", &Element::anchorMin_, "the lower left anchor, as fractions of the parent's rectangle"},
      {"anchorMax", &Element::anchorMax_, "the upper right anchor"},
      {"pivot", &Element::pivot_, "the origin for position, rotation and scale, as fractions of the size"},
      {"position", &Element::position_, "from the anchor to the pivot; in an Arrange, an extra offset"},
      {"size", &Element::size_, "the size, or what is added to the distance between two anchors"},
      {"scale", &Element::scale_, "also applies to all descendants"},
      {"rotation", &Element::rotation_, "degrees, counterclockwise"},
      {"alpha", &Element::alpha_, "also applies to all descendants", {.min = 0, .max = 1}},
  });
  return list;
}

}  // namespace engine
